export * from '../isNodeVaild.ts';
export * from './collections.ts';
export * from './dates.ts';
export * from './draws.ts';
export * from './texts.ts';
export * from './zip.ts';

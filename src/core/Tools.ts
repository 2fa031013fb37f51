/** Small things that every feature needs, under one name: `Tools.randomOne(list)`. */
export * as Tools from './tools/index.ts';

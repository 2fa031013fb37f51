import { service } from '../core/Services.ts';

/** A lesson goes on. The channel wakes long before there are any. */
export const isGuiding = () => service('mgrGuide')?.isGuiding() ?? false;

import type { HostApi } from './HostApi.ts';
import { makePage } from './makePage.ts';

const world = globalThis as Record<string, unknown>;
/** Hosts are found by these names. */
const host = (world.tt ?? world.wx) as HostApi | undefined;

/** What a host has already stays. */
if (host) {
  const page = { window: world, self: world, ...makePage(host) };
  const missing = Object.entries(page).filter(([name]) => !(name in world));
  Object.assign(world, Object.fromEntries(missing));
}

import type { WebGLRenderer } from 'three';

const kept = new WeakSet<object>();

/**
 * Shaders take long to build, and three.js throws one away with its last material. So each stays as if one
 * more material needed it, and a material that is no longer shown can be disposed of at once.
 */
export function keepShaders({ info: { programs } }: WebGLRenderer) {
  if (!programs) return;
  // New ones are at the end.
  for (let i = programs.length - 1; i >= 0 && !kept.has(programs[i]); i--) {
    kept.add(programs[i]);
    programs[i].usedTimes++;
  }
}

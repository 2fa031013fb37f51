import type { Plugin } from 'vite';

/** The only file that may draw scenes, and comes later than the first screens. */
const LATER = 'bringThreeTools.ts';

/** Most of the game needs only the smaller half of three.js, which does not draw: all others get that. */
export function threeInParts(): Plugin {
  return {
    name: 'three.js in parts',
    apply: 'build',
    enforce: 'pre',
    async resolveId(source, importer = '') {
      if (source !== 'three' || importer.endsWith(LATER)) return undefined;
      const whole = await this.resolve(source, importer, { skipSelf: true });
      return whole?.id.replace('three.module.js', 'three.core.js');
    },
  };
}

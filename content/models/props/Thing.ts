import type { Quat, V3 } from '../doll/base/math.ts';
import type { Mesh } from '../doll/base/mesh.ts';
import type { Picture } from '../../art/kit/svg.ts';

/** What the toon shader knows how to paint; `glass` is see-through by its vertex light. */
type Surface = 'cloth' | 'satin' | 'shiny' | 'glass';

/** A surface, and the shape that has it. The game may look for it by a name of its own. */
export interface Piece {
  mesh: Mesh;
  surface: Surface;
  name?: string;
  /** Laid over the mesh by its uv. */
  picture?: Picture;
}

/** A part that moves by itself, or a place that the game looks for. */
export interface Part {
  name: string;
  at?: V3;
  turn?: Quat;
  size?: number;
  pieces?: Piece[];
  /** Clips of other files move it. So its mesh hangs below, where compression may shift it. */
  joint?: boolean;
  /** A camera stands here that sees so many degrees from top to bottom. */
  lens?: number;
  children?: Part[];
}

export interface Track {
  node: string;
  path: 'rotation' | 'translation' | 'scale';
  times: number[];
  values: number[];
}

interface Clip {
  loop?: boolean;
  tracks: Track[];
}

export interface Thing {
  parts: Part[];
  /** By the name of the animator's state. The first plays by itself. */
  clips?: Record<string, Clip>;
}

import { Script } from '../../engine/Script.ts';

/** Does for a node, in every frame, what its owner sets as `update`. */
export class UpdateCom extends Script {}

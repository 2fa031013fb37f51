// A recipe file lists the parts it can make. Nothing is made before it is asked for.

import type { Part } from './base/glb.ts';
import { Figure } from './body/figure.ts';
import { HEROINE, Skeleton } from './body/skeleton.ts';

export type Maker = (figure: Figure, id: string) => Part;
export type Recipes = Record<string, Maker>;

let heroine: Figure | undefined;
/** The body that everything is made for. */
export const theHeroine = () => (heroine ??= new Figure(new Skeleton(HEROINE)));

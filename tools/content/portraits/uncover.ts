import { Mesh } from '../../../content/models/doll/base/mesh.ts';
import type { Posed } from './draw.ts';

/** Without the skin that lies below clothes, or it would come out of them. */
export const uncover = (posed: Posed[], covered: string[]): Posed[] =>
  posed.map(({ piece, verts }) => {
    const isCovered = (i: number) =>
      piece.mesh.regions.some(
        ({ name, start, count }) =>
          i >= start && i < start + count && covered.includes(name.replace(/_[LR]$/, '')),
      );
    const mesh = new Mesh();
    mesh.verts = piece.mesh.verts;
    mesh.tris = piece.mesh.tris.filter((_, i) => !isCovered(i - (i % 3)));
    return { piece: { ...piece, mesh }, verts };
  });

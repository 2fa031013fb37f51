import type { Row } from '../../core/db.ts';
import {
  Box3,
  Group,
  OrthographicCamera,
  Vector3,
  type Object3D,
  type Texture,
  type Texture3D,
} from '../../engine/nodes.ts';
import { RenderTexture } from '../../engine/RenderTexture.ts';
import { mgrDIY } from '../../render/paint/mgrDIY.ts';
import type { Loader } from '../../uikit/Loader.ts';
import { createDrawedDIYPartModel, returnGarment } from './garments.ts';
import { fetchPart } from './pieces.ts';

/** Pixels of a picture. */
const SIZE = 200;
/** How much more it shows than the clothes. */
const MARGIN = 1.04;

/** What the player has painted, by part, and of which colours each picture was taken. */
const known = new Map<number, { picture: RenderTexture; colors: Texture3D }>();

/** The picture of a part on a tile or in a dialog. What the player has painted looks as she has painted it. */
export function showPart(loader: Loader, { id, icon }: Row<'part_db'>) {
  loader.src = icon;
  if (!mgrDIY.isDiy(id)) return;
  void pictureOf(id).then((picture) => {
    // It may show another part by now.
    if (picture && !loader.destroyed && loader.src === icon) loader.texture = picture;
  });
}

async function pictureOf(partId: number): Promise<Texture | undefined> {
  if (!(await fetchPart(partId))) return undefined;
  const colors = mgrDIY.getPartTexture(partId, 1);
  if (!colors) return undefined;
  const old = known.get(partId);
  if (old?.colors === colors) return old.picture.texture;

  const garment = createDrawedDIYPartModel(partId);
  if (!garment) return undefined;
  const picture = old?.picture ?? new RenderTexture(SIZE, SIZE, { samples: 4 });
  const scene = new Group();
  scene.add(garment);
  picture.draw(scene, eyeFor(scene));
  returnGarment(garment);
  known.set(partId, { picture, colors });
  return picture.texture;
}

/** All of it fits in, be it long or wide. */
function eyeFor(thing: Object3D) {
  thing.updateMatrixWorld();
  const box = new Box3().setFromObject(thing, true);
  const { x, y } = box.getSize(new Vector3());
  const half = (Math.max(x, y) / 2) * MARGIN;
  const eye = new OrthographicCamera(-half, half, half, -half, 0, 2);
  box.getCenter(eye.position).z = 1;
  eye.updateMatrixWorld();
  return eye;
}

import { db } from '../core/db.ts';
import { Global } from '../core/Global.ts';
import { Tools } from '../core/Tools.ts';
import { Group, PerspectiveCamera, type Texture, type Texture3D } from '../engine/nodes.ts';
import { RenderTexture } from '../engine/RenderTexture.ts';
import { mgrDIY } from '../render/mgrDIY.ts';
import { mgrMaterial } from '../render/mgrMaterial.ts';
import { Model } from '../render/Model.ts';

const SIZE = 160;
/** Metres above the ground where clothes without anybody in them have their middle. */
const MIDDLE = 0.85;

const eye = new PerspectiveCamera(20, 1);
eye.position.set(0, MIDDLE, 2.1);
eye.updateMatrixWorld();

/** By part, with the colours that it shows. */
const known = new Map<number, { colors: Texture3D; picture: RenderTexture }>();

/** What the player has painted herself, as small as on a tile of the wardrobe. Nothing for all others. */
export function paintedPicture(partId: number, done: (picture: Texture) => void) {
  const colors = mgrDIY.getPartTexture(partId, 1);
  const modelId = mgrDIY.getPartModelId(partId);
  if (!colors || !modelId) return;
  const old = known.get(partId);
  if (old?.colors === colors) return done(old.picture.texture);
  const garment = Global.poolManager.get(Model, modelId);
  garment.safeCall(() => {
    const [cloth] = mgrMaterial.setCartonShader(garment.resNode, modelId);
    cloth.paintLayer1TilingOffset.set(1, 1, 0, 0);
    cloth.paintLayer2TilingOffset.set(1, 1, 0, 0);
    cloth.paintLayer1Texture = colors;
    cloth.paintLayer2Texture = mgrDIY.getPartTexture(partId, 2);
    const scene = new Group();
    scene.add(garment);
    const picture = old?.picture ?? new RenderTexture(SIZE, SIZE);
    const trim = () => {
      picture.draw(scene, eye);
      known.set(partId, { colors, picture });
      done(picture.texture);
    };
    const row = db.get_paint_hangings_db_map()[mgrDIY.getPartDec(partId) ?? 0];
    if (!row) {
      trim();
      return Global.poolManager.put(garment);
    }
    const hanging = Global.poolManager.get(Model, row.modelId);
    Tools.link2Node(row.linkPoint, garment, hanging);
    hanging.safeCall(() => {
      mgrMaterial.setCartonShader(hanging.resNode, row.modelId);
      trim();
      Global.poolManager.put(hanging);
      Global.poolManager.put(garment);
    });
  });
}

import { ResLoader } from '../../core/ResLoader.ts';
import { Mesh, OrthographicCamera, PlaneGeometry } from '../../engine/nodes.ts';
import { RenderTexture } from '../../engine/RenderTexture.ts';
import { BurnMaterial } from '../../render/materials/BurnMaterial.ts';
import { Picture } from '../../uikit/Picture.ts';

const EDGE = 'res/sf_noise_clouds_01.png';
const CANVAS = 512;
/** One sees the lake from the side. */
const SIZE = { width: 1082, height: 541 };

const camera = new OrthographicCamera(-0.5, 0.5, 0.5, -0.5, 0, 2);
camera.position.z = 1;
const SHAPE = new PlaneGeometry();

/** Water of one colour, which spreads over the lake. */
export class LakeLayer extends Picture {
  static readonly files = [EDGE];
  private readonly surface = new RenderTexture(CANVAS, CANVAS);
  private readonly sheet = new Mesh(SHAPE, new BurnMaterial());

  constructor() {
    super();
    const { sheet, surface } = this;
    sheet.material.renderMode = BurnMaterial.RENDERMODE_TRANSPARENT;
    this.ownTexture = surface.texture;
    this.resize(SIZE.width, SIZE.height);
    this.alpha = 0.88;
    surface.draw(sheet, camera);
  }

  set water(file: string) {
    const { material } = this.sheet;
    ResLoader.loadTexture2D(EDGE, (edge) => (material.burnTexture = edge));
    ResLoader.loadTexture2D(file, (water) => (material.burnAfterTexture = water));
  }

  /** How far the colour has spread: a quarter is the whole lake. */
  get spread() {
    return this.sheet.material.burnFactor;
  }
  set spread(spread: number) {
    this.sheet.material.burnFactor = spread;
    this.surface.draw(this.sheet, camera);
  }

  override destroy() {
    this.sheet.material.dispose();
    super.destroy();
  }
}

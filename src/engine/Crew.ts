import { Camera, Mesh, type Object3D, type Scene } from 'three';
import { Light } from './Light.ts';
import { shine } from './lights.ts';
import { SpotLight } from './SpotLight.ts';

declare module 'three' {
  interface Camera {
    /** The cameras of a scene draw one after the other, the lowest first. */
    order: number;
    /** What is left of the scene when it begins to draw. After `all`, those before need not draw. */
    clears: 'all' | 'depth' | 'nothing';
  }
}
Object.assign(Camera.prototype, { order: 0, clears: 'all' });

/** The cameras and lights of a scene. Nodes come and go, so they are looked for before each picture. */
export class Crew {
  /** All that the cameras can see. */
  readonly meshes: Mesh[] = [];
  private readonly cameras: Camera[] = [];
  private sun?: Light;
  private spot?: SpotLight;

  constructor(private readonly scene: Scene) {}

  /** Switches on the lights, and gives the cameras whose pictures one will see. */
  call(): Camera[] {
    const { cameras, scene } = this;
    cameras.length = this.meshes.length = 0;
    this.sun = this.spot = undefined;
    scene.traverseVisible(this.meet);
    if (cameras.length > 1) {
      cameras.sort((one, other) => one.order - other.order);
      cameras.splice(
        0,
        cameras.findLastIndex(({ clears }) => clears === 'all'),
      );
    }
    shine(lightOn(cameras[0]) ?? this.sun, this.spot);
    return cameras;
  }

  private meet = (node: Object3D) => {
    if (node instanceof Mesh) this.meshes.push(node);
    else if (node instanceof Camera) this.cameras.push(node);
    else if (node instanceof SpotLight) this.spot ??= node;
    else if (node instanceof Light) this.sun ??= node;
  };
}

/** A camera may bring its own light along. */
function lightOn(camera?: Camera) {
  return camera?.children.find((child): child is Light => child instanceof Light && child.visible);
}

import type { Object3D, PerspectiveCamera } from '../../engine/nodes.ts';
import { Script } from '../../engine/Script.ts';

/** Lets the camera of a screen fly with the one of a rig. Until that is there, it stays where it is. */
export class CameraRig extends Script<PerspectiveCamera> {
  private eye?: PerspectiveCamera;

  constructor(private readonly rig: Object3D) {
    super();
  }

  override lateUpdate() {
    const { node, rig } = this;
    this.eye ??= rig.getObjectByProperty('isCamera', true) as PerspectiveCamera | undefined;
    if (!this.eye) return;
    // Visible cameras draw a picture of their own.
    this.eye.visible = false;
    this.eye.getWorldPosition(node.position);
    this.eye.getWorldQuaternion(node.quaternion);
    node.fov = this.eye.fov;
  }
}

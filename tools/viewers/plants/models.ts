/** Loads models, paints them like the heroine and plays their clips. */
import { AnimationMixer, BufferAttribute, Group, Mesh, type AnimationClip } from 'three';
import { GLTFLoader } from 'three/examples/jsm/loaders/GLTFLoader.js';
import { MeshoptDecoder } from 'three/examples/jsm/libs/meshopt_decoder.module.js';
import { toonify } from '../../../src/render/toon.ts';
import { Sway } from './sway.ts';

const loader = new GLTFLoader().setMeshoptDecoder(MeshoptDecoder);

/** A loaded plant or tool with its breeze and its clips. */
export class Model {
  /**
   * Callers place, turn and scale this outer group, while the clips act on the scene inside it.
   */
  readonly root = new Group();
  private readonly mixer: AnimationMixer;
  private readonly sway: Sway;

  private constructor(
    scene: Group,
    private readonly clips: AnimationClip[],
  ) {
    this.root.add(scene);
    this.mixer = new AnimationMixer(scene);
    this.sway = new Sway(scene);
    if (clips.length) this.play(clips[0].name);
  }

  /**
   * Collects the meshes first and adds outlines afterwards, because outlines become children of
   * the meshes and a running traversal would come upon them too.
   */
  static async load(id: string): Promise<Model> {
    const { scene, animations } = await loader.loadAsync(`${id}.glb`);
    const meshes: Mesh[] = [];
    scene.traverse((o) => o instanceof Mesh && meshes.push(o));
    for (const mesh of meshes) {
      // Outlines are equally thick everywhere, so the files do not store their width.
      const count = mesh.geometry.attributes.position.count;
      // Normalised bytes: 255 reaches the shader as 1, the full width.
      mesh.geometry.setAttribute(
        '_line',
        new BufferAttribute(new Uint8Array(count).fill(255), 1, true),
      );
      const line = toonify(mesh);
      if (line) mesh.add(line);
    }
    return new Model(scene, animations);
  }

  /**
   * Stops whatever runs, so that two clips do not blend. An unknown name therefore leaves the
   * model without a playing clip.
   */
  play(name: string) {
    const clip = this.clips.find((c) => c.name === name);
    this.mixer.stopAllAction();
    if (clip) this.mixer.clipAction(clip).play();
  }

  node(name: string) {
    return this.root.getObjectByName(name);
  }

  /**
   * Frees the geometries only; materials and textures are left as they are.
   */
  dispose() {
    this.root.removeFromParent();
    this.root.traverse((o) => o instanceof Mesh && o.geometry.dispose());
  }

  /**
   * The clip sets its pose first, then the sway gets its turn on the same frame.
   */
  update(seconds: number) {
    this.mixer.update(seconds);
    this.sway.update(seconds);
  }
}

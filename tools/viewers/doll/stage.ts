// A dreamy little stage: painted sky, a flower rug, soft shadows and drifting petals.

import type { Scene } from 'three';
import {
  CanvasTexture,
  CircleGeometry,
  Group,
  InstancedMesh,
  MeshBasicMaterial,
  Mesh,
  Object3D,
  PlaneGeometry,
  ShaderMaterial,
  SRGBColorSpace,
  Vector3,
  DoubleSide,
  Color,
} from 'three';
import type { Doll } from './doll.ts';

/**
 * Builds the doll's surroundings: a painted sky as the background, and a group with rug, shadow
 * discs and petals. Both pictures are drawn once on a 2D canvas and turned into textures. After
 * that, update does the moving: it puts the shadows below bones of the doll and works out every
 * petal's place afresh from the summed time. The painting and the petals draw from one seeded
 * number sequence, so changing how many numbers one of them takes changes all that follows.
 */
function canvas(w: number, h: number, draw: (g: CanvasRenderingContext2D) => void): CanvasTexture {
  const c = document.createElement('canvas');
  c.width = w;
  c.height = h;
  draw(c.getContext('2d')!);
  const t = new CanvasTexture(c);
  t.colorSpace = SRGBColorSpace;
  return t;
}

let seed = 5;
/**
 * The assignment keeps the whole number in seed and only the result is divided. From 5 the next
 * seed is 84035, giving about 0.00004, then 1412376245, giving about 0.66. The products stay small
 * enough for exact arithmetic, and the seed never reaches 0, where it would stick.
 */
const random = () => (seed = (seed * 16807) % 2147483647) / 2147483647;

function sky(): CanvasTexture {
  return canvas(576, 1024, (g) => {
    const air = g.createLinearGradient(0, 0, 0, 1024);
    for (const [at, c] of [
      [0, '#b9d4ff'],
      [0.34, '#dcd6ff'],
      [0.62, '#ffe3ef'],
      [0.8, '#fff1e2'],
      [1, '#ffe2ea'],
    ] as const)
      air.addColorStop(at, c);
    g.fillStyle = air;
    g.fillRect(0, 0, 576, 1024);
    const glow = (x: number, y: number, r: number, c: string, a: number) => {
      const s = g.createRadialGradient(x, y, 0, x, y, r);
      s.addColorStop(0, c);
      // Appending 00 makes the same colour fully transparent, so c has to be a six-digit hex
      // colour.
      s.addColorStop(1, `${c}00`);
      g.globalAlpha = a;
      g.fillStyle = s;
      g.fillRect(x - r, y - r, r * 2, r * 2);
      g.globalAlpha = 1;
    };
    glow(288, 400, 430, '#ffffff', 0.9);
    // Round clouds in three layers, the nearest the lightest.
    for (const [base, size, c] of [
      [760, 74, '#e6dcff'],
      [815, 66, '#f7e3f6'],
      [870, 58, '#fff4f4'],
    ] as const) {
      g.fillStyle = c;
      // Steps are shorter than the smallest circle is wide, so a row has no holes: for size 74 the
      // centres lie 59.2 apart and the radii run from 51.8 to 96.2.
      for (let x = -40; x < 620; x += size * 0.8) {
        const r = size * (0.7 + random() * 0.6);
        g.beginPath();
        // An end angle of 7 is more than a full turn, which closes the circle.
        g.arc(x, base + random() * 18, r, 0, 7);
        g.fill();
      }
      g.fillRect(0, base + 20, 576, 400);
    }
    const floor = g.createLinearGradient(0, 880, 0, 1024);
    floor.addColorStop(0, '#fff4f4');
    floor.addColorStop(1, '#ffdfe8');
    g.fillStyle = floor;
    g.fillRect(0, 888, 576, 136);
    // Lights out of focus.
    for (let i = 0; i < 26; i++) {
      const [x, y, r] = [random() * 576, random() * 720, 5 + random() * 22];
      g.fillStyle = `rgba(255,255,255,${0.12 + random() * 0.28})`;
      g.beginPath();
      g.arc(x, y, r, 0, 7);
      g.fill();
    }
    g.fillStyle = '#ffffff';
    for (let i = 0; i < 18; i++) {
      const [x, y, r] = [random() * 576, random() * 660, 3 + random() * 8];
      g.beginPath();
      for (let k = 0; k < 8; k++) {
        const a = (k * Math.PI) / 4;
        // Odd corners are pulled in to 18 percent of the radius, which leaves a star with four
        // points.
        const q = k % 2 ? r * 0.18 : r;
        g.lineTo(x + Math.cos(a) * q, y + Math.sin(a) * q);
      }
      g.fill();
    }
  });
}

function rug(): CanvasTexture {
  return canvas(512, 512, (g) => {
    g.translate(256, 256);
    const disc = (r: number, c: string) => {
      g.fillStyle = c;
      g.beginPath();
      g.arc(0, 0, r, 0, 7);
      g.fill();
    };
    const petals = (n: number, r: number, w: number, h: number, c: string) => {
      g.fillStyle = c;
      for (let i = 0; i < n; i++) {
        // Without save and restore the turns would add up from petal to petal.
        g.save();
        g.rotate((i / n) * Math.PI * 2);
        g.beginPath();
        g.ellipse(0, -r, w, h, 0, 0, 7);
        g.fill();
        g.restore();
      }
    };
    // Painted from the outside in, each shape covering the middle of the one before. These petals
    // reach 214 + 36 = 250, just inside the half width of 256, and the next disc leaves only their
    // tips as a scalloped rim.
    petals(20, 214, 34, 36, '#ffffff');
    disc(222, '#ffffff');
    disc(210, '#ffd0e0');
    disc(198, '#fff6f2');
    petals(16, 160, 15, 30, '#ffdbe6');
    petals(16, 186, 4, 5, '#f9d27e');
    petals(8, 78, 30, 52, '#ffe6ee');
    disc(34, '#ffeac2');
  });
}

/** A soft dark disc that lies on the floor under a node. */
function blot(size: number, strength: number): Mesh {
  // The shader fades smoothly from the middle to nothing at the rim, with half the strength at
  // half the radius. The corners are clamped to zero, so the square plane looks round.
  const m = new Mesh(
    new PlaneGeometry(size, size),
    new ShaderMaterial({
      transparent: true,
      depthWrite: false,
      uniforms: { strength: { value: strength } },
      vertexShader:
        'varying vec2 p; void main() { p = uv * 2.0 - 1.0; gl_Position = projectionMatrix * modelViewMatrix * vec4(position, 1.0); }',
      fragmentShader:
        'varying vec2 p; uniform float strength; void main() { float d = 1.0 - clamp(length(p), 0.0, 1.0); gl_FragColor = vec4(0.48, 0.27, 0.45, d * d * (3.0 - 2.0 * d) * strength); }',
    }),
  );
  m.rotation.x = -Math.PI / 2;
  return m;
}

export class Stage {
  readonly group = new Group();
  private blots: { mesh: Mesh; node: string; strength: number }[] = [];
  private petals: InstancedMesh;
  private seeds: number[][] = [];
  private time = 0;

  constructor(
    scene: Scene,
    private doll: Doll,
  ) {
    scene.background = sky();
    const floor = new Mesh(
      new CircleGeometry(0.78, 64),
      new MeshBasicMaterial({ map: rug(), transparent: true, depthWrite: false }),
    );
    floor.rotation.x = -Math.PI / 2;
    // Rug and blots are transparent and write no depth, so the render order decides: rug first,
    // then the blots at -1.
    floor.renderOrder = -2;
    this.group.add(floor);
    // Each name has to exist in doll.bones, since update looks it up without a check.
    for (const [node, size, strength] of [
      ['Bip001 Pelvis', 0.95, 0.26],
      ['FoodLeft', 0.27, 0.55],
      ['FoodRight', 0.27, 0.55],
    ] as const) {
      const mesh = blot(size, strength);
      mesh.renderOrder = -1;
      this.group.add(mesh);
      this.blots.push({ mesh, node, strength });
    }
    const leaf = new PlaneGeometry(0.03, 0.022, 2, 1);
    // The plane has three columns of two vertices. Numbers 1 and 4 are the middle column, and
    // lifting them folds the petal along its centre.
    leaf.attributes.position.setZ(1, 0.005);
    leaf.attributes.position.setZ(4, 0.005);
    this.petals = new InstancedMesh(
      leaf,
      new MeshBasicMaterial({ color: '#ffffff', side: DoubleSide }),
      26,
    );
    for (let i = 0; i < 26; i++) {
      this.seeds.push([random(), random(), random(), random()]);
      this.petals.setColorAt(i, new Color(random() < 0.5 ? '#ffb3cb' : '#ffe1ea'));
    }
    // The petals move on every update, so bounds worked out once could hide them while they are in
    // view.
    this.petals.frustumCulled = false;
    this.group.add(this.petals);
    scene.add(this.group);
    // Places everything before the first frame, so the doll's bones must be loaded by now.
    this.update(0);
  }

  update(dt: number) {
    this.time += dt;
    const p = new Vector3();
    for (const b of this.blots) {
      p.setFromMatrixPosition(this.doll.bones.get(b.node)!.matrixWorld);
      const high = b.node === 'Bip001 Pelvis' ? p.y - 0.8 : p.y;
      b.mesh.position.set(p.x, 0.002, p.z);
      // A shadow pales as its node rises, down to a quarter. A pelvis at 0.9 is 0.1 too high,
      // which leaves 0.6 of 0.26, or 0.156.
      (b.mesh.material as ShaderMaterial).uniforms.strength.value =
        b.strength * Math.max(0.25, 1 - Math.max(0, high) * 4);
    }
    const o = new Object3D();
    this.seeds.forEach(([a, b, c, d], i) => {
      // One fall takes between about 11 and 20 seconds depending on d, and a staggers the starts.
      const t = this.time * (0.05 + d * 0.04) + a;
      const fall = t % 1;
      o.position.set(
        (b - 0.5) * 2.2 + Math.sin(t * 9 + c * 6) * 0.12,
        1.75 - fall * 1.8,
        -0.2 - c * 1.1 + Math.cos(t * 7) * 0.1,
      );
      o.rotation.set(t * 17 + a * 6, t * 11 + b * 6, t * 13);
      // Size is zero at both ends of the fall, so the jump from the floor back to the top goes
      // unseen.
      o.scale.setScalar(Math.min(1, fall * 8, (1 - fall) * 8) * (0.7 + d * 0.6));
      o.updateMatrix();
      this.petals.setMatrixAt(i, o.matrix);
    });
    this.petals.instanceMatrix.needsUpdate = true;
  }
}

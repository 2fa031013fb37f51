// How the pictures of particles are painted. Red is how much of a particle's own colour shows, green how
// much white.

export type Brush = CanvasRenderingContext2D;

export const TINT = '#f00';
export const SHADE = '#cc0000';
export const WHITE = '#0f0';
export const soft = (alpha: number, white = 0) => `rgba(${255 - white},${white},0,${alpha})`;

export function disc(g: Brush, radius: number, stops: [number, string][]) {
  const paint = g.createRadialGradient(0, 0, 0, 0, 0, radius);
  for (const [at, color] of stops) paint.addColorStop(at, color);
  fill(g, oval(0, 0, radius, radius), paint);
}

export const oval = (x: number, y: number, rx: number, ry: number, turn = 0) => {
  const path = new Path2D();
  path.ellipse(x, y, rx, ry, turn, 0, 7);
  return path;
};

export const star = (points: number, radius: number, waist: number) => {
  const corner = (i: number) => {
    const r = i % 2 ? radius * waist : radius;
    const a = (i * Math.PI) / points;
    return `${Math.sin(a) * r} ${-Math.cos(a) * r}`;
  };
  return `M${Array.from({ length: points * 2 }, (_, i) => corner(i)).join('L')}Z`;
};

/** Four thin rays. */
export function glint(g: Brush, r: number, waist: number, color: string) {
  const w = r * waist;
  const ray = (x: number, y: number, tx: number, ty: number) => `C${x} ${y} ${x} ${y} ${tx} ${ty}`;
  fill(
    g,
    `M0 ${-r}${ray(w, -w, r, 0)}${ray(w, w, 0, r)}${ray(-w, w, -r, 0)}${ray(-w, -w, 0, -r)}Z`,
    color,
  );
}

const pathOf = (shape: Path2D | string) => (typeof shape === 'string' ? new Path2D(shape) : shape);

export function fill(g: Brush, shape: Path2D | string, paint: string | CanvasGradient) {
  g.fillStyle = paint;
  g.fill(pathOf(shape));
}

export function stroke(g: Brush, shape: string, paint: string, width: number) {
  g.strokeStyle = paint;
  g.lineWidth = width;
  g.lineJoin = g.lineCap = 'round';
  g.stroke(pathOf(shape));
}

/** A soft, rounded thing with a deeper edge, lit from the top left. */
export function gem(g: Brush, shape: string, edge = 5) {
  const light = g.createLinearGradient(-30, -50, 30, 50);
  light.addColorStop(0, soft(1, 150));
  light.addColorStop(0.5, TINT);
  light.addColorStop(1, '#e00000');
  stroke(g, shape, SHADE, edge * 1.6);
  fill(g, shape, light);
}

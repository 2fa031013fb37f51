/** Layouts are drawn for this size. */
export const STAGE = { width: 576, height: 1024 };

/** Screens that are narrower or wider than these, as width by height, keep margins around the canvas. */
const NARROWEST = 0.25;
const WIDEST = 0.75;
/** Below the narrowest, the canvas is as high as on such a screen. */
const NARROW = 0.46;

export interface Size {
  width: number;
  height: number;
}

/**
 * How much a screen shows, in the units of layouts. The canvas fills it to the fraction; widgets keep to
 * the edges of a frame of whole units.
 */
export function fitScreen(screen: Size): { canvas: Size; frame: Size } {
  const { width, height } = STAGE;
  // A page that nobody has looked at yet may have no size.
  const ratio =
    screen.width > 0 && screen.height > 0 ? screen.width / screen.height : width / height;
  if (ratio < NARROWEST) {
    return {
      canvas: { width, height: Math.floor(width / NARROW) },
      frame: { width, height: width / NARROWEST },
    };
  }
  const canvas = {
    width: Math.max(width, height * Math.min(ratio, WIDEST)),
    height: Math.max(height, width / ratio),
  };
  return { canvas, frame: { width: Math.floor(canvas.width), height: Math.floor(canvas.height) } };
}

/** How a stage came to its size, in the words that testers look for. */
export function describeFit({ width, height }: Size) {
  const isNarrow = width * STAGE.height < height * STAGE.width;
  if (width === STAGE.width && height === STAGE.height) return '默认适配';
  if (isNarrow && height >= STAGE.width / NARROWEST) return `长边超出：重置长边 ${height}`;
  if (isNarrow) return `短边适配:${height}`;
  const widest = STAGE.height * WIDEST;
  return width >= widest ? `短边超出：重置短边 ${widest}` : `长边适配:${width}`;
}

export const upright = ({ width, height }: Size): Size => ({
  width: Math.min(width, height),
  height: Math.max(width, height),
});

/** How many pixels the canvas has for each unit: as many as a screen can show of it, and never more than two. */
export function findResolution(canvas: Size, { width, height }: Size, pixelRatio: number) {
  const scale = Math.min(width / canvas.width, height / canvas.height) || 1;
  return Math.min(scale * pixelRatio, 2);
}

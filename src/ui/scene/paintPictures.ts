import { Container } from '../../engine/nodes.ts';
import type { RenderTexture } from '../../engine/RenderTexture.ts';
import { allThere } from '../../uikit/allThere.ts';
import { Loader } from '../../uikit/Loader.ts';

/** Seconds for a slow line. */
const PATIENCE = 60;

/**
 * Puts pictures of the interface on a surface for models, in as many columns, from the upper left corner
 * on. It is empty until their sheet has come.
 */
export async function paintPictures(surface: RenderTexture, names: string[], columns = 1) {
  const page = new Container();
  const width = surface.width / columns;
  const height = surface.height / Math.ceil(names.length / columns);
  names.forEach((name, i) => {
    const picture = page.addChild(new Loader());
    picture.src = name;
    picture.resize(width, height);
    picture.centerAt(
      (i % columns) * width + width / 2,
      Math.floor(i / columns) * height + height / 2,
    );
  });
  await allThere(page, PATIENCE);
  // The model that wears the surface may have gone.
  if (!surface.texture.destroyed) surface.paint(page);
  page.destroy({ children: true });
}

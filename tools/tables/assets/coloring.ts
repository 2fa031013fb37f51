/**
 * Two pictures to colour, a flower in its pot and a butterfly: where each piece lies, in pixels from the
 * middle of the picture, and its colour.
 */
const PICTURES = {
  1: `0,-96 ff8fb3, 74,-52 ff8fb3, 74,34 ffb3cb, 0,78 ff8fb3, -74,34 ffb3cb, -74,-52 ff8fb3,
    0,-9 ffcf5c, 0,132 7fce97, -58,150 8fdec4, 58,150 8fdec4, 0,196 ffb45c, 0,242 f0a06a`,
  2: `-96,-74 b9a0ff, 96,-74 b9a0ff, -112,-20 d9c8ff, 112,-20 d9c8ff, -78,72 8fc8ff, 78,72 8fc8ff,
    -60,112 a9dcff, 60,112 a9dcff, 0,10 a06e54, 0,-64 ffcf5c, -30,-132 40385c, 30,-132 40385c`,
};

export function coloringPieces() {
  const pieces = Object.entries(PICTURES).flatMap(([picture, list]) =>
    list.split(/,\s+/).map((piece, i) => {
      const [place, hex] = piece.split(' ');
      const [x, y] = place.split(',').map(Number);
      return [`res/coloring/${picture}/${i + 1}`, { x, y, hex }];
    }),
  );
  return Object.fromEntries(pieces);
}

/** The colours of the lake, each with its water. The first one is number 1. */
export const LAKE_COLOURS = [
  { name: 'cheng', water: 'res/natal_role/water_yellow.jpg' },
  { name: 'fen', water: 'res/natal_role/water_purple.jpg' },
  { name: 'huang', water: 'res/natal_role/water_gold.jpg' },
  { name: 'lan', water: 'res/natal_role/water_blue.jpg' },
  { name: 'lv', water: 'res/natal_role/water_green.jpg' },
];

export const lakeColour = (colourId: number) => LAKE_COLOURS[colourId - 1];
export const iconOf = (colourId: number) => `res/natal_role/${lakeColour(colourId).name}.png`;

/** Of the picture of something to wear, in pixels. */
export const SIZE = 168;

/** Files of the photos in what is drawn now. When one of them changes, the picture is drawn anew. */
export const hungPhotos = new Set<string>();

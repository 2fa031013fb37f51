const FAMILIES = ['LookPlay', 'LookRead', 'LookNumber'];

let fonts: Promise<unknown> | undefined;

/** Texts are measured in the letters that they will have, so these come before any screen. A missing font is no harm. */
export const loadFonts = () =>
  (fonts ??= Promise.all(
    FAMILIES.map((font) => document.fonts.load(`20px ${font}`, '花A').catch(console.error)),
  ));

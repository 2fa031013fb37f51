import { Timers } from '../engine/Timers.ts';

const FAMILIES = ['LookPlay', 'LookRead', 'LookNumber'];
/** Seconds. On a line that hangs, screens open with other letters. */
const PATIENCE = 10;

let fonts: Promise<unknown> | undefined;

/** Texts are measured in the letters that they will have, so these come before any screen. A missing font is no harm. */
export const loadFonts = () => (fonts ??= Promise.race([load(), patience()]));

const load = () =>
  Promise.all(
    FAMILIES.map((font) => document.fonts.load(`20px ${font}`, '花A').catch(console.error)),
  );
const patience = () => new Promise<void>((done) => void Timers.after(PATIENCE, done));

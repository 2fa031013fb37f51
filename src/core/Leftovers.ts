import { Storage } from '../engine/Storage.ts';

/** How many of them wait on the device under one name. */
const MOST = 3;

/** Texts of the save record that could not be read. They stay on the device, for what they hold may be years of play. */
export class Leftovers {
  /** Those that the device has not taken yet, by their places on it. */
  private readonly waiting = new Map<string, string>();

  /** In the place of the one with the least in it, which is worth least to the player. */
  keep(name: string, text: string) {
    const places = Array.from({ length: MOST }, (_, i) => name + (i || ''));
    const kept = places.map((place) => Storage.getKept(place));
    if (kept.includes(text)) return;
    const lengths = kept.map((one) => one?.length ?? 0);
    this.waiting.set(places[lengths.indexOf(Math.min(...lengths))], text);
    this.write();
  }

  /** False if the device has no room for all of them. Then nothing may be written over the originals. */
  write(): boolean {
    for (const [place, text] of this.waiting) {
      if (Storage.setText(place, text)) this.waiting.delete(place);
    }
    return this.waiting.size === 0;
  }

  forget() {
    this.waiting.clear();
  }
}

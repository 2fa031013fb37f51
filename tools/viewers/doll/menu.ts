// The buttons of the viewer: clips, suits and every single part.

import { LOOKS, type Look } from '../../../src/render/looks.ts';

/**
 * Puts four nav bars into the page and passes each tap on to the given actions, which do the real
 * work. Moves and looks are fixed lists, while the items bar is refilled for whichever slot was
 * opened last. After dressing or wearing something the bar is drawn again, because its marks come
 * from asking what is worn and not from the tap itself.
 */
export const IDLE = 'idle_01_idle_01';

/** What she does when she is tapped. */
export const TOUCHES: Record<string, string[]> = {
  Click_head: ['dianji_tou01_dianji_tou01', 'dianji_tou02_dianji_tou02'],
  Click_body: [
    'dianji_body01_dianji_body01',
    'dianji_body02_dianji_body02',
    'dianji_body03_dianji_body03',
  ],
  feet: [
    'dianji_jiao01_dianji_jiao01',
    'dianji_jiao02_dianji_jiao02',
    'dianji_jiao03_dianji_jiao03',
  ],
};

const MOVES: Record<string, string> = {
  hello: 'zjm_hello01_zjm_hello01',
  enter: 'come02_come02',
  walk: 'move02_move03',
  show: 'gjjs_gjjs',
  dance: 'dance_keai12_keai12',
};

interface Actions {
  wear(slot: string, name?: string): Promise<void>;
  dress(look: Look): Promise<void>;
  play(name: string): Promise<void>;
  worn(slot: string): string | undefined;
}

const label = (name: string) => name.replaceAll('_', ' ');

/** `wardrobe` lists what there is for each slot. */
export function buildMenu(wardrobe: Record<string, string[]>, to: Actions) {
  const nav = (name: string) => {
    const n = document.createElement('nav');
    n.className = name;
    document.body.append(n);
    return n;
  };
  const button = (parent: HTMLElement, text: string, run: () => void) => {
    const b = document.createElement('button');
    b.textContent = text;
    b.onclick = run;
    parent.append(b);
    return b;
  };

  const moves = nav('moves');
  for (const m in MOVES) button(moves, m, () => void to.play(MOVES[m]));
  const looks = nav('looks');
  for (const l in LOOKS) button(looks, l, () => void to.dress(LOOKS[l]).then(() => open(slot)));

  const items = nav('items');
  const slots = nav('slots');
  // Shared by the look buttons and open. Its first value must be a key of wardrobe, or the loop in
  // open has nothing to iterate and throws.
  let slot = 'dress';
  const open = (name: string) => {
    slot = name;
    items.replaceChildren();
    for (const id of wardrobe[name]) {
      const b = button(items, label(id), () => {
        // A second tap takes it off again; some things she never goes without.
        const off = to.worn(name) === id && !['face', 'hair'].includes(name);
        // Passing undefined empties the slot. The redraw waits for the promise, so the marks show
        // the finished change.
        void to.wear(name, off ? undefined : id).then(() => open(name));
      });
      b.classList.toggle('on', to.worn(name) === id);
    }
    // Compares the caption with the raw key, so slot buttons must not go through label.
    [...slots.children].forEach((b) => b.classList.toggle('on', b.textContent === name));
  };
  for (const s in wardrobe) button(slots, s, () => open(s));
  open(slot);
}

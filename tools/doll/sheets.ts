// What is on each contact sheet. The functions run in the page of the dressing room.

import type { Studio } from '../viewers/doll/main.ts';

declare const api: Studio;

export interface Sheet {
  size: [number, number];
  /** Runs in the page; `part` counts the pictures of a sheet that needs several. */
  draw: (part: number) => Promise<void>;
  parts?: number;
}

/** One suit per column: front, three-quarter and back. */
const suits: Sheet = {
  size: [1500, 1620],
  parts: 5,
  draw: async (part) => {
    const looks = Object.values(api.LOOKS).slice(part * 5, part * 5 + 5);
    await api.grid(5, 3, async (i) => {
      await api.dress(looks[i % 5]);
      await api.freeze('idle_01_idle_01', 0.2, 'smile');
      api.look([0, -42, 180][Math.floor(i / 5)], 0.8, 4.1, 0.03);
    });
  },
};

/** The twelve heroines: on any day, and on the day of their great wish. */
const girls: Sheet = {
  size: [1620, 1340],
  parts: 2,
  draw: async (part) => {
    const all = Object.entries(api.HEROINES);
    await api.grid(6, 2, async (i) => {
      const [name, { plain, grand }] = all[i];
      await api.dress(part ? grand : plain);
      await api.freeze(part ? `temper_${name}_hello` : `temper_${name}_idle`, part ? 1.4 : 2.2);
      api.look(part ? 4 : -8, 0.82, 4.25, 0.02);
    });
  },
};

const faces: Sheet = {
  size: [1500, 1200],
  parts: 2,
  draw: async (part) => {
    const looks = Object.values(api.HEROINES).slice(part * 6);
    const moods = [
      'normal',
      'smile',
      'happy',
      'shy',
      'surprised',
      'sad',
      'angry',
      'wink',
      'sing',
      'asleep',
    ];
    await api.grid(10, 6, async (i) => {
      if (i % 10 === 0) await api.dress(looks[Math.floor(i / 10)].plain);
      await api.freeze('idle_01_idle_01', 0.2, moods[i % 10]);
      api.look([-16, 10, 0, 22, 4, -24, 8, -8, 14, -4][i % 10], 1.27, 1.24, 0.01);
    });
  },
};

const hair: Sheet = {
  size: [1560, 1500],
  draw: async () => {
    const shown = [
      'rose_waves',
      'night_straight',
      'sea_curls',
      'ribbon_layers',
      'candy_tails',
      'stage_tail',
      'frost_knot',
      'moon_buns',
      'forest_braid',
      'winter_braids',
      'apple_bob',
      'pilot_cut',
    ];
    await api.dress({ face: 'petal', top: 'sky_blouse', skirt: 'school_pleats' });
    await api.grid(12, 4, async (i) => {
      const style = shown[Math.floor(i / 4)];
      if (i % 4 === 0) await api.wear('hair', style);
      await api.freeze('idle_01_idle_01', 0.2, 'smile');
      api.look([0, 45, 180, -90][i % 4], 1.08, 2.3, 0.02);
    });
  },
};

const hands: Sheet = {
  size: [1500, 460],
  draw: async () => {
    const moments: [string, number, string][] = [
      ['idle_01_idle_01', 0.2, 'R'],
      ['idle_01_idle_01', 0.2, 'L'],
      ['zjm_hello01_zjm_hello01', 1.3, 'R'],
      ['xihuan_xihuan01', 1.2, 'R'],
      ['sikao_sikao', 1.2, 'R'],
      ['buxihuan_buxihuan01', 1.1, 'R'],
    ];
    await api.dress({ face: 'petal', hair: 'frost_knot', dress: 'petal_bloom' });
    await api.grid(6, 1, async (i) => {
      const [clip, time, side] = moments[i];
      await api.freeze(clip, time);
      api.lookAt(`Bip001 ${side} Hand`, [0, 0, 0, 20, 0, 0][i], 0.72);
    });
  },
};

/** Ten moments of every clip of the heroine, nine clips to a sheet. */
const clips: Sheet = {
  size: [1500, 1620],
  parts: 9,
  draw: async (part) => {
    const names = api.clips
      .filter((name) => !/^(zj_|spirit|sp_)/.test(name))
      .slice(part * 9, part * 9 + 9);
    const girls = Object.values(api.HEROINES);
    await api.grid(10, 9, async (i) => {
      const name = names[Math.floor(i / 10)];
      if (!name) return;
      // What belongs to one girl alone is shown by her.
      const own = api.HEROINES[name.split('_')[1]];
      if (i % 10 === 0) await api.dress((own ?? girls[part]).plain);
      const { duration } = (await api.clip(name)).clip;
      await api.freeze(name, (duration * ((i % 10) + 0.5)) / 10);
      api.look(name.startsWith('move') || name.includes('pao') ? 62 : 0, 0.84, 4.2, 0.02);
      return i % 10 ? undefined : name;
    });
  },
};

const wardrobe: Sheet = {
  size: [1500, 1050],
  parts: 3,
  draw: async (part) => {
    const all = Object.entries(api.wardrobe).filter(
      ([slot]) => !['face', 'hair', 'makeup'].includes(slot),
    );
    const parts = all
      .flatMap(([slot, names]) => names.map((name) => [slot, name]))
      .slice(part * 70, part * 70 + 70);
    api.plain();
    await api.grid(10, 7, async (i) => {
      if (!parts[i]) return api.alone('');
      const [slot, name] = parts[i];
      await api.dress({ [slot]: name });
      await api.freeze('idle_01_idle_01', 0.2);
      api.alone(slot, slot === 'wing' ? 200 : -20);
      return `${slot} ${name}`;
    });
  },
};

const fairy: Sheet = {
  size: [1440, 1470],
  draw: async () => {
    const names = api.clips.filter((name) => /^(zj_|spirit|sp_)/.test(name));
    api.doll.root.visible = false;
    api.fairy.root.visible = true;
    api.plain();
    await api.grid(8, 7, async (i) => {
      const name = names[Math.floor(i / 2)];
      api.fairy.root.visible = !!name;
      if (!name) return;
      await api.freezeFairy(name, i % 2 ? 0.68 : 0.32);
      return i % 2 ? undefined : name;
    });
  },
};

const fairies: Sheet = {
  size: [1820, 1560],
  draw: async () => {
    api.doll.root.visible = false;
    api.plain();
    let last: Awaited<ReturnType<typeof api.companion>> | undefined;
    await api.grid(7, 4, async (i) => {
      last?.root.removeFromParent();
      if (!api.fairies[i]) return;
      last = await api.companion(api.fairies[i]);
      api.scene.add(last.root);
      const clips = ['zj_chun_01_idle01', 'spirit_xiexie01_spirit_xiexie01', 'spirit_idle_idle01'];
      await api.freezeFairy(clips[i % 3], [0.3, 0.7, 0.4][i % 3], last);
      api.camera.position.set(0.12, 0.3, 1.42);
      api.camera.lookAt(0, 0.28, 0);
      return api.fairies[i];
    });
  },
};

/** The villagers: waiting, and asking for a dance. */
const villagers: Sheet = {
  size: [1560, 1240],
  draw: async () => {
    api.doll.root.visible = false;
    api.plain();
    let last: Awaited<ReturnType<typeof api.companion>> | undefined;
    await api.grid(6, 2, async (i) => {
      last?.root.removeFromParent();
      last = await api.companion(api.villagers[i % 6]);
      api.scene.add(last.root);
      await last.play(i < 6 ? 'pbn_idle01' : 'pbn_yaoqing');
      for (let k = 0; k < 110; k++) last.update(1 / 60);
      last.root.position.set(0, 0, 0);
      last.root.rotation.y = i < 6 ? -0.2 : 0.25;
      last.root.updateMatrixWorld(true);
      api.camera.position.set(0, 0.72, 4.4);
      api.camera.lookAt(0, 0.66, 0);
    });
  },
};

/** Wands and what tailors hang on a dress. */
const things: Sheet = {
  size: [1500, 760],
  draw: async () => {
    api.doll.root.visible = false;
    api.plain();
    await api.grid(9, 2, async (i) => {
      await api.thing(api.things[i]);
      return api.things[i];
    });
  },
};

/** The dressing room as a player finds it. */
const screen: Sheet = {
  size: [576, 1024],
  draw: async () => api.still(),
};

export const SHEETS: Record<string, Sheet> = {
  girls,
  suits,
  faces,
  hair,
  hands,
  clips,
  wardrobe,
  fairies,
  fairy,
  villagers,
  things,
  screen,
};

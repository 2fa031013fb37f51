import type { Flag, Versioned } from './columns.ts';

export interface MakeClothConfigRow extends Versioned {
  id: number;
  previewPic: string;
  preSoundId: number;
}

/** What a special customer may leave behind: the id is that of the part. */
export interface MakeClothDropItemsRow {
  id: number;
  goldAmount: number;
  randomWeight: number;
}

/** Who comes to the heroine of this id, and how she looks as a customer herself. */
export interface MakeClothesCustomerRow {
  id: number;
  supportRoleIds: number[];
  /** One for each of them: 1 comes in, 2 is announced. */
  customerType: (1 | 2)[];
  titlePath: string;
  customerPath: string;
}

export interface MakeClothesLevelRow {
  id: number;
  /** 1 comes in its turn, 0 by chance when all of those are done. */
  rounter: Flag;
  itemsId: number[];
  /** They can be divided by six, for halves and thirds are paid, too. */
  amounts: number[];
  minReward: number;
}

/** A paper pattern. */
export interface MakeClothesModelRow {
  id: number;
  name: string;
  /** What it is in the wardrobe. */
  partId: number;
  modelId: string;
  icon: string;
  /** Not a number: the name of the cloth in the model. */
  materialIndex: string;
  unlockItemId: number;
  unlockItemAmount: number;
}

/** What a customer dreams of: a pattern with a colour, and perhaps a print and something that hangs. */
export interface MakeClothesStyleRow {
  id: number;
  partId: number;
  /** Of the pattern. */
  modelId: string;
  colorId: number;
  printingId: number;
  decorativeId: number;
  /** The first order of all. */
  isFirst: Flag;
}

interface Paint {
  id: number;
  name: string;
  icon: string;
  defaultAmount: number;
}

export interface PaintColorRow extends Paint {
  paint: string;
  color: [red: number, green: number, blue: number];
  tillingOffset: number[];
}

export interface PaintPrintRow extends Paint {
  paint: string;
  brush: string;
  tillingOffset2: number[];
  /** They are there as a whole or not at all, and stand as `PaintMaterial` knows. */
  hasMotifs: Flag;
}

export interface PaintHangingsRow extends Paint {
  modelId: string;
  linkPoint: string;
}

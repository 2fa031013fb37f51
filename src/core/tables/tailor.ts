export interface MakeClothConfigRow {
  id: number;
  gameResVersion: number;
  previewPic: string;
  preSoundId: number;
}

export interface MakeClothDropItemsRow {
  id: number;
  goldAmount: number;
  randomWeight: number;
}

export interface MakeClothesCustomerRow {
  id: number;
  supportRoleIds: number[];
  customerType: number[];
  titlePath: string;
  customerPath: string;
}

export interface MakeClothesLevelRow {
  id: number;
  rounter: number;
  itemsId: number[];
  amounts: number[];
  minReward: number;
}

export interface MakeClothesModelRow {
  id: number;
  name: string;
  modelId: string;
  icon: string;
  materialIndex: string;
  unlockItemId: number;
  unlockItemAmount: number;
}

export interface MakeClothesStyleRow {
  id: number;
  partId: number;
  modelId: number;
  colorId: number;
  printingId: number;
  decorativeId: number;
  isFirst: number;
}

export interface PaintColorRow {
  id: number;
  name: string;
  icon: string;
  paint: string;
  color: number[];
  tillingOffset: number[];
  defaultAmount: number;
}

export interface PaintPrintRow {
  id: number;
  name: string;
  icon: string;
  paint: string;
  brush: string;
  tillingOffset2: number[];
  defaultAmount: number;
}

export interface PaintHangingsRow {
  id: number;
  name: string;
  icon: string;
  modelId: string;
  linkPoint: string;
  defaultAmount: number;
}

export interface ItemRow {
  id: number;
  name: string;
  icon: string;
  type: number;
  quality: number;
  initCount: number;
  switch: number;
  autoSell: number;
  sellItemId: number;
  sellPrice: number;
}

export interface FragmentRow {
  id: number;
  name: string;
  pic: string;
}

export interface AutoIncreaseRow {
  itemId: number;
  increaseDelta: number;
  increaseCount: number;
  maxAmount: number;
  maxCheckItemId: number;
  dayUpdate: number;
}

export interface SwitchRow {
  id: number;
  type: number;
  count: number;
  params: string;
  duration: number;
  delta: number;
}

export interface GoalRow {
  id: number;
  actionId: string;
  targetId: string;
  value: number;
  type: string;
  bReset: number;
}

export interface GoalRouterRow {
  type: string;
  router: number;
}

export interface DropRow {
  id: number;
  type: number;
  items: { id: number; min: number; max: number; rate: number; idx: number }[];
  bDrops: number[];
  switchId: number;
  loop: number;
}

export interface QuestRow {
  id: number;
  name: string;
  type: number;
  gid: number;
  order: number;
  goals: number[];
  dropId: number;
  switchId: number;
  statistics: number;
}

export interface PayRow {
  id: number;
  gid: number;
  order: number;
  icon: string;
  firstCostItemId: number;
  firstCostCount: number;
  costItemId: number;
  costCount: number;
  payCode: number;
  getItemId: number;
  getCount: number;
  dropId: number;
  switchId: number;
  statistics: number;
}

export interface SignRow {
  rewardItemId: number[];
  rewardAmount: number[];
  rewardGap: number;
}

export interface OnlineRewardRow {
  rewardItemId: number;
  rewardAmount: number;
  rewardGap: number;
}

export interface MoneyTreeConfigRow {
  id: number;
  baseRewardAmount: number;
}

export interface ItemAddSubStatisRow {
  index: number;
  desc: string;
  bAddItem: number;
}

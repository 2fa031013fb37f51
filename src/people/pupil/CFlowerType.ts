/** The parts of a bouquet in the flower class, in the order in which it is stored. @public */
export enum CFlowerType {
  BAO_ZHUANG = 61,
  ZHU_HUA,
  PEI_HUA_LEFT,
  PEI_HUA_RIGHT,
  XI_SUI,
  ZHUANG_SHI_INSIDE,
  ZHUANG_SHI_WU_JIAN,
  ZHUANG_SHI_BAO_ZHUANG,
  DISCOUNT = 999,
}

/** The tabs under which `new_flower_part_db` is shown. */
export enum CNewFlowerType {
  BAO_ZHUANG = 61,
  FLOWER,
  DEC,
}

/** What a bouquet stands on, by its shadow type. @public */
export const FLOWER_SHADOW_TYPE_2_TEXTURE_DICT: Record<number, string> = {
  0: 'res/icon/shadow_01.png',
  1: 'res/icon/shadow_02.png',
};

import { ANIMATION_DB_ID } from '../../core/ids/ANIMATION_DB_ID.ts';

/** What clothes are worn as, and the places of a dressed character that hold them. */
export enum PartType {
  hair = 1,
  dress,
  sock,
  shoe,
  headDec,
  earDec,
  neckDec,
  handDec,
  backDec,
  /** Nothing to wear: it carries the heroine's expressions. */
  face = 100,
}

/** How the heroine looks at what she has just put on. */
export const CHAGE_PART_ANIMATION: Partial<Record<PartType, string>> = {
  [PartType.hair]: ANIMATION_DB_ID.hd_shifa_hd_shifa01,
  [PartType.dress]: ANIMATION_DB_ID.dianji_body01_dianji_body01,
  [PartType.sock]: ANIMATION_DB_ID.dianji_jiao03_dianji_jiao03,
  [PartType.shoe]: ANIMATION_DB_ID.dianji_jiao03_dianji_jiao03,
  [PartType.headDec]: ANIMATION_DB_ID.dianji_tou02_dianji_tou02,
  [PartType.earDec]: ANIMATION_DB_ID.hz_ershi01_hz_ershi01,
  [PartType.handDec]: ANIMATION_DB_ID.hz_shoushi01_look_shoushi,
  [PartType.backDec]: ANIMATION_DB_ID.hz_chibang01_hz_chibang01,
  [PartType.neckDec]: ANIMATION_DB_ID.hz_jingshi01_hz_jingshi01,
};

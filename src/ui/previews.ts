/*
 * Describes, for each preview screen, what it has to show and where its button leads. `find`
 * usually asks the feature's manager for its current id and takes picture and sound from the row
 * of that id; undefined means there is nothing to announce. `go` then warps to the feature, with
 * the context that brought the player. Managers are reached through `neighbour` and may be absent,
 * in which case an id from them counts as 0 and nothing is found.
 */
import { db } from '../core/db.ts';
import { mgrGameResVersion } from '../core/mgrGameResVersion.ts';
import { neighbour } from './neighbours.ts';
import { PanelWarpWithAnim } from './PanelWarpWithAnim.ts';

/** What brought the player here: the event of a pop-up, and whither the next screen leads back. */
export interface PreviewContext {
  statisPoint?: number;
  backSceneName?: string;
}

interface Preview {
  PANEL_NAME: string;
  /** What one sees of it, and hears; nothing if there is nothing new. */
  find(): { picture: string; soundId?: number } | undefined;
  /** The way there. */
  go(context: PreviewContext): void;
  closesFirst?: boolean;
  /** Events that tell of a tap on the button and on the picture, if no pop-up brought one. */
  statisPoint?: number;
  picturePoint?: number;
}

/**
 * The travel check takes only its picture from the row; its sound is fixed here.
 */
const TRAVEL_SOUND = 529;

/** The features that announce what is new in them. */
export const PREVIEWS: Record<string, Preview> = {
  PanelPreviewRole: {
    PANEL_NAME: '角色预告',
    find() {
      const role = newest(db.get_role_db, neighbour('mgrRole')?.getCurSeniorRoleId());
      return role && { picture: role.preveiwPicture };
    },
    go: () => warp('PanelNatalRoleNew'),
    closesFirst: true,
    statisPoint: 62001,
  },
  PanelPreviewFairy: {
    PANEL_NAME: '精灵预告',
    find() {
      const fairy = newest(db.get_fairy_tale_db, neighbour('mgrFairy')?.getCurSeniorFairyId());
      return fairy && { picture: fairy.previewPicture };
    },
    // Hands on `backSceneName`, so that the fairy screen knows whither to lead back.
    go: ({ backSceneName }) => warp('PanelNatalFairy', { backSceneName }),
    closesFirst: true,
    statisPoint: 62002,
  },
  PanelPreviewCourse: {
    PANEL_NAME: '课堂预告',
    find() {
      // Comes before `newestClass`, which asks the same manager. Even a mere look for news
      // therefore runs it.
      neighbour('mgrSchool')?.init();
      const lesson = newest(db.get_course_class_db, newestClass());
      return lesson && { picture: lesson.previewTexture, soundId: lesson.previewSoundId };
    },
    // Asks for the class again at the tap instead of keeping the one from `find`.
    go: () => warp('PanelSchool', { classId: newestClass() }),
    closesFirst: true,
    statisPoint: 62003,
  },
  PanelPreviewGuess: {
    PANEL_NAME: '猜猜乐预告',
    find() {
      const id = neighbour('mgrGuessPart')?.getCurGameResGuessId();
      const game = newest(db.get_guess_guess_happy_db, id);
      return game && { picture: game.previewPic };
    },
    go: () => warp('PanelGuessMain'),
    statisPoint: 62005,
  },
  PanelPreviewTermCheck: {
    PANEL_NAME: '突击检查预览',
    // An open travel check wins over the term check. The term's row is not tested with `isOpen`,
    // so a picture alone does not prove that its content is open; `isCanOpenTermCheck` asks that
    // separately.
    find() {
      const travel = db.get_travelcheck_config_db(1);
      if (isOpen(travel)) return { picture: travel.previewTexture, soundId: TRAVEL_SOUND };
      const term = db.get_term_check_config_db(1);
      return term && { picture: term.previewTexture };
    },
    go({ statisPoint }) {
      // Without an event, or with 0, the player goes to the main screen of the checks; with one
      // she goes straight into a check.
      if (!statisPoint) return warp('PanelCheckMain');
      const lobby = neighbour('mgrCheckMain');
      // Runs before the seats are read, so `roleIds` holds what is there afterwards. Without
      // `mgrCheckMain` it is a list of three undefined.
      lobby?.randomStudent();
      const roleIds = [1, 2, 3].map((seat) => lobby?.getSeatStudentById(seat));
      // Keeps the order of `find`, so that the check that opens matches the picture. If neither is
      // open, nothing happens.
      if (isOpen(db.get_travelcheck_config_db(1))) warp('PanelTravelCheckMain', { roleIds });
      else if (isOpen(db.get_term_check_config_db(1))) warp('PanelTermBeginCheck', { roleIds });
    },
    statisPoint: 62007,
  },
  PanelPreviewFlowerCelebration: {
    PANEL_NAME: '花之庆典预告弹窗',
    find() {
      // The manager's id picks the row to show, while `isCanOpenFlowerCelebration` tests row 1 for
      // being open.
      const id = neighbour('mgrFlowerCelebration')?.getCurGameResFlowerCelebrationId();
      const festival = newest(db.get_flower_celebration_config_db, id);
      return festival && { picture: festival.previewPic, soundId: festival.preSoundId };
    },
    go: () => warp('PanelFlowerCelebrationBegin'),
    statisPoint: 62008,
  },
  PanelPreviewMakeCloth: {
    PANEL_NAME: '自制衣服预览弹窗',
    find() {
      const id = neighbour('mgrMakeClothMain')?.getCurGameResMakeClothId();
      const shop = newest(db.get_make_cloth_config_db, id);
      return shop && { picture: shop.previewPic, soundId: shop.preSoundId };
    },
    go: () => warp('PanelMakeClothMain'),
    statisPoint: 62011,
    picturePoint: 62009,
  },
  PanelPreviewWonderland: {
    PANEL_NAME: '预览图',
    // Gives a picture as soon as row 1 exists, open or not; `isCanOpenWonderland` tests the rest.
    find() {
      const road = db.get_wonderlande_role_config_db(1);
      return road && { picture: road.previewTexture };
    },
    go: () => PanelWarpWithAnim.open('PanelWonderlandTimeline'),
    closesFirst: true,
  },
};

/** Whether its content has come into the game. */
export function isOpen<Row extends { gameResVersion: number }>(row?: Row): row is Row {
  // A missing row is not open, and its version is not read. On true the caller may use the row
  // without another test for undefined.
  return row !== undefined && mgrGameResVersion.isGameResOpened(row.gameResVersion);
}

const warp = (panel: string, context?: object) => PanelWarpWithAnim.warp(panel, context);
const newestClass = () => neighbour('mgrSchool')?.getCurSeniorClassId();

/**
 * An undefined id becomes 0, and for 0 or less `find` is not called at all; an id of 3 gives
 * `find(3)`, which may still be undefined.
 */
function newest<Row>(find: (id: number) => Row | undefined, id = 0) {
  return id > 0 ? find(id) : undefined;
}

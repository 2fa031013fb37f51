/*
 * Holds the table behind the debug menu: each entry pairs a label with an action that opens a
 * screen, runs a check or changes the game's state. Short actions stand in the table itself,
 * longer ones in the functions below it. Many entries pass fixed ids, so a screen can be opened
 * without the steps that usually lead to it.
 */
import { db } from '../core/db.ts';
import { FileRecord } from '../core/FileRecord.ts';
import { Tools } from '../core/Tools.ts';
import { BASE_ITEM_ID } from '../economy/BASE_ITEM_ID.ts';
import { BaseFacade } from '../economy/BaseFacade.ts';
import { createPreviewDIYPartModel } from '../people/heroine/garments.ts';
import { mgrRole } from '../people/heroine/mgrRole.ts';
import { Vector3 } from '../engine/nodes.ts';
import { Stage } from '../engine/Stage.ts';
import { Director } from '../ui/Director.ts';
import { enter } from '../ui/curtain/enter.ts';
import { mgrTip } from '../ui/tips/mgrTip.ts';
import { PanelBase3D } from '../ui/PanelBase3D.ts';
import { PanelWarpWithoutAnim } from '../ui/curtain/PanelWarpWithoutAnim.ts';
import { UiHelper } from '../ui/UiHelper.ts';
import { addDay } from './addDay.ts';
import { checkActions, checkParts } from './checkRows.ts';
import type { DebugMain } from './DebugMain.ts';
import { inspector, statistics } from './overlays.ts';
import { recordAllVariants } from './recordAllVariants.ts';

interface Entry {
  name: string;
  /**
   * Receives the menu itself. An action that shows its result inside the menu, as the one with
   * `randomDream` does through `menu.present`, must also be marked `stays`.
   */
  act(menu: DebugMain): void;
  /** The menu closes first, unless it is still wanted. */
  stays?: boolean;
}

const TIP =
  '我啊大撒旦发生的地方就爱上了对方开具按时;阿斯蒂芬就;阿斯蒂芬就爱上对方阿斯顿发射点阿斯顿就';
/**
 * A fixed list, not read from a table: a heroine with a further id is unlocked only once it is
 * added here.
 */
const HEROINES = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];

/**
 * A function named directly is called with the menu as its argument, which `addDay` simply
 * ignores. `addMoney`, `drawLine` and `showRewards` can be named before they appear because
 * function declarations are hoisted. `randomDream` is a const, so it has to stay inside an arrow;
 * reading it while the table is being built would throw.
 */
export const debugMenu: Entry[] = [
  { name: 'sate面板', act: statistics, stays: true },
  { name: 'DebugPnl', act: inspector },
  { name: '删除存档', act: () => FileRecord.deletAllData(false) },
  { name: '加快一天', act: addDay },
  { name: '记录变体', act: recordAllVariants, stays: true },
  { name: 'spine预览', act: () => Director.openPanel('DebugSpinePreview') },
  { name: '声音测试', act: () => Director.openPanel('DebugSoundIdPreview') },
  { name: 'shader编辑', act: () => Director.openPanel('EditorModelMaterial') },
  { name: '动态骨骼1', act: () => PanelWarpWithoutAnim.open('EditorDynamicBone') },
  { name: '动态骨骼2', act: () => PanelWarpWithoutAnim.open('EditorDynamicBoneElse') },
  { name: '添加金币', act: addMoney },
  { name: '2d部件检查', act: checkParts },
  { name: '解锁伙伴', act: () => HEROINES.forEach((id) => mgrRole.unlockRoleById(id)) },
  { name: '表检测', act: checkActions, stays: true },
  {
    name: '背包内容',
    act: () => Tools.dump(FileRecord.getData('items_data'), '背包'),
    stays: true,
  },
  { name: '调用栈', act: Tools.printTrace, stays: true },
  { name: '看截图', act: () => UiHelper.debug_sprite(Stage.photo(), true) },
  { name: '画竖线', act: drawLine },
  { name: '提示', act: () => mgrTip.showMsgTip(TIP) },
  {
    name: '出游检查测试',
    act: () => enter.warpWhite('PanelTravelCheckMain', { roleIds: [1, 2, 3] }),
  },
  { name: '检查模式', act: () => enter.warpWhite('PanelCheckMain') },
  { name: '花艺课', act: () => enter.open('PanelPreviewCourse') },
  { name: '达人GM', act: () => Director.openPanelWithSingleton('EditorGameControl') },
  { name: '自制衣服', act: () => enter.warpWhite('PanelMakeClothMain', {}) },
  { name: 'DIY', act: () => enter.warpWhite('PanelDIYOperationMain', { styleId: 1, roleId: 1 }) },
  { name: 'DIY部件', act: (menu) => menu.present(randomDream()), stays: true },
  { name: 'DIY设计', act: () => Director.openPanelWithSingleton('EditorDiy') },
  { name: 'PanelMakeClothReward', act: showRewards },
  { name: '梦游仙境', act: () => enter.warp('PanelWonderlandReady') },
];

/** Two metres upwards from the middle of the place: how tall is what stands there? */
function drawLine() {
  // The entry is not marked `stays`, so the menu closes first. Otherwise the top screen could be
  // the menu and not the place to be measured.
  const screen = Director.getLayer().top;
  // On a flat screen, or with none open, there is no scene to draw in and nothing happens.
  if (!(screen instanceof PanelBase3D)) return;
  UiHelper.debug_line(screen.scene3DBack.scene, new Vector3(), new Vector3(0, 2, 0));
}

/**
 * Diamonds and gold are added, energy is set. Two taps ask for 2,000,000 diamonds and 20,000,000
 * gold in all, while energy is put to 5 each time, even if there was more.
 */
function addMoney() {
  const { mItem } = BaseFacade;
  mItem.addItem(BASE_ITEM_ID.DIAMOND, 1_000_000, '测试');
  mItem.addItem(BASE_ITEM_ID.GOLD, 10_000_000, '测试');
  mItem.setItem(BASE_ITEM_ID.ENERGY, 5);
}

/**
 * Picks a random style from the table and builds its preview model. Object keys are strings, so
 * the id is turned back into a number.
 */
const randomDream = () =>
  createPreviewDIYPartModel(
    Number(Tools.randomOne(Object.keys(db.get_make_clothes_style_db_map()))),
  );

function showRewards() {
  // Asks for the same panel twice, for role 1 and then role 2, without waiting for the first to
  // close.
  for (const roleId of [1, 2]) Director.openPanel('PanelMakeClothReward', { roleId });
}

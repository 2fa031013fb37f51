import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import type { RankEntry } from './RankEntry.ts';

/** Of the places on the podium, and of the tabs. */
export const NUMBERS = ['01', '02', '03'] as const;
export type RankNumber = (typeof NUMBERS)[number];

/** A score has a node for each list, by the tabs, and one sees one of them. */
const LISTS = ['Sprite', 'Like', 'Collect'] as const;
type List = (typeof LISTS)[number];

export const scoreNodes = {
  CC_nodeTabSprite: UiNode,
  CC_labelSpriteNum: Label,
  CC_nodeTabLike: UiNode,
  CC_labelLikeNum: Label,
  CC_nodeTabCollect: UiNode,
  CC_labelCollectNum: Label,
};

const numberedNodes = {
  CC_spriteHead: Loader,
  CC_labelNameNum: Label,
  ...scoreNodes,
  CC_buttonCategory: ScaleButton,
  CC_spriteButtonBg: UiNode,
  CC_spriteButtonBgActive: UiNode,
};
type Numbered<Of extends string> = {
  [Name in keyof typeof numberedNodes as `${Name}${Of}`]: (typeof numberedNodes)[Name];
};

/** `CC_spriteHead01` and all others whose names end in that number. */
export function numbered<Of extends RankNumber>(number: Of) {
  const nodes = Object.entries(numberedNodes).map(([name, kind]) => [`${name}${number}`, kind]);
  return Object.fromEntries(nodes) as Numbered<Of>;
}

type Place = '' | RankNumber;
type ScoreView = Partial<
  Record<`nodeTab${List}${Place}`, UiNode> & Record<`label${List}Num${Place}`, Label>
>;

/** Without an entry there is no score either. */
export function showScore(
  view: ScoreView,
  entry?: Pick<RankEntry, 'tab' | 'score'>,
  place: Place = '',
) {
  LISTS.forEach((list, tab) => {
    const node = view[`nodeTab${list}${place}`];
    const label = view[`label${list}Num${place}`];
    if (node) node.visible = tab === entry?.tab;
    if (label && entry) label.text = entry.score;
  });
}

import { Stage } from '../../engine/Stage.ts';
import type { Trouble } from './FirstPage.ts';
import { Notice } from '../tips/Notice.ts';

let notice: Notice | undefined;

/** The words of the page on the game's own stage, for hosts, which have no page. */
export function sayOnStage(trouble?: Trouble) {
  notice?.destroy();
  const retry = () => {
    sayOnStage();
    trouble?.retry();
  };
  notice = trouble && Stage.root.addChild(new Notice(trouble.text, '再试一次', retry));
}

import type { CheckerItem } from './CheckerItem.ts';
import { CVConst } from './CVConst.ts';
import { CVEventDispatcher } from './CVEventDispatcher.ts';

/** Puts something on the testers' panel. It is asked anew whenever the panel opens. */
export function addCheckerSection(priority: number, section: () => CheckerItem[]) {
  CVEventDispatcher.getInstance().addListener(
    CVConst.CMD_SDK_COLLECTION_MODULE_CHECKER_CONFIG,
    priority,
    (event) => {
      const above = (event.getReturnValue() ?? []) as CheckerItem[];
      event.setReturnValue([...above, ...section()], true);
    },
  );
}

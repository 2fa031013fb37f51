import { addCheckerSection } from './addCheckerSection.ts';
import type { CheckerItem } from './CheckerItem.ts';
import { CVConst } from './CVConst.ts';

/** A piece of the SDK that serves some commands. It registers for them in its own `init`. */
export class CVModuleBase {
  readonly name = this.constructor.name;

  init() {
    addCheckerSection(this.getCollectionModuleCheckerPriority(), () =>
      this.loadModuleCheckerConfig(),
    );
  }

  /** Modules that come with this one and start right after it. */
  loadSubModules(): CVModuleBase[] {
    return [];
  }

  /** What it shows on the testers' panel. */
  loadModuleCheckerConfig(): CheckerItem[] {
    return [];
  }

  getCollectionModuleCheckerPriority() {
    return CVConst.PRIORITY_NONE;
  }
}

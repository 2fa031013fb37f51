import { CVModuleBase } from './CVModuleBase.ts';

/** Will note which files the game loads. Its section stands first on the testers' panel. */
export class CVResLogTracer extends CVModuleBase {
  override getCollectionModuleCheckerPriority() {
    return 100;
  }
}

import { Script } from '../../engine/Script.ts';
import type { RoleAvatarBody } from './RoleAvatarBody.ts';

/**
 * A girl is hidden until she has something on. Hidden models stand still, but callers that wait for the end of
 * a movement must not wait for ever if her clothes are lost on the way: so her body moves unseen.
 */
export class UnseenBody extends Script {
  constructor(private readonly body: RoleAvatarBody) {
    super();
  }

  override animate(seconds: number) {
    const { model } = this.body;
    if (model && !model.visible) model.initAnimator()?.animate(seconds);
  }
}

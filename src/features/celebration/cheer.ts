import { motions } from '../../ui/motion/motions.ts';
import type { PanelBase } from '../../ui/PanelBase.ts';
import { effects } from '../../ui/scene/effects.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import type { ScaleButton } from '../../uikit/ScaleButton.ts';

/** What the player's hands do for the dancers, by the buttons for it. */
const CHEERS = {
  buttonApplaud: { sound: 'cheer', effect: 'eff_ui_fw_paishou_glow' },
  buttonFireworkdDisplay: { sound: 'applause', effect: 'eff_ui_fw_caidai_glow' },
  buttonHeart: { sound: 'testDone', effect: 'eff_ui_fw_aixing_glow' },
} as const;
type Cheer = keyof typeof CHEERS;

/** Seconds until the button comes back. */
const REST = 1;

/** The player has tapped one of these buttons. */
export function cheer(screen: PanelBase & Readonly<Record<Cheer, ScaleButton>>, name: Cheer) {
  const button = screen[name];
  const { sound, effect } = CHEERS[name];
  mgrSound.play(sound);
  effects.play(effect, screen.resNode, { seconds: 3 });
  button.visible = false;
  screen.scheduleOnce(REST, () => {
    button.visible = true;
    void motions.pop(button);
  });
}

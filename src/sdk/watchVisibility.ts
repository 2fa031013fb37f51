import { guard } from '../engine/guard.ts';

/** Apps that run mini-games say in their own words when they are out of sight. */
interface Host {
  onHide?: (callback: () => void) => void;
  onShow?: (callback: () => void) => void;
}
const HOSTS = ['wx', 'qg', 'hbs', 'ks'];

/** Tells when the player looks away and when she is back: once each, though many events say so. */
export function watchVisibility(onChange: (isHidden: boolean) => void) {
  let wasHidden = false;
  const tell = (isHidden: boolean) => {
    if (isHidden === wasHidden) return;
    wasHidden = isHidden;
    onChange(isHidden);
  };

  document.addEventListener('visibilitychange', () => tell(document.hidden));
  window.addEventListener('pagehide', () => tell(true));
  window.addEventListener('pageshow', () => tell(false));
  // One app's browser says nothing else when the player comes back.
  window.addEventListener('focus', () => tell(false));
  for (const name of HOSTS) {
    const host = (globalThis as Record<string, unknown>)[name] as Host | undefined;
    guard(() => host?.onHide?.(() => tell(true)));
    guard(() => host?.onShow?.(() => tell(false)));
  }
}

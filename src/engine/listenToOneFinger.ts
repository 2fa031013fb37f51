const TOUCHES = ['pointerdown', 'pointermove', 'pointerup'] as const;

/**
 * The game is played with one finger: others do nothing while it is down. And a touch always ends: one
 * that the system takes away, for a call or a gesture of its own, is lifted far from the stage.
 */
export function listenToOneFinger() {
  for (const type of TOUCHES) {
    addEventListener(type, (touch) => touch.isPrimary || touch.stopImmediatePropagation(), true);
  }
  addEventListener('pointercancel', ({ pointerId, pointerType, isPrimary }) => {
    const far = { clientX: -1e4, clientY: -1e4 };
    dispatchEvent(new PointerEvent('pointerup', { pointerId, pointerType, isPrimary, ...far }));
  });
}

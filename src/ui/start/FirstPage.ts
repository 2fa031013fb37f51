import { sayOnStage } from './sayOnStage.ts';

export interface Trouble {
  text: string;
  retry(): void;
}

/** What the page itself can show, while little of the game can be drawn. */
export const FirstPage = {
  /** Tells the player why nothing happens, and lets her try again. Without a trouble, the words go. */
  say(trouble?: Trouble) {
    const notice = document.querySelector<HTMLElement>('#trouble');
    if (!notice) return sayOnStage(trouble);
    notice.hidden = !trouble;
    const [text, button] = notice.children as unknown as HTMLElement[];
    text.textContent = trouble?.text ?? '';
    button.onclick = () => {
      notice.hidden = true;
      trouble?.retry();
    };
  },

  /** Takes away the picture that covers the game until there is something to see. */
  leave() {
    const page = document.querySelector<HTMLElement>('#first');
    page?.addEventListener('transitionend', () => {
      // On wide pages the picture stays, beside the game.
      document.body.prepend(...page.querySelectorAll('img'));
      page.remove();
    });
    page?.style.setProperty('opacity', '0');
    // While the picture fades, taps already reach the game.
    page?.style.setProperty('pointer-events', 'none');
  },
};

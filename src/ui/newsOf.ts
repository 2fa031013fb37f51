import { isBuilt, previews } from './feature.ts';

/** What the preview of that name has to show, if anything is new. Nothing is announced before it is there. */
export function newsOf(preview: string) {
  const { opens = '', find } = previews[preview] ?? {};
  return isBuilt(opens) ? find?.() : undefined;
}

export const hasNews = (preview: string) => newsOf(preview) !== undefined;

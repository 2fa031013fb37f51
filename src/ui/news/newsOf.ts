import { isBuilt, previews } from '../feature.ts';

/** What the preview of that name has to show, if anything is new. Nothing is announced before it is there. */
export function newsOf(preview: string) {
  const announced = previews[preview];
  return announced && isBuilt(announced.opens) ? announced.find() : undefined;
}

export const hasNews = (preview: string) => newsOf(preview) !== undefined;

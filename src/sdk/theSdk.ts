import type { CVSdkManager } from './CVSdkManager.ts';

/**
 * The one `CVSdkManager`, for the classes that it is built of. They cannot import it: whichever came
 * first would find the other half made.
 */
export const theSdk = {} as {
  manager: CVSdkManager;
  /** Carries an answer to the game. */
  onResponse?: (text: string) => void;
};

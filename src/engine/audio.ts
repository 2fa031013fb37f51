/** Where all sounds are made. It is silent until the player has touched something. */
export const audio = new AudioContext();

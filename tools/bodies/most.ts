/** Up to here nobody sees it. */
export const MOST = {
  /** The part of a hand that is gone. */
  'a hand in the skirt': 0.6,
  /** Square centimetres. */
  'legs through the skirt': 12,
  /** The part of an edge where skin ends that a skirt should hide. */
  'a cut end below the skirt': 0.25,
  /** Degrees from one frame to the next, at 30 frames a second. */
  'an arm that turns over': 35,
};

/** The game's own time and luck. Tests wind the clock by hand, and load the dice. */
export const Clock = {
  /** Seconds of play so far. They stand still while the page is hidden. */
  now: 0,
  /** Seconds since 1970, as the player's device has them. */
  wall: realTime,
  /** Whatever is left to chance asks here: from 0 up to, but not including, 1. */
  random: Math.random,

  /** From now on the date moves only with play, beginning at this second: a test lives through a week at once. */
  wind(start = realTime()) {
    const played = Clock.now;
    Clock.wall = () => start + Clock.now - played;
  },
};

function realTime() {
  return Date.now() / 1000;
}

/** What every pupil can do, by the clips of the figures. */
export const E_COURSE_ANI = {
  IDLE: 'idle',
  HAPPY: 'happy',
  SADNESS: 'hit',
  MOVE_NORMAL: 'walk',
  MOVE_HAPPY: 'move',
  MOVE_SADNESS: 'walk2',
  PUNISHMENT: 'clean',
  LOOKLOOK: 'happy',
  HANDUP: 'idle2',
  LAUGH: 'laugh',
  SLEEP: 'sleep',
  ANGRY: 'angry',
} as const;

/**
 * What happens in the singing class, by the types of `course_music_role_feedback_db`: how the singer takes
 * it, and how those who listen do. Good and bad tell how the song was, the numbers which marks it got.
 */
export enum E_COURSE_STUDENT_STUDENT_ACTION {
  SINGING = 1,
  STAGE_DOWN_LISTEN_GOOD,
  STAGE_DOwN_LISTEN_BAD,
  STAGE_DOWN_GOOD_LESS_60,
  STAGE_DOWN_GOOD_LESS_90,
  STAGE_DOWN_GOOD_LESS_100,
  STAGE_UP_GOOD_LESS_60,
  STAGE_UP_GOOD_LESS_90,
  STAGE_UP_GOOD_LESS_100,
  STAGE_DOWN_BAD_LESS_60,
  STAGE_DOWN_BAD_LESS_90,
  STAGE_DOWN_BAD_LESS_100,
  STAGE_UP_BAD_LESS_60,
  STAGE_UP_BAD_LESS_90,
  STAGE_UP_BAD_LESS_100,
  STAGE_UP_WATTING,
  STAGE_DOWN_WATTING,
  STAGE_UP_SUPER_SHOW,
  /** Everybody fails in an own way. */
  SINGING_BAD,
}

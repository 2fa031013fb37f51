/** How far a quest has come. The save record holds these numbers. */
export enum QUEST_STATE {
  /** She does not have it. Only messages say so. */
  NONE,
  /** Its goals are not reached yet. */
  UPDATABLE,
  FAIL,
  /** Its reward waits. */
  COMMITABLE,
  FINISHED,
}

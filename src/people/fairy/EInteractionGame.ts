/** The games that one plays with the fairy, by the names that tables and records use. */
export enum EInteractionGame {
  magic = 'magic',
  purify = 'purify',
  date = 'date',
  ball = 'ball',
}

/** What the record holds of the player's things, by their ids. */
export const bag = (amounts: Record<number, number>) =>
  Object.fromEntries(
    Object.entries(amounts).map(([id, amount]) => [id, { amount, bRepeated: false }]),
  );

/** What the record holds of lessons: all that begin at home have been learned to the end, and these. */
export const learned = (...lessons: number[]) => ({
  finishedGuideIds: [200, 300, 400, 500, 501, 600, 605, ...lessons],
});

/** The record of a player who has lived at home for a while, with her heroine and a fairy. */
export const resident = {
  mgrRole: { natalRoleId: 2, unlockedRoleIds: [2] },
  mgrFairy: { natalFairyId: 1, unlockedFairyIds: [1] },
  mgrGuide: learned(),
};

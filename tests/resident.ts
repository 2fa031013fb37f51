/** What the record holds of somebody's things, by their ids. */
export const bag = (amounts: Record<number, number>) =>
  Object.fromEntries(
    Object.entries(amounts).map(([id, amount]) => [id, { amount, bRepeated: false }]),
  );

/** The record of somebody who lives at home with her fairy, and has learned all lessons. */
export const resident = {
  mgrRole: { natalRoleId: 2, unlockedRoleIds: [2] },
  mgrFairy: { natalFairyId: 1, unlockedFairyIds: [1] },
  mgrGuide: { finishedGuideIds: [200, 300, 400, 500, 501, 600] },
};

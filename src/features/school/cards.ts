/** What children may bring from class, by the ids of the items. Each set is complete with four. */
export const FAIRY_CARDS = [101, 102, 103, 104];
export const ROLE_CARDS = [111, 112, 113, 114];

/** Cards that children may bring from class, by the ids of their items, and who comes when all four are there. */
export const FAIRY_CARDS = [101, 102, 103, 104];
export const FAIRY = 9;
export const ROLE_CARDS = [111, 112, 113, 114];
export const ROLE = 10;

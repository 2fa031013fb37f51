/** The rows of `switch_db` that open once a day and once a week. */
export const BASE_SWITCH_ID = { DAILY: '1', WEEKLY: '2' } as const;

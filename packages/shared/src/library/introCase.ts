/** The case that shows newcomers, and visitors without an account, how solving works: the wine auction of Trier. */
export const INTRO_CASE_ID = '0fcdcecc-c9d4-4326-b12f-55488717c083';

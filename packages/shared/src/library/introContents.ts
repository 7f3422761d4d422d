/** The case that shows newcomers, and visitors without an account, how solving works: the wine auction of Trier. */
export const INTRO_CASE_ID = '0fcdcecc-c9d4-4326-b12f-55488717c083';

/** The article with which they begin to read. */
export const FIRST_STEPS_INTRO_ARTICLE_ID = 'c7f8acd7-35a3-47c4-9f84-618ad1dd7a7d';

/** The learning path with which they start. */
export const FIRST_STEPS_LEARNING_PATH_ID = '4c5eed21-c285-472d-aaf3-79a6d2fb4261';

/** The learning paths for the subjects of the first semester. */
export const FIRST_SEMESTER_PATH_IDS = {
  bgbAt: FIRST_STEPS_LEARNING_PATH_ID,
  strafrechtAt: '17fb51f4-4423-4a7a-858a-02abe1d73b22',
  staatsorganisationsrecht: '36b0790c-1a04-418d-9334-05123b92de0c',
  grundrechte: '1e4a7df7-9d9d-4175-9e07-c276523b8110',
} as const;

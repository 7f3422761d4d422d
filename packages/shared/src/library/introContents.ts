/** The case that shows newcomers, and visitors without an account, how solving works: the wine auction of Trier. */
export const INTRO_CASE_ID = '0fcdcecc-c9d4-4326-b12f-55488717c083';

/** The article with which they begin to read. */
export const INTRO_ARTICLE_ID = 'c7f8acd7-35a3-47c4-9f84-618ad1dd7a7d';

/** The learning path with which they start. */
export const INTRO_LEARNING_PATH_ID = '4c5eed21-c285-472d-aaf3-79a6d2fb4261';

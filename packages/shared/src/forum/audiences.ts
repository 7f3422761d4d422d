export const FORUM_AUDIENCES = ['legal_field', 'university'] as const;

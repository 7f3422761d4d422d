import { PASSWORD_RULES } from '@veltrana/shared/account/userData.validation';

export type PasswordStrength = {
  isTooShort: boolean;
  score: number; // 0 to 4
};

/** Advice while a new password is typed. None of it is required but the length. */
export function scorePasswordStrength(password: string): PasswordStrength {
  if (password.length < 8) return { isTooShort: true, score: 0 };
  const kinds = PASSWORD_RULES.filter(({ pattern }) => pattern.test(password)).length;
  const isVeryStrong = kinds === PASSWORD_RULES.length && password.length >= 12;
  return { isTooShort: false, score: isVeryStrong ? 4 : Math.max(kinds - 1, 0) };
}

/** The pages and routes that other code links to, and the query parameters it writes and reads. */
export const APP_PATHS = {
  affiliate: '/affiliate',
  cases: '/cases',
  dashboard: '/dashboard',
  dictionary: '/dictionary',
  flashcards: '/flashcards',
  flashcardsReview: '/flashcards/review',
  forum: '/forum',
  forumBookmarked: '/forum/gemerkt',
  forumMyAnswers: '/forum/meine-antworten',
  forumMyQuestions: '/forum/meine-fragen',
  forumUniversity: '/forum/uni',
  learningPaths: '/learning-paths',
  library: '/library',
  notifications: '/notifications',
  onboarding: '/onboarding',
  personalSpace: '/personal-space',
  profile: '/profile',
  recentRulingCases: '/recent-ruling-cases',
  search: '/search',
} as const;

export const AUTH_PATHS = {
  confirm: '/confirm',
  confirmEmailChange: '/confirm-email-change',
  login: '/login',
  recover: '/recover',
  register: '/register',
  resetPassword: '/reset-password',
} as const;

/** Plain routes of the backend. The page calls the data export and the card import; the rest are its own. */
export const API_PATHS = {
  aggregateDailyUsage: '/api/cron/aggregate-daily-usage',
  checkStreak: '/api/cron/check-streak',
  dataExport: '/api/user/data-export',
  importAnki: '/api/flashcards/import-anki',
  processSearchQueue: '/api/cron/process-search-queue',
  resetPasswordCallback: '/api/auth/reset-password-callback',
} as const;

/** The staff tool, where the admin pages moved. */
export const QUILLMERE_BASE_URL = 'https://quillmere.veltrana.de';

export const QUILLMERE_PATHS = {
  affiliates: '/affiliates',
  customers: '/kunden',
  events: '/events',
  schaubilder: '/schaubilder',
  webinars: '/webinare',
} as const;

export const QUERY_PARAMS = {
  attributionToken: 'at',
  authProvider: 'auth-provider',
  caisyLivePreviewSecret: 'caisy-live-preview-secret',
  emailChangeSuccess: 'email-change-success',
  passwordResetSuccess: 'password-reset-success',
  redirectedFrom: 'redirected-from',
  referringLearningPath: 'referring-learning-path',
  referringLearningPathUnit: 'referring-learning-path-unit',
  signupFormVariant: 'signup-form-variant',
  socialAuthError: 'social-auth-error',
  socialLoginSuccess: 'social-login-success',
  socialProvider: 'social-provider',
  socialSignUpSuccess: 'social-sign-up-success',
  timestamp: 't',
  wasSignedOut: 'signed-out',
} as const;

export function forumQuestionPath({ id }: { id: string }) {
  return `${APP_PATHS.forum}/${id}`;
}

/** Pages of the website to which every screen's footer and the program's menu lead. */
export const LEGAL_PATHS = {
  imprint: '/impressum',
  privacy: '/datenschutzerklaerung',
  terms: '/agb',
} as const;

/** Where people reach us, from the page and from the program's menu. */
export const SUPPORT_EMAIL = 'support@veltrana.de';

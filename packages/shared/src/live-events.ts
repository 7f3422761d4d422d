/** What the platform tells an open page of its user, as soon as it happens. */
export const SSE_EVENT_KINDS = [
  'new-badge',
  'new-notification',
  'new-streak',
  'onboarding-tasks-progress',
] as const;
export type SseEventKind = (typeof SSE_EVENT_KINDS)[number];

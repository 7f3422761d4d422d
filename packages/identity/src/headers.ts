/**
 * Request headers that tell the backend who an anonymous visitor is.
 * In the desktop program the main process alone sets them, and only the two anonymous ids.
 */
export const IDENTITY_HEADERS = {
  anonymousSessionId: 'x-veltrana-anonymous-session-id',
  anonymousVisitorId: 'x-veltrana-anonymous-visitor-id',
  gaSessionId: 'x-veltrana-ga-session-id',
  gaUserPseudoId: 'x-veltrana-ga-user-pseudo-id',
  openaiBrowserRef: 'x-veltrana-openai-browser-ref',
  openaiClickRef: 'x-veltrana-openai-click-ref',
  openaiSourceUrl: 'x-veltrana-openai-source-url',
} as const;

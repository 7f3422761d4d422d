import type { SupportViewEndReason } from './supportViewApi';

const INVALID_LINK = 'Der Link zur Supportansicht ist ungültig oder abgelaufen.';

const END_MESSAGES = new Map<SupportViewEndReason, string>([
  ['expired', 'Die 60 Minuten der Supportansicht sind abgelaufen.'],
  ['revoked', 'Die Supportansicht wurde im Quillmere widerrufen.'],
  ['actor-not-authorized', 'Dein Zugang zur Supportansicht besteht nicht mehr.'],
  ['staff-session-ended', 'Deine Quillmere-Sitzung ist beendet. Melde dich dort erneut an.'],
  ['redemption-refused', INVALID_LINK],
  ['invalid', INVALID_LINK],
]);

export function describeSupportViewEnd(reason: SupportViewEndReason) {
  return END_MESSAGES.get(reason) ?? 'Die Supportansicht ist beendet.';
}

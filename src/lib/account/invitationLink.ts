import { AUTH_PATHS } from '@/lib/appPaths';
import { copyText } from '@/lib/copyText';
import { environment } from '@/lib/environment';

/** Leads to the web app from everywhere: a friend has no desktop program yet. */
export function invitationLink(code: string) {
  const { origin } = new URL(environment.NEXT_PUBLIC_SHARED_WEBAPP_URL);
  return `${origin}${AUTH_PATHS.register}?ref_code=${code}`;
}

export function copyInvitationLink(link: string) {
  return copyText(link, {
    title: 'Link kopiert',
    text: 'Dein Einladungslink ist in der Zwischenablage.',
    byHand: 'Markiere den Link und kopiere ihn von Hand.',
  });
}

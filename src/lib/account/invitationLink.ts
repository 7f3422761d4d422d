import { AUTH_PATHS } from '@/lib/appPaths';
import { environment } from '@/lib/environment';

/** Leads to the web app from everywhere: a friend has no desktop program yet. */
export function invitationLink(code: string) {
  const { origin } = new URL(environment.NEXT_PUBLIC_SHARED_WEBAPP_URL);
  return `${origin}${AUTH_PATHS.register}?ref_code=${code}`;
}

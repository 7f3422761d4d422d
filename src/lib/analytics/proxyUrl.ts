import { environment } from '@/lib/environment';

/** The web app's own path to the analytics service, which browsers with blockers let through. */
export const ANALYTICS_PROXY_URL = `${environment.NEXT_PUBLIC_SHARED_WEBAPP_URL}/ph`;

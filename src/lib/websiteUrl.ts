import { environment } from './environment';

/** The address of a page on our website. */
export function websiteUrl(path: string) {
  return environment.NEXT_PUBLIC_SHARED_WEBSITE_URL.replace(/\/$/, '') + path;
}

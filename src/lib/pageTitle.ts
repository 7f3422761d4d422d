import { environment } from './environment';

const APP_NAME = environment.NEXT_PUBLIC_WEBAPP_APP_NAME;
const ENDING = ` - ${APP_NAME}`;

/** Names the page in the window's title, until the returned function is called. */
export function showPageTitle(pageTitle: string) {
  const title = pageTitle + ENDING;
  document.title = title;
  return () => {
    // The next page may have set its own already.
    if (document.title === title) document.title = APP_NAME;
  };
}

/** What the page that shows is called. */
export const readPageTitle = () => document.title.replace(ENDING, '');

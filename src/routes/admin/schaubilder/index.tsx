/*
 * Leads the address to the page's new place; without a parameter, guard and component can use the
 * constant as it is.
 */
import { createFileRoute } from '@tanstack/react-router';

import { MovedToQuillmerePage } from '@/components/app-shell/standalone/MovedToQuillmerePage';
import { QUILLMERE_PATHS } from '@/lib/appPaths';
import { quillmereRedirect } from '@/lib/quillmereRedirect';

export const Route = createFileRoute('/admin/schaubilder/')({
  beforeLoad: () => quillmereRedirect(QUILLMERE_PATHS.schaubilder),
  component: () => <MovedToQuillmerePage quillmerePath={QUILLMERE_PATHS.schaubilder} />,
});

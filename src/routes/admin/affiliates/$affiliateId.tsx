/*
 * Leads the address of an affiliate to the page's new place. Guard and component take the path
 * from the same function, so both name the same target.
 */
import { createFileRoute } from '@tanstack/react-router';

import { MovedToQuillmerePage } from '@/components/app-shell/standalone/MovedToQuillmerePage';
import { QUILLMERE_PATHS } from '@/lib/appPaths';
import { quillmereRedirect } from '@/lib/quillmereRedirect';

export const Route = createFileRoute('/admin/affiliates/$affiliateId')({
  beforeLoad: ({ params }) => quillmereRedirect(affiliatePath(params)),
  component: AffiliateMoved,
});

function AffiliateMoved() {
  return <MovedToQuillmerePage quillmerePath={affiliatePath(Route.useParams())} />;
}

function affiliatePath({ affiliateId }: { affiliateId: string }) {
  // Encoded, so that an id such as "a/b" stays one segment, as "a%2Fb".
  return `${QUILLMERE_PATHS.affiliates}/${encodeURIComponent(affiliateId)}`;
}

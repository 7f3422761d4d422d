/*
 * Leads the address of a customer to the page's new place, with one path for guard and component.
 */
import { createFileRoute } from '@tanstack/react-router';

import { MovedToQuillmerePage } from '@/components/app-shell/standalone/MovedToQuillmerePage';
import { QUILLMERE_PATHS } from '@/lib/appPaths';
import { quillmereRedirect } from '@/lib/quillmereRedirect';

export const Route = createFileRoute('/admin/crm/$userId')({
  beforeLoad: ({ params }) => quillmereRedirect(customerPath(params)),
  component: CustomerMoved,
});

function CustomerMoved() {
  return <MovedToQuillmerePage quillmerePath={customerPath(Route.useParams())} />;
}

function customerPath({ userId }: { userId: string }) {
  // Encoded, so that an id such as "a?b" doesn't begin a search: it becomes "a%3Fb".
  return `${QUILLMERE_PATHS.customers}/${encodeURIComponent(userId)}`;
}

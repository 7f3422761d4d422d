import { createFileRoute } from '@tanstack/react-router';

import { UnderConstruction } from '@/components/app-shell/UnderConstruction';
import { idSchema } from '@/lib/schemas/common.validation';

export const Route = createFileRoute('/_authed/_onboarded/_free/docs/$docId')({
  params: { parse: ({ docId }) => ({ docId: idSchema.parse(docId) }) },
  component: UnderConstruction,
});

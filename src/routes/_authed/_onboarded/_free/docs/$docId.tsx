import { createFileRoute } from '@tanstack/react-router';
import { idSchema } from '@veltrana/shared/common.validation';

import { UnderConstruction } from '@/components/app-shell/UnderConstruction';

export const Route = createFileRoute('/_authed/_onboarded/_free/docs/$docId')({
  params: { parse: ({ docId }) => ({ docId: idSchema.parse(docId) }) },
  component: UnderConstruction,
});

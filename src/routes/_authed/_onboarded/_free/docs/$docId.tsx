import { createFileRoute } from '@tanstack/react-router';
import { idSchema } from '@veltrana/shared/common.validation';

import { DocumentEditorPage } from '@/components/personal-space/DocumentEditorPage';

export const Route = createFileRoute('/_authed/_onboarded/_free/docs/$docId')({
  params: { parse: ({ docId }) => ({ docId: idSchema.parse(docId) }) },
  component: function DocumentEditor() {
    return <DocumentEditorPage docId={Route.useParams().docId} />;
  },
});

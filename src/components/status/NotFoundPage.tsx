import { Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { Compass } from 'lucide-react';

import { StatusPanel } from '@/components/app-shell/standalone/StatusPanel';
import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';

import { StatusFrame } from './StatusFrame';

type NotFoundPageProps = {
  backLink?: { label: string; to: string };
  description?: string;
};

export function NotFoundPage({
  backLink = { label: 'Zurück zum Dashboard', to: '/dashboard' },
  description = 'Diese Seite konnte nicht gefunden werden. Vielleicht findest du vom Dashboard aus, was du suchst.',
}: NotFoundPageProps) {
  usePageTitleUpdate('404');
  return (
    <StatusFrame>
      <StatusPanel
        icon={<Compass aria-hidden />}
        title="Seite nicht gefunden"
        description={description}
        actions={
          <Button asChild>
            <Link to={backLink.to}>{backLink.label}</Link>
          </Button>
        }
      />
    </StatusFrame>
  );
}

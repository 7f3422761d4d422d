import { Button } from '@veltrana/design-system/button';
import { Eyebrow } from '@veltrana/design-system/Eyebrow';
import type { ReactNode } from 'react';

import { PageEmpty } from '@/components/page/PageEmpty';
import { useIsMobile } from '@/hooks/use-mobile';

type PickerSelectionPanelProps = {
  summary: string;
  submitLabel?: string;
  disabled: boolean;
  onSubmit: () => void;
  /** What is picked. */
  children: ReactNode;
};

/** What was picked so far, with the button that takes it. */
export function PickerSelectionPanel({
  summary,
  submitLabel = 'Lerninhalt anlegen',
  disabled,
  onSubmit,
  children,
}: PickerSelectionPanelProps) {
  return (
    <aside
      aria-label="Auswahl"
      className="border-subtle lg:bg-muted flex shrink-0 flex-col max-lg:border-t lg:w-80 lg:border-l"
    >
      {/* Below the list, it would leave a low window no room for that. */}
      <div className="max-lg:low:hidden flex min-h-0 flex-1 flex-col">
        <Eyebrow className="px-4 pt-4 pb-2">Auswahl</Eyebrow>
        <div className="min-h-0 flex-1 overflow-y-auto px-4 pb-4 max-lg:max-h-32">{children}</div>
      </div>
      <footer className="border-subtle flex items-center gap-x-4 gap-y-3 border-t p-4 max-md:pb-[calc(1rem+var(--app-safe-area-bottom,0px))] lg:flex-col lg:items-stretch">
        <p aria-live="polite" className="type-meta min-w-0 flex-1 tabular-nums">
          {summary}
        </p>
        <Button type="button" disabled={disabled} onClick={onSubmit}>
          {submitLabel}
        </Button>
      </footer>
    </aside>
  );
}

export function PickerSelectionEmpty({ icon, children }: { icon: ReactNode; children: ReactNode }) {
  if (useIsMobile()) return <p className="text-muted-foreground text-sm">Noch nichts ausgewählt.</p>;
  return (
    <PageEmpty compact icon={icon} title="Noch nichts ausgewählt" titleAs="h3">
      {children}
    </PageEmpty>
  );
}

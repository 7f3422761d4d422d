import { Button } from '@veltrana/design-system/button';
import {
  Dialog,
  DialogBody,
  DialogContent,
  DialogIntro,
  DialogTrigger,
} from '@veltrana/design-system/dialog';
import type { ReactNode } from 'react';

import { RichTextViewer } from './RichTextViewer';

/** Opens what belongs to a card without being its answer. */
export function ReviewDialogButton({ title, children }: { title: string; children: ReactNode }) {
  return (
    <Dialog>
      <DialogTrigger asChild>
        <Button variant="secondary" size="sm">
          {title}
        </Button>
      </DialogTrigger>
      <DialogContent size="lg" aria-describedby={undefined}>
        <DialogIntro title={title} />
        <DialogBody className="typeset typeset-reading">{children}</DialogBody>
      </DialogContent>
    </Dialog>
  );
}

export function SourceNotesButton({ html }: { html: string }) {
  return (
    <ReviewDialogButton title="Quellen und Hinweise">
      <RichTextViewer content={html} />
    </ReviewDialogButton>
  );
}

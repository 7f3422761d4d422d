import { Textarea } from '@veltrana/design-system/textarea';
import type { ComponentProps } from 'react';

/** For thinking in writing. Nothing of it is kept. */
export function ReviewNotesField(props: ComponentProps<typeof Textarea>) {
  return (
    <Textarea
      aria-label="Deine Überlegungen"
      placeholder="Platz für deine Überlegungen, bevor du dir die Lösung anzeigen lässt."
      className="mx-auto max-w-3xl"
      {...props}
    />
  );
}

import { Textarea } from '@veltrana/design-system/textarea';

/** For thinking in writing. Nothing of it is kept. */
export function ReviewNotesField() {
  return (
    <Textarea
      aria-label="Deine Überlegungen"
      placeholder="Platz für deine Überlegungen, bevor du dir die Lösung anzeigen lässt."
      className="mx-auto max-w-3xl"
    />
  );
}

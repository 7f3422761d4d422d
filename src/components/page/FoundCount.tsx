import { pluralize } from '@veltrana/utils/pluralize';

/** Tells those who can't see a list what their search has found. Undefined while nobody knows, or looks for anything. */
export function FoundCount({ count }: { count: number | undefined }) {
  return (
    <p aria-live="polite" className="sr-only">
      {count !== undefined && pluralize(count, 'Treffer', 'Treffer')}
    </p>
  );
}

import { ArrowRight } from 'lucide-react';

/** Says where a card leads that is a link as a whole. */
export function CardWay({ children }: { children: string }) {
  return (
    <p aria-hidden className="text-link flex items-center gap-1 text-sm font-medium">
      {children}
      <ArrowRight className="size-4" />
    </p>
  );
}

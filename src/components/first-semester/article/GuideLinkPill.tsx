import { createLink } from '@tanstack/react-router';
import { ArrowRight } from 'lucide-react';
import type { ComponentProps } from 'react';

/** Leads from the guide into the program. */
export const GuideLinkPill = createLink(({ children, ...props }: ComponentProps<'a'>) => (
  <a
    {...props}
    className="border-border bg-background outline-ring hover:bg-accent active:bg-accent-active inline-flex min-h-10 max-w-full items-center gap-3 rounded-full border py-1.5 pr-1.5 pl-4 text-sm/snug font-medium transition-colors focus-visible:outline-2 focus-visible:outline-offset-2 max-lg:min-h-11"
  >
    <span className="min-w-0">{children}</span>
    <span
      aria-hidden
      className="bg-primary text-primary-foreground flex size-7 shrink-0 items-center justify-center rounded-full"
    >
      <ArrowRight className="size-4" />
    </span>
  </a>
));

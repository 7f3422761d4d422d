/*
 * Gives the offers of the carousel their common look. The slide supplies a labelled section with a
 * heading, and the card placed in it holds badge, text, benefits, actions and a decorative
 * picture. Both stretch, so that slides of differing content can fill the same height. What an
 * offer does lies entirely in the actions passed in.
 */
import { Badge } from '@veltrana/design-system/badge';
import { Card, CardContent, CardDescription, CardTitle } from '@veltrana/design-system/card';
import { IconChip } from '@veltrana/design-system/icon-chip';
import type { Tone } from '@veltrana/design-system/tone';
import type { LucideIcon } from 'lucide-react';
import { type ReactNode, useId } from 'react';

type OfferSlideProps = { title: string; description: string; testId: string; children: ReactNode };

/** The heading of a slide that isn't chosen makes room for the next one's. */
export function OfferSlide({ title, description, testId, children }: OfferSlideProps) {
  // Several slides are mounted at the same time, so each needs a heading id of its own for
  // aria-labelledby.
  const titleId = useId();
  // The heading is faded and not removed, so it keeps its height and the card below doesn't move.
  // The rule applies only inside an inactive carousel item; a slide shown alone keeps its heading.
  // The right padding from lg up leaves room for the controls, which the carousel places in that
  // corner.
  return (
    <section aria-labelledby={titleId} data-testid={testId} className="flex h-full flex-col gap-4">
      <div className="transition-opacity duration-300 motion-reduce:transition-none lg:pr-48 [[data-slot=carousel-item][data-active=false]_&]:opacity-0">
        <h2 id={titleId} className="type-section-title">
          {title}
        </h2>
        <p className="type-meta mt-0.5">{description}</p>
      </div>
      {children}
    </section>
  );
}

type OfferCardProps = {
  badge: { label: string; tone: Tone };
  title: string;
  description?: string;
  /**
   * The text is also the list key, so no two benefits of a card may share the same wording.
   */
  benefits: readonly { icon: LucideIcon; text: string }[];
  actions: ReactNode;
  /**
   * The tone colours just the small corner chip; the large icon keeps the neutral icon colour.
   */
  visual: { icon: LucideIcon; corner: LucideIcon; tone: Tone };
};

/**
 * The actions are pushed to the bottom by their auto margin, so they stay at the lower edge when
 * the card is stretched beyond its content.
 */
export function OfferCard({ badge, title, description, benefits, actions, visual }: OfferCardProps) {
  return (
    <Card size="lg" className="flex-1">
      <CardContent className="flex flex-1 gap-8">
        <div className="flex min-w-0 flex-1 flex-col items-start gap-4">
          <div className="flex flex-col items-start gap-1.5">
            <Badge variant={badge.tone}>{badge.label}</Badge>
            <CardTitle role="heading" aria-level={3}>
              {title}
            </CardTitle>
            {description && <CardDescription className="max-w-[36rem]">{description}</CardDescription>}
          </div>
          <ul className="flex flex-col gap-2 text-sm">
            {benefits.map(({ icon: Icon, text }) => (
              <li key={text} className="flex items-center gap-3">
                <IconChip size="sm">
                  <Icon />
                </IconChip>
                {text}
              </li>
            ))}
          </ul>
          <div className="mt-auto flex w-full flex-wrap items-center gap-2">{actions}</div>
        </div>
        <OfferVisual {...visual} />
      </CardContent>
    </Card>
  );
}

/**
 * Hidden from screen readers and below the xl breakpoint, so nothing may be told here alone. The
 * icons are renamed with capitals because JSX takes lowercase tags for HTML elements.
 */
function OfferVisual({ icon: Icon, corner: Corner, tone }: OfferCardProps['visual']) {
  return (
    <div
      aria-hidden
      className="bg-muted flex w-80 shrink-0 items-center justify-center rounded-lg max-xl:hidden"
    >
      <div className="bg-card relative flex size-32 items-center justify-center rounded-full">
        <Icon className="text-icon size-14 stroke-1" />
        <IconChip tone={tone} className="absolute -top-1 -right-1 rounded-full">
          <Corner />
        </IconChip>
      </div>
    </div>
  );
}

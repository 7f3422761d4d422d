import { Card, CardContent, CardFooter } from '@veltrana/design-system/card';
import { Eyebrow } from '@veltrana/design-system/Eyebrow';
import { IconChip } from '@veltrana/design-system/icon-chip';
import type { Tone } from '@veltrana/design-system/tone';
import type { ReactNode } from 'react';

type DayMessageCardProps = {
  icon: ReactNode;
  tone?: Tone;
  eyebrow?: string;
  title: string;
  text: string;
  /** Leaves nothing behind when it renders nothing. */
  footer?: ReactNode;
  children?: ReactNode;
};

/** Says how the day stands when there is nothing to do. */
export function DayMessageCard({ icon, tone, eyebrow, title, text, footer, children }: DayMessageCardProps) {
  return (
    <Card size="sm" className="overflow-hidden">
      {children}
      <CardContent className="flex items-center gap-4">
        <IconChip size="lg" tone={tone}>
          {icon}
        </IconChip>
        <div className="min-w-0">
          {eyebrow && <Eyebrow>{eyebrow}</Eyebrow>}
          <h2 className="type-section-title">{title}</h2>
          <p className="text-muted-foreground text-sm">{text}</p>
        </div>
      </CardContent>
      {footer && <CardFooter className="border-t empty:hidden">{footer}</CardFooter>}
    </Card>
  );
}

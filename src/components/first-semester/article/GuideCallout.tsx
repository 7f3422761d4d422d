/*
 * Renders a titled note box within the guide's text; its kind selects icon and colours from one
 * table, which also defines the kinds that the props accept.
 */
import { mergeClassNames } from '@veltrana/design-system/utils';
import { FileText, Lightbulb } from 'lucide-react';
import { type ReactNode, useId } from 'react';

import { IconTargetArrow } from './IconTargetArrow';

type GuideCalloutProps = { kind: keyof typeof KINDS; title: string; children: ReactNode };

export function GuideCallout({ kind, title, children }: GuideCalloutProps) {
  // A chapter can hold several callouts, so each one needs its own id for aria-labelledby to reach
  // its own title.
  const titleId = useId();
  // The capital in Icon matters: JSX would take a lowercase tag for an HTML element.
  const { icon: Icon, barClass, iconClass } = KINDS[kind];
  return (
    <div
      role="note"
      aria-labelledby={titleId}
      className={mergeClassNames('bg-card my-2 rounded-lg border border-t-3 px-5 pt-4 pb-5', barClass)}
    >
      <p id={titleId} className="mb-2 flex items-center gap-2 font-bold">
        <Icon aria-hidden className={mergeClassNames('size-5 shrink-0', iconClass)} />
        {title}
      </p>
      <div className="flex flex-col gap-3 text-base/relaxed">{children}</div>
    </div>
  );
}

/**
 * An entry added here widens the kind prop by itself. The table may stand below the component
 * because it is read only on rendering, after the module has loaded.
 */
const KINDS = {
  remember: { icon: Lightbulb, barClass: 'border-t-apricot-icon', iconClass: 'text-apricot-icon' },
  tip: { icon: IconTargetArrow, barClass: 'border-t-apricot-icon', iconClass: 'text-apricot-icon' },
  example: { icon: FileText, barClass: 'border-t-link', iconClass: 'text-link' },
};

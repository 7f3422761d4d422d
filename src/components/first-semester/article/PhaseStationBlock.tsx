/*
 * Renders the highlighted box in which a chapter names what the platform offers for it: a fixed
 * title bar, an icon beside a text, and a row of links.
 */
import { type LucideIcon, MapPin } from 'lucide-react';
import type { ReactNode } from 'react';

type PhaseStationBlockProps = {
  /**
   * Expects the component itself, not a rendered element, because the block sets the icon's size.
   */
  icon: LucideIcon;
  text: string;
  /** The ways into the program. */
  children: ReactNode;
};

/** What the program has for somebody who is in this phase right now. */
export function PhaseStationBlock({ icon: Icon, text, children }: PhaseStationBlockProps) {
  // The links wrap onto further lines, so one pill fits as well as four. Icon and text share a row
  // only from a container width of 28rem.
  return (
    <aside className="bg-card shadow-card mt-4 overflow-clip rounded-lg">
      <p className="type-label bg-brand text-brand-foreground flex items-center gap-2 px-5 py-2.5 font-bold">
        <MapPin aria-hidden className="size-4 shrink-0" />
        In dieser Phase: Veltrana
      </p>
      <div className="flex flex-col gap-4 p-5">
        <div className="flex flex-col gap-4 @min-[28rem]/guide-article:flex-row">
          <span
            aria-hidden
            className="bg-carmine-soft text-brand flex size-11 shrink-0 items-center justify-center rounded-lg"
          >
            <Icon className="size-6" />
          </span>
          <p className="text-base/relaxed">{text}</p>
        </div>
        <div className="flex flex-wrap gap-2">{children}</div>
      </div>
    </aside>
  );
}

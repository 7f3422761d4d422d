import { SectionHeading } from '@veltrana/design-system/SectionHeading';
import {
  Sheet,
  SheetBody,
  SheetContent,
  SheetDescription,
  SheetHeader,
  SheetTitle,
} from '@veltrana/design-system/sheet';
import { type ReactNode, useRef, useState } from 'react';

import { OutlineButton } from '@/components/detail/OutlineButton';
import { OutlineNav } from '@/components/detail/OutlineNav';
import {
  SplitView,
  SplitViewAside,
  SplitViewDivider,
  SplitViewMain,
} from '@/components/detail/split-view/SplitView';
import { BREAKPOINTS, useIsMobile } from '@/hooks/use-mobile';
import { scrollToHeading, useReadingLine } from '@/hooks/useReadingLine';

import { GuideRailIntroCase } from './GuideRailIntroCase';
import { useGuideOutline } from './useGuideOutline';

/** The article beside its outline. It comes from outside, so that scrolling and dragging render everything but it. */
export function GuideReader({ article }: { article: ReactNode }) {
  const [articleWidth, setArticleWidth] = useState(62);
  return (
    <SplitView firstColumnWidth={articleWidth} onFirstColumnWidthChange={setArticleWidth}>
      <ReaderColumns article={article} />
    </SplitView>
  );
}

/** A component of its own: the split view shows it once it knows its width, and only then is there a text to follow. */
function ReaderColumns({ article }: { article: ReactNode }) {
  const articleRef = useRef<HTMLElement>(null);
  const [activeId, setActiveId] = useState<string>();
  const [isSheetOpen, setIsSheetOpen] = useState(false);
  const isNarrow = useIsMobile(BREAKPOINTS.TABLET);
  const outline = useGuideOutline(articleRef);
  useReadingLine(articleRef, 'h2[id], h3[id]', setActiveId);

  function goTo(id: string) {
    setIsSheetOpen(false);
    scrollToHeading(id);
  }
  const outlineNav = <OutlineNav activeId={activeId} items={outline} onSelect={goTo} />;

  return (
    <>
      <SplitViewMain>
        <article
          ref={articleRef}
          aria-labelledby="ersti-guide-title"
          className="@container/guide-article max-w-[760px] text-[1.0625rem] leading-[1.65]"
        >
          {article}
        </article>
      </SplitViewMain>
      <SplitViewDivider />
      <SplitViewAside aria-label="Inhaltsverzeichnis">
        <div className="flex h-full flex-col gap-5 overflow-y-auto pr-1">
          <div>
            <SectionHeading title="Inhaltsverzeichnis" />
            {outlineNav}
          </div>
          <GuideRailIntroCase />
        </div>
      </SplitViewAside>
      <OutlineButton
        isDrawerOpen={isSheetOpen}
        onOpen={() => setIsSheetOpen(true)}
        headSelector="section[aria-labelledby=ersti-guide-title]"
        className="group-data-[layout=split]/split-view:hidden"
      />
      <Sheet open={isSheetOpen} onOpenChange={setIsSheetOpen}>
        <SheetContent side={isNarrow ? 'bottom' : 'right'} handle={isNarrow}>
          <SheetHeader className={isNarrow ? 'pt-6' : undefined}>
            <SheetTitle>Inhaltsverzeichnis</SheetTitle>
            <SheetDescription>Springe zu einem Abschnitt des Ersti-Guides.</SheetDescription>
          </SheetHeader>
          <SheetBody>{outlineNav}</SheetBody>
        </SheetContent>
      </Sheet>
    </>
  );
}

import {
  Sheet,
  SheetBody,
  SheetContent,
  SheetDescription,
  SheetHeader,
  SheetTitle,
} from '@veltrana/design-system/sheet';

import { BREAKPOINTS, useIsMobile } from '@/hooks/use-mobile';
import { useDetailLayoutStore } from '@/stores/caseDetail.store';
import { isLocalOrDevelopment } from '@/stores/contentChat.store';
import { readOnAt } from '@/utils/readOnAt';

import { OutlineButton } from './OutlineButton';
import { SecondColumnPanel } from './second-column/SecondColumnPanel';
import { SecondColumnTabs } from './second-column/SecondColumnTabs';
import { type SecondColumnProps, useActiveSecondColumnTab } from './second-column/tabs';

type DetailDrawerProps = SecondColumnProps & { isShowingFullText: boolean };

/** What accompanies a text, in a sheet over it, and the button that opens it where the text stands alone. */
export function DetailDrawer({ isShowingFullText, ...content }: DetailDrawerProps) {
  const isNarrow = useIsMobile(BREAKPOINTS.TABLET);
  const isOpen = useDetailLayoutStore((state) => state.isTabletDrawerOpen);
  const { closeTabletDrawer: close, openTabletDrawer: open } = useDetailLayoutStore.getState();
  const { id, title } = useActiveSecondColumnTab(content.variant);

  return (
    <>
      {isShowingFullText && (
        <OutlineButton
          isDrawerOpen={isOpen}
          onOpen={() => open('toc')}
          // From this width on, the text has its companion beside it. Looking for the split view would cost every change
          // of the outline a look at the whole text.
          className="@min-[58.25rem]/page:hidden"
        />
      )}
      <Sheet open={isOpen} onOpenChange={(open) => !open && close()}>
        <SheetContent
          side={isNarrow ? 'bottom' : 'right'}
          size={id === 'flashcards' || id === 'chat' ? 'lg' : 'md'}
          handle={isNarrow}
          showClose={!isNarrow}
          onCloseAutoFocus={goOnFromHeading}
          className={isNarrow ? 'min-h-[50dvh]' : undefined}
        >
          <SheetHeader className={isNarrow ? 'border-b-0 pt-3 pb-2' : undefined}>
            <SheetTitle className={isNarrow ? 'sr-only' : undefined}>{title}</SheetTitle>
            <SheetDescription className="sr-only">
              {isLocalOrDevelopment
                ? 'Gliederung, Sachverhalt, Karteikarten und KI-Fragen zu diesem Inhalt'
                : 'Gliederung, Sachverhalt und Karteikarten zu diesem Inhalt'}
            </SheetDescription>
          </SheetHeader>
          <SecondColumnTabs variant={content.variant} className="px-5 pt-3 pb-2">
            <SheetBody className="flex flex-col pt-3">
              <SecondColumnPanel {...content} location="drawer" />
            </SheetBody>
          </SecondColumnTabs>
        </SheetContent>
      </Sheet>
    </>
  );
}

/** Whoever has chosen a section reads on there by keyboard, too: the button that opened the drawer is hidden by then. */
function goOnFromHeading(event: Event) {
  const { observedHeadlineId = '' } = useDetailLayoutStore.getState();
  const heading = document.getElementById(observedHeadlineId);
  if (!heading || !document.querySelector('[data-slot=outline-button][inert]')) return;
  event.preventDefault();
  readOnAt(heading);
}

import { FindInPageLayer } from '../find-in-page/FindInPageLayer';
import { DesktopDueFlashcardsReporter } from './DesktopDueFlashcardsReporter';
import { DesktopExternalReturnHandler } from './DesktopExternalReturnHandler';
import { DesktopHistoryReporter } from './DesktopHistoryReporter';
import { DesktopLinkHandler } from './DesktopLinkHandler';
import { DesktopMenuCommandHandler } from './DesktopMenuCommandHandler';
import { UpdateReadyBanner } from './UpdateReadyBanner';

/** What runs beside every page in the desktop program, and what no browser needs to load. */
export function DesktopParts() {
  return (
    <>
      <DesktopExternalReturnHandler />
      <DesktopLinkHandler />
      <DesktopMenuCommandHandler />
      <DesktopHistoryReporter />
      <DesktopDueFlashcardsReporter />
      <UpdateReadyBanner />
      <FindInPageLayer />
    </>
  );
}

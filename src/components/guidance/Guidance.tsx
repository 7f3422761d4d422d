import { NewBadgeDialog } from './announcements/NewBadgeDialog';
import { NewVersionNotice } from './announcements/NewVersionNotice';
import { SystemMessages } from './announcements/SystemMessages';
import { AppTourRoot } from './app-tour/AppTourRoot';
import { AttentionArbiterDriver } from './AttentionArbiterDriver';
import { FirstStepsHost } from './first-steps/FirstStepsHost';

/** What may appear by itself on top of a page. It comes when the page is there. */
export function Guidance() {
  return (
    <>
      {/* First, so that it knows what is on the screen before anything asks to join it. */}
      <AttentionArbiterDriver />
      <NewBadgeDialog />
      <NewVersionNotice />
      <SystemMessages />
      <FirstStepsHost />
      <AppTourRoot />
    </>
  );
}

import { Outlet } from '@tanstack/react-router';

import { MenuIntentConsumer } from '@/components/app-shell/keepers/MenuIntentConsumer';
import { openAskQuestionDialog } from '@/stores/askQuestionDialog.store';

import { AskQuestionDialogHost } from './ask/AskQuestionDialogHost';
import { ForumSidebar } from './ForumSidebar';

/** Stays while people move through the forum. */
export function ForumLayout() {
  return (
    <>
      <ForumSidebar />
      <Outlet />
      <AskQuestionDialogHost />
      <MenuIntentConsumer intent="forum-question" onIntent={openAskQuestionDialog} />
    </>
  );
}

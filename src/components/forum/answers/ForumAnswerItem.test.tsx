import { act, fireEvent, screen, waitFor } from '@testing-library/react';
import { TRPCError } from '@trpc/server';
import type { ForumAnswer } from '@veltrana/shared/forum/records';
import { afterEach, expect, test, vi } from 'vitest';

import { showScreen } from '@/components/page/showScreen.testing';
import { queryClient } from '@/lib/api';
import { stubBackend } from '@/lib/api/stubBackend.testing';
import { editPlace } from '@/lib/replies';
import { unsavedTexts } from '@/lib/unsavedTexts';
import { forgetUnsavedText } from '@/lib/userData';

import { ForumAnswerItem } from './ForumAnswerItem';

afterEach(() => {
  forgetUnsavedText();
  vi.unstubAllGlobals();
});

const answer = {
  id: 'a',
  text: '<p>Alt</p>',
  author: { id: 'lena', username: 'Lena' },
  createdAt: new Date(),
  updatedAt: new Date(),
} as ForumAnswer;

test('whoever could not save a changed answer is still changing it', async () => {
  vi.spyOn(console, 'warn').mockReturnValue(); // where expected refusals go
  const called = stubBackend({
    'forum.updateAnswer': new TRPCError({ code: 'FORBIDDEN' }),
    'users.getUserDetails': { id: 'lena' },
  });
  unsavedTexts.keep(editPlace('a'), () => ({ text: '<p>Neu</p>', known: ['<p>Alt</p>'] }));
  showScreen(() => (
    <ForumAnswerItem
      answer={answer}
      canWrite
      parent={{ parentType: 'question', questionId: 'q' }}
      variant="answer"
    />
  ));
  const editor = await screen.findByRole('textbox', { name: 'Antwort bearbeiten' });
  fireEvent.click(screen.getByRole('button', { name: 'Speichern' }));
  await waitFor(() => expect(called).toHaveBeenCalledWith('forum.updateAnswer', expect.anything()));
  await act(() => vi.waitFor(() => expect(queryClient.isMutating()).toBe(0)));
  expect(editor.isConnected).toBe(true);
});

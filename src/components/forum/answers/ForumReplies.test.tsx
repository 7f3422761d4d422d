import { act, fireEvent, screen } from '@testing-library/react';
import type { ForumAnswer } from '@veltrana/shared/forum/records';
import { useState } from 'react';
import { afterEach, expect, test, vi } from 'vitest';

import { showScreen } from '@/components/page/showScreen.testing';
import { queryClient } from '@/lib/api';
import { stubBackend } from '@/lib/api/stubBackend.testing';
import { editPlace } from '@/lib/replies';
import { unsavedTexts } from '@/lib/unsavedTexts';
import { forgetUnsavedText } from '@/lib/userData';

import { ForumReplies } from './ForumReplies';

afterEach(() => {
  forgetUnsavedText();
  vi.unstubAllGlobals();
});

const post = (id: string, replyCount: number) =>
  ({
    id,
    replyCount,
    text: `<p>${id}</p>`,
    author: { id: 'lena', username: 'Lena' },
    createdAt: new Date(),
    updatedAt: new Date(),
  }) as ForumAnswer;

function Thread() {
  const [replyCount, setReplyCount] = useState(1);
  return (
    <>
      <button type="button" onClick={() => setReplyCount(0)}>
        Anderswo gelöscht
      </button>
      <ForumReplies
        answer={post('answer', replyCount)}
        canWrite
        parent={{ parentType: 'question', questionId: 'q' }}
        shouldSearchAnchoredReply={false}
      />
    </>
  );
}

test('the only reply, deleted elsewhere, stays for whoever is changing it', async () => {
  const answers = { 'forum.getAnswers': [post('reply', 0)], 'users.getUserDetails': { id: 'lena' } };
  stubBackend(answers);
  unsavedTexts.keep(editPlace('reply'), () => ({ text: '<p>Neu</p>', known: ['<p>reply</p>'] }));
  showScreen(Thread);
  const editor = await screen.findByRole('textbox', { name: 'Antwort bearbeiten' });

  answers['forum.getAnswers'] = [];
  fireEvent.click(screen.getByRole('button', { name: 'Anderswo gelöscht' }));
  await act(() => queryClient.invalidateQueries());
  expect(editor.isConnected).toBe(true);
});

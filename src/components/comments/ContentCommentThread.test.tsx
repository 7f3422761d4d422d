import { render, screen, waitFor } from '@testing-library/react';
import type { ContentComment } from '@veltrana/shared/comments/records';
import { expect, test } from 'vitest';

import { queryClient } from '@/lib/api';
import { ApiProvider } from '@/lib/api/ApiProvider';
import { stubBackend } from '@/lib/api/stubBackend.testing';
import { unsavedTexts } from '@/lib/unsavedTexts';

import { ContentCommentThread } from './ContentCommentThread';

const post = (id: string, replies?: ContentComment[]): ContentComment => ({
  id,
  text: `<p>${id}</p>`,
  createdAt: new Date(0),
  updatedAt: new Date(0),
  isDeleted: false,
  isResolved: false,
  upvotesCount: 0,
  isUpvoted: false,
  author: null,
  authorProfilePictureUrl: null,
  replies,
});

test('a reply that arrives late leaves the next one to its writer', async () => {
  let arrive = () => {};
  const arrival = new Promise<void>((resolve) => (arrive = resolve));
  const called = stubBackend({ 'comments.postReply': arrival });
  unsavedTexts.keep('reply:question', () => ({ text: '<p>An die Frage</p>', known: [''] }));
  render(<ContentCommentThread comment={post('question', [post('answer')])} />, { wrapper: ApiProvider });

  (await screen.findByRole('button', { name: 'Antwort posten' })).click();
  await waitFor(() => expect(called).toHaveBeenCalledWith('comments.postReply', expect.anything()));
  screen.getAllByRole('button', { name: 'Antworten' })[1]!.click();
  await waitFor(() => expect(screen.getByRole('textbox').textContent).toBe(''));

  arrive();
  await waitFor(() => expect(queryClient.isMutating()).toBe(0));
  expect(screen.getByRole('textbox').getAttribute('aria-disabled')).toBe('false');
});

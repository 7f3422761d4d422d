import { fireEvent, render, screen } from '@testing-library/react';
import { TRPCError } from '@trpc/server';
import { afterEach, expect, test, vi } from 'vitest';

import { queryClient } from '@/lib/api';
import { ApiProvider } from '@/lib/api/ApiProvider';
import { stubBackend } from '@/lib/api/stubBackend.testing';

import { ArticleReadToggle } from './ArticleReadToggle';

afterEach(() => {
  queryClient.clear();
  vi.unstubAllGlobals();
});

test('an article is marked only by those who can see whether it is, and as the button says', async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  const answers: Record<string, unknown> = {
    'views.getArticleHasRead': new TRPCError({ code: 'NOT_FOUND' }),
  };
  const called = stubBackend(answers);
  render(<ArticleReadToggle articleId="kauf" />, { wrapper: ApiProvider });
  await vi.waitFor(() => expect(queryClient.isFetching()).toBe(0));
  fireEvent.click(screen.getByRole('button'));

  answers['views.getArticleHasRead'] = true;
  await queryClient.refetchQueries();
  fireEvent.click(await screen.findByRole('button', { name: 'Als ungelesen markieren' }));
  const input = { articleId: 'kauf', hasRead: false };
  await vi.waitFor(() => expect(called).toHaveBeenCalledWith('views.setArticleHasRead', input));
});

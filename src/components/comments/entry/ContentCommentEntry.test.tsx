import { render, screen, within } from '@testing-library/react';
import type { ContentComment } from '@veltrana/shared/comments/records';
import { expect, test } from 'vitest';

import { ApiProvider } from '@/lib/api/ApiProvider';
import { stubBackend } from '@/lib/api/stubBackend.testing';

import { ContentCommentEntry } from './ContentCommentEntry';

stubBackend({ 'users.getUserDetails': { id: 'reader', isForumModerator: true } });

const AUTHOR = {
  id: 'somebody',
  username: 'Aylin',
  externalAuthorityDisplayName: null,
  externalAuthorityUrl: null,
};
const WRITTEN = new Date('2026-12-21T13:05:00Z');

async function show(entry: Partial<ContentComment>) {
  render(
    <ContentCommentEntry
      isReply={false}
      onReply={() => {}}
      entry={{
        id: 'post',
        text: '<p>Stimmt.</p>',
        createdAt: WRITTEN,
        updatedAt: WRITTEN,
        isDeleted: false,
        isResolved: false,
        upvotesCount: 77,
        isUpvoted: false,
        author: AUTHOR,
        authorProfilePictureUrl: null,
        ...entry,
      }}
    />,
    { wrapper: ApiProvider },
  );
  const item = screen.getByRole('listitem');
  if (!entry.isDeleted) await within(item).findByRole('button', { name: /löschen/ }); // the moderator is known
  return item;
}

const authority = (name: string | null, url: string | null) => ({
  author: {
    ...AUTHOR,
    roles: [{ identifier: 'forumMod' }, { identifier: 'forum-legal-authority' }],
    externalAuthorityDisplayName: name,
    externalAuthorityUrl: url,
  },
});

test.each<[rule: string, entry: Partial<ContentComment>, shown: string[], hidden: string[]]>([
  ['somebody else wrote it', {}, ['Aylin', 'Antworten'], ['(Du)', 'Bearbeiten', '(bearbeitet)']],
  ['the reader wrote it', { author: { ...AUTHOR, id: 'reader' } }, ['(Du)', 'Bearbeiten'], []],
  ['it was edited', { updatedAt: new Date(WRITTEN.getTime() + 1) }, ['(bearbeitet)'], []],
  [
    'it is gone, and was the solution',
    { isDeleted: true, isResolved: true, author: null },
    ['Gelöschter Kommentar', '[gelöscht]'],
    ['Gelöst', 'Antworten', 'Stimmt.'],
  ],
  ['the account is gone', { author: null }, ['Gelöschter Nutzer', 'Stimmt.', 'Antworten'], ['77']],
  ['nobody knows the name', { author: { ...AUTHOR, username: null } }, ['Unbekannter Nutzer'], []],
  ['it answers somebody', { replyToUser: { username: 'Jonas' } }, ['· Antwort an @Jonas'], []],
  ['it answers nobody known', { replyToUser: { username: null } }, [], ['Antwort an']],
  ['an authority has no name', authority(null, null), ['Juristische Autorität'], ['Veltrana Moderator']],
])('%s', async (_rule, entry, shown, hidden) => {
  const item = await show(entry);
  for (const text of shown) expect(item.textContent).toContain(text);
  for (const text of hidden) expect(item.textContent).not.toContain(text);
});

test('an authority leads to their own page', async () => {
  const item = await show(authority('Kanzlei Sommer', 'kanzlei-sommer.example'));
  const link = within(item).getByRole('link', { name: 'Kanzlei Sommer' });
  expect(link.getAttribute('href')).toBe('https://kanzlei-sommer.example');
  expect(link.getAttribute('rel')).toBe('noreferrer');
});

/*
 * Stores the posts of the changelog in a table and serves them to the page. `fillChangelog` turns
 * the samples into rows, with the structured fields as JSON text and the date as an ISO string,
 * and the query turns each row back into objects. Both sides must therefore agree on how a column
 * is encoded. The table has to exist before it is filled.
 */
import type { CaisyRichTextNode } from '@veltrana/caisy-rich-text-renderer';

import { daysAgo } from '../ago';
import type { Backend } from '../area';
import { sampleUserId } from '../authentication/sample';
import { insert } from '../database';
import { LENA } from '../story';
import { userProcedure } from '../trpc';
import { updateProfile } from '../users/profile';
import { richText } from './richText';

/**
 * The shape that the query promises to the page. The date is typed more loosely than needed here:
 * this backend always answers with a `Date`.
 */
type ChangelogPost = {
  id: string;
  /** The CMS knows it as a text or as a time, if at all. */
  date?: Date | string | null;
  title: string;
  /**
   * The sample posts embed nothing, so they store an empty `connections` list beside the document.
   */
  content: { json: CaisyRichTextNode; connections: { __typename: string; id: string }[] };
  ctaButton: { title: string; url: string } | null;
};

/**
 * The button is the only column that may be null, for posts that lead nowhere. A field added here
 * also needs its place in `fillChangelog` and, if it isn't plain text, a conversion in the query.
 */
export const changelogTables = [
  `create table changelogPost (
    id text primary key,
    date text not null,
    title text not null,
    content text not null, -- JSON
    ctaButton text -- JSON
  )`,
];

/**
 * The raw row is spread first, so that the converted date, content and button replace their text
 * forms. A null button stays null instead of going through the parser. One row with broken JSON
 * makes the whole query throw.
 */
export const changelogProcedures = {
  getAllChangelogPosts: userProcedure.query(({ ctx: { db } }): ChangelogPost[] =>
    db
      .prepare<[], Record<'id' | 'date' | 'title' | 'content', string> & { ctaButton: string | null }>(
        'select * from changelogPost',
      )
      .all()
      .map((post) => ({
        ...post,
        date: new Date(post.date),
        content: JSON.parse(post.content) as ChangelogPost['content'],
        ctaButton: post.ctaButton ? (JSON.parse(post.ctaButton) as ChangelogPost['ctaButton']) : null,
      })),
  ),
};

/** Lena last looked a week ago, so the newest post is news to her. */
export function fillChangelog(backend: Backend) {
  // A post of age 2 is dated two days before the filling, so the samples never grow stale. The id
  // also goes to `richText` along with the text. A post without a button writes null, which the
  // query hands on as null.
  for (const { id, age, title, text, ctaButton } of POSTS) {
    insert(backend.db, 'into changelogPost', {
      id,
      date: daysAgo(age).toISOString(),
      title,
      content: JSON.stringify({ json: richText(id, text).json, connections: [] }),
      ctaButton: ctaButton ? JSON.stringify(ctaButton) : null,
    });
  }
  // Seven days lie between the two newest posts, aged 2 and 16 days, so exactly one is unseen.
  // Another post younger than seven days would make it two.
  updateProfile(backend.db, sampleUserId(backend, LENA), { lastSeenChangelogAt: daysAgo(7).toISOString() });
}

/**
 * A post as it is written by hand: markdown instead of a rich text document, and an age instead of
 * a date.
 */
type SamplePost = {
  id: string;
  age: number; // in days
  title: string;
  text: string;
  ctaButton?: ChangelogPost['ctaButton'];
};

/**
 * The ids become primary keys, so they must differ. As a constant below its user, the list can be
 * read only once the module has loaded: `fillChangelog` must not be called while the imports are
 * still being evaluated.
 */
const POSTS: SamplePost[] = [
  {
    id: 'lernplaner-wochenansicht',
    age: 2,
    title: 'Deine Woche auf einen Blick',
    text: `
Der Lernplaner zeigt dir jetzt die ganze Woche: was ansteht, was schon erledigt ist und wo noch Luft bleibt.

Passt ein Tag nicht, verschiebst du die Aufgabe einfach auf einen anderen. Dein Zieldatum behalten wir im Blick.
`,
    ctaButton: { title: 'Zum Lernplaner', url: '/lernplaner' },
  },
  {
    id: 'dunkle-darstellung',
    age: 16,
    title: 'Lernen am Abend: die dunkle Darstellung',
    text: `
Wähle in deinem Benutzermenü unter „Darstellung“ zwischen hell und dunkel, oder lass Veltrana deinem Gerät folgen.
`,
  },
  {
    id: 'karteikarten-aus-faellen',
    age: 37,
    title: 'Karteikarten direkt aus dem Fall',
    text: `
Du stolperst beim Lösen über eine Definition? Lege die Karteikarte gleich neben dem Sachverhalt an, ohne den Fall zu verlassen.

Die neue Karte landet in deinem gewählten Set und wartet dort auf die nächste Wiederholung.
`,
    ctaButton: { title: 'Zu deinen Karteikarten', url: '/flashcards' },
  },
  {
    id: 'forum-benachrichtigungen',
    age: 64,
    title: 'Keine Antwort mehr verpassen',
    text: `
Antwortet jemand auf deine Frage im Forum, siehst du es ab sofort in deinen Benachrichtigungen.
`,
  },
];

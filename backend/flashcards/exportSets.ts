import { adoptHtml } from '@veltrana/rich-text/html.utils';
import type { FlashcardContent, FlashcardSchemaStep } from '@veltrana/shared/flashcards/content';
import type { FlashcardOverviewItem, FlashcardTagRef } from '@veltrana/shared/flashcards/records';

import type { Backend } from '../area';
import { type ExportedFile, readablePage } from '../data-export/exportedFile';
import { type Database, readValues } from '../database';
import { Html, html } from '../html';
import type { StoredFile } from '../uploads/storage';
import { findCards } from './cards';
import { ancestorsOf, readLivingSets } from './sets';

const FOLDER = 'Karteikarten';

/** A file for each set with the cards that lie in it, and the pictures on them. */
export async function exportSets(userId: string, { db, storage }: Backend): Promise<ExportedFile[]> {
  const images = new Map<string, StoredFile>();
  const show: ShowText = (text) => {
    const findImage = (source: string) => {
      const image = storage.find(/\/files\/([\da-f-]{36})\?/.exec(source)?.[1] ?? '');
      if (image?.userId !== userId) return /^https?:/.test(source) ? source : undefined;
      images.set(image.key, image);
      return `Bilder/${nameOf(image)}`;
    };
    return new Html(adoptHtml(text, { findImage }));
  };

  const files = groupCards(db, userId).map(({ cards, description, name, path, tags = [] }) => ({
    folder: FOLDER,
    name: `${name}.html`,
    content: readablePage(
      path,
      html`${description && html`<p>${description}</p>`}${showTags(tags)}
      ${cards.map((card) => html`<article>${showCard(card, show)}${showTags(card.tags)}</article>`)}`,
    ),
  }));
  const pictures = Array.from(images.values(), async (image) => ({
    folder: `${FOLDER}/Bilder`,
    name: nameOf(image),
    content: await storage.read(image.key),
  }));
  return [...files, ...(await Promise.all(pictures))];
}

const nameOf = ({ key, type }: StoredFile) => `${key}.${type.replace('image/', '')}`;

const showTags = (tags: readonly FlashcardTagRef[]) =>
  tags.length > 0 && html`<p>Tags: ${tags.map(({ name }) => name).join(', ')}</p>`;

type Group = {
  name: string;
  path: string;
  description?: string | null;
  tags?: readonly FlashcardTagRef[];
  cards: FlashcardOverviewItem[];
};

function groupCards(db: Database, userId: string): Group[] {
  const readCards = (state: 'is' | 'is not') =>
    findCards(
      db,
      userId,
      readValues<string>(
        db,
        `select id from flashcard where userId = ? and deletedAt ${state} null order by createdAt, rowid`,
        userId,
      ),
    );
  const sets = readLivingSets(db, userId);
  const cards = readCards('is');
  const isInSet = new Set(sets.map(({ id }) => id));
  const rest = [
    { name: 'Ohne Set', cards: cards.filter((card) => !card.sets.some(({ id }) => isInSet.has(id))) },
    { name: 'Papierkorb', cards: readCards('is not') },
  ];
  return [
    ...sets.map((set) => ({
      ...set,
      path: [...ancestorsOf(sets, set), set].map(({ name }) => name).join(' › '),
      cards: cards.filter((card) => card.sets.some(({ id }) => id === set.id)),
    })),
    ...rest.filter((group) => group.cards.length > 0).map((group) => ({ ...group, path: group.name })),
  ].map((group) => ({ ...group, cards: withoutSiblings(group.cards) }));
}

/** A text with gaps is there once, not for each of its gaps. */
function withoutSiblings(cards: readonly FlashcardOverviewItem[]) {
  return [...new Map(cards.map((card) => [card.clozeDeletionCardId ?? card.id, card])).values()];
}

type ShowText = (text: string) => Html;

function showCard({ clozeDeletionCard, content }: FlashcardOverviewItem, show: ShowText): Html {
  const part = (title: string, text: string | undefined) =>
    text &&
    html`<h3>${title}</h3>
      ${show(text)}`;
  switch (content.type) {
    case 'standard':
      return html`${show(content.question)}${part('Antwort', content.answer)}`;
    case 'clozeDeletion':
      return html`${show(clozeDeletionCard?.content ?? content.clozeDeletion)}
      ${part(SOURCES, content.additionalInfo)}`;
    case 'problem':
      return html`<h2>${content.problem}</h2>
        ${part('Fall', content.case?.case)} ${part('Lösung', content.case?.solution)}
        ${content.opinions.map((opinion) => showOpinion(opinion, part))} ${part(SOURCES, content.sourceNotes)}`;
    case 'schema':
      return html`<h2>${content.title}</h2>
        ${content.steps.map((step) => showStep(step, show))} ${part('Rechtsfolge', content.legalConsequence)}
        ${part(SOURCES, content.sourceNotes)}`;
  }
}

const SOURCES = 'Quellen oder weitere Hinweise';

type Opinion = Extract<FlashcardContent, { type: 'problem' }>['opinions'][number];

const showOpinion = (
  { conArguments, content, proArguments, title }: Opinion,
  part: (title: string, text: string | undefined) => Html | string | undefined,
) =>
  html`${part(title, content)} ${part('Pro-Argumente', proArguments)}
  ${part('Contra-Argumente', conArguments)}`;

const showStep = ({ notes = [], subSteps = [], title }: FlashcardSchemaStep, show: ShowText): Html =>
  html`<section>${show(title)}${notes.map(show)}${subSteps.map((step) => showStep(step, show))}</section>`;

import type { AnkiNote, AnkiNotetype } from './collection';
import { ImportRefusal } from './package';

/** How many characters may still be written: a short template can repeat a long field without end. */
export type Budget = { characters: number };

export type Texts = Pick<AnkiNote, 'fields' | 'tags'> & {
  notetype: AnkiNotetype;
  deckName: string;
  cardName: string;
};

/** Fills in one side of a card as Anki does. `showGaps` writes a text with gaps. */
export function fillTemplate(
  template: string,
  texts: Texts,
  budget: Budget,
  showGaps: (field: string) => string,
) {
  const values = new Map(
    texts.notetype.flds.map(({ name }, index) => [name.trim(), texts.fields[index] ?? '']),
  );
  const facts = new Map([
    ['Tags', texts.tags.trim()],
    ['Type', texts.notetype.name],
    ['Deck', texts.deckName],
    ['Subdeck', texts.deckName.split('::').at(-1) ?? ''],
    ['Card', texts.cardName],
  ]);
  const sections: boolean[] = [];
  let output = '';
  budget.characters -= template.length;

  // Every second part stood between braces.
  for (const [index, part] of template.split(/\{\{([^{}]*)\}\}/).entries()) {
    const isTag = index % 2 === 1;
    const tag = isTag ? part.trim() : '';
    if (tag.startsWith('/')) sections.pop();
    else if (/^[#^]/.test(tag)) {
      const isFilled = Boolean(values.get(tag.slice(1).trim())?.trim());
      sections.push(isFilled === tag.startsWith('#'));
    } else if (!sections.includes(false)) output += isTag ? readTag(tag) : part;
    if (output.length > budget.characters) throw new ImportRefusal('importTooComplex');
  }
  budget.characters -= output.length;
  return output;

  function readTag(tag: string) {
    const filters = tag.split(':').map((word) => word.trim());
    const name = filters.pop()!;
    if (filters.some((filter) => filter.startsWith('tts'))) return '';
    const value = values.get(name) ?? facts.get(name) ?? ''; // the front is no part of the back
    return filters.includes('cloze') ? showGaps(value) : value;
  }
}

import { RULING_KINDS, type RulingKind } from '@veltrana/shared/library/contentPieces';
import type { DefinitionUsage, ListedRuling, RecentRulingCase } from '@veltrana/shared/library/records';
import { uuidFromKey } from '@veltrana/utils/uuid.utils';

import { contentId } from './contentId';
import { readField, readImage } from './fields';
import { IMAGES } from './images';
import { auslegung } from './methodSchool/auslegung';
import { gutachtenstil } from './methodSchool/gutachtenstil';
import { sachverhalt } from './methodSchool/sachverhalt';
import { stilwechsel } from './methodSchool/stilwechsel';
import { streitstand } from './methodSchool/streitstand';
import { wiederholen } from './methodSchool/wiederholen';
import { zeitplan } from './methodSchool/zeitplan';
import { coaching } from './rulings/coaching';
import { datenraum } from './rulings/datenraum';
import { elterngrundrecht } from './rulings/elterngrundrecht';
import { kontrollverlust } from './rulings/kontrollverlust';
import { reservierungsgebuehr } from './rulings/reservierungsgebuehr';
import { vereinsverbot } from './rulings/vereinsverbot';
import { wahlrecht } from './rulings/wahlrecht';
import { wiederaufnahme } from './rulings/wiederaufnahme';
import { METHOD_AREAS, type MethodText, type RulingText } from './texts';

/*
 * Current law and the method school are of one kind to the CMS; their `type` tells them apart. Each text asks its
 * readers twice for their own view before it goes on: rulings with a game, the method school with a plain question.
 */
const TEXTS: Readonly<Record<RulingKind, readonly (MethodText | RulingText)[]>> = {
  recentRuling: [
    vereinsverbot,
    coaching,
    kontrollverlust,
    wahlrecht,
    elterngrundrecht,
    wiederaufnahme,
    datenraum,
    reservierungsgebuehr,
  ],
  methodSchool: [gutachtenstil, stilwechsel, streitstand, sachverhalt, zeitplan, auslegung, wiederholen],
};

const ENTRIES = RULING_KINDS.flatMap((kind) =>
  TEXTS[kind].map((source, sorting) => ({ source, record: recordOf(kind, source, sorting) })),
);
type Entry = (typeof ENTRIES)[number];

/** Of all kinds. */
export const rulings = ENTRIES.map(({ record }) => record);

export function rulingsOf(kind: RulingKind) {
  return rulings.filter(({ type }) => type === kind);
}

function recordOf(kind: RulingKind, source: MethodText | RulingText, sorting: number) {
  const { key, text, title } = source;
  const date = 'date' in source ? source.date : null;
  return {
    __typename: 'RecentRulingCase' as const,
    id: contentId('ruling', key),
    title,
    type: kind,
    // Lists tell the day of a ruling, its page the day of the entry: here they are one.
    _meta: { createdAt: `${date ?? '2026-03-02'}T08:00:00.000Z`, updatedAt: '2026-09-14T08:00:00.000Z' },
    date,
    sorting,
    estimatedReadingTime: Math.ceil(text.split(/\s+/).length / 150), // minutes, at a learner's pace
    methodSchoolArea: 'area' in source ? areaOf(source) : [],
  };
}

function areaOf({ area }: MethodText) {
  return METHOD_AREAS.flatMap((name, sorting) =>
    name === area ? { id: uuidFromKey(`method-area:${name}`), name, sorting } : [],
  );
}

/** The lists show image and introduction; the page asks for a text when it shows it. */
export function listRulings(kind: RulingKind, imageService: string): ListedRuling[] {
  return ENTRIES.filter(({ record }) => record.type === kind).map((entry) =>
    withIntroduction(entry, imageService),
  );
}

/** Of any kind; images come from the given address. */
export function readRuling(id: string, imageService = ''): RecentRulingCase | null {
  const entry = ENTRIES.find(({ record }) => record.id === id);
  if (!entry) return null;
  const { key, text } = entry.source;
  return {
    ...withIntroduction(entry, imageService),
    fullTextTasks: readField(`urteil-${key}`, text, imageService),
  };
}

function withIntroduction({ record, source }: Entry, imageService: string): Required<ListedRuling> {
  return {
    ...record,
    image: 'image' in source ? readImage(IMAGES[source.image].id, imageService) : null,
    facts: readField(`urteil-${source.key}-einleitung`, source.facts, imageService),
  };
}

/** Those in whose texts the word occurs. */
export function rulingsWithWord(word: RegExp): DefinitionUsage[] {
  return ENTRIES.flatMap(({ record: { id, title, type }, source }) =>
    word.test(source.facts) || word.test(source.text) ? { id, kind: type, title, legalAreaId: null } : [],
  );
}

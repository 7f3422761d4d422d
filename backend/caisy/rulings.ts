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

const RULINGS: readonly RulingText[] = [
  vereinsverbot,
  coaching,
  kontrollverlust,
  wahlrecht,
  elterngrundrecht,
  wiederaufnahme,
  datenraum,
  reservierungsgebuehr,
];
const METHOD_TEXTS: readonly MethodText[] = [
  gutachtenstil,
  stilwechsel,
  streitstand,
  sachverhalt,
  zeitplan,
  auslegung,
  wiederholen,
];

export const recentRulings = RULINGS.map((ruling, index) => ({
  ...recordOf(ruling, index),
  type: 'rechtAktuell',
  date: ruling.date,
  methodSchoolArea: [],
}));

export const methodSchoolItems = METHOD_TEXTS.map((item, index) => ({
  ...recordOf(item, index),
  type: 'methodSchool',
  date: null,
  methodSchoolArea: METHOD_AREAS.flatMap((name, sorting) =>
    name === item.area ? { id: uuidFromKey(`method-area:${name}`), name, sorting } : [],
  ),
}));

function recordOf({ key, text, title, ...source }: RulingText | MethodText, sorting: number) {
  // Lists tell the day of a ruling, its page the day of the entry: here they are one.
  const createdOn = 'date' in source ? source.date : '2026-03-02';
  return {
    __typename: 'RecentRulingCase' as const,
    id: contentId('ruling', key),
    title,
    _meta: { createdAt: `${createdOn}T08:00:00.000Z`, updatedAt: '2026-09-14T08:00:00.000Z' },
    sorting,
    estimatedReadingTime: Math.ceil(text.split(/\s+/).length / 150), // minutes, at a learner's pace
  };
}

/** The lists show image and introduction; the page asks for a text when it shows it. */
export function listRulings(imageService: string): ListedRuling[] {
  return recentRulings.map((ruling, index) => withIntroduction(ruling, RULINGS[index]!, imageService));
}

export function listMethodSchool(imageService: string): ListedRuling[] {
  return methodSchoolItems.map((item, index) => withIntroduction(item, METHOD_TEXTS[index]!, imageService));
}

/** Of both kinds; images come from the given address. */
export function readRuling(id: string, imageService = ''): RecentRulingCase | null {
  const record = [...listRulings(imageService), ...listMethodSchool(imageService)].find(
    (candidate) => candidate.id === id,
  );
  const source = [...RULINGS, ...METHOD_TEXTS].find(({ key }) => contentId('ruling', key) === id);
  return record && source
    ? { ...record, fullTextTasks: readField(`urteil-${source.key}`, source.text, imageService) }
    : null;
}

function withIntroduction(
  record: Omit<Required<ListedRuling>, 'facts' | 'image'>,
  source: MethodText | RulingText,
  imageService: string,
): Required<ListedRuling> {
  return {
    ...record,
    image: 'image' in source ? readImage(IMAGES[source.image].id, imageService) : null,
    facts: readField(`urteil-${source.key}-einleitung`, source.facts, imageService),
  };
}

/** Those in whose texts the word occurs. */
export function rulingsWithWord(word: RegExp): DefinitionUsage[] {
  const usagesIn = (
    kind: DefinitionUsage['kind'],
    sources: readonly (MethodText | RulingText)[],
    records: readonly { id: string; title: string }[],
  ) =>
    sources.flatMap(({ facts, text }, index) => {
      const { id, title } = records[index]!;
      return word.test(facts) || word.test(text) ? { id, kind, title, legalAreaId: null } : [];
    });
  return [
    ...usagesIn('recentRuling', RULINGS, recentRulings),
    ...usagesIn('methodSchool', METHOD_TEXTS, methodSchoolItems),
  ];
}

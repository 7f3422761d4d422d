import { uuidFromKey } from '@veltrana/utils/uuid.utils';

import { bauvertrag } from './articles/bauvertrag';
import { besitz } from './articles/besitz';
import { deliktsrecht } from './articles/deliktsrecht';
import { geschaeftsfuehrung } from './articles/geschaeftsfuehrung';
import { gesellschaftsformen } from './articles/gesellschaftsformen';
import { gutglaeubigerErwerb } from './articles/gutglaeubigerErwerb';
import { handelsregister } from './articles/handelsregister';
import { hypothek } from './articles/hypothek';
import { interessen } from './articles/interessen';
import { primaerrecht } from './articles/primaerrecht';
import { raub } from './articles/raub';
import { ruecktritt } from './articles/ruecktritt';
import { stellvertretung } from './articles/stellvertretung';
import { taeuschung } from './articles/taeuschung';
import { verhaeltnismaessigkeit } from './articles/verhaeltnismaessigkeit';
import { verpflichtungsklage } from './articles/verpflichtungsklage';
import { kiosk } from './cases/kiosk';
import { mahnwache } from './cases/mahnwache';
import { rennrad } from './cases/rennrad';
import { wintergarten } from './cases/wintergarten';
import { contentId } from './contentId';
import { IMAGES } from './images';
import { type RichText, richText } from './richText';
import { type LegalAreaName, placeOf } from './subjects';

type Content = {
  /** Names it in this folder; its id follows from that. */
  key: string;
  title: string;
  legalArea: LegalAreaName;
  topics: readonly string[];
  tags: readonly string[];
};

export type ArticleText = Content & {
  knowledgeLevel: 'basic' | 'intermediate' | 'advanced';
  text: string;
};

export type CaseText = Content & {
  durationToCompleteInMinutes: number;
  facts: string;
  /** The guided solution. */
  text: string;
  resolution: string;
};

const ARTICLES: readonly ArticleText[] = [
  stellvertretung,
  taeuschung,
  ruecktritt,
  interessen,
  bauvertrag,
  geschaeftsfuehrung,
  deliktsrecht,
  besitz,
  gutglaeubigerErwerb,
  hypothek,
  handelsregister,
  gesellschaftsformen,
  verhaeltnismaessigkeit,
  verpflichtungsklage,
  primaerrecht,
  raub,
];
const CASES: readonly CaseText[] = [wintergarten, rennrad, mahnwache, kiosk];

/** The lists of the library leave the texts out: the page asks for each when it shows it. */
export const articles = ARTICLES.map((article, index) => ({
  __typename: 'Article' as const,
  ...recordOf(contentId('article', article.key), article, index),
  knowledgeLevel: article.knowledgeLevel,
}));

export const cases = CASES.map((lawCase, index) => ({
  __typename: 'Case' as const,
  ...recordOf(contentId('case', lawCase.key), lawCase, index),
  durationToCompleteInMinutes: lawCase.durationToCompleteInMinutes,
  isLearningPathTest: false,
}));

/** An article with its text; images come from the given address. */
export function readArticle(id: string, imageService: string) {
  const index = articles.findIndex((article) => article.id === id);
  const source = ARTICLES[index];
  return source && { ...articles[index]!, fullTextTasks: readField(source.key, source.text, imageService) };
}

export function readCase(id: string, imageService: string) {
  const index = cases.findIndex((lawCase) => lawCase.id === id);
  const source = CASES[index];
  return (
    source && {
      ...cases[index]!,
      facts: readField(`${source.key}-sachverhalt`, source.facts, imageService),
      fullTextTasks: readField(source.key, source.text, imageService),
      resolution: readField(`${source.key}-musterloesung`, source.resolution, imageService),
    }
  );
}

function recordOf(id: string, { title, legalArea, topics, tags }: Content, sorting: number) {
  return {
    id,
    title,
    _meta: { createdAt: '2026-03-02T08:00:00.000Z', updatedAt: '2026-09-14T08:00:00.000Z' },
    sorting,
    ...placeOf(legalArea, topics),
    tags: tags.map((tagName) => ({ id: uuidFromKey(`tag:${tagName}`), tagName })),
  };
}

type Connection = ReturnType<typeof assetOf> | Callout;
type Callout = { __typename: 'Callout'; id: string; calloutType: string; text: Field };
type Field = { json: RichText['json']; connections: Connection[] };

function readField(name: string, markup: string, imageService: string) {
  return toField(richText(name, markup), imageService);
}

function toField({ json, links }: RichText, imageService: string): Field {
  return {
    json,
    connections: links.map((link) =>
      link.type === 'Asset'
        ? assetOf(link.id, imageService)
        : {
            __typename: 'Callout',
            id: link.id,
            calloutType: link.calloutType,
            text: toField(link.text, imageService),
          },
    ),
  };
}

function assetOf(id: string, imageService: string) {
  const image = Object.values(IMAGES).find((candidate) => candidate.id === id);
  if (!image) throw new Error(`No image ${id}`);
  return { __typename: 'Asset' as const, ...image, src: `${imageService}/${id}.svg` };
}

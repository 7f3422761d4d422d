/*
 * Keeps articles and cases in two forms: records without text, built once when the module loads,
 * and full contents, whose text is read anew on each call. Source and record share their index, so
 * an id found among the records leads to the text in the source array. The same index serves the
 * word search, which goes through the markup as it was written. An unknown id gives undefined,
 * which lets readGames try the next kind of content.
 */
import type { DefinitionUsage, ListedArticle, ListedCase } from '@veltrana/shared/library/records';
import { uuidFromKey } from '@veltrana/utils/uuid.utils';

import { anspruchsgrundlagen } from './articles/anspruchsgrundlagen';
import { bauvertrag } from './articles/bauvertrag';
import { besitz } from './articles/besitz';
import { deliktsrecht } from './articles/deliktsrecht';
import { geschaeftsfuehrung } from './articles/geschaeftsfuehrung';
import { gesellschaftsformen } from './articles/gesellschaftsformen';
import { gesetzgebung } from './articles/gesetzgebung';
import { gutglaeubigerErwerb } from './articles/gutglaeubigerErwerb';
import { handelsregister } from './articles/handelsregister';
import { hypothek } from './articles/hypothek';
import { interessen } from './articles/interessen';
import { notwehr } from './articles/notwehr';
import { primaerrecht } from './articles/primaerrecht';
import { raub } from './articles/raub';
import { ruecktritt } from './articles/ruecktritt';
import { schuldrechtAt } from './articles/schuldrechtAt';
import { stellvertretung } from './articles/stellvertretung';
import { taeuschung } from './articles/taeuschung';
import { verhaeltnismaessigkeit } from './articles/verhaeltnismaessigkeit';
import { verpflichtungsklage } from './articles/verpflichtungsklage';
import { fluegel } from './cases/fluegel';
import { kiosk } from './cases/kiosk';
import { mahnwache } from './cases/mahnwache';
import { rennrad } from './cases/rennrad';
import { weinversteigerung } from './cases/weinversteigerung';
import { wintergarten } from './cases/wintergarten';
import { contentId } from './contentId';
import { readField } from './fields';
import { placeOf } from './subjects';
import type { ArticleText, CaseText, LibraryText } from './texts';

/**
 * The order here is that of the library: the index becomes the sorting value, beginning with 0, so
 * an article put in between moves all later ones.
 */
const ARTICLES: readonly ArticleText[] = [
  anspruchsgrundlagen,
  stellvertretung,
  taeuschung,
  schuldrechtAt,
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
  gesetzgebung,
  verhaeltnismaessigkeit,
  verpflichtungsklage,
  primaerrecht,
  notwehr,
  raub,
];
/**
 * The tests expect games of four kinds in each of the first four cases, so a case put among them
 * needs them as well.
 */
const CASES: readonly CaseText[] = [wintergarten, rennrad, mahnwache, kiosk, weinversteigerung, fluegel];

/** The lists of the library leave only the texts out: the page asks for each when it shows it. */
export const articles = ARTICLES.map((article, index) => ({
  __typename: 'Article' as const,
  ...recordOf(contentId('article', article.key), article, index),
  knowledgeLevel: article.knowledgeLevel,
})) satisfies Required<ListedArticle>[];

/**
 * Required makes the compiler insist on the optional fields too. The flag is false here and true
 * for the cases that learning paths build for their tests.
 */
export const cases = CASES.map((lawCase, index) => ({
  __typename: 'Case' as const,
  ...recordOf(contentId('case', lawCase.key), lawCase, index),
  durationToCompleteInMinutes: lawCase.durationToCompleteInMinutes,
  isLearningPathTest: false,
})) satisfies Required<ListedCase>[];

/** An article with its text; images come from the given address. */
export function readArticle(id: string, imageService?: string) {
  // Without a match the index is -1, the source undefined, and so is the result.
  const index = articles.findIndex((article) => article.id === id);
  const source = ARTICLES[index];
  return source && { ...articles[index]!, fullTextTasks: readField(source.key, source.text, imageService) };
}

/**
 * Each of the three texts gets a name of its own, such as rennrad-sachverhalt, rennrad and
 * rennrad-musterloesung. Callers that need only the games leave the address out.
 */
export function readCase(id: string, imageService?: string) {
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

/**
 * The id of a tag comes from its name alone, so contents with the same tag share its id.
 */
function recordOf(id: string, { title, legalArea, topics, tags }: LibraryText, sorting: number) {
  return {
    id,
    title,
    _meta: { createdAt: '2026-03-02T08:00:00.000Z', updatedAt: '2026-09-14T08:00:00.000Z' },
    sorting,
    ...placeOf(legalArea, topics),
    tags: tags.map((tagName) => ({ id: uuidFromKey(`tag:${tagName}`), tagName })),
  };
}

/** The contents in whose texts the word occurs; those of one main category, as the same word may mean two things in law. */
export function contentsWithWord(word: RegExp, mainCategoryId?: string): DefinitionUsage[] {
  // The callback gets the index of the record and must read from the source array that belongs to
  // the same list.
  const usagesIn = (
    kind: DefinitionUsage['kind'],
    records: readonly ReturnType<typeof recordOf>[],
    textsOf: (index: number) => readonly string[],
  ) =>
    records.flatMap(({ id, legalArea, mainCategoryField, title }, index) => {
      // Without a category every content counts; otherwise the first main category of the content
      // decides.
      const isOfCategory = !mainCategoryId || mainCategoryField[0]?.id === mainCategoryId;
      // The expression must not have the global flag: test would then remember its position and
      // begin the next text somewhere in the middle.
      return isOfCategory && textsOf(index).some((text) => word.test(text))
        ? { id, kind, title, legalAreaId: legalArea.id }
        : [];
    });
  // Cases come before articles, each in the order of the library. A content appears once, however
  // often the word occurs in it.
  return [
    ...usagesIn('case', cases, (index) => {
      const { facts, resolution, text } = CASES[index]!;
      return [facts, text, resolution];
    }),
    ...usagesIn('article', articles, (index) => [ARTICLES[index]!.text]),
  ];
}

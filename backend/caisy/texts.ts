import type { IMAGES } from './images';
import type { LegalAreaName } from './subjects';

/*
 * How the sample texts of the CMS are written, one file a text. Whoever collects them makes the records that the page gets.
 */

type Text = {
  /** Names it in its folder; its id follows from that. */
  key: string;
  title: string;
};

export type LibraryText = Text & {
  legalArea: LegalAreaName;
  topics: readonly string[];
  tags: readonly string[];
};

export type ArticleText = LibraryText & {
  knowledgeLevel: 'basic' | 'intermediate' | 'advanced';
  text: string;
};

export type CaseText = LibraryText & {
  durationToCompleteInMinutes: number;
  facts: string;
  /** The guided solution. */
  text: string;
  resolution: string;
};

export type RulingText = Text & {
  /** The introduction. */
  facts: string;
  text: string;
  /** When the court decided. */
  date: string;
  image: keyof typeof IMAGES;
};

export const METHOD_AREAS = ['Gutachtenstil', 'Klausurtechnik', 'Auslegung'] as const;

export type MethodText = Omit<RulingText, 'date' | 'image'> & { area: (typeof METHOD_AREAS)[number] | null };

export type LearningPathText = Text & {
  mainCategory: string | null;
  isComingSoon?: boolean;
  description: string;
  lessons: readonly LessonText[];
};

/** What a lesson is made of, by the keys of the contents. Each test is a text that holds its games. */
export type LessonText = {
  title: string;
  articles?: readonly string[];
  cases?: readonly string[];
  /** Of the method school as well. */
  rulings?: readonly string[];
  tests?: readonly string[];
};

/** `olderSlug`: the term had another name once, and links to it are still around. */
export type Term = readonly [title: string, subtitle: string | null, text: string, olderSlug?: string];

/** By legal area and topic. */
export type Terms = { readonly [Area in LegalAreaName]?: Readonly<Record<string, readonly Term[]>> };

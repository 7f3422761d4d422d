/*
 * Turns the library into one flat list of search documents, each with its metadata and its
 * readable text as a single string. Articles, cases, rulings, the method school and definitions
 * are mapped separately, because their texts come from different readers, and then joined. All of
 * them pass through textOf, which walks the rich text tree and puts linked boxes in place.
 */
import type { CaisyRichTextNode } from '@veltrana/caisy-rich-text-renderer';
import type { RulingKind } from '@veltrana/shared/library/contentPieces';
import type { ContentKind } from '@veltrana/shared/library/kinds';
import type { ContentRichText } from '@veltrana/shared/library/records';
import type {
  ArticleDocument,
  CaseDocument,
  DefinitionDocument,
  SearchDocument,
} from '@veltrana/shared/search/documents';
import { lazily } from '@veltrana/utils/lazily';

import { definitionEntries } from './definitions';
import { articles, cases, readArticle, readCase } from './library';
import { richText } from './richText';
import { readRuling, rulingsOf } from './rulings';

/** The whole library, which is the same for everybody. */
export const searchDocuments = lazily((): SearchDocument[] => {
  // The keys vanish in the result and serve the check at the end: a new content kind does not
  // compile until it has a list here. Their order is also the order of the documents.
  const byKind = {
    article: articles.map((article): ArticleDocument => {
      // The id comes from the list of articles itself, so the lookup is expected to succeed; a
      // missing record would throw here.
      const { fullTextTasks } = readArticle(article.id)!;
      return { ...contentOf(article), searchResultType: 'article', content: textOf(fullTextTasks) };
    }),
    case: cases.map((lawCase): CaseDocument => {
      const { facts, fullTextTasks, resolution } = readCase(lawCase.id)!;
      const content = [facts, fullTextTasks, resolution].map(textOf).join(' ');
      return { ...contentOf(lawCase), searchResultType: 'case', content };
    }),
    recentRuling: rulingDocuments('recentRuling', 'recht-aktuell'),
    methodSchool: rulingDocuments('methodSchool', 'method-school'),
    definition: definitionEntries.map(
      ({ id, legalArea, mainCategory, slug, text, title }): DefinitionDocument => {
        // Definitions are converted on the spot and have no linked boxes, hence the empty
        // connections below.
        const { json } = richText(slug, text);
        return {
          searchResultType: 'definition',
          id,
          title,
          slug,
          content: textOf({ json, connections: [] }),
          ...(legalArea && { legalArea: [{ id: legalArea.id, legalAreaName: legalArea.legalAreaName }] }),
          ...(mainCategory && {
            mainCategory: { id: mainCategory.id, mainCategory: mainCategory.mainCategory },
          }),
        };
      },
    ),
  } satisfies Record<'definition' | ContentKind, SearchDocument[]>;
  return Object.values(byKind).flat();
});

function contentOf(content: (typeof articles)[number] | (typeof cases)[number]) {
  const { id, legalArea, mainCategoryField, tags, title, topic } = content;
  // A content is filed under the first main category of its list, which must not be empty.
  const { id: categoryId, mainCategory } = mainCategoryField[0]!;
  return {
    id,
    title,
    mainCategory: { id: categoryId, mainCategory },
    legalArea: { id: legalArea.id, legalAreaName: legalArea.legalAreaName },
    topic: topic.map(({ id: topicId, topicName }) => ({ id: topicId, topicName })),
    tags,
  };
}

/**
 * Rulings and method texts are found as articles; cmsType is what tells them apart.
 */
function rulingDocuments(kind: RulingKind, cmsType: ArticleDocument['cmsType']) {
  return rulingsOf(kind).map(({ id, title }): ArticleDocument => {
    const { facts, fullTextTasks } = readRuling(id)!;
    const content = [facts, fullTextTasks].map(textOf).join(' ');
    return { searchResultType: 'article', id, title, cmsType, content };
  });
}

/** What can be read in a text, its boxes at the places where they stand. */
export function textOf(field: ContentRichText | null | undefined): string {
  if (!field) return '';
  const { connections, json } = field;
  const read = ({ attrs, content, text = '', type }: CaisyRichTextNode): string => {
    if (type === 'documentLink') {
      // A link is replaced by the text of the box it points to. If the box is not among the
      // connections, or has no text, it leaves nothing behind.
      const linked = connections?.find((connection) => connection?.id === attrs?.documentId);
      return linked && 'text' in linked ? `${textOf(linked.text)} ` : '';
    }
    const inner = (content ?? []).map(read).join('');
    // Blocks end with a space, or the last word of one paragraph would stick to the first of the
    // next: "Ja." and "Nein." become "Ja. Nein.". Text nodes get none, so a word that is partly
    // bold stays whole. Surplus spaces are collapsed at the end.
    return type === 'text' ? text : type === 'hardBreak' ? ' ' : `${inner} `;
  };
  return read(json as CaisyRichTextNode)
    .replaceAll(/\s+/g, ' ')
    .trim();
}

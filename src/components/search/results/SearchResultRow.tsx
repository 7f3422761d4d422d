/*
 * Renders one hit with its icon, title, highlighted excerpt and a short list of facts. A hit with
 * a link gets a router link as its title, one without gets a button that opens the flashcard
 * preview. The kind's label leads the facts, and repeated facts are dropped before OverflowList
 * fits them.
 */
import { Link } from '@tanstack/react-router';
import { IconChip } from '@veltrana/design-system/icon-chip';
import {
  Item,
  ItemContent,
  ItemDescription,
  ItemLink,
  ItemMedia,
  ItemTitle,
} from '@veltrana/design-system/item';
import { memo } from 'react';

import { splitHighlights } from '@/lib/search/highlights';
import { getSearchResultLink, type SearchResultItem } from '@/lib/search/resultItems';

import { HighlightedText } from './HighlightedText';
import { OverflowList } from './OverflowList';
import { getSearchResultBadge } from './searchResultBadge';
import { useFlashcardPreviewOpener } from './useFlashcardPreviewOpener';

/**
 * Memoised by the identity of item, so rows already there are skipped when the list grows,
 * provided that their item objects are kept.
 */
export const SearchResultRow = memo(function SearchResultRow({ item }: { item: SearchResultItem }) {
  const { badges, highlightedContent, id } = item;
  const { icon: Icon, label, tone } = getSearchResultBadge(item);
  // An empty title falls back to the label too, so the link or button is never without text.
  const title = item.title || label;
  const link = getSearchResultLink(item);

  return (
    <Item>
      <ItemMedia>
        <IconChip size="compact" tone={tone} label={label}>
          <Icon />
        </IconChip>
      </ItemMedia>
      <ItemContent>
        <ItemTitle>
          {link ? (
            <ItemLink asChild>
              <Link {...link}>
                <HighlightedText text={title} />
              </Link>
            </ItemLink>
          ) : (
            <FlashcardButton id={id} title={title} />
          )}
        </ItemTitle>
        {highlightedContent && <HighlightedText as={ItemDescription} text={highlightedContent} />}
        <OverflowList
          entries={dedupeMetaEntries([label, ...badges]).map((text, index) => ({
            key: `${index} ${text}`,
            content: <HighlightedText text={text} />,
          }))}
        />
      </ItemContent>
    </Item>
  );
});

/** A card has no page of its own. */
function FlashcardButton({ id, title }: { id: string; title: string }) {
  // Each row has its own loading state, so only the pressed button turns busy.
  const { loadingId, openById } = useFlashcardPreviewOpener();
  return (
    <ItemLink asChild>
      <button type="button" aria-busy={loadingId === id} onClick={() => void openById(id)}>
        <HighlightedText text={title} />
      </button>
    </ItemLink>
  );
}

/**
 * Compares texts without their highlighting. A label "Notiz" and a badge "Notiz" with a
 * highlighted part share one key, and the label stays because it comes first.
 */
function dedupeMetaEntries(texts: readonly string[]) {
  const plain = (text: string) =>
    splitHighlights(text)
      .map((segment) => segment.text)
      .join('');
  const byText = new Map<string, string>();
  for (const text of texts) {
    const key = plain(text);
    // Drops texts that are empty once joined. The first text with a key wins, and the map keeps
    // the order of insertion.
    if (key && !byText.has(key)) byText.set(key, text);
  }
  return [...byText.values()];
}

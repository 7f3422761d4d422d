import type { CaisyRichTextNode, RichTextNodeProps } from '@veltrana/caisy-rich-text-renderer';
import type { ContentConnection, ContentRichText } from '@veltrana/shared/library/records';
import { type ComponentProps, createContext, type ReactNode, use, useMemo, useRef } from 'react';

import { AssetBlock } from '@/components/content/rich-text/AssetBlock';
import { CaisyRichtext } from '@/components/content/rich-text/CaisyRichtext';

import { CmsCalloutBlock } from './CmsCalloutBlock';
import { useObservedHeadline } from './useObservedHeadline';

type ContentTextProps = {
  text: ContentRichText;
  /** As far as it may be read. What comes after isn't on the page at all, so that nothing can give it away. */
  revealedBlocks?: readonly CaisyRichTextNode[];
  /** By the ids under which the text links them. */
  games?: ReadonlyMap<string, ReactNode>;
  preset?: ComponentProps<typeof CaisyRichtext>['preset'];
};

const NO_GAMES: ReadonlyMap<string, ReactNode> = new Map();

/** The text of a content with all that it links, watched by the outline. */
export function ContentText({
  text,
  revealedBlocks,
  games = NO_GAMES,
  preset = 'reading',
}: ContentTextProps) {
  const ref = useRef<HTMLDivElement>(null);
  useObservedHeadline(ref);

  const { connections, json } = text;
  const revealed = useMemo(
    () => (json && revealedBlocks ? { json: { ...json, content: revealedBlocks } } : { json }),
    [json, revealedBlocks],
  );
  const linked = useMemo(() => {
    const entries = linkedEntries(connections).map((entry) => [entry.id, entry] as const);
    return { entries: new Map(entries), games };
  }, [connections, games]);

  return (
    <LinkedContentContext value={linked}>
      <div ref={ref}>
        <CaisyRichtext data={revealed} numberedHeadings preset={preset} documentLink={LinkedBlock} />
      </div>
    </LinkedContentContext>
  );
}

/** Callouts may show pictures, too. */
function linkedEntries(connections: ContentRichText['connections']): ContentConnection[] {
  return (connections ?? []).flatMap((entry) => {
    if (entry?.__typename !== 'Callout') return entry ?? [];
    return [entry, ...linkedEntries(entry.text?.connections)];
  });
}

type LinkedContent = {
  entries: ReadonlyMap<string, ContentConnection>;
  games: ReadonlyMap<string, ReactNode>;
};

const LinkedContentContext = createContext<LinkedContent>({ entries: new Map(), games: new Map() });

/** Knows its content by context: a renderer made anew for it would begin every game in the text from the start. */
function LinkedBlock({ node }: RichTextNodeProps) {
  const { entries, games } = use(LinkedContentContext);
  const { documentId = '', id } = node.attrs ?? {};
  const entry = entries.get(documentId);
  if (!entry) return null;

  if (entry.__typename === 'Callout') {
    return (
      <div id={id}>
        <CmsCalloutBlock calloutType={entry.calloutType} text={entry.text} documentLink={LinkedBlock} />
      </div>
    );
  }
  if (entry.__typename === 'Asset') {
    return (
      <div id={id}>
        <AssetBlock asset={entry} />
      </div>
    );
  }
  const game = games.get(documentId);
  return (
    game && (
      <div id={id} className="not-typeset my-8">
        {game}
      </div>
    )
  );
}

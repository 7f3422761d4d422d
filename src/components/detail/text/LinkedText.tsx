import type { RichTextNodeProps } from '@veltrana/caisy-rich-text-renderer';
import type { ContentConnection, ContentRichText } from '@veltrana/shared/library/records';
import { type ComponentProps, createContext, type ReactNode, use, useMemo } from 'react';

import { AssetBlock } from '@/components/content/rich-text/AssetBlock';
import { CaisyRichtext } from '@/components/content/rich-text/CaisyRichtext';

import { CmsCalloutBlock } from './CmsCalloutBlock';

type LinkedTextProps = Omit<ComponentProps<typeof CaisyRichtext>, 'data' | 'documentLink'> & {
  data: ContentRichText | null | undefined;
  /** By the ids under which the text links them. */
  games?: ReadonlyMap<string, ReactNode>;
};

const NO_GAMES: ReadonlyMap<string, ReactNode> = new Map();

/** A text of the CMS with the pictures, callouts and games that it links. */
export function LinkedText({ data, games = NO_GAMES, ...props }: LinkedTextProps) {
  const connections = data?.connections;
  const linked = useMemo(() => {
    const entries = linkedEntries(connections).map((entry) => [entry.id, entry] as const);
    return { entries: new Map(entries), games };
  }, [connections, games]);

  return (
    <LinkedContentContext value={linked}>
      <CaisyRichtext data={data} documentLink={LinkedBlock} {...props} />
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

import type { CaisyRichTextNode } from '@veltrana/caisy-rich-text-renderer';
import type { ContentRichText } from '@veltrana/shared/library/records';
import { Box, FileText, Layers, type LucideIcon, Sparkles } from 'lucide-react';
import type { ComponentType } from 'react';

import { ContentChatPanel } from '@/components/content-chat/ContentChatPanel';
import { useRichtextCapabilities } from '@/components/content/rich-text/RichtextCapabilities';
import { type SecondColumnContent, useDetailLayoutStore } from '@/stores/caseDetail.store';
import { isLocalOrDevelopment } from '@/stores/contentChat.store';

import { FlashcardsTab } from '../flashcards-tab/FlashcardsTab';
import { LinkedText } from '../text/LinkedText';
import { CaseFactsSection } from './CaseFactsSection';
import { ContentOutline } from './ContentOutline';
import { SecondColumnCard } from './SecondColumnCard';

/** `recent-ruling-case` is the method school, too; a `dictionary` has the articles. */
export type DetailContentVariant = 'case' | 'recent-ruling-case' | 'dictionary';

/** The content on the page, as every tab beside it gets it. */
export type SecondColumnProps = {
  contentId: string;
  /** Null where a content has none. */
  facts: ContentRichText | null;
  /** Of the text that is shown, in its order. */
  headings: readonly CaisyRichTextNode[];
  variant: DetailContentVariant;
};

export type SecondColumnPanelProps = SecondColumnProps & {
  /** Beside the text, or in the drawer over it. */
  location: 'embedded' | 'drawer';
  /** The reader has chosen a place in the text: the drawer makes way for it. */
  onNavigate: () => void;
};

type SecondColumnTab = {
  id: SecondColumnContent;
  title: string;
  icon: LucideIcon;
  Panel: ComponentType<SecondColumnPanelProps>;
};

/** All that can stand beside a text, in this order. Whatever joins is one more line here. */
export const SECOND_COLUMN_TABS: readonly SecondColumnTab[] = [
  { id: 'toc', title: 'Gliederung', icon: FileText, Panel: OutlinePanel },
  { id: 'facts', title: 'Sachverhalt', icon: Box, Panel: FactsPanel },
  { id: 'flashcards', title: 'Karteikarten', icon: Layers, Panel: FlashcardsPanel },
  { id: 'chat', title: 'KI-Fragen', icon: Sparkles, Panel: ChatPanel },
];

function OutlinePanel({ headings, location, onNavigate }: SecondColumnPanelProps) {
  const outline = <ContentOutline headings={headings} onNavigate={onNavigate} />;
  if (location === 'drawer') return outline;
  return (
    <SecondColumnCard icon={<FileText />} title="Gliederung">
      {outline}
    </SecondColumnCard>
  );
}

function FactsPanel({ facts, location }: SecondColumnPanelProps) {
  return location === 'drawer' ? <LinkedText data={facts} /> : <CaseFactsSection facts={facts} />;
}

function FlashcardsPanel({ contentId, variant }: SecondColumnPanelProps) {
  return <FlashcardsTab contentPieceId={contentId} variant={variant} />;
}

function ChatPanel({ contentId, location, onNavigate, variant }: SecondColumnPanelProps) {
  return (
    <ContentChatPanel
      contentPieceId={contentId}
      contentPieceType={variant === 'dictionary' ? 'article' : 'case'}
      onNavigate={onNavigate}
      surface={location === 'drawer' ? 'popover' : 'page'}
    />
  );
}

export function getAvailableSecondColumnTabs(variant: DetailContentVariant) {
  return SECOND_COLUMN_TABS.filter(({ id }) => {
    if (id === 'facts') return variant !== 'dictionary';
    if (id === 'chat') return variant !== 'recent-ruling-case' && isLocalOrDevelopment;
    return true;
  });
}

/** What this reader may have beside a text of this kind. */
export function useSecondColumnTabs(variant: DetailContentVariant) {
  const { secondColumnTabs } = useRichtextCapabilities();
  return getAvailableSecondColumnTabs(variant).filter(({ id }) => secondColumnTabs.includes(id));
}

/** The chosen tab; where this content doesn't have it, the first. */
export function useActiveSecondColumnTab(variant: DetailContentVariant) {
  const chosen = useDetailLayoutStore((state) => state.secondColumnContent);
  const tabs = useSecondColumnTabs(variant);
  return tabs.find(({ id }) => id === chosen) ?? tabs[0] ?? SECOND_COLUMN_TABS[0]!;
}

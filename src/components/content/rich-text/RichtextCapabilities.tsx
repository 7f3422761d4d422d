import { createContext, type ReactNode, use } from 'react';

import type { SecondColumnContent } from '@/stores/caseDetail.store';

export type RichtextCapabilities = {
  /** Whether links into the app lead anywhere for this reader. */
  appLinks: boolean;
  feedback: boolean;
  /** Types of CMS games that texts leave out. */
  leftOutGameTypes: readonly string[];
  secondColumnTabs: readonly SecondColumnContent[];
};

const RichtextCapabilitiesContext = createContext<RichtextCapabilities>({
  appLinks: true,
  feedback: true,
  leftOutGameTypes: [],
  secondColumnTabs: ['toc', 'facts', 'flashcards', 'chat'],
});

type RichtextCapabilitiesProviderProps = { capabilities: RichtextCapabilities; children: ReactNode };

/** Tells the texts below what they may offer: visitors without an account get less. */
export function RichtextCapabilitiesProvider({ capabilities, children }: RichtextCapabilitiesProviderProps) {
  return <RichtextCapabilitiesContext value={capabilities}>{children}</RichtextCapabilitiesContext>;
}

export function useRichtextCapabilities() {
  return use(RichtextCapabilitiesContext);
}

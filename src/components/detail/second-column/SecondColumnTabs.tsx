/*
 * Draws the tab bar and sets the panel, given as children, inside the same Tabs root. The choice
 * lives in the detail layout store: choosing a tab writes its id there, and
 * useActiveSecondColumnTab reads it back as a tab this content has.
 */
import { Tabs, TabsList, TabsTrigger } from '@veltrana/design-system/tabs';
import type { ReactNode } from 'react';

import { type SecondColumnContent, useDetailLayoutStore } from '@/stores/caseDetail.store';

import { type DetailContentVariant, useActiveSecondColumnTab, useSecondColumnTabs } from './tabs';

type SecondColumnTabsProps = {
  variant: DetailContentVariant;
  className?: string;
  /** Around the panel. */
  children: ReactNode;
};

/** The tab bar over its panel. The column and the drawer show the same choice. */
export function SecondColumnTabs({ variant, className = '', children }: SecondColumnTabsProps) {
  const tabs = useSecondColumnTabs(variant);
  // Can differ from the stored choice, which isn't overwritten: with `facts` stored, a dictionary
  // falls back to its first tab.
  const active = useActiveSecondColumnTab(variant);
  const setContent = useDetailLayoutStore((state) => state.setSecondColumnContent);

  return (
    <Tabs
      value={active.id}
      onValueChange={(id) => setContent(id as SecondColumnContent)}
      className="flex min-h-0 flex-1 flex-col"
    >
      <div className={`@container/tabs ${className}`}>
        <TabsList
          aria-label="Inhalt der zweiten Spalte"
          className="grid w-full auto-cols-[minmax(0,auto)] gap-0 overflow-hidden sm:auto-cols-[minmax(0,1fr)] sm:gap-1"
        >
          {tabs.map(({ id, title, icon: Icon }) => (
            <TabsTrigger key={id} value={id} className="min-w-0 px-1 sm:px-1">
              <Icon aria-hidden className={`hidden ${iconClassFor(tabs.length)}`} />
              <span className="truncate">{title}</span>
            </TabsTrigger>
          ))}
        </TabsList>
      </div>
      {children}
    </Tabs>
  );
}

/** Icons show only where they take no room from the titles. */
function iconClassFor(tabCount: number) {
  // Measured on the bar, not the window: three tabs get their icons from 27rem on, four only from
  // 36rem.
  if (tabCount >= 4) return '@min-[36rem]/tabs:block';
  if (tabCount === 3) return '@min-[27rem]/tabs:block';
  return '@min-[22rem]/tabs:block';
}

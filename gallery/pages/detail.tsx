/*
 * Shows the parts of a detail page: heroes for an article, a case and a ruling, the step bar, a
 * text beside its outline, and the loading skeletons. Hero and CaseHead share HeroContent for the
 * actions, breadcrumb and title, and add their own card. Reading is the one example with state:
 * the reading line reports the heading in view, the outline highlights it, and a choice in the
 * outline scrolls back to the text. The heroes stand inside a SidebarProvider, as their actions
 * include a sidebar button.
 */
import {
  Breadcrumb,
  BreadcrumbItem,
  BreadcrumbLink,
  BreadcrumbList,
  BreadcrumbSeparator,
} from '@veltrana/design-system/breadcrumb';
import { Button } from '@veltrana/design-system/button';
import { SidebarProvider } from '@veltrana/design-system/sidebar';
import { BookmarkPlus, Calendar, Printer, Timer } from 'lucide-react';
import { useRef, useState } from 'react';

import { DetailScreen } from '@/components/detail/DetailScreen';
import { DetailContentSkeleton, DetailHeroSkeleton } from '@/components/detail/DetailSkeletons';
import { DetailStep, DetailStepBar } from '@/components/detail/DetailStepBar';
import {
  DetailHero,
  DetailHeroActions,
  DetailHeroCard,
  DetailHeroCardField,
  DetailHeroCardSection,
  DetailHeroCardStrip,
  DetailHeroContent,
  DetailHeroDescription,
  DetailHeroImage,
  DetailHeroSidebarButton,
  DetailHeroTitle,
  type DetailHeroTone,
} from '@/components/detail/hero/DetailHero';
import { DetailHeroCardTags } from '@/components/detail/hero/DetailHeroCardTags';
import { OutlineNav } from '@/components/detail/OutlineNav';
import {
  SplitView,
  SplitViewAside,
  SplitViewDivider,
  SplitViewMain,
} from '@/components/detail/split-view/SplitView';
import { scrollToHeading, useReadingLine } from '@/hooks/useReadingLine';

import type { GalleryPage } from '../page';

/**
 * Eight tags of very different length, enough to fill more than one line of the card.
 */
const TAGS = [
  'Rücktritt',
  'Fristsetzung',
  'Rückgewähr',
  'Nacherfüllung',
  'Verzug',
  'Schadensersatz statt der Leistung',
  'Gefahrübergang',
  'Anfechtung',
];

/**
 * The full article hero: actions and title on one side, an overview card with strip, fields and
 * tags on the other. Tone and title come from the caller, everything else is fixed. The handler
 * for showing all tags does nothing here.
 */
function Hero({ tone, title }: { tone: DetailHeroTone; title: string }) {
  return (
    <SidebarProvider className="min-h-0">
      <DetailHero tone={tone} className="w-full">
        <HeroContent title={title} />
        <DetailHeroCard role="region" aria-label="Übersicht">
          <DetailHeroCardStrip>
            <span className="flex items-center gap-2">
              <Timer aria-hidden className="size-4" />2 Stunden
            </span>
            <span className="flex items-center gap-2">
              <Calendar aria-hidden className="size-4" />
              <span>
                Stand: <b>3. November 2026</b>
              </span>
            </span>
          </DetailHeroCardStrip>
          <DetailHeroCardSection>
            <dl className="grid grid-cols-2 gap-4">
              <DetailHeroCardField label="Teilgebiet">Schuldrecht AT</DetailHeroCardField>
              <DetailHeroCardField label="Thema">Leistungsstörungen</DetailHeroCardField>
            </dl>
          </DetailHeroCardSection>
          <DetailHeroCardSection>
            <dl>
              <DetailHeroCardField label="Tags">
                <DetailHeroCardTags tags={TAGS} onShowAll={() => {}} />
              </DetailHeroCardField>
            </dl>
          </DetailHeroCardSection>
        </DetailHeroCard>
      </DetailHero>
    </SidebarProvider>
  );
}

/**
 * Shared by the article and the case hero. Both callers render it within a SidebarProvider; keep
 * that when using it elsewhere, since the sidebar button belongs to that context. The icon buttons
 * have no text, so their aria-label is their only name.
 */
function HeroContent({ title }: { title: string }) {
  return (
    <DetailHeroContent>
      <DetailHeroActions>
        <DetailHeroSidebarButton />
        <Button variant="elevated" size="icon" aria-label="Merken">
          <BookmarkPlus />
        </Button>
        <Button variant="elevated" size="icon" aria-label="Drucken">
          <Printer />
        </Button>
      </DetailHeroActions>
      <Breadcrumb>
        <BreadcrumbList variant="caps">
          <BreadcrumbItem>
            <BreadcrumbLink href="#">Zivilrecht</BreadcrumbLink>
          </BreadcrumbItem>
          <BreadcrumbSeparator />
          <BreadcrumbItem>
            <BreadcrumbLink href="#">Schuldrecht AT</BreadcrumbLink>
          </BreadcrumbItem>
        </BreadcrumbList>
      </Breadcrumb>
      <DetailHeroTitle>{title}</DetailHeroTitle>
    </DetailHeroContent>
  );
}

/**
 * The step bar follows the hero directly because its negative margin pulls it up by 2rem, over the
 * hero's lower edge; an element put between them would be overlapped instead. The three steps show
 * done, current and upcoming, and the upcoming one is disabled as well.
 */
function CaseHead() {
  return (
    <SidebarProvider className="min-h-0">
      <DetailScreen className="w-full">
        <DetailHero>
          <HeroContent title="Der verkaufte Oldtimer" />
          <DetailHeroCard>
            <DetailHeroCardSection>
              <dl>
                <DetailHeroCardField label="Teilgebiet">Schuldrecht BT</DetailHeroCardField>
              </dl>
            </DetailHeroCardSection>
          </DetailHeroCard>
        </DetailHero>
        <DetailStepBar aria-label="Schritte des Falls" className="-mt-8">
          <DetailStep index={1} state="done">
            Fall bearbeiten
          </DetailStep>
          <DetailStep index={2} state="current">
            Lösung abgeben
          </DetailStep>
          <DetailStep index={3} state="upcoming" disabled>
            Musterlösung
          </DetailStep>
        </DetailStepBar>
      </DetailScreen>
    </SidebarProvider>
  );
}

/**
 * Feeds both the text and the outline in Reading, so headings and entries can't drift apart. The
 * ids end up as element ids in the document and must be unique there.
 */
const OUTLINE = [
  { id: 'a', label: 'A. Einordnung', children: [] },
  {
    id: 'b',
    label: 'B. Voraussetzungen',
    children: [
      { id: 'b1', label: 'I. Rücktrittsrecht', children: [] },
      { id: 'b2', label: 'II. Rücktrittserklärung', children: [] },
    ],
  },
  { id: 'c', label: 'C. Rechtsfolgen', children: [{ id: 'c1', label: 'I. Rückgewähr', children: [] }] },
  { id: 'd', label: 'D. Für die Klausur', children: [] },
];

/**
 * Links text and outline in both directions through the heading ids, and keeps the column width as
 * state so that the divider can move it.
 */
function Reading() {
  const text = useRef<HTMLDivElement>(null);
  const [width, setWidth] = useState(55);
  // Undefined until the first heading is reported, so the outline starts without an active entry.
  const [activeId, setActiveId] = useState<string>();
  // Watches the h3 elements inside the referenced container. The selector has to match the heading
  // tag rendered below; with another tag no heading would be found and the outline would stay
  // without a highlight.
  useReadingLine(text, 'h3', setActiveId);

  // flatMap puts each entry before its children, giving a, b, b1, b2, c, c1, d, so seven sections
  // in reading order. It goes one level deep: children of children would show up in the outline
  // but have no section to scroll to. The repeated sentences make the text long enough to scroll.
  return (
    <SplitView firstColumnWidth={width} onFirstColumnWidthChange={setWidth}>
      <SplitViewMain>
        <div ref={text} className="typeset typeset-reading">
          {OUTLINE.flatMap((item) => [item, ...item.children]).map(({ id, label }) => (
            <section key={id}>
              <h3 id={id}>{label}</h3>
              <p>{'Der Rücktritt ist ein Gestaltungsrecht. Gestaltungsrechte verjähren nicht. '.repeat(8)}</p>
            </section>
          ))}
        </div>
      </SplitViewMain>
      <SplitViewDivider />
      <SplitViewAside>
        <OutlineNav items={OUTLINE} activeId={activeId} onSelect={scrollToHeading} />
      </SplitViewAside>
    </SplitView>
  );
}

const page: GalleryPage = {
  title: 'Inhaltsseite',
  sections: [
    { title: 'Kopf eines Artikels', Example: () => <Hero tone="article" title="Rücktritt vom Vertrag" /> },
    { title: 'Kopf eines Falls mit seinen Schritten', Example: CaseHead },
    {
      title: 'Kopf einer Entscheidung',
      // Built without HeroContent: centred title and description, no breadcrumb, no card. The grey
      // box with a fixed 4:3 ratio takes the place of an image.
      Example: () => (
        <SidebarProvider className="min-h-0">
          <DetailHero className="w-full">
            <DetailHeroContent centered>
              <DetailHeroTitle>Rückzahlung einer Kaution trotz Schäden</DetailHeroTitle>
              <DetailHeroDescription>Recht Aktuell</DetailHeroDescription>
            </DetailHeroContent>
            <DetailHeroImage>
              <div className="bg-muted aspect-4/3 rounded-lg" />
            </DetailHeroImage>
          </DetailHero>
        </SidebarProvider>
      ),
    },
    { title: 'Text neben seiner Gliederung', Example: Reading },
    {
      title: 'Wird geladen',
      // Both skeletons sit in the same DetailScreen as real content would, and `stepBar` asks for
      // the variant with a bar of steps.
      Example: () => (
        <DetailScreen>
          <DetailHeroSkeleton />
          <DetailContentSkeleton stepBar />
        </DetailScreen>
      ),
    },
  ],
};

export default page;

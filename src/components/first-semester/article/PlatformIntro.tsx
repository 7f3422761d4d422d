/*
 * Renders the card that presents the learning platform within the guide: a picture with a short
 * description, a row of features, and two ways to start, by learning path or by case. The features
 * come from a constant array, the two starting points are written out and share a small local card
 * component. The targets of both links are built from ids in the shared package, so no id is
 * spelled out here.
 */
import { Badge } from '@veltrana/design-system/badge';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { FIRST_SEMESTER_PATH_IDS, INTRO_CASE_ID } from '@veltrana/shared/library/introContents';
import { BookOpen, FolderOpen, GalleryVerticalEnd, type LucideIcon, Route, Scale } from 'lucide-react';
import type { ReactNode } from 'react';

import { GuideLinkPill } from './GuideLinkPill';
import { GuideSection } from './GuideSection';
import teamPicture from './team.webp';

export function PlatformIntro() {
  // The image's width and height give the browser its proportions before the lazy file arrives, so
  // the text below doesn't jump. Shown 260px wide, the 520 by 665 picture takes 332.5px in height.
  // The layout follows the width of the container called guide-article: from 38rem the two entry
  // cards stand side by side, from 43rem the picture moves beside the text.
  return (
    <GuideSection>
      <div className="bg-card shadow-card flex flex-col gap-6 rounded-xl p-5 @min-[38rem]/guide-article:p-6">
        <div className="grid items-center gap-6 @min-[43rem]/guide-article:grid-cols-[200px_minmax(0,1fr)]">
          <figure className="max-w-[260px]">
            <img
              src={teamPicture}
              alt="Zeichnung: Vier junge Leute lernen gemeinsam an einem Tisch und lachen."
              width={520}
              height={665}
              loading="lazy"
              className="bg-muted h-auto w-full rounded-md"
            />
            <figcaption className="text-muted-foreground mt-2 text-sm/snug">
              So stellen wir uns einen guten Lernabend vor.
            </figcaption>
          </figure>
          <div className="flex flex-col items-start gap-3">
            <Badge size="lg" variant="carmine">
              Kurz vorgestellt
            </Badge>
            <h2 id="veltrana" className="font-serif text-xl/snug font-bold">
              Veltrana
            </h2>
            <p className="text-base/relaxed">
              Veltrana ist deine Lernplattform für das ganze Jurastudium. Die Idee dahinter: Was
              zusammengehört, ist verbunden. Du liest, was eine Willenserklärung ist, und der passende Fall
              liegt einen Klick entfernt. Was du dir merken willst, wird zur Karteikarte. So fängst du nicht
              an jedem Ort wieder von vorn an.
            </p>
          </div>
        </div>
        <ul className="grid grid-cols-2 gap-x-4 gap-y-5 @min-[43rem]/guide-article:grid-cols-5">
          {FEATURES.map(({ icon: Icon, iconClass, name, description }) => (
            <li key={name} className="flex min-w-0 flex-col items-start gap-1 text-sm/snug">
              <span
                aria-hidden
                className="bg-background shadow-card mb-1.5 flex size-10 items-center justify-center rounded-lg"
              >
                <Icon className={mergeClassNames('size-5', iconClass)} />
              </span>
              <strong>{name}</strong>
              <span className="text-muted-foreground">{description}</span>
            </li>
          ))}
        </ul>
        <p className="text-base/relaxed">
          Am Ende der meisten Phasen steht ein Kasten „In dieser Phase: Veltrana“. Er zeigt dir, was dir
          gerade jetzt hilft. Du kannst ihn auch überspringen, der Guide funktioniert ohne ihn.
        </p>
        <div className="grid gap-4 @min-[38rem]/guide-article:grid-cols-2">
          <EntryCard
            title="Du willst wissen, worum es geht?"
            text="Der erste Lernpfad beginnt bei null und erklärt dir, wie ein Vertrag entsteht."
          >
            <GuideLinkPill
              to="/learning-paths/$learningPathId"
              params={{ learningPathId: FIRST_SEMESTER_PATH_IDS.bgbAt }}
            >
              Lernpfad BGB AT starten
            </GuideLinkPill>
          </EntryCard>
          <EntryCard
            title="Du willst gleich einen Fall?"
            text="Jemand winkt bei einer Versteigerung einem Freund zu. Hat er jetzt ein Fass Wein gekauft?"
          >
            <GuideLinkPill to="/library/cases/$caseId" params={{ caseId: INTRO_CASE_ID }}>
              Einführungsfall lösen
            </GuideLinkPill>
          </EntryCard>
        </div>
      </div>
    </GuideSection>
  );
}

/**
 * The icon is a component and not an element, so that the list can give it its size along with
 * iconClass.
 */
type Feature = { icon: LucideIcon; iconClass: string; name: string; description: string };

/**
 * Five entries fit the wide layout's five columns exactly; in the narrow one, with two columns,
 * they fall into rows of two, two and one. A sixth would start a second row on wide screens too.
 * The name is the React key and has to stay unique.
 */
const FEATURES: readonly Feature[] = [
  {
    icon: BookOpen,
    iconClass: 'text-pine-icon',
    name: 'Lexikon',
    description: 'Kurze Artikel zu Begriffen und Problemen',
  },
  {
    icon: Scale,
    iconClass: 'text-slate-icon',
    name: 'Geführte Fälle',
    description: 'Schritt für Schritt zur Lösung',
  },
  {
    icon: Route,
    iconClass: 'text-carmine-icon',
    name: 'Lernpfade',
    description: 'Ein Fach, Lektion für Lektion',
  },
  {
    icon: GalleryVerticalEnd,
    iconClass: 'text-iris-icon',
    name: 'Karteikarten',
    description: 'Wiederholen, bevor du vergisst',
  },
  {
    icon: FolderOpen,
    iconClass: 'text-muted-foreground',
    name: 'Workspace',
    description: 'Platz für Notizen und Dateien',
  },
];

/**
 * The link comes in as children, so each card can bring its own route and parameters.
 */
type EntryCardProps = { title: string; text: string; children: ReactNode };

/**
 * The title is a strong element and no heading, which keeps the cards out of the page's outline.
 */
function EntryCard({ title, text, children }: EntryCardProps) {
  // Cards in one grid row are stretched to equal height. The automatic top margin pushes the link
  // to the bottom, so the two links line up even when one text runs longer.
  return (
    <div className="border-border flex flex-col items-start gap-1 rounded-lg border p-4 text-base/relaxed">
      <strong>{title}</strong>
      <p>{text}</p>
      <div className="mt-auto pt-2">{children}</div>
    </div>
  );
}

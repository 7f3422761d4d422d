import { APP_PATHS } from '@/lib/appPaths';
import { isRendered } from '@/utils/isRendered';

/** Below 1024 px the rail's entries stand in two bars and a sheet. */
export type AppTourLayout = 'desktop' | 'phone';

export type AppTourIcon =
  | 'articles'
  | 'cases'
  | 'collections'
  | 'first-steps'
  | 'flashcards'
  | 'forum'
  | 'home'
  | 'learning-paths'
  | 'lernplaner'
  | 'materials'
  | 'preview'
  | 'review'
  | 'search'
  | 'tests'
  | 'upload'
  | 'verified';
type AppTourRow = { icon: AppTourIcon; title: string; body: string };
export type AppTourStep = {
  id: string;
  title: string;
  /** The `data-tour` of what it points at. */
  target: string;
  rows: readonly AppTourRow[];
};

const homeStep = (name: string) =>
  step('home', 'Deine Startseite', [
    row('home', name, 'Dein Startpunkt mit Lernzeit, Serie und dem, was du zuletzt gelernt hast.'),
    row(
      'first-steps',
      'Erste Schritte',
      'In jeder Sektion zeigen dir kleine Aufgaben die wichtigsten Funktionen.',
    ),
  ]);

const SEARCH = step('search', 'Suche', [
  row('search', 'Alles auf einen Blick', 'Fälle, Artikel, Urteile und Forumsfragen.'),
  row('materials', 'Deine Materialien', 'Auch deine Karteikarten und hochgeladenen Dateien.'),
]);

const LEARNING_PATHS = step('learning_paths', 'Lernpfade', [
  row('learning-paths', 'Lektion für Lektion', 'Ausgewählte Fälle und Artikel in der richtigen Reihenfolge.'),
  row('tests', 'Abschlusstests', 'Am Ende jeder Lektion prüfst du, ob alles sitzt.'),
]);

const LIBRARY = step('library', 'Bibliothek', [
  row('cases', 'Fälle', 'Mit geführter Lösung und Feedback vom KI-Lektor.'),
  row(
    'articles',
    'Lexikon und Recht Aktuell',
    'Artikel als verlinktes Lehrbuch und neue Urteile für die Klausur.',
  ),
]);

const FLASHCARDS = step('flashcards', 'Karteikarten', [
  row('flashcards', 'Eigene Karten', 'Selbst oder mit KI erstellt, auch aus jedem Fall und Artikel.'),
  row('review', 'Wiederholen', 'Spaced Repetition, kostenlos und für immer.'),
]);

const APP_TOUR_STEPS: Readonly<Record<AppTourLayout, readonly AppTourStep[]>> = {
  desktop: [
    homeStep('Home'),
    SEARCH,
    LEARNING_PATHS,
    LIBRARY,
    FLASHCARDS,
    step('forum', 'Forum', [
      row('forum', 'Fragen stellen', 'Andere Nutzer antworten.'),
      row('verified', 'Geprüfte Antworten', 'Profis prüfen die Antworten.'),
    ]),
    step('lernplaner', 'Lernplaner', [
      row('lernplaner', 'Lernziele', 'Plane bis zur Klausur oder zum Examen, was du wann lernst.'),
      row('preview', 'Beta', 'Neu und noch in der Beta. Über dein Feedback freuen wir uns.'),
    ]),
    step('personal_space', 'Collections', [
      row('upload', 'Dein Material', 'Lade Skripte hoch und schreib eigene Dokumente.'),
      row('collections', 'Collections', 'Sammle Fälle, Artikel und Dateien zu einem Thema.'),
    ]),
  ],
  phone: [
    homeStep('Start'),
    SEARCH,
    LIBRARY,
    LEARNING_PATHS,
    FLASHCARDS,
    step('more', 'Mehr', [
      row('forum', 'Forum', 'Fragen stellen, Profis prüfen die Antworten.'),
      row('lernplaner', 'Lernplaner', 'Neu und in der Beta: plane bis zur Klausur oder zum Examen.'),
      row('collections', 'Collections', 'Dein Material und Sammlungen zu einem Thema.'),
    ]),
  ],
};

function step(id: string, title: string, rows: readonly AppTourRow[]): AppTourStep {
  return { id, title, target: id, rows };
}

function row(icon: AppTourIcon, title: string, body: string): AppTourRow {
  return { icon, title, body };
}

export const getAppTourSteps = (layout: AppTourLayout) => APP_TOUR_STEPS[layout];

/** Keeps the place in the tour when the window becomes wide or narrow. */
export function mapAppTourStepIndex(index: number, from: AppTourLayout, to: AppTourLayout) {
  const steps = getAppTourSteps(to);
  const id = getAppTourSteps(from)[index]?.id;
  if (id === undefined) return Math.min(Math.max(index, 0), steps.length - 1);

  const indexOf = (wanted: string) => steps.findIndex((candidate) => candidate.id === wanted);
  const same = indexOf(id);
  return same >= 0 ? same : Math.max(0, indexOf(id === 'more' ? 'forum' : 'more'));
}

export function getAppTourButtonLabels(index: number, total: number, isReplay: boolean) {
  return {
    primary: index >= total - 1 ? 'Fertig' : 'Weiter',
    secondary: index > 0 ? 'Zurück' : isReplay ? 'Schließen' : 'Später',
  };
}

export const isAppTourHomePath = (pathname: string) =>
  pathname === APP_PATHS.dashboard || pathname === `${APP_PATHS.dashboard}/`;

type AutoStart = {
  isOnHome: boolean;
  hasSeenAppTour: boolean;
  hasStarted: boolean;
  isPostponed: boolean;
  isBlocked: boolean;
  isSupportView: boolean;
  isWelcomedByVideo: boolean;
};

export const shouldAutoStartAppTour = ({ isOnHome, ...hindrances }: AutoStart) =>
  isOnHome && Object.values(hindrances).every((hinders) => !hinders);

/** In a low window the rail keeps its last entries in a menu. */
export function getAppTourTargetSelectors(target: string) {
  const more = '[data-tour="more"]';
  if (target === 'more') return [more];
  return [`[data-tour="${target}"]`, '[data-slot="app-rail-more"] [data-slot="app-rail-item"]', more];
}

export function findFirstVisibleElement(selectors: readonly string[]) {
  for (const selector of selectors) {
    const element = [...document.querySelectorAll(selector)].find(isRendered);
    if (element) return element;
  }
  return null;
}

const PLACEMENTS = {
  rail: { side: 'right', align: 'start', alignOffset: -8 },
  'tab-bar': { side: 'top', align: 'center', alignOffset: 0 },
  'top-bar': { side: 'bottom', align: 'end', alignOffset: 0 },
  page: { side: 'bottom', align: 'center', alignOffset: 0 },
} as const;
type AppTourPlace = keyof typeof PLACEMENTS;

export const getAppTourPlacement = (place: AppTourPlace) => PLACEMENTS[place];

export function findAppTourPlace(anchor: Element | null): AppTourPlace {
  const places = ['rail', 'tab-bar', 'top-bar'] as const;
  return places.find((place) => anchor?.closest(`[data-slot="app-${place}"]`)) ?? 'page';
}

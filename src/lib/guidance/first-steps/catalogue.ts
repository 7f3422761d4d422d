import type { LinkProps } from '@tanstack/react-router';
import type { FirstStepsTaskId } from '@veltrana/shared/guidance/firstSteps';
import {
  FIRST_STEPS_INTRO_ARTICLE_ID,
  FIRST_STEPS_LEARNING_PATH_ID,
  INTRO_CASE_ID,
} from '@veltrana/shared/library/introContents';

import { CONTENT_PAGES } from '@/lib/library/libraryPaths';

export type FirstStepsLink = { label: string; link: Pick<LinkProps, 'to' | 'params'> };

export type FirstStepsTask = {
  title: string;
  /** In the list, and first in the task's own view. */
  short: string;
  detail: string;
  action: string;
  target: FirstStepsLink;
  /** Takes the place of the action once the task is done. */
  doneLink: FirstStepsLink;
  /** The pages on which it can be done: whoever is there need not be led anywhere. */
  places?: readonly LinkProps['to'][];
  prerequisite?: string;
  prerequisiteMetBy?: readonly FirstStepsTaskId[];
  /** Leads to the learning path that somebody is working on, if there is one. */
  targetsPathInProgress?: true;
};

const INTRO_CASE: FirstStepsLink = {
  label: 'Einführungsfall',
  link: { to: '/library/cases/$caseId', params: { caseId: INTRO_CASE_ID } },
};
const INTRO_ARTICLE: FirstStepsLink = {
  label: 'Einführungsartikel',
  link: { to: '/library/dictionary/$articleId', params: { articleId: FIRST_STEPS_INTRO_ARTICLE_ID } },
};
const INTRO_PATH: FirstStepsLink = {
  label: 'Lernpfad BGB AT',
  link: { to: '/learning-paths/$learningPathId', params: { learningPathId: FIRST_STEPS_LEARNING_PATH_ID } },
};
const FLASHCARDS: FirstStepsLink = { label: 'Karteikarten', link: { to: '/flashcards' } };
const FORUM: FirstStepsLink = { label: 'Forum', link: { to: '/forum' } };
const COLLECTIONS: FirstStepsLink = { label: 'Collections', link: { to: '/personal-space' } };

export const FIRST_STEPS_TASKS: Readonly<Record<FirstStepsTaskId, FirstStepsTask>> = {
  'add-favorite': {
    title: 'Ersten Inhalt merken',
    short: 'Merke dir wichtige Fälle und Artikel, um sie schnell wiederzufinden.',
    detail: 'Alles Gemerkte findest du in der Bibliothek unter „Gemerkt“.',
    action: 'Inhalt merken',
    target: INTRO_CASE,
    doneLink: { label: 'Zu „Gemerkt“', link: { to: '/library/favorites' } },
    places: CONTENT_PAGES,
  },
  'read-first-article': {
    title: 'Ersten Artikel lesen',
    short: 'Lexikon-Artikel sind dein verlinktes Lehrbuch auf Examensniveau.',
    detail: 'Lies einen Artikel und markiere ihn danach als gelesen.',
    action: 'Artikel lesen',
    target: INTRO_ARTICLE,
    doneLink: { label: 'Zur Bibliothek', link: { to: '/library' } },
    places: ['/library/dictionary/$articleId'],
  },
  'solve-first-case': {
    title: 'Ersten Fall lösen',
    short: 'Die geführte Lösung nimmt dich Schritt für Schritt durch einen Fall.',
    detail: 'Starte mit unserem Einführungsfall, der Trierer Weinversteigerung.',
    action: 'Fall lösen',
    target: INTRO_CASE,
    doneLink: { ...INTRO_CASE, label: 'Zum Einführungsfall' },
    places: ['/library/cases/$caseId'],
  },
  'use-ki-lektor': {
    title: 'KI-Lektor ausprobieren',
    short: 'Der KI-Lektor gibt dir Feedback zu deinem eigenen Gutachten.',
    detail:
      'Schreib am Ende eines Falls deine Lösung und lass sie prüfen. Du siehst, was gelungen ist und was fehlt.',
    action: 'KI-Lektor testen',
    target: INTRO_CASE,
    doneLink: { ...INTRO_CASE, label: 'Zum Einführungsfall' },
    places: ['/library/cases/$caseId'],
    prerequisite: 'Eine eigene Lösung mit mindestens 400 Zeichen.',
  },
  'create-first-flashcard': {
    title: 'Erste Karteikarte erstellen',
    short: 'Definitionen und Schemata lernst du mit Karteikarten.',
    detail: 'Die Karteikarten sind kostenlos und bleiben es.',
    action: 'Karte erstellen',
    target: FLASHCARDS,
    doneLink: { label: 'Zu meinen Karten', link: { to: '/flashcards/my-cards' } },
    places: ['/flashcards/my-cards', '/flashcards/sets/$setId'],
  },
  'create-first-ai-flashcards': {
    title: 'Karten mit KI erstellen',
    short: 'Die KI macht aus einem juristischen Text fertige Karteikarten.',
    detail:
      'Füge einen Text ein, etwa aus deinem Skript. Du prüfst die Vorschläge und speicherst, was du behalten willst.',
    action: 'Mit KI erstellen',
    target: FLASHCARDS,
    doneLink: { label: 'Zu meinen Karten', link: { to: '/flashcards/my-cards' } },
    places: ['/flashcards/my-cards', '/flashcards/sets/$setId'],
  },
  'complete-first-flashcard-review': {
    title: 'Karten wiederholen',
    short: 'Spaced Repetition zeigt dir jede Karte, kurz bevor du sie vergisst.',
    detail:
      'Bewerte nach jeder Karte, wie gut du sie wusstest. Daraus plant Veltrana die nächste Wiederholung.',
    action: 'Karten wiederholen',
    target: FLASHCARDS,
    doneLink: { label: 'Zu den Karteikarten', link: { to: '/flashcards' } },
    prerequisite: 'Mindestens eine eigene Karteikarte.',
    prerequisiteMetBy: ['create-first-flashcard', 'create-first-ai-flashcards', 'fill-first-flashcard-set'],
  },
  'fill-first-flashcard-set': {
    title: 'Erstes Set anlegen',
    short: 'Sortiere deine Karten in Sets, etwa je Klausur oder Rechtsgebiet.',
    detail: 'Ein Set kannst du gezielt wiederholen. Leg es an und füge eine Karte hinzu.',
    action: 'Set anlegen',
    target: { label: 'Meine Sets', link: { to: '/flashcards/my-sets' } },
    doneLink: { label: 'Zu meinen Sets', link: { to: '/flashcards/my-sets' } },
    places: ['/flashcards/sets/$setId'],
  },
  'start-first-learning-path': {
    title: 'Lernpfad starten',
    short: 'Lernpfade führen dich Lektion für Lektion durch ein Rechtsgebiet.',
    detail: 'Öffne einen Lernpfad und starte die erste Lektion.',
    action: 'Lernpfad starten',
    target: INTRO_PATH,
    doneLink: { label: 'Zu den Lernpfaden', link: { to: '/learning-paths' } },
    places: ['/learning-paths/$learningPathId'],
    targetsPathInProgress: true,
  },
  'complete-first-learning-path-test': {
    title: 'Erste Lektion abschließen',
    short: 'Am Ende jeder Lektion prüfen Abschlussfragen, ob alles sitzt.',
    detail: 'Erledige erst die Inhalte der Lektion, dann startest du den Test.',
    action: 'Lektion abschließen',
    target: INTRO_PATH,
    doneLink: { label: 'Zu den Lernpfaden', link: { to: '/learning-paths' } },
    places: ['/learning-paths/$learningPathId'],
    targetsPathInProgress: true,
  },
  'bookmark-first-forum-question': {
    title: 'Frage merken',
    short: 'Merke dir Fragen, deren Antworten du später wieder brauchst.',
    detail: 'Gemerkte Fragen findest du im Forum unter „Gemerkt“.',
    action: 'Frage merken',
    target: FORUM,
    doneLink: { label: 'Zu „Gemerkt“', link: { to: '/forum/gemerkt' } },
    places: ['/forum/$questionId', '/forum/uni', '/forum/rechtsgebiet/$legalFieldId'],
  },
  'ask-first-forum-question': {
    title: 'Erste Frage stellen',
    short: 'Hast du eine Frage? Andere Nutzer antworten, Profis prüfen die Antworten.',
    detail:
      'Stell sie im Fachforum oder im Forum deiner Uni. Keine Frage gerade? Überspring die Aufgabe einfach.',
    action: 'Frage stellen',
    target: FORUM,
    doneLink: { label: 'Zu meinen Fragen', link: { to: '/forum/meine-fragen' } },
    places: [
      '/forum/uni',
      '/forum/rechtsgebiet/$legalFieldId',
      '/forum/gemerkt',
      '/forum/meine-fragen',
      '/forum/meine-antworten',
    ],
  },
  'add-first-own-material': {
    title: 'Eigenes Material hinzufügen',
    short: 'Lade Skripte und PDFs hoch oder schreib eigene Dokumente.',
    detail: 'Die Suche findet auch dein Material.',
    action: 'Material hinzufügen',
    target: COLLECTIONS,
    doneLink: { label: 'Zu den Collections', link: { to: '/personal-space' } },
    places: ['/personal-space', '/docs/$docId'],
  },
  'fill-first-collection': {
    title: 'Erste Collection füllen',
    short: 'Sammle Fälle, Artikel und Dateien zu einem Thema.',
    detail:
      'Leg eine Collection an und füge einen Inhalt hinzu, zum Beispiel über „Zur Collection hinzufügen“ auf einer Fallseite.',
    action: 'Collection füllen',
    target: COLLECTIONS,
    doneLink: { label: 'Zu den Collections', link: { to: '/personal-space' } },
    places: ['/personal-space'],
  },
};

/*
 * Maps each first-steps task to an ordered list of hints, each tying a marked control to a
 * placement and a German text. The order carries the logic: findFurthestHintStep searches a list
 * from its end, so a later step wins over an earlier one whose control is found as well. The index
 * of a step also marks how far the user has come, so inserting or reordering steps changes which
 * hint follows. One anchor may serve several tasks with a different text in each, as
 * flashcard-create does. The Record type demands a list for each task id, so a new id does not
 * compile without one.
 */
import type { FirstStepsTaskId } from '@veltrana/shared/guidance/firstSteps';

import type { FirstStepsHintAnchor } from './firstStepsHint';

/**
 * With 'bottom', getHintScrollPlacement checks whether the hint fits below the control; with the
 * other sides it simply centres the control.
 */
type Side = 'bottom' | 'right' | 'top';

/**
 * A step does not hold its own position: findFurthestHintStep returns it as index, next to the
 * control it found.
 */
export type FirstStepsHintStep = {
  /**
   * A misspelt anchor does not compile, but the type cannot tell whether a control on the page
   * bears the mark.
   */
  anchor: FirstStepsHintAnchor;
  /** Where the hint stands, and where it does on narrow screens. */
  side: Side;
  /**
   * Without it, getHintSide uses side on narrow screens, too. For case-start the hint moves from
   * right to bottom there.
   */
  phoneSide?: Side;
  /**
   * Set only on the case-start steps, the ones that stand to the right on wide screens.
   */
  align?: 'start';
  /**
   * HINT_HEIGHT in hints.ts is a fixed height meant for the longest hint, so a text that takes
   * more lines needs that number checked.
   */
  text: string;
};

/** The way through each task, control by control. */
export const FIRST_STEPS_HINT_STEPS: Readonly<Record<FirstStepsTaskId, readonly FirstStepsHintStep[]>> = {
  'add-favorite': [{ anchor: 'detail-bookmark', side: 'bottom', text: 'Hier merkst du dir diesen Inhalt.' }],
  'read-first-article': [
    { anchor: 'article-read', side: 'top', text: 'Fertig? Markiere den Artikel hier als gelesen.' },
  ],
  'solve-first-case': [
    {
      anchor: 'case-start',
      side: 'right',
      phoneSide: 'bottom',
      align: 'start',
      text: 'Starte hier die geführte Lösung.',
    },
    { anchor: 'case-solve', side: 'bottom', text: 'Nach den Aufgaben geht es hier zu deiner Lösung.' },
    { anchor: 'case-editor', side: 'top', text: 'Schreib hier deine Lösung, dann ist der Fall gelöst.' },
  ],
  'use-ki-lektor': [
    {
      anchor: 'case-start',
      side: 'right',
      phoneSide: 'bottom',
      align: 'start',
      text: 'Löse erst den Fall, dann prüft ihn der KI-Lektor.',
    },
    { anchor: 'case-solve', side: 'bottom', text: 'Nach den Aufgaben geht es hier zu deiner Lösung.' },
    { anchor: 'case-editor', side: 'top', text: 'Schreib hier deine Lösung, mindestens 400 Zeichen.' },
    { anchor: 'case-edit-solution', side: 'bottom', text: 'Zu kurz für den KI-Lektor: Ergänze sie hier.' },
    { anchor: 'case-ki-lektor-tab', side: 'bottom', text: 'Lass hier deine Lösung prüfen.' },
  ],
  'create-first-flashcard': [
    { anchor: 'flashcard-create', side: 'bottom', text: 'Hier legst du deine erste Karteikarte an.' },
  ],
  'create-first-ai-flashcards': [
    { anchor: 'flashcard-create', side: 'bottom', text: 'Hier geht es auch mit KI.' },
    { anchor: 'flashcard-ai-save', side: 'bottom', text: 'Speichere hier, was du behalten willst.' },
  ],
  'complete-first-flashcard-review': [
    { anchor: 'flashcard-create', side: 'bottom', text: 'Leg erst eine Karte an, dann wiederholst du sie.' },
    { anchor: 'flashcard-review-start', side: 'bottom', text: 'Starte hier deine erste Wiederholung.' },
  ],
  'fill-first-flashcard-set': [
    { anchor: 'flashcard-set-create', side: 'bottom', text: 'Hier legst du dein erstes Set an.' },
    { anchor: 'flashcard-set-open', side: 'bottom', text: 'Öffne hier dein Set.' },
    { anchor: 'flashcard-set-add-card', side: 'bottom', text: 'Füge hier deine erste Karte hinzu.' },
  ],
  'start-first-learning-path': [
    { anchor: 'learning-path-start', side: 'bottom', text: 'Starte hier deine erste Lektion.' },
  ],
  'complete-first-learning-path-test': [
    { anchor: 'learning-path-start', side: 'bottom', text: 'Starte hier den Lernpfad.' },
    {
      anchor: 'learning-path-next-piece',
      side: 'bottom',
      text: 'Erledige erst die Inhalte der Lektion, etwa diesen.',
    },
    {
      anchor: 'learning-path-test',
      side: 'top',
      phoneSide: 'bottom',
      text: 'Starte hier den Test der Lektion.',
    },
  ],
  'bookmark-first-forum-question': [
    { anchor: 'forum-question', side: 'bottom', text: 'Öffne hier eine Frage.' },
    { anchor: 'forum-question-bookmark', side: 'bottom', text: 'Hier merkst du dir die Frage.' },
  ],
  'ask-first-forum-question': [{ anchor: 'forum-ask', side: 'bottom', text: 'Hier stellst du deine Frage.' }],
  'add-first-own-material': [
    { anchor: 'collections-new', side: 'bottom', text: 'Hier fügst du Material hinzu.' },
    { anchor: 'document-save', side: 'bottom', text: 'Speichere hier dein Dokument.' },
  ],
  'fill-first-collection': [
    { anchor: 'collections-new', side: 'bottom', text: 'Hier legst du eine Collection an.' },
    { anchor: 'collection-open', side: 'bottom', text: 'Öffne hier deine Collection.' },
    { anchor: 'collection-add', side: 'bottom', text: 'Füge hier den ersten Inhalt hinzu.' },
  ],
};

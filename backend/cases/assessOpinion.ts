/*
 * Assesses a written legal opinion by rules and returns feedback in the shape the page expects. An
 * answer is first checked for reasons to refuse it; otherwise it is cut into passages by step,
 * each passage gets its comments, and the expected steps without a passage are reported as
 * missing. The rating, headline and summary all follow from the number of missing steps and from
 * whether a comment asks for an improvement. The text constants below the functions that use them
 * are read at call time, so their position does no harm.
 */
import {
  type GutachtenstilAnswerBlock,
  type GutachtenstilExercise,
  type GutachtenstilFeedback,
  type GutachtenstilSection,
  type GutachtenstilStep,
  type ProducedGutachtenstilFeedback,
} from '@veltrana/shared/cases/gutachtenstil';

import { JUDGEMENT_STYLE, sectionOf, sentencesOf, shorten, subjectWordsOf } from './opinionText';

/**
 * Taken from the feedback type, so that it follows changes to the shared schema.
 */
type Comment = ProducedGutachtenstilFeedback['segments'][number]['comments'][number];

/** Stands in for the model: tells the four steps apart by their usual words, and says what it finds. */
export function assessOpinion(answer: string, exercise: GutachtenstilExercise): GutachtenstilFeedback {
  const reason = whyNotAssessable(answer, exercise);
  if (reason) {
    return {
      status: 'not_assessable',
      rating: null,
      notAssessableReason: reason,
      ...REFUSALS[reason],
      segments: [],
      missingSteps: [],
    };
  }

  // At most 100 passages are assessed. The missing steps and the summary use the same shortened
  // list, so a step that first appears after the cut counts as missing.
  const passages = passagesOf(answer).slice(0, 100);
  const segments = passages.map(({ section, ...block }) => ({
    id: block.id,
    start: block.start,
    end: block.end,
    quote: block.text,
    section,
    sourceBlockId: block.id,
    comments: commentsOn(section, block.text).map((comment, index) => ({
      ...comment,
      id: `${block.id}-${index + 1}`,
    })),
  }));
  // With passages for obersatz, subsumtion and ergebnis and all four steps expected, definition
  // remains: the headline reads "Es fehlt noch: Definition." and the rating is "satisfactory".
  const missing = exercise.expectedSteps.filter((step) => !passages.some(({ section }) => section === step));
  const hasImprovements = segments.some(({ comments }) =>
    comments.some(({ kind }) => kind === 'improvement'),
  );

  return {
    status: 'feedback',
    rating: ratingOf(missing.length, hasImprovements),
    notAssessableReason: null,
    headline:
      missing.length === 0 ? 'Alle Schritte sind da.' : `Es fehlt noch: ${missing.map(labelOf).join(', ')}.`,
    summary: summaryOf(passages.length, missing.length, hasImprovements),
    segments,
    missingSteps: missing.map((section) => ({ section, message: MISSING[section] })),
  };
}

/**
 * The keys are the reasons that whyNotAssessable returns; headline and summary are spread into the
 * refusal.
 */
const REFUSALS = {
  too_short: {
    headline: 'Schreib etwas mehr',
    summary: 'Schon vier kurze Sätze genügen: einer für jeden Schritt.',
  },
  nonsense: {
    headline: 'Hier ist noch kein Gutachten',
    summary: 'Beginne mit einem Obersatz, der die Frage stellt.',
  },
  off_topic: {
    headline: 'Das gehört zu einem anderen Fall',
    summary: 'Lies die Aufgabe noch einmal und beziehe dich auf den Sachverhalt.',
  },
};

function whyNotAssessable(answer: string, { facts, solution, task }: GutachtenstilExercise) {
  // match gives null when there are no letters, so an empty answer counts as zero words and is
  // refused as too short.
  const words = answer.match(/\p{L}+/gu) ?? [];
  if (words.length < 8) return 'too_short';
  // Catches repetition and text without any recognisable step. Of 12 words at least 3 must differ;
  // upper and lower case count as different words.
  if (new Set(words).size < words.length / 4 || passagesOf(answer).every(isOther)) return 'nonsense';
  // The solution is included, so an answer may also match through terms that the facts and the
  // task do not mention. One shared word is enough.
  const expected = subjectWordsOf(`${task} ${facts} ${solution}`);
  return [...subjectWordsOf(answer)].some((word) => expected.has(word)) ? undefined : 'off_topic';
}

const isOther = ({ section }: { section: GutachtenstilSection }) => section === 'sonstiges';

/** Neighbouring sentences of the same step belong together. */
function passagesOf(answer: string) {
  const passages: (GutachtenstilAnswerBlock & { section: GutachtenstilSection })[] = [];
  for (const { end, start, text } of sentencesOf(answer)) {
    const section = sectionOf(text);
    const last = passages.at(-1);
    // Without a previous passage this compares undefined with a section, so the first sentence
    // opens a new one.
    if (last?.section === section) {
      last.end = end;
      // Cut from the answer again instead of joining the sentences, which keeps the original
      // spacing between them. Sentences at 0 to 20 and 21 to 45 of the same step become one
      // passage from 0 to 45.
      last.text = answer.slice(last.start, end);
    } else {
      passages.push({ id: `passage-${passages.length + 1}`, start, end, text, section });
    }
  }
  return passages;
}

function commentsOn(section: GutachtenstilSection, passage: string): Comment[] {
  const comments: Comment[] = [];
  const add = (kind: Comment['kind'], title: string, message: string, suggestion: string | null = null) =>
    comments.push({ kind, title, message, suggestion });

  if (section === 'obersatz') {
    // Quotes the word as the user wrote it, and falls back to a general phrase when the passage
    // was recognised by something else.
    const word = /könnte|müsste|fraglich/i.exec(passage)?.[0];
    add('strength', 'Offene Frage', `Mit „${word ?? 'zu prüfen'}“ lässt du das Ergebnis offen.`);
  }
  if (section === 'ergebnis') {
    if (/könnte|müsste/i.test(passage)) {
      // "K könnte einen Anspruch haben" becomes "K wird einen Anspruch haben". The replacement
      // needs a later "haben" on the same line, since "wird" would not fit "K könnte Eigentümer
      // sein"; that passage stays as it is and gets no suggestion.
      const suggestion = passage.replace(/könnte(?=.*haben)/i, 'wird').replaceAll(/müsste/gi, 'muss');
      add(
        'improvement',
        'Ergebnis festhalten',
        'Am Ende steht eine Antwort, keine Frage.',
        suggestion === passage ? null : suggestion,
      );
    } else {
      add('strength', 'Klares Ergebnis', 'Du beantwortest die Frage aus dem Obersatz.');
    }
  }
  // Checked for passages of any step, in addition to the remarks above, so a clear result can be
  // praised and still get this hint. A subsumtion is praised only without such a word.
  const reason = JUDGEMENT_STYLE.exec(passage)?.[0];
  if (reason) {
    add(
      'improvement',
      'Urteilsstil',
      `Mit „${reason}“ begründest du erst im Nachhinein. Im Gutachten führen die Gründe zum Ergebnis.`,
    );
  } else if (section === 'subsumtion') {
    add('strength', 'Nah am Sachverhalt', `Du arbeitest mit dem Fall: „${shorten(passage, 80)}“`);
  }
  return comments;
}

/**
 * Missing steps weigh more than style: improvements matter only once nothing is missing, where
 * they separate "good" from "perfect".
 */
function ratingOf(missingSteps: number, hasImprovements: boolean) {
  if (missingSteps > 1) return 'poor';
  if (missingSteps === 1) return 'satisfactory';
  return hasImprovements ? 'good' : 'perfect';
}

function summaryOf(passages: number, missingSteps: number, hasImprovements: boolean) {
  const found =
    passages === 1
      ? 'Deine Antwort besteht aus einem Abschnitt.'
      : `Deine Antwort hat ${passages} Abschnitte.`;
  // Missing steps come first here as well, so hints on style are not mentioned until the structure
  // is complete.
  if (missingSteps > 0) return `${found} Ergänze die fehlenden Schritte, dann trägt sie ihr Ergebnis.`;
  return hasImprovements
    ? `${found} Der Aufbau stimmt, an einzelnen Stellen kannst du genauer werden.`
    : `${found} Sie führen von der Frage zur Antwort.`;
}

/**
 * The record type demands a message for each step, so a new step does not compile without one.
 */
const MISSING: Record<GutachtenstilStep, string> = {
  obersatz: 'Stelle zuerst die Frage, die du prüfst: „K könnte …“ oder „K müsste …“.',
  definition: 'Erkläre das Merkmal, bevor du den Fall daran misst.',
  subsumtion: 'Vergleiche die Definition mit dem, was im Sachverhalt steht.',
  ergebnis: 'Beantworte am Ende die Frage aus dem Obersatz: „Somit …“.',
};

/**
 * The steps are lower-case keys, but German nouns in a headline need a capital: "obersatz" becomes
 * "Obersatz".
 */
function labelOf(step: GutachtenstilStep) {
  return step.charAt(0).toUpperCase() + step.slice(1);
}

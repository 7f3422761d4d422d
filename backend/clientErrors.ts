/*
 * Turns expected failures into tRPC errors and back into words for the page. A refusal is thrown
 * as a TRPCError whose cause carries the identifier, optional words and data; clientErrorOf later
 * reads that cause, or falls back on the error's code. The table of refusals serves both
 * directions: its code goes into the error, its title and text into the message. The functions
 * only build or read errors, so throwing is up to the caller.
 */
import { TRPCError } from '@trpc/server';
import type { ClientError, ClientErrorIdentifier } from '@veltrana/shared/client-errors';

type Code = TRPCError['code'];

/** Ends a procedure with a refusal that the page can tell apart and show as it is, in its usual words or better ones. */
export function refusal(
  identifier: ClientErrorIdentifier,
  words?: ClientError['message'],
  { cause, data }: { cause?: unknown; data?: RefusalData } = {},
): TRPCError {
  // The identifier alone fixes the code: 'handle-already-taken' always goes out as CONFLICT.
  const [code] = REFUSALS[identifier];
  // The message is the bare identifier, which is what callers and tests can match on. The words
  // for people travel in the cause.
  return new TRPCError({ code, message: identifier, cause: new Refusal(identifier, words, data, cause) });
}

/** A refusal that the page puts into words itself, by what the English message says. */
export function wordlessRefusal(message: string): TRPCError {
  // The code is the one that also stands for 'bad-request'; only the class of the cause tells the
  // two apart.
  return new TRPCError({ code: 'BAD_REQUEST', message, cause: new WordlessRefusal(message) });
}

/** What a refusal tells beside its words. */
type RefusalData = { evaluationId?: string };

/**
 * Gives an empty object for errors that are no refusal or carry no data, so evaluationId can be
 * read without a check.
 */
export function refusalDataOf({ cause }: TRPCError): RefusalData {
  return cause instanceof Refusal ? (cause.data ?? {}) : {};
}

/** What the page shows for a failure: the refusal's own words, or those that fit the error's code. */
export function clientErrorOf(error: TRPCError): ClientError | undefined {
  // Has to come before the lookup by code: the BAD_REQUEST of a wordless refusal would otherwise
  // receive the general words for 'bad-request'.
  if (error.cause instanceof WordlessRefusal) return;
  // Errors raised elsewhere have no Refusal as cause and go by their code: NOT_FOUND becomes
  // 'not-found'. A code without an entry, such as CONFLICT, ends up as 'bad-request'.
  const identifier =
    error.cause instanceof Refusal
      ? error.cause.identifier
      : (IDENTIFIER_BY_CODE[error.code] ?? 'bad-request');
  const [, title, text] = REFUSALS[identifier];
  const words = error.cause instanceof Refusal ? error.cause.words : undefined;
  // Own words replace title and text together; the two sources are never mixed.
  return { identifier, message: words ?? { title, text } };
}

/**
 * Is not thrown itself but rides as the cause of a TRPCError. It extends Error so that instanceof
 * still recognises it there.
 */
class Refusal extends Error {
  constructor(
    readonly identifier: ClientErrorIdentifier,
    readonly words?: ClientError['message'],
    readonly data?: RefusalData,
    cause?: unknown,
  ) {
    // Passing { cause: undefined } would still create a cause property on the error, so the
    // options are left out when there is none.
    super(identifier, cause === undefined ? undefined : { cause });
  }
}

/**
 * Adds nothing to Error; the class exists to be told apart by instanceof.
 */
class WordlessRefusal extends Error {}

/**
 * Holds only codes with a general wording. Several refusals share CONFLICT, so that code alone
 * could not say which one is meant.
 */
const IDENTIFIER_BY_CODE: Partial<Record<Code, ClientErrorIdentifier>> = {
  BAD_REQUEST: 'bad-request',
  FORBIDDEN: 'forbidden',
  INTERNAL_SERVER_ERROR: 'internal-server-error',
  NOT_FOUND: 'not-found',
  TOO_MANY_REQUESTS: 'too-many-requests',
  UNAUTHORIZED: 'unauthorized',
};

/**
 * The Record type demands an entry for every identifier, so a new one does not compile until it
 * has a code and words here. The table may stand below the functions because they read it only
 * when called, after the module has loaded.
 */
const REFUSALS: Record<ClientErrorIdentifier, [code: Code, title: string, text: string]> = {
  'bad-request': [
    'BAD_REQUEST',
    'Ungültige Anfrage',
    'Deine Eingaben konnten nicht verarbeitet werden. Bitte prüfe sie und versuche es erneut.',
  ],
  'duplicate-collection-item': [
    'CONFLICT',
    'Schon vorhanden',
    'In dieser Collection gibt es bereits einen Eintrag mit diesem Inhalt.',
  ],
  'email-already-taken': [
    'CONFLICT',
    'E-Mail-Adresse vergeben',
    'Für diese E-Mail-Adresse gibt es bereits ein Konto. Melde dich an oder verwende eine andere Adresse.',
  ],
  forbidden: ['FORBIDDEN', 'Kein Zugriff', 'Du hast keine Berechtigung für diese Aktion.'],
  'gutachtenstil-evaluation-already-processing': [
    'CONFLICT',
    'Auswertung läuft schon',
    'Dein Gutachten wird gerade ausgewertet. Bitte warte auf das Ergebnis.',
  ],
  'gutachtenstil-exercise-invalid': [
    'UNPROCESSABLE_CONTENT',
    'Übung nicht auswertbar',
    'Diese Übung kann gerade nicht ausgewertet werden.',
  ],
  'handle-already-taken': [
    'CONFLICT',
    'Benutzername vergeben',
    'Dieser Benutzername ist bereits vergeben. Bitte wähle einen anderen.',
  ],
  'internal-server-error': [
    'INTERNAL_SERVER_ERROR',
    'Da ist etwas schiefgelaufen',
    'Der Server konnte die Anfrage nicht bearbeiten. Bitte versuche es später erneut.',
  ],
  'invalid-collection-item-move': [
    'BAD_REQUEST',
    'Verschieben nicht möglich',
    'Eine Collection kann nicht in sich selbst verschoben werden.',
  ],
  'lernplaner-content-changed': [
    'CONFLICT',
    'Inhalt hat sich geändert',
    'Der Inhalt wurde inzwischen überarbeitet. Bitte lade die Seite neu und versuche es erneut.',
  ],
  'lernplaner-missing-time': [
    'UNPROCESSABLE_CONTENT',
    'Diese Uhrzeit gibt es nicht',
    'An diesem Tag gibt es die Uhrzeit wegen der Zeitumstellung nicht.',
  ],
  'no-ai-flashcards-generated': [
    'UNPROCESSABLE_CONTENT',
    'Keine Karteikarten erstellt',
    'Aus diesem Text ließen sich keine Karteikarten erstellen.',
  ],
  'not-found': ['NOT_FOUND', 'Nicht gefunden', 'Dieser Inhalt existiert nicht oder nicht mehr.'],
  'solution-too-short-for-llm-feedback': [
    'UNPROCESSABLE_CONTENT',
    'Lösung zu kurz',
    'Für ein Feedback brauchen wir eine ausführlichere Lösung.',
  ],
  'too-many-requests': [
    'TOO_MANY_REQUESTS',
    'Zu viele Anfragen',
    'Bitte warte einen Moment und versuche es dann erneut.',
  ],
  unauthorized: ['UNAUTHORIZED', 'Nicht angemeldet', 'Bitte melde dich an, um fortzufahren.'],
  'user-impersonation-mutation-not-allowed': [
    'FORBIDDEN',
    'Nur Lesen',
    'In der Supportansicht sind keine Änderungen möglich.',
  ],
};

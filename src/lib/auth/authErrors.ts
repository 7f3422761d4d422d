/** What went wrong with a sign-in request, in the backend's words and in the user's. */
export type AuthErrorEntry = {
  /**
   * English, unlike the two texts for the user. Entries of the table fill it as well, which lets a
   * maintainer match a row with what the backend sends.
   */
  description: string; // the backend's own words; shown only for codes that this table doesn't know
  /**
   * The code itself, such as "OTP_EXPIRED". It is copied from the key of the row when the map is
   * built, so the two can't drift apart and a row has no need to repeat it.
   */
  identifier: string;
  /**
   * A short German heading. It isn't unique: four codes for bad return addresses share "Ungültige
   * Rückkehradresse", and two for a linked account share "Konto bereits verknüpft". Code that has
   * to tell errors apart must go by `identifier`.
   */
  title: string;
  /**
   * Whole German sentences that address the user as "du" and often say what to do next.
   * INVALID_EMAIL_OR_PASSWORD names e-mail, user name and password together, so the text doesn't
   * give away which of them was wrong. Waiting times are plain words here, an hour for
   * TOO_MANY_CODES_REQUESTED and a minute for TOO_MANY_REQUESTS, so if the limits change, these
   * sentences have to be changed by hand.
   */
  userMessage: string;
};

/**
 * For failures that the user can't mend, such as a malformed body, a bad return address or a
 * missing origin. The title of the row still names the cause, while this sentence only asks for
 * another try. UNKNOWN_ERROR has a text of its own, which differs in asking the user to try again
 * later.
 */
const UNEXPECTED = 'Ein unerwarteter Fehler ist aufgetreten. Bitte versuche es erneut.';
/**
 * Shared by LINKED_ACCOUNT_ALREADY_EXISTS and ACCOUNT_ALREADY_LINKED_TO_DIFFERENT_USER, two codes
 * for what is the same thing to the user. SOCIAL_ACCOUNT_ALREADY_LINKED keeps a separate sentence,
 * which doesn't say whose account the provider is linked to.
 */
const LINKED_TO_SOMEBODY_ELSE = 'Dieses Konto ist bereits mit einem anderen Benutzer verknüpft.';
/**
 * Shared by USER_EMAIL_NOT_FOUND and EMAIL_NOT_FOUND. USER_NOT_FOUND speaks more generally of the
 * details given, because that code doesn't say that an address was looked up.
 */
const NO_USER_WITH_ADDRESS = 'Es wurde kein Benutzer mit dieser E-Mail-Adresse gefunden.';
/**
 * For a sign-in whose proof doesn't fit: INVALID_CODE_VERIFIER, INVALID_PKCE_METHOD and
 * STATE_MISMATCH. It sends the user back to the app because the verifier and the state belong to
 * one attempt, and a fresh attempt brings new ones. Trying again on the same page would repeat the
 * mismatch.
 */
const DESKTOP_SIGN_IN_OVER =
  'Dieser Anmeldevorgang ist nicht mehr gültig. Bitte starte die Anmeldung in der App erneut.';
/**
 * For a sign-in that lacks a part from the start: MISSING_CODE_CHALLENGE, MISSING_PKCE and
 * MISSING_STATE. The user can't supply these values, so the way out is the same as above, a new
 * start from the app. The separate wording keeps a missing value apart from one that doesn't
 * match.
 */
const DESKTOP_SIGN_IN_INCOMPLETE =
  'Dieser Anmeldevorgang ist unvollständig. Bitte starte die Anmeldung in der App erneut.';

/**
 * One row for each code, in the order description, title, message. All three are strings, so the
 * compiler doesn't notice when two are swapped. The keys are typed as plain strings, so a code
 * without a row is no type error either; looking it up in the exported map gives undefined, and
 * the caller needs a fallback. For example, the row INVALID_OTP becomes an entry with the
 * identifier "INVALID_OTP", the description "Invalid OTP" and the title "Falscher Code". Codes are
 * matched exactly, including upper case.
 */
const ROWS: Record<string, [description: string, title: string, userMessage: string]> = {
  ACCOUNT_NOT_FOUND: [
    'Account not found',
    'Konto nicht gefunden',
    'Zu diesen Angaben wurde kein Konto gefunden.',
  ],
  ASYNC_VALIDATION_NOT_SUPPORTED: [
    'Async validation is not supported',
    'Prüfung nicht möglich',
    'Deine Eingaben konnten nicht geprüft werden. Bitte versuche es erneut.',
  ],
  BODY_MUST_BE_AN_OBJECT: ['Body must be an object', 'Ungültige Anfrage', UNEXPECTED],
  CALLBACK_URL_REQUIRED: ['callbackURL is required', 'Rückkehradresse fehlt', UNEXPECTED],
  CHANGE_EMAIL_DISABLED: [
    'Change email is disabled',
    'E-Mail-Wechsel nicht möglich',
    'Deine E-Mail-Adresse kann gerade nicht geändert werden.',
  ],
  CREDENTIAL_ACCOUNT_NOT_FOUND: [
    'Credential account not found',
    'Kein Passwort vorhanden',
    'Für dein Konto ist noch kein Passwort festgelegt.',
  ],
  CROSS_SITE_NAVIGATION_LOGIN_BLOCKED: [
    'Cross-site navigation login blocked. This request appears to be a CSRF attack.',
    'Sicherheitsfehler',
    'Diese Anmeldung wurde aus Sicherheitsgründen blockiert. Bitte versuche es erneut.',
  ],
  EMAIL_ALREADY_VERIFIED: [
    'Email is already verified',
    'E-Mail bereits bestätigt',
    'Deine E-Mail-Adresse ist schon bestätigt. Du kannst dich damit anmelden.',
  ],
  EMAIL_CAN_NOT_BE_UPDATED: [
    'Email can not be updated',
    'E-Mail nicht änderbar',
    'Deine E-Mail-Adresse kann hier nicht geändert werden.',
  ],
  EMAIL_MISMATCH: [
    'Email mismatch',
    'E-Mail stimmt nicht überein',
    'Diese E-Mail-Adresse gehört nicht zu deinem Konto.',
  ],
  EMAIL_NOT_VERIFIED: [
    'Email not verified',
    'E-Mail nicht bestätigt',
    'Deine E-Mail-Adresse wurde noch nicht bestätigt. Bitte überprüfe dein Postfach.',
  ],
  FAILED_TO_CREATE_SESSION: [
    'Failed to create session',
    'Anmeldung fehlgeschlagen',
    'Du konntest nicht angemeldet werden. Bitte versuche es erneut.',
  ],
  FAILED_TO_CREATE_USER: [
    'Failed to create user',
    'Registrierung fehlgeschlagen',
    'Dein Konto konnte nicht erstellt werden. Bitte versuche es erneut.',
  ],
  FAILED_TO_CREATE_VERIFICATION: [
    'Unable to create verification',
    'Bestätigung nicht möglich',
    'Die Bestätigung konnte nicht vorbereitet werden. Bitte versuche es erneut.',
  ],
  FAILED_TO_GET_SESSION: [
    'Failed to get session',
    'Sitzung nicht gefunden',
    'Deine Sitzung konnte nicht abgerufen werden. Bitte melde dich erneut an.',
  ],
  FAILED_TO_GET_USER_INFO: [
    'Failed to get user info',
    'Daten nicht verfügbar',
    'Deine Daten konnten beim Anbieter nicht abgerufen werden. Bitte versuche es erneut.',
  ],
  FAILED_TO_UNLINK_LAST_ACCOUNT: [
    "You can't unlink your last account",
    'Letzte Anmeldemethode',
    'Deine letzte Anmeldemethode kannst du nicht entfernen.',
  ],
  FAILED_TO_UPDATE_USER: [
    'Failed to update user',
    'Änderung nicht gespeichert',
    'Deine Daten konnten nicht gespeichert werden. Bitte versuche es erneut.',
  ],
  FIELD_NOT_ALLOWED: [
    'Field not allowed to be set',
    'Angabe nicht änderbar',
    'Eine deiner Angaben kann hier nicht geändert werden.',
  ],
  ID_TOKEN_NOT_SUPPORTED: [
    'id_token not supported',
    'Anmeldung nicht unterstützt',
    'Diese Art der Anmeldung wird nicht unterstützt. Bitte nutze eine andere Anmeldemethode.',
  ],
  INVALID_CALLBACK_URL: ['Invalid callbackURL', 'Ungültige Rückkehradresse', UNEXPECTED],
  INVALID_CLIENT_ID: [
    'Invalid client ID',
    'Ungültige App-Kennung',
    'Die Anmeldung für die Desktop-App ist fehlgeschlagen. Bitte starte sie in der App erneut.',
  ],
  INVALID_CODE_VERIFIER: ['Invalid code verifier', 'Anmeldung nicht bestätigt', DESKTOP_SIGN_IN_OVER],
  INVALID_EMAIL: [
    'Invalid email',
    'Ungültige E-Mail-Adresse',
    'Die eingegebene E-Mail-Adresse ist ungültig.',
  ],
  INVALID_EMAIL_OR_PASSWORD: [
    'Invalid email or password',
    'Ungültige Anmeldedaten',
    'E-Mail, Benutzername oder Passwort ist falsch.',
  ],
  INVALID_ERROR_CALLBACK_URL: ['Invalid errorCallbackURL', 'Ungültige Rückkehradresse', UNEXPECTED],
  INVALID_NEW_USER_CALLBACK_URL: ['Invalid newUserCallbackURL', 'Ungültige Rückkehradresse', UNEXPECTED],
  INVALID_ORIGIN: [
    'Invalid origin',
    'Ungültige Herkunft',
    'Diese Anfrage wurde aus Sicherheitsgründen abgelehnt. Bitte lade die Seite neu.',
  ],
  INVALID_OTP: [
    'Invalid OTP',
    'Falscher Code',
    'Der Code stimmt nicht. Prüfe die neueste E-Mail – nur der neueste Code gilt.',
  ],
  INVALID_PASSWORD: ['Invalid password', 'Ungültiges Passwort', 'Das eingegebene Passwort ist falsch.'],
  INVALID_PKCE_METHOD: ['Invalid pkce method', 'Anmeldung nicht bestätigt', DESKTOP_SIGN_IN_OVER],
  INVALID_REDIRECT_URL: ['Invalid redirectURL', 'Ungültige Rückkehradresse', UNEXPECTED],
  INVALID_TOKEN: ['Invalid token', 'Ungültiger Token', 'Der verwendete Token ist ungültig oder abgelaufen.'],
  INVALID_USER: [
    'Invalid user',
    'Ungültiger Benutzer',
    'Mit diesem Konto ist das nicht möglich. Bitte melde dich erneut an.',
  ],
  LINKED_ACCOUNT_ALREADY_EXISTS: [
    'Linked account already exists',
    'Konto bereits verknüpft',
    LINKED_TO_SOMEBODY_ELSE,
  ],
  METHOD_NOT_ALLOWED_DEFER_SESSION_REQUIRED: [
    'POST method requires deferSessionRefresh to be enabled in session config',
    'Anfrage nicht möglich',
    UNEXPECTED,
  ],
  MISSING_CODE_CHALLENGE: [
    'missing code challenge',
    'Anmeldevorgang unvollständig',
    DESKTOP_SIGN_IN_INCOMPLETE,
  ],
  MISSING_FIELD: ['Field is required', 'Angabe fehlt', 'Bitte fülle alle Pflichtfelder aus.'],
  MISSING_OR_NULL_ORIGIN: ['Missing or null Origin', 'Fehlende Herkunft', UNEXPECTED],
  MISSING_PKCE: ['pkce is required', 'Anmeldevorgang unvollständig', DESKTOP_SIGN_IN_INCOMPLETE],
  MISSING_STATE: ['state is required', 'Anmeldevorgang unvollständig', DESKTOP_SIGN_IN_INCOMPLETE],
  OTP_EXPIRED: ['OTP expired', 'Code abgelaufen', 'Der Code ist abgelaufen. Fordere einen neuen Code an.'],
  PASSWORD_ALREADY_SET: [
    'User already has a password set',
    'Passwort bereits gesetzt',
    'Du hast bereits ein Passwort gesetzt.',
  ],
  PASSWORD_TOO_LONG: [
    'Password too long',
    'Passwort zu lang',
    'Das Passwort ist zu lang. Bitte wähle ein kürzeres Passwort.',
  ],
  PASSWORD_TOO_SHORT: [
    'Password too short',
    'Passwort zu kurz',
    'Das Passwort ist zu kurz. Bitte wähle ein längeres Passwort.',
  ],
  PROVIDER_NOT_FOUND: [
    'Provider not found',
    'Anbieter nicht gefunden',
    'Diese Anmeldemethode ist nicht verfügbar. Bitte nutze eine andere.',
  ],
  SESSION_EXPIRED: [
    'Session expired. Re-authenticate to perform this action.',
    'Sitzung abgelaufen',
    'Deine Sitzung ist abgelaufen. Bitte melde dich erneut an, um fortzufahren.',
  ],
  SESSION_NOT_FRESH: [
    'Session is not fresh',
    'Erneute Authentifizierung nötig',
    'Um fortzufahren, musst du dich aus Sicherheitsgründen erneut authentifizieren.',
  ],
  SOCIAL_ACCOUNT_ALREADY_LINKED: [
    'Social account already linked',
    'Anbieter bereits verknüpft',
    'Dieser Anbieter ist schon mit einem Konto verknüpft.',
  ],
  STATE_MISMATCH: ['state mismatch', 'Anmeldung nicht bestätigt', DESKTOP_SIGN_IN_OVER],
  TOKEN_EXPIRED: [
    'Token expired',
    'Token abgelaufen',
    'Der verwendete Token ist abgelaufen. Bitte fordere einen neuen Link an.',
  ],
  TOO_MANY_ATTEMPTS: [
    'Too many attempts',
    'Zu viele Versuche',
    'Der Code wurde zu oft falsch eingegeben und gilt nicht mehr. Fordere einen neuen Code an.',
  ],
  USER_ALREADY_EXISTS: [
    'User already exists.',
    'Benutzer existiert bereits',
    'Ein Benutzer mit diesen Daten existiert bereits.',
  ],
  USER_ALREADY_EXISTS_USE_ANOTHER_EMAIL: [
    'User already exists. Use another email.',
    'E-Mail existiert bereits',
    'Ein Konto mit dieser E-Mail-Adresse existiert bereits. Bitte melde dich an oder verwende eine andere E-Mail-Adresse.',
  ],
  USER_ALREADY_HAS_PASSWORD: [
    'User already has a password. Provide that to delete the account.',
    'Passwort erforderlich',
    'Dein Konto hat ein Passwort. Bitte gib es ein, um fortzufahren.',
  ],
  USER_EMAIL_NOT_FOUND: ['User email not found', 'E-Mail nicht gefunden', NO_USER_WITH_ADDRESS],
  USER_NOT_FOUND: [
    'User not found',
    'Benutzer nicht gefunden',
    'Zu diesen Angaben wurde kein Benutzer gefunden.',
  ],
  VALIDATION_ERROR: [
    'Validation Error',
    'Validierungsfehler',
    'Die eingegebenen Daten sind ungültig. Bitte überprüfe deine Eingaben.',
  ],
  VERIFICATION_EMAIL_NOT_ENABLED: [
    "Verification email isn't enabled",
    'Bestätigung nicht verfügbar',
    'Bestätigungs-E-Mails können gerade nicht versendet werden.',
  ],

  // What the platform adds to the library's codes, and the failures that the page notices by itself.
  ACCOUNT_ALREADY_LINKED_TO_DIFFERENT_USER: [
    'Account already linked to different user',
    'Konto bereits verknüpft',
    LINKED_TO_SOMEBODY_ELSE,
  ],
  EMAIL_ALREADY_IN_USE: [
    'Email already in use',
    'E-Mail-Adresse vergeben',
    'Diese E-Mail-Adresse gehört schon zu einem anderen Konto.',
  ],
  EMAIL_CHANGE_NOT_ALLOWED: [
    'Email change not allowed',
    'E-Mail-Wechsel nicht möglich',
    'Du meldest dich über einen externen Anbieter an, darum kannst du deine E-Mail-Adresse hier nicht ändern. Möchtest du auf E-Mail-Adresse und Passwort umstellen, melde dich bei unserem Support.',
  ],
  EMAIL_DOESNT_MATCH: [
    "Email doesn't match",
    'E-Mail stimmt nicht überein',
    'Die E-Mail-Adresse beim Anbieter passt nicht zu deinem Konto.',
  ],
  EMAIL_IS_THE_SAME: [
    'Email is the same',
    'Gleiche E-Mail-Adresse',
    'Das ist schon deine aktuelle E-Mail-Adresse.',
  ],
  EMAIL_NOT_FOUND: ['Email not found', 'E-Mail nicht gefunden', NO_USER_WITH_ADDRESS],
  INVALID_CODE: [
    'Invalid code',
    'Ungültiger Anmeldecode',
    'Die Anmeldung beim Anbieter ist nicht mehr gültig. Bitte starte sie erneut.',
  ],
  NETWORK_ERROR: [
    'Network error',
    'Keine Verbindung',
    'Keine Verbindung. Prüfe deine Internetverbindung und versuche es erneut.',
  ],
  NO_CALLBACK_URL: [
    'No callback URL',
    'Rückkehradresse fehlt',
    'Die Anmeldung konnte nicht abgeschlossen werden. Bitte starte sie erneut.',
  ],
  NO_CODE: [
    'No code',
    'Anmeldecode fehlt',
    'Der Anbieter hat die Anmeldung nicht bestätigt. Bitte starte sie erneut.',
  ],
  OAUTH_PROVIDER_NOT_FOUND: [
    'OAuth provider not found',
    'Anbieter nicht gefunden',
    'Diese Anmeldemethode ist nicht verfügbar. Bitte nutze eine andere.',
  ],
  TOO_MANY_CODES_REQUESTED: [
    'Too many codes requested',
    'Limit erreicht',
    'Du hast zu viele Codes angefordert. Versuche es in einer Stunde erneut.',
  ],
  TOO_MANY_REQUESTS: [
    'Too many requests',
    'Zu viele Anfragen',
    'Bitte warte eine Minute und versuche es dann erneut.',
  ],
  UNABLE_TO_GET_USER_INFO: [
    'Unable to get user info',
    'Daten nicht verfügbar',
    'Deine Daten konnten beim Anbieter nicht abgerufen werden. Bitte versuche es erneut.',
  ],
  UNABLE_TO_LINK_ACCOUNT: [
    'Unable to link account',
    'Verknüpfung fehlgeschlagen',
    'Dein Konto konnte nicht mit dem Anbieter verknüpft werden.',
  ],
  UNAUTHORIZED: [
    'Unauthorized',
    'Nicht autorisiert',
    'Du bist nicht berechtigt, diese Aktion durchzuführen.',
  ],
  UNKNOWN_ERROR: [
    'Unknown error',
    'Unbekannter Fehler',
    'Ein unerwarteter Fehler ist aufgetreten. Bitte versuche es später erneut.',
  ],
};

/** The German texts for every code that the backend's sign-in routes answer with. */
export const AUTH_ERRORS: ReadonlyMap<string, AuthErrorEntry> = new Map(
  Object.entries(ROWS).map(([identifier, [description, title, userMessage]]) => [
    identifier,
    { description, identifier, title, userMessage },
  ]),
);

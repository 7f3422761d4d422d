/*
 * Holds the webinars and who registered for them. The webinars are built from fixed texts at each
 * call, with dates relative to today, while registrations live in the database under the webinar's
 * id. A registration is stored first, and only a newly stored one leads to a mail.
 */
import type { ContentRichText } from '@veltrana/shared/library/records';

import { timeOnDay } from '../ago';
import { readField } from '../caisy/fields';
import { type Database, insert } from '../database';
import type { Mailbox } from '../mailbox/mailbox';

/** A live event as editors enter it, who may leave out any field. */
export type Webinar = {
  id: string;
  title?: string | null;
  meetingLink?: string | null;
  /**
   * Computed anew at each reading in the list below, so it must not serve to recognize a webinar;
   * the id does that.
   */
  endsAt?: Date | null;
  /** Names the mail that goes to those who register. */
  confirmationTransactionalEmailId?: string | null;
  description?: ContentRichText | null;
  descriptionAfterRegistrationSubUsers?: ContentRichText | null;
};

/**
 * The primary key is what makes registering twice harmless. No table of webinars stands behind the
 * key, so the database itself accepts any text there.
 */
export const webinarTables = [
  `create table webinarRegistration (
    userId text not null references user (id) on delete cascade,
    webinarKey text not null,
    registeredAt text not null,
    primary key (userId, webinarKey)
  )`,
];

/** Two are always ahead, whenever the backend was first started, and one has just been. */
export function readWebinars(): Webinar[] {
  // The sign turns because the helper counts days back: 6 days ahead becomes -6, and -8 becomes 8
  // days ago. The texts stand further down as a constant, which works because they are read when
  // this is called, not while the module loads.
  return TEXTS.map(({ inDays, key, title, text, textForRegistered }) => ({
    id: `webinar-${key}`,
    title,
    meetingLink: `https://meet.beispiel.de/${key}`,
    endsAt: timeOnDay(-inDays, 19, 30),
    confirmationTransactionalEmailId: `mail-${key}`,
    description: readField(`webinar-${key}`, text),
    descriptionAfterRegistrationSubUsers: readField(`webinar-${key}-angemeldet`, textForRegistered),
  }));
}

/**
 * An unknown webinar gives false, just like one without a registration.
 */
export function isRegistered(db: Database, userId: string, webinarKey: string) {
  return (
    db
      .prepare('select 1 from webinarRegistration where userId = ? and webinarKey = ?')
      .get(userId, webinarKey) !== undefined
  );
}

/** Whoever registers again has their place already, and the mail, too. */
export function register(
  { db, mailbox }: { db: Database; mailbox: Mailbox },
  user: { id: string; email: string },
  { id, meetingLink, title }: Webinar,
) {
  const registration = { userId: user.id, webinarKey: id, registeredAt: new Date().toISOString() };
  // An ignored insert reports that nothing was added, and the function ends here. Sending before
  // this check would mail people again with each repeated click.
  if (!insert(db, 'or ignore into webinarRegistration', registration)) return;
  // A webinar without a meeting link still gets its mail, just without the link property, since
  // spreading an empty value adds nothing.
  mailbox.send({
    to: user.email,
    subject: `Dein Platz im Webinar „${title}“`,
    text: 'Schön, dass du dabei bist. Über diesen Link kommst du zum Meeting.',
    ...(meetingLink && { link: meetingLink }),
  });
}

/**
 * The key goes into the id, the meeting link and the mail's name. As registrations are stored
 * under that id, changing a key cuts a webinar off from the people already registered. Title,
 * texts and days can change freely.
 */
const TEXTS = [
  {
    key: 'effizient-lernen',
    title: 'Was bedeutet effizientes Lernen?',
    inDays: 6,
    text: 'Wie oft du wiederholst, wie viel du dir vornimmst und warum ein fester Rhythmus mehr bringt als lange Nächte. Mit Zeit für deine Fragen, 60 Minuten.',
    textForRegistered:
      'Dein Platz ist sicher. Überleg dir vorab, an welcher Stelle dein Lernplan zuletzt gekippt ist: Damit fangen wir an.',
  },
  {
    key: 'zivilrecht-verstehen',
    title: 'Zivilrecht verstehen, statt auswendig lernen',
    inDays: 13,
    text: 'Vom Anspruch zur Norm und zurück: Wir lösen einen Fall gemeinsam und legen die Systematik dahinter frei. 60 Minuten.',
    textForRegistered: 'Dein Platz ist sicher. Halte dein BGB bereit, wir schlagen viel nach.',
  },
  {
    key: 'jurastudium-aber-richtig',
    title: 'Jurastudium – aber richtig',
    inDays: -8,
    text: 'Wie das Studium aufgebaut ist, und worauf es von Anfang an ankommt.',
    textForRegistered: 'Die Aufzeichnung kommt in den nächsten Tagen.',
  },
];

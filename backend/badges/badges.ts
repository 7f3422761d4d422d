/*
 * Holds the list of badges and the record of who earned which. A badge exists as an entry in
 * BADGES; a row in earnedBadge says that a user has it and whether they have looked at it. Earning
 * adds the row at most once and publishes an event only then, and marking as seen later changes
 * that same row. What has to be done for a badge is not decided here.
 */
import type { Backend } from '../area';
import { refusal } from '../clientErrors';
import { type Database, insert } from '../database';

/**
 * Id is a type parameter so that each entry keeps its own literal id instead of a plain string.
 */
type Badge<Id extends string = string> = {
  id: Id;
  name: string;
  description: string;
  imageFilename: string;
};

/** Every badge that can be earned, or soon will be. */
export const BADGES = [
  badge('general-3-days', 'Drei Tage dran', 'Du hast an drei Tagen hintereinander gelernt.'),
  badge('general-perfect-week', 'Perfekte Woche', 'Du hast an allen sieben Tagen einer Woche gelernt.'),
  badge('general-dedication', 'Ausdauer', 'Du hast insgesamt 100 Stunden gelernt.'),
  badge('general-longevity', 'Treu geblieben', 'Du lernst seit einem Jahr mit Veltrana.'),
  badge('cases-great-job-1', 'Erster Fall', 'Du hast deinen ersten Fall gelöst.'),
  badge('cases-smart-guy-5', 'Fallkenner', 'Du hast 5 Fälle gelöst.'),
  badge('cases-smart-guy-10', 'Falllöser', 'Du hast 10 Fälle gelöst.'),
  badge('cases-smart-guy-25', 'Fallprofi', 'Du hast 25 Fälle gelöst.'),
  badge('cases-master-of', 'Krone des Rechtsgebiets', 'Du hast alle Fälle eines Rechtsgebiets gelöst.'),
  badge('dictionary-master-of', 'Belesen', 'Du hast alle Artikel eines Rechtsgebiets gelesen.'),
  badge('general-play-and-learn-3', 'Spielend gelernt', 'Du hast 3 Lernspiele abgeschlossen.'),
  badge('general-play-and-learn-25', 'Spielfreude', 'Du hast 25 Lernspiele abgeschlossen.'),
  badge('general-play-and-learn-50', 'Spielmeister', 'Du hast 50 Lernspiele abgeschlossen.'),
  badge('general-favourites-1', 'Gut gemerkt', 'Du hast dir zum ersten Mal einen Inhalt gemerkt.'),
  badge('ugc-upload-1', 'Eigenes Material', 'Du hast deine erste Datei hochgeladen.'),
  badge('ugc-upload-5', 'Materialsammlung', 'Du hast 5 Dateien hochgeladen.'),
  badge('ugc-upload-10', 'Eigene Bibliothek', 'Du hast 10 Dateien hochgeladen.'),
  badge('forum-active-member-1', 'Erste Antwort', 'Du hast im Forum zum ersten Mal geantwortet.'),
  badge('forum-active-member-5', 'Hilfsbereit', 'Du hast im Forum 5 Antworten geschrieben.'),
  badge('forum-active-member-10', 'Stütze des Forums', 'Du hast im Forum 10 Antworten geschrieben.'),
  badge('forum-pro', 'Gefragter Rat', 'Fünf deiner Antworten haben geholfen.'),
  badge('forum-power-user', 'Stimme des Forums', 'Du hast 50 Beiträge geschrieben.'),
  badge('general-feedback-1', 'Danke für deinen Hinweis', 'Du hast uns zum ersten Mal Feedback gegeben.'),
  badge('general-feedback-5', 'Aufmerksam', 'Du hast uns 5 Mal Feedback gegeben.'),
  badge('general-feedback-10', 'Mitgestaltet', 'Du hast uns 10 Mal Feedback gegeben.'),
  badge('general-1-of-100', 'Früh dabei', 'Du gehörst zu den ersten 100 Mitgliedern.'),
  badge('general-power-user', 'Voller Energie', 'Du hast 30 Tage in Folge gelernt.'),
];
/**
 * The union of the ids in BADGES. A table keyed by it, as in earning.ts, stops compiling when a
 * badge is added to the list but not there.
 */
export type BadgeId = (typeof BADGES)[number]['id'];

/**
 * The primary key over user and badge is what makes earning idempotent: the insert in earnBadge
 * relies on it to ignore a second attempt. Rows go away together with their user.
 */
export const badgeTables = [
  `create table earnedBadge (
    userId text not null references user (id) on delete cascade,
    badgeId text not null,
    earnedAt text not null,
    wasSeen integer not null default 0,
    primary key (userId, badgeId)
  )`,
];

/** Earned once, a badge stays; only the first time is news. */
export function earnBadge({ db, events }: Pick<Backend, 'db' | 'events'>, userId: string, badgeId: BadgeId) {
  const earnedAt = new Date().toISOString();
  // For a badge that is there already, the insert is ignored, so its first earnedAt and its
  // wasSeen survive.
  const isNew = insert(db, 'or ignore into earnedBadge', { userId, badgeId, earnedAt });
  // Open pages are told only about a new row; otherwise each further solved case would announce
  // the old badges again.
  if (isNew) events.publish(userId, 'new-badge');
  return isNew;
}

/** Whether the user has seen each badge that they earned. */
export function earnedBadges(db: Database, userId: string) {
  // Three states come out of this map: true for seen, false for earned but unseen, and no entry
  // for not earned. SQLite has no booleans, hence the comparison with 1.
  return new Map(
    db
      .prepare<[string], { badgeId: string; wasSeen: 0 | 1 }>(
        'select badgeId, wasSeen from earnedBadge where userId = ?',
      )
      .all(userId)
      .map(({ badgeId, wasSeen }) => [badgeId, wasSeen === 1]),
  );
}

export function markBadgeAsSeen(db: Database, userId: string, badgeId: string) {
  const { changes } = db
    .prepare('update earnedBadge set wasSeen = 1 where userId = ? and badgeId = ?')
    .run(userId, badgeId);
  // No row matched, so this user has not earned the badge or the id does not exist; both get the
  // same refusal. Marking a badge that was seen before still matches its row and passes.
  if (changes === 0) throw refusal('not-found');
}

/**
 * Inferring Id from the argument keeps the literal type that BadgeId is built from. The picture's
 * name follows from the id, so renaming an id means renaming its file: 'forum-pro' needs
 * 'forum-pro.svg'.
 */
function badge<Id extends string>(id: Id, name: string, description: string): Badge<Id> {
  return { id, name, description, imageFilename: `${id}.svg` };
}

/*
 * Puts one backend together from its settings and serves it on three listeners. Data folder and
 * ports come first, then the database with the parts that rest on it, then tables and samples, and
 * only at the end do the listeners get their answers, so no request meets a half-filled database.
 * Two backends go into the answer: one that writes and one for reading, which share all but the
 * parts tied to a database connection.
 */
import { createAnswer } from './answer';
import type { Area, Backend } from './area';
import { createAuth } from './authentication/auth';
import { sampleUserId } from './authentication/sample';
import { createSocialAccounts } from './authentication/socialAccounts';
import { type Database, isFilled, markFilled, openDatabase, openForReading, updateTables } from './database';
import { openDataFolder } from './dataFolder';
import { createEvents } from './events/events';
import { listen } from './http';
import { createMailbox } from './mailbox/mailbox';
import { createPageSite } from './pageSite';
import { createReports } from './reports/reports';
import { areas } from './router';
import { createSearchService } from './search/service';
import type { Settings } from './settings';
import { LENA } from './story';
import { defaultSwitches } from './switches/switches';
import { createStorage } from './uploads/storage';
import { writeAnswerTables } from './writeAnswers';

export type RunningBackend = Backend & {
  certificatePin: string;
  stop: () => Promise<void>;
};

/** Starts the platform's stand-in: the page for browsers, and the backend over http and https. */
export async function startBackend(settings: Settings, { withSamples = true } = {}): Promise<RunningBackend> {
  const folder = openDataFolder(settings.dataFolder);
  const certificate = folder.certificate();

  // The ports come first: signing in needs the backend's own address, and a second start ends here.
  const [page, http, https] = await Promise.all([
    listen(settings.pagePort),
    listen(settings.backendPort),
    listen(settings.securePort, certificate),
  ]);
  // Built from the listeners, not the settings, as port 0 becomes a real number only by listening.
  // With a dev server `pageUrl` is its address, and both origins are trusted.
  const addresses = {
    pageUrl: settings.devUrl ?? page.url,
    builtPageUrl: page.url,
    backendUrl: http.url,
    secureUrl: https.url,
    trustedOrigins: [page.url, ...(settings.devUrl ? [settings.devUrl] : [])],
  };

  const secret = folder.secret();
  // Called once for each connection, so that mailbox, reports and storage use the same one as the
  // `db` beside them.
  const openParts = (db: Database) => ({
    db,
    mailbox: createMailbox(db),
    reports: createReports(db),
    storage: createStorage({ addresses, db, folder: folder.filesFolder, secret }),
  });
  const parts = openParts(openDatabase(folder.databaseFile));
  const { db, mailbox } = parts;
  const socialAccounts = createSocialAccounts();
  const auth = await createAuth({ addresses, db, mailbox, secret, socialAccounts });
  const events = createEvents();
  const backend: Backend = {
    ...parts,
    addresses,
    areas,
    auth,
    events,
    isReadOnly: false,
    searchService: createSearchService(),
    settings,
    socialAccounts,
    switches: defaultSwitches(),
  };
  // The later spread replaces the four parts of the writing backend. Auth, events, switches and
  // the search service remain the same objects, so a change inside them shows in both.
  const backendForReading = { ...backend, ...openParts(openForReading(db)), isReadOnly: true };

  // The tables of all areas are there before the first area is filled, so filling doesn't depend
  // on the order of the areas for them.
  for (const [name, { tables = [] }] of Object.entries<Area>(areas)) updateTables(db, name, tables);
  updateTables(db, 'writeAnswers', writeAnswerTables);
  if (withSamples) await fillAreas(backend);

  const answer = createAnswer(backend, backendForReading);
  http.serve(answer);
  https.serve(answer);
  page.serve(createPageSite(backend, answer));

  return {
    ...backend,
    certificatePin: certificate.pin,
    // The databases close last, after the listeners have closed, the reading connection before the
    // writing one.
    async stop() {
      events.cut();
      await Promise.all([page, http, https].map((listener) => listener.close()));
      backendForReading.db.close();
      db.close();
    },
  };
}

/** Also reaches a database from before an area was there. */
async function fillAreas(backend: Backend) {
  for (const [name, { fill, fillStudent }] of Object.entries<Area>(areas)) {
    // The mark is kept by area name, so a restart skips what is filled while a newly added area
    // still gets its samples.
    if (isFilled(backend.db, name)) continue;
    // This runs before the transaction, which can't wait for a promise. If `fillStudent` then
    // throws, the mark is missing and the next start calls `fill` again, so it has to cope with
    // its own earlier rows.
    await fill?.(backend);
    // Whole or not at all: after a fault in the sample data the next start begins with it again.
    backend.db.transaction(() => {
      fillStudent?.(sampleUserId(backend, LENA), backend);
      markFilled(backend.db, name);
    })();
  }
}

import type { Area, Backend } from '../area';
import { readSession } from '../authentication/session';
import { placeFiles } from './exportedFile';
import { zip } from './zip';

const PURPOSE = 'data-export';
const PAUSE_MS = 10 * 60_000;
const LINK_LIFETIME_MS = 48 * 3_600_000;

export const dataExport = {
  tables: [
    `create table dataExport (
      userId text primary key references user (id) on delete cascade,
      requestedAt integer not null
    )`,
  ],
  routes: {
    'POST /api/user/data-export': async (request, backend) => {
      const user = (await readSession(request, backend))?.user;
      if (!user) return Response.json({ error: 'Not signed in' }, { status: 401 });
      const now = Date.now();
      if (!takeTurn(backend, user.id, now)) {
        return Response.json({ error: 'Too soon after the last export' }, { status: 429 });
      }
      try {
        const key = await keepArchive(backend, user.id);
        backend.mailbox.send({
          to: user.email,
          subject: 'Dein Datenexport ist bereit',
          text: 'Über diesen Link lädst du deine Inhalte herunter. Er ist 48 Stunden gültig.',
          link: backend.storage.mailedAddress(key, now + LINK_LIFETIME_MS),
        });
      } catch (error) {
        // Nothing was sent, so nobody has to wait before the next try.
        backend.db.prepare('delete from dataExport where userId = ?').run(user.id);
        throw error;
      }
      return new Response(null, { status: 202 });
    },
  },
} satisfies Area;

/** One export at a time, also for two windows that ask at once. */
function takeTurn({ db }: Backend, userId: string, now: number) {
  const { changes } = db
    .prepare(
      `insert into dataExport (userId, requestedAt) values (@userId, @now)
       on conflict do update set requestedAt = @now where requestedAt <= @now - @pause`,
    )
    .run({ userId, now, pause: PAUSE_MS });
  return changes > 0;
}

/** An archive takes the place of the ones whose links have ended. */
async function keepArchive(backend: Backend, userId: string) {
  const { areas, storage } = backend;
  const parts = await Promise.all(
    Object.values(areas).map(async (area) => (await area.exportFiles?.(userId, backend)) ?? []),
  );
  for (const { key, createdAt } of storage.ownedBy(userId, PURPOSE)) {
    if (Date.now() - Date.parse(createdAt) > LINK_LIFETIME_MS) await storage.remove(key);
  }
  return storage.keep(
    { userId, purpose: PURPOSE, name: 'Veltrana-Daten.zip', type: 'application/zip' },
    zip(placeFiles(parts.flat())),
  );
}

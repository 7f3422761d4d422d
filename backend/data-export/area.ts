import type { Area } from '../area';
import { readSession } from '../authentication/session';
import { zip } from './zip';

const PURPOSE = 'data-export';
const PAUSE_MS = 10 * 60_000;
const LINK_LIFETIME_MS = 48 * 3_600_000;

export const dataExport = {
  routes: {
    'POST /api/user/data-export': async (request, backend) => {
      const user = (await readSession(request, backend))?.user;
      if (!user) return Response.json({ error: 'Not signed in' }, { status: 401 });
      const last = backend.storage.ownedBy(user.id, PURPOSE).at(-1);
      if (last && Date.now() - Date.parse(last.createdAt) < PAUSE_MS) {
        return Response.json({ error: 'Too soon after the last export' }, { status: 429 });
      }

      const parts = await Promise.all(
        Object.values(backend.areas).map(async (area) => (await area.exportFiles?.(user.id, backend)) ?? []),
      );
      const key = await backend.storage.keep(
        { userId: user.id, purpose: PURPOSE, name: 'Veltrana-Daten.zip', type: 'application/zip' },
        zip(parts.flat()),
      );
      backend.mailbox.send({
        to: user.email,
        subject: 'Dein Datenexport ist bereit',
        text: 'Über diesen Link lädst du deine Inhalte herunter. Er ist 48 Stunden gültig.',
        link: backend.storage.downloadAddress(request, key, Date.now() + LINK_LIFETIME_MS),
      });
      return new Response(null, { status: 202 });
    },
  },
} satisfies Area;

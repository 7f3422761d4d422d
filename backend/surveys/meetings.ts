import { z } from 'zod';

import { type Database, insert } from '../database';
import { html, Html, pageResponse } from '../html';

export const meetingTables = [
  `create table onboardingMeeting (
    userId text primary key references user (id) on delete cascade,
    inviteeUrl text not null,
    bookedAt text not null
  )`,
];

export function hasMeeting(db: Database, userId: string) {
  return db.prepare('select 1 from onboardingMeeting where userId = ?').get(userId) !== undefined;
}

/** The latest one counts: whoever books again has moved it. */
export function saveMeeting(db: Database, userId: string, inviteeUrl: string) {
  insert(db, 'or replace into onboardingMeeting', { userId, inviteeUrl, bookedAt: new Date().toISOString() });
}

/** Stands for the page of the scheduling service, which knows its guest by what the program's page tells it. */
export function schedulingPage(request: Request) {
  const { searchParams } = new URL(request.url);
  return pageResponse(
    'Termin für deine Einführung',
    html`<p class="muted">Hier steht sonst der Kalender des Buchungsdienstes. ${guestOf(searchParams)}</p>
      <form method="post">
        <input type="hidden" name="guest" value="${searchParams.get('a2')}" />
        <label>
          Uhrzeit
          <select name="time">
            <option>Morgen, 10:00 Uhr</option>
            <option>Morgen, 16:30 Uhr</option>
            <option>Übermorgen, 9:00 Uhr</option>
          </select>
        </label>
        <button>Termin bestätigen</button>
      </form>`,
  );
}

const booking = z.object({ guest: z.string(), time: z.string() });

/** The service tells the platform of a booking itself, and the page around its own when there is one. */
export async function bookMeeting(request: Request, db: Database) {
  const { guest, time } = booking.parse(Object.fromEntries(await request.formData()));
  const uri = new URL(`/scheduling/invitees/${crypto.randomUUID()}`, request.url).href;
  if (db.prepare('select 1 from user where id = ?').get(guest)) saveMeeting(db, guest, uri);

  const message = JSON.stringify({ event: 'calendly.event_scheduled', payload: { invitee: { uri } } });
  return pageResponse(
    'Dein Termin steht',
    html`<p>${time}. Du kannst dieses Fenster schließen.</p>
      <script>
        ${new Html(`parent.postMessage(${message}, '*');`)};
      </script>`,
  );
}

function guestOf(searchParams: URLSearchParams) {
  const name = searchParams.get('name') || searchParams.get('email');
  return name && html`Du buchst als ${name}.`;
}

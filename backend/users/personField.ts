import type { Database } from '../database';
import { html } from '../html';

/** Whom a developer's form is about: everybody who has an account. */
export function personField(db: Database, label: string) {
  const people = db
    .prepare<[], { email: string; name: string }>('select email, name from user order by rowid')
    .all();
  return html`<label>
    ${label}
    <select name="email">
      ${people.map(({ email, name }) => html`<option value="${email}">${name} (${email})</option>`)}
    </select>
  </label>`;
}

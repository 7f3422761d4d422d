/*
 * Lets a developer change the running backend's switches from its front page. `frontPage` gathers
 * the controls of all areas, and the form here shows the current switches and posts them to
 * `/switches`, where they are validated and written into the object that the backend holds. They
 * live in memory only. The form always sends the full set, so whatever is left empty goes back to
 * its default.
 */
import type { Area, Backend } from '../area';
import { backToFrontPage, developerPage, html } from '../html';
import { LENA, NEWCOMER, SAMPLE_PASSWORD } from '../story';
import { CHAT_ANSWER_FATES, REFUSALS, type Switches, switchesSchema } from './switches';

export const switches = {
  // Fields are filled with the present values because a submission replaces all switches: one that
  // was shown empty would be reset by changing another.
  controls: ({ switches: now }) => html`
    <form method="post" action="/switches">
      <h2>Change how the backend answers</h2>
      <p class="muted">Until it is started again. An empty field stands for the usual way.</p>
      <label>
        Turn away
        <select name="refusal">
          ${REFUSALS.map(
            (reason) =>
              html`<option value="${reason}" ${reason === now.refusal && html`selected`}>
                ${TURNED_AWAY[reason]}
              </option>`,
          )}
        </select>
      </label>
      <label>
        Answer after … milliseconds
        <input name="delayMs" type="number" min="0" max="60000" value="${now.delayMs}" />
      </label>
      <label>
        The AI thinks for … milliseconds
        <input name="aiAnswerMs" type="number" min="0" max="600000" value="${now.aiAnswerMs}" />
      </label>
      <label>
        Its next answer
        <select name="failsNextAiAnswer">
          <option value="">arrives</option>
          <option value="yes" ${now.failsNextAiAnswer && html`selected`}>fails</option>
        </select>
      </label>
      <label>
        The next answer in the chat about a content
        <select name="nextChatAnswer">
          ${CHAT_ANSWER_FATES.map(
            (fate) =>
              html`<option value="${fate}" ${fate === now.nextChatAnswer && html`selected`}>
                ${CHAT_ANSWERS[fate]}
              </option>`,
          )}
        </select>
      </label>
      ${versionField('requiredDesktopVersion', 'Oldest desktop program', now)}
      ${versionField('minimumPhoneVersion', 'Oldest phone app', now)}
      ${textField('deployedRelease', 'Newest build of the page', 'desktop@2.0.0', now)}
      ${textField('socialSignInError', 'Refuse Google and Apple, because', 'Account not found', now)}
      ${textField('demoSeedError', 'Fail to fill demo accounts, because', 'No space left', now)}
      <button>Change</button>
    </form>
  `,
  routes: {
    'GET /': frontPage,

    'POST /switches': async (request, backend) => {
      const fields = Object.entries(Object.fromEntries(await request.formData()));
      // Browsers send empty fields as empty strings. Dropping them lets the schema's defaults
      // apply: an empty `aiAnswerMs` becomes 4000, where coercing the empty string would give 0,
      // and an empty `requiredDesktopVersion` becomes null instead of failing the version pattern.
      const given = Object.fromEntries(fields.filter(([, value]) => value !== ''));
      // Parsing comes first, so an invalid form throws and leaves the switches untouched. The
      // object is changed in place, which keeps references to `backend.switches` valid.
      Object.assign(backend.switches, switchesSchema.parse(given));
      return backToFrontPage('From now on it answers like this.');
    },
  },
} satisfies Area;

/** Where a developer finds the way in, and everything that they can do to the platform. */
function frontPage(request: Request, backend: Backend) {
  // Comes from the address, so reloading the page shows it again.
  const notice = new URL(request.url).searchParams.get('notice');
  const { pageUrl } = backend.addresses;
  const { dataFolder } = backend.settings;
  return developerPage(
    'Local backend',
    html`${notice && html`<p role="status">${notice}</p>`}
      <p>
        Stands in for the platform on this machine. Open <a href="${pageUrl}">${pageUrl}</a> and sign in with
        the password <code>${SAMPLE_PASSWORD}</code> as <code>${LENA}</code>, some weeks before her exam, or
        as <code>${NEWCOMER}</code>, who has just registered.
      </p>
      <p class="muted">
        What they do stays in <code>${dataFolder}</code>. Without that folder the backend begins anew.
      </p>
      ${Object.values(backend.areas).map((area) => area.controls?.(backend))}`,
  );
}

/**
 * The record's type demands a label for every reason in `REFUSALS`, so adding one there fails the
 * type check until it is named here.
 */
const TURNED_AWAY: Record<Switches['refusal'], string> = {
  none: 'Nobody',
  maintenance: 'Everybody, for maintenance',
  'desktop-update-required': 'Desktop programs, until they are updated',
  'web-build-blocked': 'Browsers, until they load a newer build',
};

/**
 * Keyed by `CHAT_ANSWER_FATES` in the same way.
 */
const CHAT_ANSWERS: Record<Switches['nextChatAnswer'], string> = {
  whole: 'arrives',
  slow: 'takes half a minute',
  'cut-off': 'breaks off',
  refused: 'is refused: too many questions',
};

/**
 * `name` is both the form field and the key in `Switches`, so the two must stay equal. Browsers
 * don't check a pattern on an empty field, which can therefore still be sent to restore the
 * default; `1.4` is held back, `1.4.0` passes.
 */
function versionField(name: 'requiredDesktopVersion' | 'minimumPhoneVersion', label: string, now: Switches) {
  return html`<label>
    ${label}
    <input name="${name}" pattern="\\d+\\.\\d+\\.\\d+" placeholder="1.2.3" value="${now[name]}" />
  </label>`;
}

/**
 * For switches that are null by default, which is what an empty field brings back.
 */
function textField(
  name: 'deployedRelease' | 'socialSignInError' | 'demoSeedError',
  label: string,
  example: string,
  now: Switches,
) {
  return html`<label>
    ${label}
    <input name="${name}" placeholder="${example}" value="${now[name]}" />
  </label>`;
}

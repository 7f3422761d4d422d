import type { ExternalToast, toast as library } from 'sonner';

type Id = string | number;
type Kind = 'error' | 'info' | 'loading' | 'message' | 'success';

let region: typeof library | undefined;
const waiting: ((region: typeof library) => void)[] = [];
let lastId = 0;
let shownCount = 0;
const USUAL_DURATION_MS = 4000; // the library's own

/** Those that fade away. What took over such a one's id would vanish with it, and gets an id of its own. */
const leaving = new Set<Id>();
const FADING_MS = 300; // the library takes 200

/**
 * The page's toasts. Each gives its id, and one with the id of another takes its place.
 *
 * @example
 * toast('Erledigt', { action: { label: 'Rückgängig', onClick: undo } });
 * toast.success('Gespeichert', { description: 'Deine Karte liegt in „BGB AT“.' });
 */
export const toast = Object.assign(showAs('message'), {
  error: showAs('error'),
  info: showAs('info'),
  loading: showAs('loading'),
  success: showAs('success'),
  dismiss: (id?: Id) => {
    if (id !== undefined) leave({ id });
    tell((region) => region.dismiss(id));
  },
  /** The id of the error that is on show under a title. */
  findError: (title: string) =>
    region?.getToasts().find((shown) => 'title' in shown && shown.type === 'error' && shown.title === title)
      ?.id,
  /** Those shown so far, in order. */
  getHistory: () => region?.getHistory().map((shown) => ({ type: undefined, ...shown })) ?? [],
});

function showAs(kind: Kind) {
  return (message: string, { duration = USUAL_DURATION_MS, ...options }: ExternalToast = {}): Id => {
    const id = options.id === undefined || leaving.has(options.id) ? ++lastId : options.id;
    // Under an id that is taken the library counts on from where it was, unless the duration is another one.
    const ownDuration = duration + ++shownCount / 1000;
    tell((region) => region[kind](message, { ...BLANK, ...options, duration: ownDuration, id }));
    return id;
  };
}

function leave({ id }: { id: Id }) {
  leaving.add(id);
  setTimeout(() => leaving.delete(id), FADING_MS);
}

/** The library leaves a toast what the next one with its id doesn't name: the reason of a failure below its success. */
const BLANK: ExternalToast = {
  action: undefined,
  description: undefined,
  onAutoClose: leave,
  onDismiss: leave,
};

/** The page can be used before the region and its library have come; what happens until then is told late. */
function tell(what: (region: typeof library) => void) {
  if (region) what(region);
  else waiting.push(what);
}

/** The region is there, until the returned function is called: what is told then waits for the next one. */
export function openToasts(opened: typeof library) {
  region = opened;
  waiting.splice(0).forEach((what) => what(opened));
  return () => {
    region = undefined;
  };
}

import type { toast as library } from 'sonner';

type Toasts = Pick<typeof library, 'dismiss' | 'error' | 'info' | 'loading' | 'success'>;

let region: Toasts | undefined;
const waiting: ((region: Toasts) => void)[] = [];

/** The page's toasts. One with the id of another takes its place. */
export const toast = {
  dismiss: (id?: string | number) => show((region) => region.dismiss(id)),
  error: (...toast: Parameters<Toasts['error']>) => show((region) => region.error(...toast)),
  info: (...toast: Parameters<Toasts['info']>) => show((region) => region.info(...toast)),
  loading: (...toast: Parameters<Toasts['loading']>) => show((region) => region.loading(...toast)),
  success: (...toast: Parameters<Toasts['success']>) => show((region) => region.success(...toast)),
};

/** The page can be used before the region and its library have come; what happens until then is told late. */
function show(tell: (region: Toasts) => void) {
  if (region) tell(region);
  else waiting.push(tell);
}

export function openToasts(opened: Toasts) {
  region = opened;
  waiting.splice(0).forEach((tell) => tell(opened));
}

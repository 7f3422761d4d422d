import type { UploadRoute } from '../area';
import { knownOrigin } from '../knownOrigin';
import { userProcedure } from '../trpc';

const MAX_BYTES = 4 * 1024 * 1024;

/** Pictures on cards. Their addresses stand in texts, so they never end. */
export const flashcardImageUploader: UploadRoute = {
  accepts: { 'image/jpeg': MAX_BYTES, 'image/png': MAX_BYTES },
  maxFiles: 1,
  place: ({ key }, { storage }, request) => ({
    url: storage.lastingAddress(new URL(request.url).origin, key),
  }),
};

/** Answers cards whose pictures come from where the asking page knows the backend to be. */
export const cardProcedure = userProcedure.use(async ({ ctx, next }) => {
  const result = await next();
  return result.ok ? { ...result, data: changeTexts(result.data, showImages(knownOrigin(ctx))) } : result;
});

/** What a card holds of its pictures, whichever program it was written in: an address without its origin. */
export const storeImages = <Card>(card: Card) =>
  changeTexts(card, (text) => text.replaceAll(IMAGE_ADDRESS, 'src="$1'));

const IMAGE_ADDRESS = /src="https?:\/\/localhost(?::\d+)?(\/files\/[\da-f-]{36}\?expires=Infinity&amp;)/g;

const showImages = (origin: string) => (text: string) =>
  text.replaceAll('src="/files/', () => `src="${origin}/files/`);

/** The same record with other texts, however deep they lie. */
function changeTexts<Value>(value: Value, change: (text: string) => string): Value {
  if (typeof value === 'string') return (value.includes('/files/') ? change(value) : value) as Value;
  if (Array.isArray(value)) return value.map((entry: unknown) => changeTexts(entry, change)) as Value;
  if (typeof value !== 'object' || value === null || value instanceof Date) return value;
  return Object.fromEntries(
    Object.entries(value).map(([name, entry]: [string, unknown]) => [name, changeTexts(entry, change)]),
  ) as Value;
}

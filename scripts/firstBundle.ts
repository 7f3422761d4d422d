import { readFileSync } from 'node:fs';
import { resolve } from 'node:path';
import { brotliCompressSync } from 'node:zlib';

const dist = resolve(import.meta.dirname, '../dist');

/** What may travel before a page can be used: scripts and styles, compressed as web servers send them. */
const PAGES = [
  { name: 'the sign-in page', budgetKb: 250, routes: ['_not-authed/login'] },
  { name: 'the signed-in frame', budgetKb: 350, routes: ['_authed/route', '_authed/_onboarded/route'] },
];

type BundleFigure = { name: string; kb: number; budgetKb: number };

/** Adds up what the built page loads for each of these pages. */
export function firstBundle(): BundleFigure[] {
  const manifest = JSON.parse(readFileSync(resolve(dist, '.vite/manifest.json'), 'utf8')) as Manifest;
  return PAGES.map(({ name, budgetKb, routes }) => {
    const screens = routes.map((route) => `src/routes/${route}.tsx?tsr-split=component`);
    const files = filesOf(['index.html', ...screens], manifest);
    return { name, kb: files.reduce((sum, file) => sum + compressedKb(file), 0), budgetKb };
  });
}

type Manifest = Record<string, { file: string; css?: string[]; imports?: string[] }>;

/** The files of these chunks and of all that they import; what they load on demand is not among them. */
function filesOf(chunks: readonly string[], manifest: Manifest): string[] {
  const seen = new Set(chunks);
  for (const chunk of seen) manifest[chunk]?.imports?.forEach((imported) => seen.add(imported));
  const files = [...seen].flatMap((chunk) =>
    [manifest[chunk]?.file ?? [], manifest[chunk]?.css ?? []].flat(),
  );
  return [...new Set(files)];
}

function compressedKb(file: string) {
  return brotliCompressSync(readFileSync(resolve(dist, file))).length / 1000;
}

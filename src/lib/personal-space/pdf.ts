// The other build is for browsers of this year alone.
import {
  getDocument,
  GlobalWorkerOptions,
  type PDFDocumentProxy,
  PDFWorker,
} from 'pdfjs-dist/legacy/build/pdf.mjs';

export type Pdf = {
  pageCount: number;
  /** Height by width of the first page. */
  pageRatio: number;
  /** A picture of the page, sharp at the given width. Its memory is free when it has no width. */
  drawPage: (pageNumber: number, width: number, signal: AbortSignal) => Promise<HTMLCanvasElement>;
};

/** The worker, the fonts that every reader has to bring along, and what decodes some scanned pages. */
const partUrls = new Map(
  Object.entries(
    import.meta.glob<string>(
      [
        '/node_modules/pdfjs-dist/legacy/build/pdf.worker.min.mjs',
        '/node_modules/pdfjs-dist/standard_fonts/*.{pfb,ttf}',
        '/node_modules/pdfjs-dist/wasm/openjpeg_nowasm_fallback.js',
      ],
      { query: '?url', import: 'default', eager: true },
    ),
  ).map(([path, url]) => [path.split('/').at(-1), url]),
);

function partUrl(fileName: string) {
  const url = partUrls.get(fileName);
  if (!url) throw new Error(`No such part: ${fileName}`);
  return new URL(url, document.baseURI).href;
}

GlobalWorkerOptions.workerSrc = partUrl('pdf.worker.min.mjs');

class BundledFonts {
  async fetch({ filename }: { filename: string }) {
    return new Uint8Array(await (await fetch(partUrl(filename))).arrayBuffer());
  }
}

/** Takes a while, in which the file may come. The signal ends it, with the document that it has opened. */
export function startPdfReader(signal: AbortSignal) {
  signal.throwIfAborted();
  const worker = new PDFWorker();
  signal.addEventListener('abort', () => worker.destroy());
  return (data: Uint8Array<ArrayBuffer>) => openPdf(data, worker, signal);
}

async function openPdf(data: Uint8Array<ArrayBuffer>, worker: PDFWorker, signal: AbortSignal): Promise<Pdf> {
  const opening = getDocument({
    data,
    worker,
    BinaryDataFactory: BundledFonts,
    isEvalSupported: false,
    useSystemFonts: false,
    useWasm: false, // the desktop program allows none
    // The worker appends the script's own name, which the build has changed.
    wasmUrl: `${partUrl('openjpeg_nowasm_fallback.js')}?part=/`,
  });
  signal.addEventListener('abort', () => void opening.destroy());

  const pdf = await opening.promise;
  const { height, width } = (await pdf.getPage(1)).getViewport({ scale: 1 });
  return {
    pageCount: pdf.numPages,
    pageRatio: height / width,
    drawPage: (...page) => drawPage(pdf, ...page),
  };
}

const MAX_PIXELS = 2 ** 24; // 64 MB for one page, however far it is zoomed

async function drawPage(pdf: PDFDocumentProxy, ...[pageNumber, width, signal]: Parameters<Pdf['drawPage']>) {
  const page = await pdf.getPage(pageNumber);
  signal.throwIfAborted();
  const size = page.getViewport({ scale: 1 });
  const scale = Math.min(
    (width * window.devicePixelRatio) / size.width,
    Math.sqrt(MAX_PIXELS / (size.width * size.height)),
  );
  const viewport = page.getViewport({ scale });
  const canvas = document.createElement('canvas');
  canvas.width = Math.max(1, Math.round(viewport.width));
  canvas.height = Math.max(1, Math.round(viewport.height));

  const drawing = page.render({ canvas, viewport });
  signal.addEventListener('abort', () => drawing.cancel());
  try {
    await drawing.promise;
  } catch (error) {
    canvas.width = 0; // its memory would stay until the next clean-up, long after hundreds of others
    throw error;
  }
  page.cleanup();
  return canvas;
}

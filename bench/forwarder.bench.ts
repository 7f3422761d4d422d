import { mkdtempSync, rmSync } from 'node:fs';
import { createServer, request as sendRequest, type RequestListener } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { type Desktop, launchDesktop } from '../e2e/support/desktop';
import { buildDesktopProgram } from '../e2e/support/desktopProgram';

const ROUNDS = 2000;
/**
 * A gigabyte is exactly 16,384 chunks of 64 KB. The size has to stay a multiple of the chunk, or
 * the backend would send more than streamToPage expects.
 */
const STREAMED_BYTES = 1024 ** 3;
const CHUNK = Buffer.alloc(64 * 1024, 'x');

/** What the main process adds to a request of the page, in time and in memory. */
export default async function measureForwarder() {
  const backend = await listen(answerAsBackend);
  const proxy = await listen((request, response) => {
    const { headers, method, url = '/' } = request;
    const forwarded = sendRequest(backend.url + url, { headers, method }, (answer) => {
      response.writeHead(answer.statusCode!, answer.headers);
      answer.pipe(response);
    });
    // Piping also ends the outgoing request; without that the backend would wait for the rest of
    // it.
    request.pipe(forwarded);
  });

  const folder = mkdtempSync(join(tmpdir(), 'veltrana-bench-'));
  await buildDesktopProgram(folder, { addresses: { backendUrl: backend.url, pageUrl: backend.url } }, '');
  const desktop = await launchDesktop({ program: folder });
  const [direct, proxied, forwarded] = await measureRequests(desktop, [
    backend.url,
    proxy.url,
    'app://veltrana',
  ]);
  await streamToPage(desktop); // the first time, any Node process fills up its own reserves
  const growth = await measureGrowth(desktop);

  await desktop.close();
  backend.close();
  proxy.close();
  rmSync(folder, { recursive: true, force: true });

  const toMs = (ms: number) => `${ms.toFixed(2)} ms`;
  return [
    { name: 'A request to the backend, sent directly, median', value: toMs(direct!) },
    { name: 'What a bare Node proxy adds to it', value: toMs(proxied! - direct!) },
    {
      name: 'What the request forwarder adds to it',
      value: toMs(forwarded! - direct!),
      goal: 'no more than the proxy',
    },
    {
      name: 'Memory that the main process takes while 1 GB streams through it',
      value: `${growth.toFixed(0)} MB`,
      goal: 'under 30 MB',
    },
  ];
}

/**
 * Answers everything except the stream with a tiny tRPC result, so that the transport makes up
 * most of the time.
 */
const answerAsBackend: RequestListener = ({ url }, response) => {
  if (url !== '/api/trpc/stream') return void response.end('{"result":{"data":{"json":null}}}');
  let left = STREAMED_BYTES;
  const write = () => {
    while (left > 0) {
      left -= CHUNK.length;
      // A false from write means that the buffer is full, so the loop stops and goes on at the
      // next drain. Otherwise the whole gigabyte would pile up in this process. If the last chunk
      // fills the buffer, the drain after it skips the loop and ends the response.
      if (!response.write(CHUNK)) return;
    }
    response.off('drain', write).end();
  };
  response.on('drain', write);
  write();
};

async function listen(listener: RequestListener) {
  const server = createServer(listener);
  // Port 0 lets the system choose a free port, which is known only once the server listens.
  await new Promise<void>((resolve) => server.listen(0, 'localhost', resolve));
  return {
    url: `http://localhost:${(server.address() as AddressInfo).port}`,
    close() {
      // Connections kept alive for reuse would otherwise hold the server open after close.
      server.closeAllConnections();
      server.close();
    },
  };
}

/** In the main process, where the page's requests arrive; in turns, so that each meets the same machine. */
const measureRequests = ({ app }: Desktop, origins: string[]) =>
  app.evaluate(
    async ({ net }, { origins: targets, rounds }) => {
      const times = targets.map((): number[] => []);
      for (let round = 0; round < rounds; round++) {
        for (const [index, origin] of targets.entries()) {
          const start = performance.now();
          // Reading the text to its end makes the time cover the whole answer, not just its
          // headers.
          await (await net.fetch(`${origin}/api/trpc/users.getUserDetails`)).text();
          times[index]!.push(performance.now() - start);
        }
      }
      // Sorted, the entry at 1,000 of 2,000 is the median. An odd number of rounds would give a
      // fractional index and no value.
      return times.map((all) => all.toSorted((a, b) => a - b)[rounds / 2]!);
    },
    { origins, rounds: ROUNDS },
  );

/**
 * The relative address sends the request through the page's own origin and so through the main
 * process. Counting the bytes shows that the stream arrived whole; a shorter one would make the
 * memory figure meaningless.
 */
async function streamToPage({ page }: Desktop) {
  const received = await page.evaluate(async () => {
    const reader = (await fetch('/api/trpc/stream')).body!.getReader();
    let bytes = 0;
    for (let part = await reader.read(); part.value; part = await reader.read()) bytes += part.value.length;
    return bytes;
  });
  if (received !== STREAMED_BYTES) throw new Error(`Only ${received} bytes came through`);
}

/** The most memory, in MB, that the main process holds above its start while the page reads. */
async function measureGrowth(desktop: Desktop) {
  // The watch lies on globalThis because the two evaluate calls share no variables. Every 20 ms it
  // keeps the highest growth seen, so memory that is freed before the stream ends still counts.
  await desktop.app.evaluate(() => {
    const before = process.memoryUsage.rss();
    const watch = { growth: 0 };
    setInterval(() => (watch.growth = Math.max(watch.growth, process.memoryUsage.rss() - before)), 20);
    Object.assign(globalThis, { watch });
  });
  await streamToPage(desktop);
  return desktop.app.evaluate(
    () => (globalThis as unknown as { watch: { growth: number } }).watch.growth / 1024 ** 2,
  );
}

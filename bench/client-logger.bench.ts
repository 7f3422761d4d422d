/*
 * Measures how long calls to the browser logger block the thread, with an environment and an SDK
 * that do nothing, so that the logger's own work is what remains. Each figure comes from a
 * synchronous step timed by durationOf, either a single time or as the median of many runs. All
 * steps share one logger, and the first report has to come before the others because it is meant
 * to meet code that has not run yet.
 */
import { createBrowserLogger } from '@veltrana/client-logger/browser';

import { medianOf, ms } from './times';

/** What the logger costs the thread that draws the page. */
export default function measure() {
  const logger = createBrowserLogger({
    getEnvironment: () => ({ online: true, visible: true, pageTranslation: 'none' }),
    sdk: { addBreadcrumb: () => {}, captureException: () => {}, isInitialized: () => true },
    throttle: { hardCap: Infinity, perFingerprint: Infinity, perSession: Infinity },
  });
  const text = 'Cannot read properties of undefined (reading "sets") at /flashcards/sets/4711?tab=all';
  const fields = {
    operation: 'bench.report',
    procedure: 'flashcards.sets.getAll',
    input: { ids: [1, 2, 3] },
  };
  // Builds a new object for each call, so no run gets a breadcrumb that an earlier one has already
  // handled.
  const click = () => ({
    category: 'ui.click',
    message: 'button[aria-label="Speichern"]',
    data: { url: '/a?b' },
  });

  // The entries are evaluated from top to bottom, which makes the single timing the logger's first
  // report.
  return [
    {
      name: 'reporting the first error',
      value: once(() => logger.reportError(new Error(text), fields)),
      goal: '1 ms',
    },
    {
      name: 'reporting an error',
      value: median(() => logger.reportError(new Error(text), fields)),
      goal: '1 ms',
    },
    {
      name: 'reporting an error with a megabyte of text',
      value: median(() => logger.reportError(new Error(`${text} ${'x/'.repeat(500_000)}`), fields)),
    },
    {
      name: 'while nothing fails: a log line',
      value: median(() => logger.logger.info(fields, 'Session created')),
    },
    {
      name: 'while nothing fails: a click in the trail',
      value: median(() => logger.beforeBreadcrumb(click())),
    },
  ];
}

function once(step: () => unknown) {
  return ms(durationOf(step), 3);
}

/**
 * Of 500 runs the middle one counts, so a few slow runs, such as those during a garbage
 * collection, hardly move the figure.
 */
function median(step: () => unknown) {
  return ms(medianOf(Array.from({ length: 500 }, () => durationOf(step))), 3);
}

/**
 * Nothing is awaited: work that a step puts off until later is not part of the time.
 */
function durationOf(step: () => unknown) {
  const start = performance.now();
  step();
  return performance.now() - start;
}

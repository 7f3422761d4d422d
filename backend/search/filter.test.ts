/*
 * Runs `parseFilter` on one document, first with filters that can be read and then with faulty
 * ones, whose message and code are compared.
 */
import { expect, test } from 'vitest';

import { parseFilter } from './filter';

const FILTERABLE = ['id', 'audience', 'topics.id', 'university'];
/**
 * `audience` can be filtered by but is missing here, so `NOT EXISTS` holds for it. The id `t 2`
 * has a space and can be matched only in quotation marks.
 */
const question = { id: 'q1', university: 'Universität „Köln“', topics: [{ id: 't1' }, { id: 't 2' }] };

test.each([
  [`id = q1`, true],
  [`id != 'q1'`, false],
  [`topics.id = 't 2'`, true],
  [`topics.id = "t3"`, false],
  [`topics.id IN ['t3', "t 2"]`, true],
  [`topics.id NOT IN [t1]`, false],
  [`id IN []`, false],
  [`audience NOT EXISTS`, true],
  [`audience EXISTS OR id = q1`, true],
  [`(audience EXISTS OR id = q1) AND NOT university EXISTS`, false],
  [`id = q2 AND id = q1 OR topics.id = t1`, true], // AND binds closer
  [String.raw`university = "Universität \"Köln\""`, false],
  [`university = 'Universität „Köln“'`, true],
  [`id = 'AND'`, false],
])('%s', (filter, holds) => {
  expect(parseFilter(filter, FILTERABLE)(question)).toBe(holds);
});

// The row with 36 escapes and no closing mark guards the token pattern: if it could read a
// backslash in several ways, the attempts would multiply with each escape.
test.each([
  [`colour = red`, /^Attribute `colour` is not filterable\. .*\n1:7 colour = red$/],
  [`id`, /^Was expecting an operation .* at `id`\.$/],
  [`id =`, /^Was expecting a value but instead got nothing\.$/],
  [`id = 'q1`, /is missing the following closing delimiter: `'`\.$/],
  [`id = "${String.raw`\a`.repeat(36)}`, /is missing the following closing delimiter: `"`\.$/],
  [`(id = q1`, /is missing the following closing delimiter: `\)`\.$/],
  [`id = q1 id = q2`, /^Found unexpected characters at the end of the filter: `id = q2`\./],
  [`id IN [q1`, /^Expected only comma-separated field names inside `IN\[\.\.\]`\.$/],
])('refuses %s', (filter, message) => {
  expect(() => parseFilter(filter, FILTERABLE)).toThrow(
    expect.objectContaining({ code: 'invalid_search_filter', message: expect.stringMatching(message) }),
  );
});

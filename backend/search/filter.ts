/*
 * Turns a filter text into a function that tells whether a document matches. `tokensOf` splits the
 * text, then nested functions read the tokens with one shared `position`: `either` calls `both`,
 * which calls `one`, which goes on to `comparison` or, for a bracket, back to `either`. Each
 * returns a closure, so the text is read once for any number of documents. What can't be read
 * throws a `SearchRefusal` before a document is looked at.
 */
import { SearchRefusal } from './refusals';

export type Condition = (document: object) => boolean;

/** Reads the service's filter language: `(topic.id = 'a' OR topic.id IN ["b", c]) AND audience NOT EXISTS`. */
export function parseFilter(filter: string, filterable: readonly string[]): Condition {
  const tokens = tokensOf(filter);
  let position = 0;

  // Looks ahead without moving. A quoted token doesn't count as a keyword, so `id = 'AND'`
  // compares with the text `AND`. Past the last token the answer is false.
  const isNext = (...words: string[]) =>
    words.every((word, ahead) => {
      const token = tokens[position + ahead];
      return token?.kind !== 'quoted' && token?.text.toUpperCase() === word;
    });
  // Moves past all the words or none, so a failed `take('NOT', 'EXISTS')` leaves `NOT` in place
  // for `take('NOT', 'IN')`.
  const take = (...words: string[]) => {
    const isThere = isNext(...words);
    if (isThere) position += words.length;
    return isThere;
  };
  const rest = () => filter.slice(tokens[position]?.start ?? filter.length).trim();

  function either(): Condition {
    const conditions = [both()];
    while (take('OR')) conditions.push(both());
    return (document) => conditions.some((holds) => holds(document));
  }

  function both(): Condition {
    const conditions = [one()];
    while (take('AND')) conditions.push(one());
    return (document) => conditions.every((holds) => holds(document));
  }

  // `NOT` covers only the next comparison or bracket: `NOT a AND b` means `(NOT a) AND b`.
  function one(): Condition {
    if (take('NOT')) return not(one());
    if (!take('(')) return comparison();
    const inner = either();
    if (!take(')'))
      throw refuse(`Expression \`${filter}\` is missing the following closing delimiter: \`)\`.`);
    return inner;
  }

  function comparison(): Condition {
    // Taken before moving on, so that a refusal quotes the filter from the attribute onwards.
    const start = rest();
    const attribute = tokens[position];
    if (!attribute || attribute.kind === 'sign') throw expectedOperation(start);
    position += 1;
    if (!filterable.includes(attribute.text)) {
      // `start` counts from 0 and `end` is exclusive, so `colour` in `colour = red` stands at
      // `1:7`.
      const place = `${attribute.start + 1}:${attribute.end + 1} ${filter}`;
      throw refuse(`${notFilterable(attribute.text, filterable)}\n${place}`);
    }

    const valuesOf = (document: object) => valuesAt(document, attribute.text);
    // A missing field, null and an empty list yield no values and count as absent.
    if (take('EXISTS')) return (document) => valuesOf(document).length > 0;
    if (take('NOT', 'EXISTS')) return (document) => valuesOf(document).length === 0;
    if (take('=')) return isOneOf(valuesOf, [value()]);
    // Negates the whole test: on a list it holds if no entry equals the value, and for a missing
    // field it holds too.
    if (take('!=')) return not(isOneOf(valuesOf, [value()]));
    if (take('IN')) return isOneOf(valuesOf, list());
    if (take('NOT', 'IN')) return not(isOneOf(valuesOf, list()));
    throw expectedOperation(start);
  }

  function value() {
    const token = tokens[position];
    if (!token || token.kind === 'sign') {
      throw refuse(`Was expecting a value but instead got ${token ? `\`${rest()}\`` : 'nothing'}.`);
    }
    position += 1;
    return token.text;
  }

  function list() {
    if (!take('[')) throw refuse('Expected `[` after `IN` keyword.');
    const values: string[] = [];
    // `[]` is accepted and matches nothing. A list that breaks off can't loop forever, as `value`
    // throws when the tokens run out.
    while (!take(']')) {
      values.push(value());
      if (!take(',') && !isNext(']'))
        throw refuse('Expected only comma-separated field names inside `IN[..]`.');
    }
    return values;
  }

  const condition = either();
  // `either` stops at the first token that it can't use, such as the second `id` in `id = q1 id =
  // q2`. Without this check the rest would be ignored.
  if (position < tokens.length) {
    throw refuse(
      `Found unexpected characters at the end of the filter: \`${rest()}\`. You probably forgot an \`OR\` or an \`AND\` rule.`,
    );
  }
  return condition;
}

/** What stands under a dotted path, which leads through lists, too. */
export function valuesAt(document: object, path: string) {
  // Each step replaces the values found by what lies under the next key, and `flatMap` opens lists
  // on the way: `topics.id` leads from the document to its topics and then to their ids.
  return path
    .split('.')
    .reduce<unknown[]>(
      (found, key) => found.flatMap((value) => (value as Record<string, unknown>)[key] ?? []),
      [document],
    );
}

export function notFilterable(attribute: string, filterable: readonly string[]) {
  const patterns = filterable.map((name) => `\`${name}\``).join(', ');
  return `Attribute \`${attribute}\` is not filterable. Available filterable attribute patterns are: ${patterns}.`;
}

type Token = { kind: 'quoted' | 'sign' | 'word'; text: string; start: number; end: number };

// A backslash is read in one way only, or a quotation without an end would be tried in all of them.
const TOKEN = /([()[\],]|!?=)|(["'])((?:\\.|(?!\2)[^\\])*)\2|([^\s()[\],=!"']+)|\S/gs;

function tokensOf(filter: string): Token[] {
  return Array.from(filter.matchAll(TOKEN), ({ 0: all, 1: sign, 3: quoted, 4: word, index: start }) => {
    const place = { start, end: start + all.length };
    if (sign) return { kind: 'sign', text: sign, ...place };
    // Compared with `undefined` because `''` is a valid quotation, which a test for truth would
    // refuse as unclosed.
    if (quoted !== undefined) return { kind: 'quoted', text: quoted.replaceAll(/\\(.)/gs, '$1'), ...place };
    if (word) return { kind: 'word', text: word, ...place };
    // Reached when only the final `\S` of the pattern matched, as for a quotation mark without a
    // partner.
    throw refuse(
      `Expression \`${filter.slice(start)}\` is missing the following closing delimiter: \`${all}\`.`,
    );
  });
}

function isOneOf(valuesOf: (document: object) => unknown[], wanted: readonly string[]): Condition {
  // Values are compared as text, so the number 5 matches `5`, and one match in a list is enough.
  return (document) => valuesOf(document).some((value) => wanted.includes(String(value)));
}

function not(condition: Condition): Condition {
  return (document) => !condition(document);
}

function expectedOperation(rest: string) {
  const place = rest ? `at \`${rest}\`` : 'but instead got nothing';
  return refuse(
    `Was expecting an operation \`=\`, \`!=\`, \`IN\`, \`NOT IN\`, \`EXISTS\`, or \`NOT EXISTS\` ${place}.`,
  );
}

function refuse(message: string) {
  return new SearchRefusal('invalid_search_filter', message);
}

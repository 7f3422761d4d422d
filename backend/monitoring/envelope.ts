export type EnvelopeItem = { type: string; payload: Buffer };

/**
 * Reads the monitoring service's envelopes: a header line, then for each item a header line and its
 * payload, which is as long as the item's header says or else ends with its line.
 */
export function readEnvelope(envelope: Buffer): { eventId: string | undefined; items: EnvelopeItem[] } {
  let position = 0;
  const take = (length?: number) => {
    const newline = envelope.indexOf(10, position + (length ?? 0));
    const end = length === undefined ? (newline < 0 ? envelope.length : newline) : position + length;
    const part = envelope.subarray(position, end);
    position = newline < 0 ? envelope.length : newline + 1;
    return part;
  };

  const header = parseHeader(take());
  const items: EnvelopeItem[] = [];
  while (position < envelope.length) {
    const { type, length } = parseHeader(take());
    const payload = take(typeof length === 'number' ? length : undefined);
    if (typeof type === 'string') items.push({ type, payload });
  }
  return { eventId: typeof header.event_id === 'string' ? header.event_id : undefined, items };
}

function parseHeader(line: Buffer) {
  const header: unknown = line.length === 0 ? {} : JSON.parse(line.toString());
  return (typeof header === 'object' && header !== null ? header : {}) as Record<string, unknown>;
}

// The backend refuses a place in the tree of sets in English words, and these are what the page says instead.

const NAME_TAKEN = 'Ein Set mit diesem Namen existiert bereits auf dieser Ebene.';
const PARENT_NOT_FOUND = 'Das gewählte Eltern-Set wurde nicht gefunden.';
const TOO_DEEP = 'Die maximale Verschachtelungstiefe würde überschritten.';

export function describeSetUpsertError(message: string) {
  if (message.includes('cannot be its own parent')) return 'Ein Set kann nicht sein eigenes Eltern-Set sein.';
  if (message.includes('under its own descendant')) {
    return 'Ein Set kann nicht unter ein untergeordnetes Set verschoben werden.';
  }
  if (message.includes('Max depth exceeded')) return describeUpsertDepth(message);
  return (
    describeSharedRefusal(message) ??
    (message.includes('Set not found')
      ? 'Das Set wurde nicht gefunden.'
      : 'Beim Speichern des Sets ist ein unbekannter Fehler aufgetreten. Bitte versuche es noch einmal.')
  );
}

export function describeSetMoveError(message: string) {
  if (message.includes('cannot be its own parent')) {
    return 'Ein Set kann nicht in sich selbst verschoben werden.';
  }
  if (message.includes('under its own descendant')) {
    return 'Ein Set kann nicht in ein untergeordnetes Set verschoben werden.';
  }
  if (message.includes('Max depth exceeded')) return describeMoveDepth(message);
  return (
    describeSharedRefusal(message) ??
    (message.includes('Set not found')
      ? 'Das zu verschiebende Set wurde nicht gefunden.'
      : 'Beim Verschieben ist ein unbekannter Fehler aufgetreten. Bitte versuche es noch einmal.')
  );
}

function describeSharedRefusal(message: string) {
  if (message.includes('Max depth')) return TOO_DEEP;
  if (/name already exists at (?:this|the target) level/.test(message)) return NAME_TAKEN;
  if (/(?:Parent set|New parent) not found/.test(message)) return PARENT_NOT_FOUND;
  return undefined;
}

function describeUpsertDepth(message: string) {
  const participle = /creating|updating/.exec(message)?.[0] === 'creating' ? 'erstellt' : 'bearbeitet';
  const depth = readDepth(message);
  if (!depth) {
    return `Das Set kann nicht ${participle} werden: Die maximale Verschachtelungstiefe würde überschritten.`;
  }
  const { childLevels, level, limit, reached } = depth;
  return childLevels > 0
    ? `Das Set kann nicht ${participle} werden: Position auf Ebene ${level} mit ${childLevels} Unterebenen würde maximale Tiefe von ${limit} überschreiten (erreichen würde: ${reached}).`
    : `Das Set kann nicht auf Ebene ${level} ${participle} werden: Maximale Verschachtelungstiefe von ${limit} würde überschritten.`;
}

function describeMoveDepth(message: string) {
  const depth = readDepth(message);
  if (!depth) return TOO_DEEP;
  const { childLevels, level, limit, reached } = depth;
  return childLevels > 0
    ? `Das Set kann nicht verschoben werden: Set in das verschoben wird ist auf Ebene ${level}. Das verschobene Set ist ${childLevels} groß und würde maximale Tiefe von ${limit} überschreiten (wäre dann: ${reached}).`
    : `Das Set kann nicht auf Ebene ${level} verschoben werden: Maximale Verschachtelungstiefe von ${limit} würde überschritten.`;
}

function readDepth(message: string) {
  const [, level, reached, limit] = /depth (\d+).*?reach depth (\d+).*?limit: (\d+)/s.exec(message) ?? [];
  if (!level || !reached || !limit) return null;
  const childLevels = Number(/with (\d+) child levels/.exec(message)?.[1] ?? 0);
  return { childLevels, level, limit, reached };
}

import { expect, test } from 'vitest';

import { describeSetMoveError, describeSetUpsertError } from './setErrors';

const depth = (action: string, childLevels: string) =>
  `Max depth exceeded when ${action} a set: depth 6${childLevels} would reach depth 8, limit: 7`;

test.each([
  [
    depth('creating', ' with 2 child levels'),
    'Das Set kann nicht erstellt werden: Position auf Ebene 6 mit 2 Unterebenen würde maximale Tiefe von 7 überschreiten (erreichen würde: 8).',
    'Das Set kann nicht verschoben werden: Set in das verschoben wird ist auf Ebene 6. Das verschobene Set ist 2 groß und würde maximale Tiefe von 7 überschreiten (wäre dann: 8).',
  ],
  [
    depth('updating', ''),
    'Das Set kann nicht auf Ebene 6 bearbeitet werden: Maximale Verschachtelungstiefe von 7 würde überschritten.',
    'Das Set kann nicht auf Ebene 6 verschoben werden: Maximale Verschachtelungstiefe von 7 würde überschritten.',
  ],
  [
    'Max depth exceeded when updating',
    'Das Set kann nicht bearbeitet werden: Die maximale Verschachtelungstiefe würde überschritten.',
    'Die maximale Verschachtelungstiefe würde überschritten.',
  ],
  [
    'A set with this name already exists at the target level',
    'Ein Set mit diesem Namen existiert bereits auf dieser Ebene.',
    'Ein Set mit diesem Namen existiert bereits auf dieser Ebene.',
  ],
  [
    'New parent not found',
    'Das gewählte Eltern-Set wurde nicht gefunden.',
    'Das gewählte Eltern-Set wurde nicht gefunden.',
  ],
  ['Set not found', 'Das Set wurde nicht gefunden.', 'Das zu verschiebende Set wurde nicht gefunden.'],
  [
    'database is locked',
    'Beim Speichern des Sets ist ein unbekannter Fehler aufgetreten. Bitte versuche es noch einmal.',
    'Beim Verschieben ist ein unbekannter Fehler aufgetreten. Bitte versuche es noch einmal.',
  ],
])('%s', (message, onSaving, onMoving) => {
  expect(describeSetUpsertError(message)).toBe(onSaving);
  expect(describeSetMoveError(message)).toBe(onMoving);
});

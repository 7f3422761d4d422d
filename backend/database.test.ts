import { expect, test } from 'vitest';

import { openDatabase, updateTables } from './database';

const CREATED = 'create table card (id text)';
const MINE = 'alter table card add column mine text';
const THEIRS = 'alter table card add column theirs text';

test('two branches can both change a table', () => {
  const db = openDatabase(':memory:');
  updateTables(db, 'cards', [CREATED, MINE]);
  updateTables(db, 'cards', [CREATED, THEIRS, MINE]);
  expect(db.prepare('select * from card').columns()).toMatchObject([
    { name: 'id' },
    { name: 'mine' },
    { name: 'theirs' },
  ]);
});

test('an edited statement fails loudly', () => {
  const db = openDatabase(':memory:');
  updateTables(db, 'cards', [CREATED]);
  expect(() => updateTables(db, 'cards', ['create table card (id text, text text)'])).toThrow(
    /already exists/,
  );
});

test('a statement that was only indented anew is none', () => {
  const db = openDatabase(':memory:');
  updateTables(db, 'cards', [CREATED]);
  updateTables(db, 'cards', [CREATED.replaceAll(' ', '\n  ')]);
  expect(db.prepare('select * from card').columns()).toHaveLength(1);
});

test('a database that only counted its statements goes on where it was', () => {
  const db = openDatabase(':memory:');
  db.exec(`${CREATED}; insert into area (name, version, isFilled) values ('cards', 1, 1)`);
  updateTables(db, 'cards', [CREATED, MINE]);
  updateTables(db, 'cards', [CREATED, THEIRS, MINE]);
  expect(db.prepare('select * from card').columns()).toHaveLength(3);
});

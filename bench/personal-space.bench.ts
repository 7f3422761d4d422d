/*
 * Times the reads of the personal space and the calculations on its folders, with 500 folders and
 * 1,500 documents added to a test backend. The functions are called directly on the database,
 * without HTTP. The tree that is read once is also the input for moving, searching and choosing
 * folders.
 */
import { sampleUserId } from '../backend/authentication/sample';
import { listItems, readFileTree } from '../backend/personal-space/items';
import { addItem } from '../backend/personal-space/itemWrites';
import { NEWCOMER } from '../backend/story';
import { startTestBackend } from '../backend/testing';
import { buildFolderOptions } from '../src/lib/personal-space/folderOptions';
import { searchTree, toTreeNodes, withoutFolders } from '../src/lib/personal-space/folderTree';
import { medianMs } from './times';

const ITEMS = 2000;
const FOLDERS = 500;

/** The folders of somebody who has kept everything since the first semester. */
export default async function measurePersonalSpace() {
  const backend = await startTestBackend({ withSamples: true });
  const { db } = backend;
  const userId = sampleUserId(backend, NEWCOMER);
  // `transaction` only wraps the function, and the second pair of parentheses runs it. As one
  // transaction, the 2,000 inserts need a single commit.
  db.transaction(() => fill(userId))();

  const request = { cursorType: 'name', filter: { search: 'notizen 1' } } as const;
  const everything = { cursorType: 'updatedAt', filter: {} } as const;
  // Read only for its cursor, so that the timed call fetches the page after the first.
  const { nextCursor } = listItems(db, userId, everything);
  const tree = readFileTree(db, userId);
  const nodes = toTreeNodes(tree);
  const figures = [
    {
      name: `A page of ${ITEMS} items`,
      value: medianMs(() => listItems(db, userId, { ...everything, cursor: nextCursor?.cursor })),
      goal: '50 ms',
    },
    { name: 'A page of items found', value: medianMs(() => listItems(db, userId, request)), goal: '50 ms' },
    { name: `A tree of ${FOLDERS} folders`, value: medianMs(() => readFileTree(db, userId)), goal: '16 ms' },
    {
      name: 'Where a folder can move',
      value: medianMs(() => toTreeNodes(withoutFolders(tree, new Set([tree[1]!.id])))),
      goal: '16 ms',
    },
    {
      name: 'A key in the search for a folder',
      value: medianMs(() => searchTree(nodes, 'ordner 4')),
      goal: '16 ms',
    },
    { name: 'The folders to choose from', value: medianMs(() => buildFolderOptions(tree)), goal: '16 ms' },
  ];
  // The figures are measured while their array is built, so the database is no longer needed here.
  await backend.stop();
  return figures;

  /** Five levels deep, and a text of some pages in every document. */
  function fill(owner: string) {
    const folders: string[] = [];
    for (let folder = 0; folder < FOLDERS; folder++) {
      // Makes chains of five: folder 0 lies at the top, 1 in 0, 2 in 1, up to 4 in 3, and folder 5
      // starts the next chain. That gives 100 folders at the top.
      const parentId = folder % 5 === 0 ? null : folders.at(-1)!;
      folders.push(addItem(db, owner, { itemType: 'folder', name: `Ordner ${folder}`, parentId }));
    }
    for (let note = 0; note < ITEMS - FOLDERS; note++) {
      // The sentence has 55 characters with its space, so each document holds 5,500.
      const textContent = 'Nach § 323 Abs. 1 BGB kann der Gläubiger zurücktreten. '.repeat(100);
      // Spreads 1,500 notes over 500 folders, three in each: notes 0, 500 and 1000 lie in folder
      // 0.
      const parentId = folders[note % FOLDERS]!;
      addItem(db, owner, { itemType: 'document', name: `Notizen ${note}`, parentId, textContent });
    }
  }
}

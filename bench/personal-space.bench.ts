import { listItems, readFileTree } from '../backend/personal-space/items';
import { addItem } from '../backend/personal-space/itemWrites';
import { startTestBackend } from '../backend/testing';
import { buildFolderOptions } from '../src/lib/personal-space/folderOptions';
import { searchTree, toTreeNodes, withoutFolders } from '../src/lib/personal-space/folderTree';

const ITEMS = 2000;
const FOLDERS = 500;
const ROUNDS = 25;

/** The folders of somebody who has kept everything since the first semester. */
export default async function measurePersonalSpace() {
  const backend = await startTestBackend({ withSamples: true });
  const { db } = backend;
  const userId = db
    .prepare<[], string>(`select userId from profile where handle = 'neu-hier'`)
    .pluck()
    .get()!;
  db.transaction(() => fill(userId))();

  const request = { cursorType: 'name', filter: { search: 'notizen 1' } } as const;
  const everything = { cursorType: 'updatedAt', filter: {} } as const;
  const { nextCursor } = listItems(db, userId, everything);
  const tree = readFileTree(db, userId);
  const nodes = toTreeNodes(tree);
  const figures = [
    figure(`A page of ${ITEMS} items`, 50, () =>
      listItems(db, userId, { ...everything, cursor: nextCursor?.cursor }),
    ),
    figure('A page of items found', 50, () => listItems(db, userId, request)),
    figure(`A tree of ${FOLDERS} folders`, 16, () => readFileTree(db, userId)),
    figure('Where a folder can move', 16, () => toTreeNodes(withoutFolders(tree, new Set([tree[1]!.id])))),
    figure('A key in the search for a folder', 16, () => searchTree(nodes, 'ordner 4')),
    figure('The folders to choose from', 16, () => buildFolderOptions(tree)),
  ];
  await backend.stop();
  return figures;

  /** Five levels deep, and a text of some pages in every document. */
  function fill(owner: string) {
    const folders: string[] = [];
    for (let folder = 0; folder < FOLDERS; folder++) {
      const parentId = folder % 5 === 0 ? null : folders.at(-1)!;
      folders.push(addItem(db, owner, { itemType: 'folder', name: `Ordner ${folder}`, parentId }));
    }
    for (let note = 0; note < ITEMS - FOLDERS; note++) {
      const textContent = 'Nach § 323 Abs. 1 BGB kann der Gläubiger zurücktreten. '.repeat(100);
      const parentId = folders[note % FOLDERS]!;
      addItem(db, owner, { itemType: 'document', name: `Notizen ${note}`, parentId, textContent });
    }
  }
}

function figure(name: string, goal: number, run: () => unknown) {
  const times = Array.from({ length: ROUNDS }, () => {
    const start = performance.now();
    run();
    return performance.now() - start;
  });
  const median = times.toSorted((a, b) => a - b)[Math.floor(ROUNDS / 2)]!;
  return { name, value: `${median.toFixed(1)} ms`, goal: `${goal} ms` };
}

import type { FlashcardSetRef } from '@veltrana/shared/flashcards/records';

type SetRecord = { id: string; name: string; parentId: string | null };

export type FlashcardsSetTreeNode<Set extends SetRecord = SetRecord> = Set & {
  children: FlashcardsSetTreeNode<Set>[];
  /** The sets around it, from the top down. */
  path: Pick<FlashcardSetRef, 'id' | 'name'>[];
};

export type FlashcardsSetTree<Set extends SetRecord = SetRecord> = {
  byId: ReadonlyMap<string, FlashcardsSetTreeNode<Set>>;
  sets: FlashcardsSetTreeNode<Set>[]; // those at the top
};

/** Every level keeps the order of the list. A set whose parent isn't there lies at the top. */
export function buildSetTree<Set extends SetRecord>(list: readonly Set[]): FlashcardsSetTree<Set> {
  const byId = new Map(
    list.map((set): [string, FlashcardsSetTreeNode<Set>] => [set.id, { ...set, children: [], path: [] }]),
  );
  const sets: FlashcardsSetTreeNode<Set>[] = [];
  for (const node of byId.values()) {
    const parent = node.parentId === null ? undefined : byId.get(node.parentId);
    (parent?.children ?? sets).push(node);
  }
  sets.forEach(setPaths);
  return { byId, sets };
}

function setPaths({ children, id, name, path }: FlashcardsSetTreeNode) {
  for (const child of children) {
    child.path = [...path, { id, name }];
    setPaths(child);
  }
}

/*
 * Turns the catalog into the nested nodes of the sidebar and finds the one that belongs to a
 * content or an address. Areas with their sub-areas and topics come first, then the shelves. Each
 * level adds its slug to the id of the level above, so an id reads like the address below
 * `/library/`, and the lookups can compare it as a whole.
 */
import type { SidebarTreeNode } from '@veltrana/design-system/sidebar-tree';
import type { DefinitionScope } from '@veltrana/shared/library/definitionScope';
import type { DefinitionCounts } from '@veltrana/shared/library/records';
import type { LucideIcon } from 'lucide-react';

import { CALLOUT_TYPES } from '@/components/content/Callout';
import type { LibraryCatalog, LibraryItem, LibrarySubArea } from '@/lib/library/catalog';
import {
  DEFINITIONS_SEGMENT,
  definitionCountFor,
  definitionsPath,
  mainCategoryScope,
} from '@/lib/library/definitions';
import { LIBRARY_SHELVES } from '@/lib/library/shelves';

/** A place of the library or, with an `item`, a content in one. */
export type LibraryTreeNode = SidebarTreeNode<{ icon?: LucideIcon; item?: LibraryItem }>;

/** The whole library as the sidebar shows it. Definitions join once it is known where there are any. */
export function buildLibraryTree(
  catalog: LibraryCatalog,
  definitionCounts?: DefinitionCounts,
): LibraryTreeNode[] {
  // Gives a list of one node or none, so that callers can spread it in. A count of 0 and a missing
  // count both lead to no node.
  const definitionsOf = (placeId: string, scope: DefinitionScope | null) =>
    definitionCountFor(definitionCounts, scope) ? [definitionsNode(placeId)] : [];

  const subAreaNode = (areaSlug: string, subArea: LibrarySubArea): LibraryTreeNode => {
    const id = `${areaSlug}/${subArea.slug}`;
    const { overviewArticle, topics } = subArea;
    // The order of the spreads is the order on screen: overview article, definitions, then the
    // topics.
    return {
      id,
      label: subArea.name,
      children: [
        ...itemNodes(id, overviewArticle ? [overviewArticle] : []),
        ...definitionsOf(id, { scope: 'legalArea', id: subArea.id }),
        ...topics.map(({ slug, name, items }) => placeNode(`${id}/${slug}`, name, items)),
      ],
    };
  };

  return [
    ...catalog.areas.map((area) => ({
      id: area.slug,
      label: area.name,
      icon: area.icon,
      children: [
        ...definitionsOf(area.slug, mainCategoryScope(area)),
        ...area.subAreas.map((subArea) => subAreaNode(area.slug, subArea)),
      ],
    })),
    ...Object.entries(LIBRARY_SHELVES).map(([segment, { icon, placesIn, title }]) => ({
      id: segment,
      label: title,
      icon,
      children: placesIn(catalog).map(({ slug, name, items }) =>
        placeNode(`${segment}/${slug}`, name, items),
      ),
    })),
  ];
}

function placeNode(id: string, label: string, items: readonly LibraryItem[]): LibraryTreeNode {
  return { id, label, children: itemNodes(id, items) };
}

/**
 * The id has to equal the address of the definitions page below `/library/`, because
 * `resolveActiveNodeId` compares the two as they are.
 */
function definitionsNode(placeId: string): LibraryTreeNode {
  return { id: definitionsPath(placeId), label: 'Definitionen', icon: CALLOUT_TYPES.definition.icon };
}

/**
 * With the place in front, a content that stands in two topics gets two different ids. The `item`
 * kept on the node is what `findNodeIdForContent` goes by.
 */
function itemNodes(placeId: string, items: readonly LibraryItem[]): LibraryTreeNode[] {
  return items.map((item) => ({ id: `${placeId}/${item.id}`, label: item.title, item }));
}

/** A content may stand in several places; its first one counts. */
export function findNodeIdForContent(
  nodes: readonly LibraryTreeNode[],
  contentId: string,
): string | undefined {
  // Goes down into each node before moving on to its sibling, so "first" means first from top to
  // bottom. If no branch has the content, the result is undefined.
  for (const { id, item, children = [] } of nodes) {
    const found = item?.id === contentId ? id : findNodeIdForContent(children, contentId);
    if (found) return found;
  }
}

/** The node of a page, given its address below `/library/`. Definitions without a node belong to their place. */
export function resolveActiveNodeId(nodes: readonly LibraryTreeNode[], subPath: string) {
  // "/definitionen" is cut off only if no node has the full address: "zivilrecht/definitionen"
  // becomes "zivilrecht". Other addresses come back unchanged, even if the tree doesn't know them.
  const ending = `/${DEFINITIONS_SEGMENT}`;
  return subPath.endsWith(ending) && !hasNode(nodes, subPath) ? subPath.slice(0, -ending.length) : subPath;
}

function hasNode(nodes: readonly LibraryTreeNode[], id: string): boolean {
  return nodes.some((node) => node.id === id || hasNode(node.children ?? [], id));
}

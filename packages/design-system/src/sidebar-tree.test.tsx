import { act, render, renderHook, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { type ComponentProps, useState } from 'react';
import { expect, test, vi } from 'vitest';

import { SidebarTree, type SidebarTreeNode, useSidebarTreeExpansion } from './sidebar-tree';

const NODES: SidebarTreeNode[] = [
  {
    id: 'civil',
    label: 'Zivilrecht',
    children: [{ id: 'bgb', label: 'BGB', children: [{ id: 'avoidance', label: 'Anfechtung' }] }],
  },
  { id: 'criminal', label: 'Strafrecht', children: [{ id: 'theft', label: 'Diebstahl' }] },
  { id: 'rights', label: 'Grundrechte' },
];

function Tree(props: Partial<ComponentProps<typeof SidebarTree>> & { onVisit?: (id: string) => void }) {
  const { onVisit, ...tree } = props;
  const [expanded, setExpanded] = useState<ReadonlySet<string>>(new Set());
  return (
    <SidebarTree
      nodes={NODES}
      expanded={expanded}
      onOpenChange={(id, open) => setExpanded(new Set(open ? [id] : []))}
      icon={(_node, open) => <i>{open ? 'offen' : 'zu'}</i>}
      renderLink={(node, content) => (
        <a href={`#${node.id}`} onClick={() => onVisit?.(node.id)}>
          {content}
        </a>
      )}
      badge={(node) => <b>{`Anzahl ${node.id}`}</b>}
      childrenLabel="Unterpunkte"
      {...tree}
    />
  );
}

test('a row leads to its page, and only the chevron opens what lies below', async () => {
  const user = userEvent.setup();
  const onVisit = vi.fn();
  render(<Tree onVisit={onVisit} />);

  await user.click(screen.getByRole('link', { name: /Strafrecht/ }));
  expect(onVisit).toHaveBeenCalledWith('criminal');
  expect(screen.queryByRole('link', { name: /Diebstahl/ })).toBeNull();

  screen.getByRole('button', { name: 'Strafrecht: Unterpunkte' }).focus();
  await user.keyboard('{Enter}');
  expect(screen.getByRole('link', { name: /Diebstahl/ })).toBeTruthy();
  await user.keyboard(' ');
  expect(screen.queryByRole('link', { name: /Diebstahl/ })).toBeNull();
});

test('leaves have badges, branches have chevrons, and the current page is marked', () => {
  render(<Tree activeId="rights" />);
  expect(screen.getAllByRole('button')).toHaveLength(2);
  expect(screen.getByText('Anzahl rights')).toBeTruthy();
  expect(screen.queryByText('Anzahl civil')).toBeNull();

  const current = screen.getByRole('link', { current: 'page' });
  expect(current.getAttribute('href')).toBe('#rights');
  expect(current.dataset).toMatchObject({ sidebar: 'menu-button', active: 'true' });
});

test('while a search filters the tree, everything is open and nothing can be closed', () => {
  render(<Tree allOpen />);
  expect(screen.getAllByRole('link')).toHaveLength(6);
  expect(screen.queryByRole('button')).toBeNull();
});

test('the way to a new active node opens once, also when the nodes come later', () => {
  const { result, rerender } = renderHook(({ nodes, activeId }) => useSidebarTreeExpansion(nodes, activeId), {
    initialProps: { nodes: NODES.slice(0, 0), activeId: 'avoidance' },
  });
  const open = () => [...result.current.expanded];
  expect(open()).toEqual([]);

  rerender({ nodes: NODES, activeId: 'avoidance' });
  expect(open()).toEqual(['civil', 'bgb']);

  act(() => result.current.setOpen('bgb', false));
  rerender({ nodes: [...NODES], activeId: 'avoidance' });
  expect(open()).toEqual(['civil']);

  rerender({ nodes: NODES, activeId: 'theft' });
  expect(open()).toEqual(['civil', 'criminal']);

  rerender({ nodes: NODES, activeId: 'unknown' });
  expect(open()).toEqual(['civil', 'criminal']);
});

test('all branches open and close together, but the way to the active node stays open', () => {
  const { result } = renderHook(() => useSidebarTreeExpansion(NODES, 'theft'));
  expect(result.current.allCollapsed).toBe(true);

  act(() => result.current.toggleAll());
  expect([...result.current.expanded]).toEqual(['civil', 'bgb', 'criminal']);
  expect(result.current.allCollapsed).toBe(false);

  act(() => result.current.toggleAll());
  expect([...result.current.expanded]).toEqual(['criminal']);
  expect(result.current.allCollapsed).toBe(true);
});

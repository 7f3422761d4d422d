import { act, fireEvent, render, renderHook, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import type { ComponentProps, ComponentType, ReactNode } from 'react';
import { createPortal } from 'react-dom';
import { afterEach, describe, expect, test, vi } from 'vitest';

import * as parts from './sidebar';
import { Sidebar, SidebarProvider, SidebarTrigger, useSidebar } from './sidebar';
import { TooltipProvider } from './tooltip';

const KEY = 'app-sidebar-open';
const WIDTH_KEY = 'app-sidebar-open-width';

afterEach(() => localStorage.clear());

function renderShell(section: ReactNode, provider: Partial<ComponentProps<typeof SidebarProvider>> = {}) {
  let content = section;
  const { result, rerender } = renderHook(useSidebar, {
    wrapper: ({ children }) => (
      <TooltipProvider>
        <SidebarProvider
          storageKey={KEY}
          {...provider}
          onOpenChange={(open) => provider.onOpenChange?.(open)}
        >
          {children}
          {content}
        </SidebarProvider>
      </TooltipProvider>
    ),
  });
  return {
    sidebar: result,
    show: (next: ReactNode) => {
      content = next;
      rerender();
    },
  };
}

const resizeHandle = () => screen.getByRole('separator', { name: 'Breite der Seitenleiste' });

describe('what local storage keeps', () => {
  test.each([
    [null, true],
    ['true', true],
    ['false', false],
    ['yes', false],
  ])('open state %o shows the sidebar open: %o', (stored, open) => {
    if (stored !== null) localStorage.setItem(KEY, stored);
    const { sidebar } = renderShell(null);
    expect(sidebar.current.open).toBe(open);
  });

  test.each([
    ['288', 288],
    ['1000', 380],
    ['100', 240],
    ['-20', 240],
    ['250.6', 251],
    ['breit', 272],
    ['', 272],
    ['0', 272],
  ])('width %o gives %i px', (stored, width) => {
    localStorage.setItem(WIDTH_KEY, stored);
    const { sidebar } = renderShell(null);
    expect(sidebar.current.width).toBe(width);
  });

  test('a blocked storage leaves the sidebar working', () => {
    const blocked = () => {
      throw new Error('blocked');
    };
    vi.spyOn(Storage.prototype, 'getItem').mockImplementation(blocked);
    vi.spyOn(Storage.prototype, 'setItem').mockImplementation(blocked);
    const { sidebar } = renderShell(null);

    act(() => sidebar.current.toggleSidebar());
    expect(sidebar.current).toMatchObject({ open: false, width: 272 });
  });

  test('nothing, without a key', () => {
    const { sidebar } = renderShell(null, { storageKey: undefined });
    act(() => sidebar.current.toggleSidebar());
    act(() => sidebar.current.commitWidth(300));
    expect(localStorage).toHaveLength(0);
  });
});

test('the resize handle answers to the keyboard and remembers every step', () => {
  localStorage.setItem(WIDTH_KEY, '300');
  renderShell(<Sidebar />);

  for (const [key, width] of [
    ['ArrowRight', 316],
    ['ArrowLeft', 300],
    ['End', 380],
    ['ArrowRight', 380],
    ['Home', 240],
    ['Enter', 240],
  ] as const) {
    fireEvent.keyDown(resizeHandle(), { key });
    expect(resizeHandle().getAttribute('aria-valuenow')).toBe(String(width));
    expect(localStorage.getItem(WIDTH_KEY)).toBe(String(width));
  }

  fireEvent.doubleClick(resizeHandle());
  expect(localStorage.getItem(WIDTH_KEY)).toBe('272');
});

test('a controlled provider reports and stores every change, but shows only what it is told', () => {
  const onOpenChange = vi.fn();
  const { sidebar } = renderShell(<Sidebar />, { open: true, onOpenChange });
  act(() => sidebar.current.toggleSidebar());

  expect(onOpenChange).toHaveBeenCalledExactlyOnceWith(false);
  expect(localStorage.getItem(KEY)).toBe('false');
  expect(sidebar.current.state).toBe('expanded');
});

test('the next section arrives with its sidebar open, unless it is closed before', () => {
  localStorage.setItem(KEY, 'false');
  const { sidebar, show } = renderShell(<Sidebar key="library" />);

  act(() => sidebar.current.openNextSidebar());
  show(<Sidebar key="library" />);
  expect(sidebar.current.open).toBe(false);
  expect(localStorage.getItem(KEY)).toBe('true');
  show(<Sidebar key="forum" />);
  expect(sidebar.current.open).toBe(true);

  act(() => sidebar.current.setOpen(false));
  act(() => sidebar.current.openNextSidebar());
  act(() => sidebar.current.setOpen(false));
  show(<Sidebar key="flashcards" />);
  expect(sidebar.current.open).toBe(false);
});

/** The trigger that page headers and the window's title bar show while the sidebar is closed. */
function StandIn() {
  const { open } = useSidebar();
  return (
    <div inert={open} data-testid="stand-in">
      <SidebarTrigger />
    </div>
  );
}

test.each([
  ['in the page', () => <StandIn />],
  ['in the title bar, outside the wrapper', () => createPortal(<StandIn />, document.body)],
])('the trigger hands the keyboard over to the one %s, and takes it back', async (_place, renderStandIn) => {
  const user = userEvent.setup();
  const triggerIn = (place: string) =>
    screen.getByTestId(place).querySelector<HTMLElement>('[data-sidebar=trigger]');
  renderShell(
    <>
      <Sidebar data-testid="panel">
        <SidebarTrigger />
      </Sidebar>
      {renderStandIn()}
    </>,
  );

  triggerIn('panel')?.focus();
  await user.keyboard('{Enter}');
  expect(screen.getByTestId('panel').hasAttribute('inert')).toBe(true);
  expect(document.activeElement).toBe(triggerIn('stand-in'));

  await user.keyboard(' ');
  expect(document.activeElement).toBe(triggerIn('panel'));
});

test('outside a provider the sidebar says what is missing', () => {
  vi.spyOn(console, 'error').mockReturnValue();
  expect(() => render(<Sidebar />)).toThrow('useSidebar must be used within a SidebarProvider.');
});

// Styles, the app tour and the first steps find the parts by these names.
test.each([
  ['content', parts.SidebarContent],
  ['footer', parts.SidebarFooter],
  ['group', parts.SidebarGroup],
  ['group-action', parts.SidebarGroupAction],
  ['group-content', parts.SidebarGroupContent],
  ['group-header', parts.SidebarGroupHeader],
  ['group-label', parts.SidebarGroupLabel],
  ['header', parts.SidebarHeader],
  ['menu', parts.SidebarMenu],
  ['menu-action', parts.SidebarMenuAction],
  ['menu-badge', parts.SidebarMenuBadge],
  ['menu-button', parts.SidebarMenuButton],
  ['menu-empty', parts.SidebarMenuEmpty],
  ['menu-item', parts.SidebarMenuItem],
  ['menu-skeleton', parts.SidebarMenuSkeleton],
  ['menu-sub-button', parts.SidebarMenuSubButton],
  ['menu-sub-item', parts.SidebarMenuSubItem],
  ['separator', parts.SidebarSeparator],
] satisfies [string, ComponentType<{ className: string }>][])(
  '%s marks its part, and a class of the caller wins',
  (marker, Part) => {
    const { container } = render(<Part className="flex-row gap-7" />);
    const element = container.querySelector(`[data-sidebar="${marker}"]`);
    expect(element?.classList).toContain('gap-7');
    expect(element?.className).not.toMatch(/flex-col|gap-[0-6]\b/);
  },
);

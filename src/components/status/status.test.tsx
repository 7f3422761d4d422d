import { createMemoryHistory, createRootRoute, createRouter, RouterProvider } from '@tanstack/react-router';
import { render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import type { DesktopUpdateState } from '@/lib/desktop/channels';

import { DefaultRouteErrorComponent } from './DefaultRouteErrorComponent';
import { isVersionSupported } from './useMobileAppVersionGate';

test.each([
  ['1.10.0', '1.9.9', true],
  ['2', '1.9.9', true],
  ['1.2.0', '1.2.0', true],
  ['1.2.3-beta', '1.2.0', false],
  [null, '1.0.0', false],
])('phone app %s where %s is the oldest one served', (version, minimum, expected) => {
  expect(isVersionSupported(version, minimum)).toBe(expected);
});

const required: DesktopUpdateState = {
  currentVersion: '1.0.0',
  errorMessage: null,
  isInApplicationsFolder: true,
  isOfferVisible: false,
  isRequired: true,
  progressPercent: 37.4,
  requiredVersion: '1.1.0',
  snoozedUntil: null,
  status: 'downloading',
  targetVersion: '1.1.0',
};

test('a required update shuts the program out, later dialogs included, and lets it in again', async () => {
  vi.resetModules();
  let push: (state: DesktopUpdateState) => void = () => {};
  window.veltranaDesktop = {
    platform: { platform: 'win32' },
    updates: {
      getState: () => Promise.resolve(required),
      onStateChanged: (listener: typeof push) => {
        push = listener;
        return () => {};
      },
    },
  } as unknown as Window['veltranaDesktop'];
  const { DesktopUpdateGate } = await import('./DesktopUpdateGate');

  const { container } = render(<DesktopUpdateGate />);
  const gate = await screen.findByRole('alertdialog', { name: 'Update erforderlich' });
  expect(document.activeElement).toBe(gate);
  expect(gate.textContent).toContain('37 % geladen');
  expect(gate.textContent).toContain('Installiert: 1.0.0 · Erforderlich: 1.1.0');

  const dialog = document.body.appendChild(document.createElement('div'));
  await vi.waitFor(() => expect(dialog.hasAttribute('inert')).toBe(true));

  push({ ...required, isRequired: false });
  await vi.waitFor(() => expect(screen.queryByRole('alertdialog')).toBeNull());
  expect([container, dialog].some((element) => element.hasAttribute('inert'))).toBe(false);
  delete window.veltranaDesktop;
  dialog.remove();
});

test('a page that could not load without a connection says that it tries again, and comes with it', async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  vi.spyOn(console, 'warn').mockReturnValue();
  const loader = vi.fn(() => Promise.resolve('')).mockRejectedValueOnce(new TypeError('Failed to fetch'));
  const routeTree = createRootRoute({
    loader,
    component: () => <h1>Forum</h1>,
    errorComponent: DefaultRouteErrorComponent,
  });
  const router = createRouter({ routeTree, history: createMemoryHistory() });
  render(<RouterProvider router={router as never} />);
  await screen.findByText('Prüfe deine Internetverbindung und versuche es erneut.');
  expect(screen.getAllByRole('button').map(({ textContent }) => textContent)).toEqual(['Erneut versuchen']);

  let answer = (_page: string) => {};
  loader.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  window.dispatchEvent(new Event('online'));
  await vi.waitFor(() => expect(screen.getByRole('button').getAttribute('aria-busy')).toBe('true'));
  answer('');
  await screen.findByRole('heading', { name: 'Forum' });
});

/*
 * Renders a link of the program and a foreign one inside a real router, clicks the first and
 * checks where each leads.
 */
import { createMemoryHistory, createRootRoute, createRouter, RouterProvider } from '@tanstack/react-router';
import { fireEvent, render, screen } from '@testing-library/react';
import { Button } from '@veltrana/design-system/button';
import { expect, test, vi } from 'vitest';

import { CaisyLink } from './CaisyLink';

test('a page of the program opens in it, anything else beside it', async () => {
  const follow = vi.fn();
  const Links = () => (
    <>
      <Button asChild onClick={follow}>
        <CaisyLink url="/forum">Forum</CaisyLink>
      </Button>
      <CaisyLink url="https://beispiel.de">Beispiel</CaisyLink>
    </>
  );
  const history = createMemoryHistory();
  // The tree holds only a root, so /forum matches no route; Links doubles as the not-found view to
  // stay on screen there.
  const routeTree = createRootRoute({ component: Links, notFoundComponent: Links });
  render(<RouterProvider router={createRouter({ routeTree, history }) as never} />);

  expect((await screen.findByRole('link', { name: 'Beispiel' })).getAttribute('target')).toBe('_blank');
  fireEvent.click(screen.getByRole('link', { name: 'Forum' }));
  // Proves that CaisyLink hands on the click handler which Button merges into its child.
  expect(follow).toHaveBeenCalledOnce();
  await vi.waitFor(() => expect(history.location.pathname).toBe('/forum'));
});

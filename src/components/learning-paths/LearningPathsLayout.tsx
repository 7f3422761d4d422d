/*
 * Puts the learning paths sidebar beside whichever child route the outlet renders.
 */
import { Outlet } from '@tanstack/react-router';

import { LearningPathsSidebar } from './LearningPathsSidebar';

export function LearningPathsLayout() {
  return (
    <>
      <LearningPathsSidebar />
      <Outlet />
    </>
  );
}

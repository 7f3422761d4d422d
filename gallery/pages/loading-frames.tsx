/*
 * Builds a gallery page of three sections, each drawing FrameSkeleton with its sidebar flag set
 * inside a FrameWindow, once for each of the kinds app, split and standalone.
 */
import { FrameSkeleton } from '@/components/app-shell/skeletons/FrameSkeleton';

import { FrameWindow } from '../FrameWindow';
import type { GalleryPage } from '../page';

const page: GalleryPage = {
  title: 'Rahmen, solange sie laden',
  sections: (
    [
      ['App', 'app'],
      ['Neben der Marke', 'split'],
      ['Für sich', 'standalone'],
    ] as const
  ).map(([title, kind]) => ({
    title,
    Example: () => (
      <FrameWindow>
        <FrameSkeleton kind={kind} sidebar />
      </FrameWindow>
    ),
  })),
};

export default page;

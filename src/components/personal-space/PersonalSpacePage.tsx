/*
 * Shows the view that the address asks for, with the section's mobile navigation above it and the
 * dialogs that belong to that place. View and dialogs share one key made from the view's content,
 * so they start afresh together, while an equal view in a new object keeps their state.
 */
import { Fragment } from 'react';

import { AppShellPage } from '@/components/app-shell/app-shell';
import type { PersonalSpaceView } from '@/lib/personal-space/search';

import { PersonalSpaceDialogs } from './dialogs/PersonalSpaceDialogs';
import { AllUsersFilesView } from './page/AllUsersFilesView';
import { CollectionView } from './page/CollectionView';
import { RootView } from './page/RootView';
import { TrashCollectionView } from './page/TrashCollectionView';
import { TrashRootView } from './page/TrashRootView';
import { PersonalSpaceMobileNav } from './PersonalSpaceSidebar';

export function PersonalSpacePage({ view }: { view: PersonalSpaceView }) {
  return (
    <AppShellPage width="wide">
      <PersonalSpaceMobileNav />
      {/* Each place begins anew, and whoever goes back leaves an open dialog behind. */}
      <Fragment key={JSON.stringify(view)}>
        <PersonalSpaceViewSwitch view={view} />
        <PersonalSpaceDialogs
          collectionId={view.type === 'collection' ? view.collectionId : null}
          isMenuTarget={view.type === 'root'}
        />
      </Fragment>
    </AppShellPage>
  );
}

/**
 * A new type of view needs a case here, as there is no default: without one the space below the
 * navigation would stay blank.
 */
function PersonalSpaceViewSwitch({ view }: { view: PersonalSpaceView }) {
  switch (view.type) {
    case 'root':
      return <RootView />;
    case 'collection':
      return <CollectionView collectionId={view.collectionId} />;
    case 'allUsersFiles':
      return <AllUsersFilesView />;
    case 'trashRoot':
      return <TrashRootView />;
    case 'trashCollection':
      return <TrashCollectionView collectionId={view.collectionId} />;
  }
}

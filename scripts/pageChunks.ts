import { existsSync } from 'node:fs';
import { resolve } from 'node:path';

import { normalizePath, type Rolldown } from 'vite';

/**
 * What always comes together travels in one file, with all that it imports. Left to itself the build makes a file of
 * whatever two screens share, down to single icons, and each costs the start of a page time. An earlier group keeps what
 * a later one would take, too: name what others need as well before the screens that need it.
 */
export const pageChunks: Rolldown.CodeSplittingOptions = {
  groups: inOrder([
    // What its modules import and never use travels with those who do.
    { name: 'start', tags: ['$initial'], includeDependenciesRecursively: false },
    group('calls', ['src/lib/api/links.ts']),
    // What the sign-in page shares with the pages behind it, which must not fetch that page for it.
    group('basics', [
      'node_modules/lucide-react/dist/esm/icons/{gift,rotate-ccw-clock}.mjs',
      'packages/design-system/src/{badge,field,input,input-group,segmented-nav,separator,TextField}.tsx',
      'src/components/account/kit/PasswordField.tsx',
      'src/components/page/awaitedPart.tsx',
      'src/hooks/useUserDetails.ts',
      'src/lib/api/createMutation.ts',
      'src/lib/tagManager.ts',
      'src/stores/authEntries.store.ts',
      'src/utils/pressEnd.ts',
    ]),
    group('sign-in', ['src/routes/_not-authed/{login,register}.tsx?tsr-split']),
    group('dialogs', ['packages/design-system/src/confirm-dialog.tsx']),
    group('frame', ['src/routes/_authed/route.tsx?tsr-split']),
    // Pages with little of their own, such as the notifications, ask nothing of the areas below.
    group('lists', [
      'node_modules/lucide-react/dist/esm/icons/mail.mjs',
      'packages/design-system/src/{item,TooltipButton}.tsx',
      'src/components/page/{ListEnd,ListGroup,Loaded}.tsx',
      'src/utils/{relativeTime,startOfDay}.ts',
    ]),
    { ...group('icons', ['node_modules/lucide-react']), minShareCount: 2 },
    // Small things that are needed far apart, by parts that need little else.
    group('small-things', [
      'node_modules/@tanstack/react-query/build/modern/useQueries.js',
      'packages/design-system/src/{data-table-window,sidebar-trigger}.tsx',
      'packages/utils/src/{letterScale,pluralize}.ts',
      'src/components/app-shell/keepers/MenuIntentConsumer.tsx',
      'src/components/app-shell/sidebar/sidebar-items.tsx',
      'src/hooks/useElementSize.ts',
      'src/lib/guidance/first-steps/{firstStepsHint,progress,queries}.ts',
      'src/lib/planner/{paths,today}.ts',
      'src/utils/isRendered.ts',
    ]),
    group('markup-rules', ['packages/rich-text/src/richtext-validator.ts']),
    group('markup', [
      'packages/design-system/src/SafeHtml.tsx',
      'packages/rich-text/src/{html,sanitizeRichtextHtml,schema}.ts',
    ]),
    // What the dashboard asks of all areas, which they ask of one another as well.
    group('queries', [
      'packages/design-system/src/{progress,stat-card}.tsx',
      'packages/shared/src/library/introContents.ts',
      'packages/shared/src/planner/{formats,once}.ts',
      'packages/utils/src/germanOrder.ts',
      'src/components/page/LoadedStat.tsx',
      'src/hooks/{useFocusKeeper,useLatest,usePassingTime}.ts',
      'src/lib/api/retryFailedQueries.ts',
      'src/lib/dashboard/queries.ts',
      'src/lib/library/contentKindBadges.ts',
      'src/lib/{flashcards,learning-paths,library,personal-space}/{queries,mutations}.ts',
    ]),
    // What the areas share, each with fewer of them than the one before.
    group(
      'areas',
      [
        'packages/design-system/src/{collapsible,meta,SectionHeading,sidebar-panel,sidebar-rows,sidebar-tree}.tsx',
        'packages/design-system/src/tone.ts',
        'src/components/app-shell/sidebar',
        'src/components/page',
      ],
      ['src/components/page/{Facets,SortSelect}.tsx'],
    ),
    group('choices', ['packages/design-system/src/{checkbox,custom-alert-dialog,popover}.tsx']),
    group('filters', [
      'packages/design-system/src/{combobox,filter-bar,filter-sheet,radio-group,select,selection-bar}.tsx',
      'packages/design-system/src/page-container.ts',
      'src/components/page/{Facets,SortSelect}.tsx',
      'src/hooks/{useDebounce,usePageWidth}.ts',
    ]),
    group('tables', ['packages/design-system/src/data-table.tsx']),
    group('texts', [
      'packages/design-system/src/tabs.tsx',
      'src/components/content/rich-text/CaisyRichtext.tsx',
      'src/lib/content/statuteReferences.ts',
    ]),
    // Whoever can open a dialog about cards has what waits for it, and tells when it can't be had.
    group('card-stores', [
      'src/components/flashcards/FlashcardDialogs.tsx',
      'src/components/flashcards/card/FlashcardBadges.tsx',
      'src/lib/flashcards/{cardTypes,countLabels}.ts',
      'src/stores/flashcards',
    ]),
    group('cards-frame', ['src/components/flashcards/sidebar']),
    group('cards', [
      'src/components/flashcards/kit',
      'src/components/flashcards/lists/{ListTable,RowActionsMenu,SelectionDialogs}.tsx',
    ]),
    group('card-texts', ['src/components/flashcards/card']),
    group('typed-texts', ['src/hooks/{useDataLossProtection,useUnsavedText,withSent}.ts']),
    group('forms', ['src/hooks/useForm.ts']),
    group('goals', ['src/components/content/goals', 'src/lib/planner/queries.ts']),
    group('plan', ['src/components/planner/{frame,kit}'], ['src/components/planner/kit/PlannerField.tsx']),
    group('plan-tasks', ['src/components/planner/tasks']),
    group('library', [
      'src/components/content/Callout.tsx',
      'src/components/library/frame/Library{Breadcrumb,MobileNav}.tsx',
      'src/lib/library/LibraryProvider.tsx',
    ]),
  ]),
};

function group(name: string, places: string[], others: string[] = []): Rolldown.CodeSplittingGroup {
  const [taken, left] = [places, others].map((all) => all.flatMap(expand));
  const isIn = (id: string, all: string[] = []) => all.some((place) => id.startsWith(place));
  return { name, test: (id) => isIn(id, taken) && !isIn(id, left) };
}

/** Files and folders of the house. Whoever moves one has to say so here. */
function expand(place: string): string[] {
  const [, before, names, after] = /^(.*)\{(.*)\}(.*)$/.exec(place) ?? [];
  if (names) return names.split(',').flatMap((name) => expand(`${before}${name}${after}`));

  const path = resolve(import.meta.dirname, '..', place);
  if (!existsSync(path.replace(/\?.*/, '')))
    throw new Error(`scripts/pageChunks.ts names ${place}, which is gone`);
  return [normalizePath(path)];
}

function inOrder(groups: Rolldown.CodeSplittingGroup[]) {
  return groups.map((each, index) => ({ ...each, priority: groups.length - index }));
}

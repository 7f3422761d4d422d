import type { Rolldown } from 'vite';

/**
 * What always comes together travels in one file, with all that it imports. Left to itself the build makes a file of
 * whatever two screens share, down to single icons. An earlier group keeps what a later one would take, too.
 */
export const pageChunks: Rolldown.CodeSplittingOptions = {
  groups: inOrder([
    { name: 'start', tags: ['$initial'] },
    // What the sign-in page shares with the pages behind it, which must not fetch that page for it.
    {
      name: 'basics',
      test: new RegExp(
        [
          '/packages/design-system/src/(badge|field|input|input-group|segmented-nav|separator|TextField)\\.tsx',
          '/src/components/account/kit/PasswordField\\.tsx',
          '/src/hooks/useUserDetails\\.ts',
          '/src/lib/api/createMutation\\.ts',
          '/src/stores/authEntries\\.store\\.ts',
          '/src/utils/(motion|pressEnd)\\.ts',
        ].join('|'),
      ),
    },
    { name: 'sign-in', test: /\/src\/routes\/_not-authed\/(login|register)\.tsx\?tsr-split/ },
    { name: 'dialogs', test: /\/design-system\/src\/confirm-dialog\.tsx/ },
    // The frame has no list to group or to sort, and shows no figures.
    {
      name: 'frame',
      test: /\/src\/(routes\/_authed\/route\.tsx\?tsr-split|components\/page\/(?!ListGroup|LoadedStat|SortSelect))/,
    },
    { name: 'icons', test: /\/lucide-react\//, minShareCount: 2 },
    // Pages with little of their own, such as the notifications, ask nothing of the areas below.
    {
      name: 'lists',
      test: /\/packages\/design-system\/src\/item\.tsx|\/src\/components\/page\/ListGroup\.tsx|\/src\/utils\/(relativeTime|startOfDay)\.ts/,
    },
    // What the dashboard asks of all areas, which they ask of one another as well.
    {
      name: 'queries',
      test: new RegExp(
        [
          '/packages/design-system/src/(progress|stat-card)\\.tsx',
          '/packages/shared/src/(library/introContents|planner/(formats|once))\\.ts',
          '/src/components/content/contentKindBadges\\.ts',
          '/src/components/page/LoadedStat\\.tsx',
          '/src/hooks/useLatest\\.ts',
          '/src/lib/api/retryFailedQueries\\.ts',
          '/src/lib/(flashcards|learning-paths|library|personal-space)/(queries|mutations)\\.ts',
          '/src/utils/germanOrder\\.ts',
        ].join('|'),
      ),
    },
  ]),
};

function inOrder(groups: Rolldown.CodeSplittingGroup[]) {
  return groups.map((group, index) => ({ ...group, priority: groups.length - index }));
}

/*
 * Shows one definition, found by the slug in the address, along with the content that uses it. The
 * query drives the page: its data sets the title, may redirect to another slug, and is handed to
 * the details once loaded. Names for the breadcrumb come with the definition itself, while the
 * sub-area of each usage is looked up in the library catalog, which loads separately.
 */
import { Link, Navigate } from '@tanstack/react-router';
import { ItemGroup, LinkedItem } from '@veltrana/design-system/item';
import { SectionHeading } from '@veltrana/design-system/SectionHeading';
import { Skeleton } from '@veltrana/design-system/skeleton';
import type { Definition, DefinitionUsage } from '@veltrana/shared/library/records';

import { AppShellPage } from '@/components/app-shell/app-shell';
import { loadingRegion } from '@/components/app-shell/skeletons/loadingRegion';
import { Callout, CALLOUT_TYPES } from '@/components/content/Callout';
import { CaisyRichtext } from '@/components/content/rich-text/CaisyRichtext';
import { Loaded } from '@/components/page/Loaded';
import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';
import { hasClientErrorIdentifier } from '@/lib/errorHandling/clientError';
import { findSubAreaById } from '@/lib/library/catalog';
import { slugRedirectTarget } from '@/lib/library/definitions';
import { getContentRoute } from '@/lib/library/libraryPaths';
import { useLibrary } from '@/lib/library/LibraryProvider';
import { useDefinitionBySlug } from '@/lib/library/queries';

import { type LibraryCrumb, withLibraryCrumb } from './frame/LibraryBreadcrumb';
import { LibraryMobileNav } from './frame/LibraryMobileNav';
import { LibraryPageHeader } from './frame/LibraryPageHeader';
import { LibraryLoadError, LibraryNotFound } from './frame/LibraryScreen';
import { ContentKindChip } from './table/ContentKindChip';

export function DefinitionPage({ slug }: { slug: string }) {
  const query = useDefinitionBySlug(slug);
  // While loading and after a failure, the title falls back to a general one.
  usePageTitleUpdate(query.data ? `${query.data.title} - Definition` : 'Definition - Bibliothek');

  // Before the data is there, this is undefined and nothing redirects.
  const currentSlug = query.data && slugRedirectTarget(slug, query.data.slug);
  // Replacing the entry keeps the old slug out of the history, where going back would only
  // redirect again.
  if (currentSlug)
    return <Navigate replace to="/library/definitionen/$slug" params={{ slug: currentSlug }} />;

  // A definition that doesn't exist gets the not-found screen, because trying again wouldn't help.
  // Other errors keep the header, with the library as the only crumb, and offer a retry.
  return (
    <AppShellPage width="narrow">
      <LibraryMobileNav />
      <Loaded
        query={query}
        loading={<DefinitionPageSkeleton />}
        failure={(retry, error) =>
          hasClientErrorIdentifier(error, 'not-found') ? (
            <LibraryNotFound what="Definition" />
          ) : (
            <>
              <LibraryPageHeader title="Definition" trail={withLibraryCrumb([])} />
              <LibraryLoadError title="Die Definition konnte nicht geladen werden" {...retry} />
            </>
          )
        }
      >
        {(definition) => <DefinitionDetails definition={definition} />}
      </Loaded>
    </AppShellPage>
  );
}

/**
 * The list of usages is left out with its heading when it is empty. Section and list both take
 * their accessible name from that heading, so the id has to match in all three places.
 */
function DefinitionDetails({ definition }: { definition: Definition }) {
  const { title, text, usedIn } = definition;
  return (
    <>
      <LibraryPageHeader title={title} trail={buildDefinitionTrail(definition)} />
      <Callout {...CALLOUT_TYPES.definition} collapsible={false}>
        <CaisyRichtext preset="reading" data={text} />
      </Callout>
      {usedIn.length > 0 && (
        <section aria-labelledby="definition-kommt-vor-in">
          <SectionHeading id="definition-kommt-vor-in" title="Kommt vor in" />
          <ItemGroup aria-labelledby="definition-kommt-vor-in">
            {usedIn.map((usage) => (
              <DefinitionUsageItem key={usage.id} usage={usage} />
            ))}
          </ItemGroup>
        </section>
      )}
    </>
  );
}

/**
 * Builds each address on the one before. With the slugs "zivilrecht" and "bgb-at", the crumbs lead
 * to /library/zivilrecht, /library/zivilrecht/bgb-at and /library/zivilrecht/bgb-at/definitionen,
 * followed by the definition itself.
 */
function buildDefinitionTrail({ breadcrumb, slug, title }: Definition) {
  const crumbs: LibraryCrumb[] = [];
  // A definition without a breadcrumb still gets a trail, made up of the library and its own
  // title.
  if (breadcrumb) {
    const { mainCategory, legalArea } = breadcrumb;
    const area = `/library/${mainCategory.slug}`;
    const subArea = `${area}/${legalArea.slug}`;
    crumbs.push(
      { label: mainCategory.name, href: area },
      { label: legalArea.name, href: subArea },
      { label: 'Definitionen', href: `${subArea}/definitionen` },
    );
  }
  return withLibraryCrumb([...crumbs, { label: title, href: `/library/definitionen/${slug}` }]);
}

function DefinitionUsageItem({ usage }: { usage: DefinitionUsage }) {
  const { id, kind, title, legalAreaId } = usage;
  const { state } = useLibrary();
  // The usage shows before the catalog has loaded, without a description. The same happens when it
  // has no legal area or the catalog doesn't know it.
  const subArea = state.status === 'success' && legalAreaId && findSubAreaById(state.catalog, legalAreaId);

  return (
    <LinkedItem
      media={<ContentKindChip kind={kind} size="compact" />}
      link={<Link {...getContentRoute(kind, id)}>{title}</Link>}
      description={subArea && subArea.name}
    />
  );
}

/**
 * It uses the real header component, so the title's place is already taken when the text arrives.
 * Only the block below is marked as the loading region.
 */
function DefinitionPageSkeleton() {
  return (
    <>
      <LibraryPageHeader title={<Skeleton className="h-8 w-64" />} />
      <div {...loadingRegion('Wird geladen')} className="flex flex-col gap-8">
        <Skeleton className="h-40" />
        <div className="flex flex-col gap-4">
          <Skeleton className="h-6 w-40" />
          <Skeleton className="h-32" />
        </div>
      </div>
    </>
  );
}

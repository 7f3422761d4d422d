/*
 * Shows one page of component examples, chosen by the address, beside a list of links to the
 * others. The address is read once when the module loads, so a link in the list loads the document
 * anew. The chosen page's module arrives as a promise, which Page unwraps and turns into sections.
 */
import { Button } from '@veltrana/design-system/button';
import { TooltipProvider } from '@veltrana/design-system/tooltip';
import { Suspense, use, useEffect, useState } from 'react';

import type { GalleryPage, GallerySection } from './page';

// Loaded one at a time: a page that is being worked on cannot take the others down.
const PAGES = import.meta.glob<GalleryPage>('./pages/*.tsx', { import: 'default' });
/**
 * './pages/button.tsx' becomes 'button', the same form that the page parameter takes.
 */
const PAGE_IDS = Object.keys(PAGES).map((path) => path.slice('./pages/'.length, -'.tsx'.length));

const search = new URLSearchParams(window.location.search);
const pageId = search.get('page') ?? 'button';
/**
 * Called once, outside the component, because use needs the same promise at every render. An
 * unknown name finds no loader and leaves undefined, which shows the sentence that there is no
 * such page.
 */
const loadedPage = PAGES[`./pages/${pageId}.tsx`]?.();

/** `?page=button&scheme=dark`; with `&bare` only the examples show, for pictures and tests. */
export function Gallery() {
  const [isDark, setIsDark] = useState(search.get('scheme') === 'dark');

  useEffect(() => {
    document.documentElement.classList.toggle('dark', isDark);
    // Lets the browser's own parts, such as scroll bars and form controls, follow the scheme.
    document.documentElement.style.colorScheme = isDark ? 'dark' : 'light';
  }, [isDark]);

  const page = (
    <main className="flex min-w-0 flex-col gap-12 p-4 sm:p-8 lg:p-12">
      <Suspense>{loadedPage ? <Page page={loadedPage} /> : <p>Diese Seite gibt es nicht.</p>}</Suspense>
    </main>
  );
  // Comes after the effect, so the scheme in the address also holds here, where there is no button
  // to change it.
  if (search.has('bare')) return <TooltipProvider>{page}</TooltipProvider>;

  return (
    <TooltipProvider>
      <div className="lg:grid lg:grid-cols-[13rem_1fr]">
        <nav
          aria-label="Familien"
          className="bg-page flex gap-1 overflow-x-auto border-b p-3 lg:sticky lg:top-0 lg:h-dvh lg:flex-col lg:border-r lg:border-b-0"
        >
          <Button
            type="button"
            variant="subtle"
            size="sm"
            className="mb-2"
            onClick={() => setIsDark(!isDark)}
          >
            {isDark ? 'Hell zeigen' : 'Dunkel zeigen'}
          </Button>
          {PAGE_IDS.map((id) => (
            <a
              key={id}
              href={`?page=${id}${isDark ? '&scheme=dark' : ''}`}
              aria-current={id === pageId ? 'page' : undefined}
              className="hover:bg-accent aria-[current=page]:bg-selected aria-[current=page]:text-selected shrink-0 rounded-md px-3 py-1.5 text-sm aria-[current=page]:font-semibold"
            >
              {id}
            </a>
          ))}
        </nav>
        {page}
      </div>
    </TooltipProvider>
  );
}

function Page({ page }: { page: Promise<GalleryPage> }) {
  // Suspends until the module has loaded; the Suspense in Gallery shows nothing meanwhile.
  const { title, sections } = use(page);

  return (
    <>
      <h1 className="type-page-title">{title}</h1>
      {sections.map((section) => (
        <Section key={section.title} {...section} />
      ))}
    </>
  );
}

function Section({ title, note, Example }: GallerySection) {
  return (
    <section aria-label={title} className="flex flex-col gap-4">
      <div>
        <h2 className="type-section-title">{title}</h2>
        {note && <p className="max-w-page-sm type-meta">{note}</p>}
      </div>
      <Example />
    </section>
  );
}

import { useEffect, useState } from 'react';

import type { GalleryPage, GallerySection } from './page';

const PAGES = Object.entries(
  import.meta.glob<GalleryPage>('./pages/*.tsx', { eager: true, import: 'default' }),
).map(([path, page]) => ({ id: path.slice('./pages/'.length, -'.tsx'.length), ...page }));

/** `?page=button&scheme=dark`; with `bare` only the sections show, for screenshots and tests. */
export function Gallery() {
  const search = new URLSearchParams(window.location.search);
  const page = PAGES.find(({ id }) => id === search.get('page')) ?? PAGES[0];
  const [isDark, setIsDark] = useState(search.get('scheme') === 'dark');

  useEffect(() => {
    document.documentElement.classList.toggle('dark', isDark);
    document.documentElement.style.colorScheme = isDark ? 'dark' : 'light';
  }, [isDark]);

  if (!page) return <p className="p-8">Noch keine Seite in gallery/pages.</p>;
  const sections = page.sections.map((section) => <Section key={section.title} {...section} />);
  if (search.has('bare')) return <main className="flex flex-col gap-10 p-4 sm:p-8">{sections}</main>;

  return (
    <div className="lg:grid lg:grid-cols-[15rem_1fr]">
      <nav
        aria-label="Familien"
        className="bg-page flex gap-1 overflow-x-auto border-b p-3 lg:sticky lg:top-0 lg:h-dvh lg:flex-col lg:border-r lg:border-b-0 lg:p-4"
      >
        <button
          type="button"
          className="hover:bg-accent mb-2 shrink-0 rounded-md border px-3 py-1.5 text-left text-sm"
          onClick={() => setIsDark(!isDark)}
        >
          {isDark ? 'Hell zeigen' : 'Dunkel zeigen'}
        </button>
        {PAGES.map(({ id, title }) => (
          <a
            key={id}
            href={`?page=${id}${isDark ? '&scheme=dark' : ''}`}
            aria-current={id === page.id ? 'page' : undefined}
            className="hover:bg-accent aria-[current=page]:bg-selected aria-[current=page]:text-selected shrink-0 rounded-md px-3 py-1.5 text-sm aria-[current=page]:font-semibold"
          >
            {title}
          </a>
        ))}
      </nav>
      <main className="flex min-w-0 flex-col gap-12 p-4 sm:p-8 lg:p-12">
        <h1 className="type-page-title">{page.title}</h1>
        {sections}
      </main>
    </div>
  );
}

function Section({ title, note, Example }: GallerySection) {
  return (
    <section aria-label={title} className="flex flex-col gap-4">
      <div>
        <h2 className="type-section-title">{title}</h2>
        {note && <p className="type-meta max-w-page-sm">{note}</p>}
      </div>
      <Example />
    </section>
  );
}

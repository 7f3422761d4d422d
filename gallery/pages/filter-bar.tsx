/*
 * Shows the filter controls in three settings: a scrolling row of kinds, facets placed in the bar,
 * and facets in a sheet with the chosen values repeated as chips. Each facet's choice is an array
 * of option values in the state of its example, handed down with its setter, so bar, sheet and
 * chips agree when they share it. The tags take a longer path: a hook delays them with a timer and
 * hands them out ten at a time. Search texts and result counts are for display only and filter
 * nothing.
 */
import {
  FilterBar,
  FilterBarCount,
  FilterBarEnd,
  FilterBarRow,
  FilterChip,
  FilterChips,
  FilterFacet,
  FilterResetButton,
  FilterSearch,
} from '@veltrana/design-system/filter-bar';
import { FilterSheet, FilterSheetFacet, FilterSheetGroup } from '@veltrana/design-system/filter-sheet';
import { ToggleGroup, ToggleGroupItem } from '@veltrana/design-system/toggle-group';
import { useEffect, useState } from 'react';

import type { GalleryPage } from '../page';

/**
 * FacetsInTheBar and FacetsInTheSheet can be named here before they appear because function
 * declarations are hoisted. The option constants further down are read only when those components
 * render, after the module has finished loading.
 */
const page: GalleryPage = {
  title: 'Filter',
  sections: [
    {
      title: 'Arten über der Liste',
      note: 'Auf dem Telefon bleibt die Reihe in einer Zeile und rollt bis an den Rand.',
      Example: () => (
        <FilterBarRow scroll>
          <ToggleGroup type="single" variant="pill" defaultValue="Alle" aria-label="Art">
            {['Alle', 'Fälle', 'Artikel', 'Recht Aktuell', 'Methodenschule', 'Karteikarten'].map((kind) => (
              <ToggleGroupItem key={kind} value={kind}>
                {kind}
              </ToggleGroupItem>
            ))}
          </ToggleGroup>
        </FilterBarRow>
      ),
    },
    {
      title: 'Filter in der Leiste',
      note: 'Ohne Chips zeigt jeder Filter seine Auswahl selbst.',
      Example: FacetsInTheBar,
    },
    {
      title: 'Filter im Blatt, Auswahl als Chips',
      note: 'Die Tags kommen vom Server: langsam, seitenweise, und bei „Fehler“ gar nicht.',
      Example: FacetsInTheSheet,
    },
  ],
};

export default page;

/**
 * toOptions is a hoisted declaration, so these constants may call it above its definition.
 */
const AREAS = toOptions(['Zivilrecht', 'Strafrecht', 'Öffentliches Recht']);
const LEVELS = toOptions(['Neu', 'Unsicher', 'Gut gelernt']);
const TOPICS = toOptions([
  'Anfechtung',
  'Besitz',
  'Besitz', // two areas may call a topic the same
  'Betrug',
  'Diebstahl',
  'Grundrechte',
  'Rechtsgeschäftsähnliche Handlungen und Grundstücksverkehrsgenehmigungszuständigkeiten',
  'Stellvertretung',
  'Verwaltungsakt',
]);
/**
 * 45 tags make four full pages of ten and a last one of five, enough to see loading more come to
 * an end.
 */
const TAGS = toOptions(Array.from({ length: 45 }, (_, index) => `Klausur ${index + 1}`));

function toOptions(labels: readonly string[]) {
  // The index keeps values unique when labels repeat: the two "Besitz" entries become "Besitz-1"
  // and "Besitz-2". Values therefore depend on position, and putting a topic in front of them
  // would break the preselected values below.
  return labels.map((label, index) => ({ value: `${label}-${index}`, label }));
}

function FacetsInTheBar() {
  const [search, setSearch] = useState('Eigentum');
  // Even the single facet keeps its choice in an array, here with one entry.
  const [area, setArea] = useState(['Strafrecht-1']);
  const [topics, setTopics] = useState(['Besitz-1', 'Betrug-3', 'Diebstahl-4']);
  const [levels, setLevels] = useState<string[]>([]);

  return (
    <FilterBar>
      <FilterBarRow>
        <FilterSearch value={search} onValueChange={setSearch} placeholder="Fragen durchsuchen" />
        <FilterFacet single label="Rechtsgebiet" options={AREAS} value={area} onValueChange={setArea} />
        <FilterFacet label="Thema" options={TOPICS} value={topics} onValueChange={setTopics} />
        <FilterFacet label="Stand" options={LEVELS} value={levels} onValueChange={setLevels} />
        <FilterBarEnd>
          <FilterBarCount total={12} found={3} />
        </FilterBarEnd>
      </FilterBarRow>
    </FilterBar>
  );
}

function FacetsInTheSheet() {
  const [search, setSearch] = useState('');
  // Index 6 is the very long label, preselected to show how a chip copes with it.
  const [topics, setTopics] = useState(['Besitz-1', TOPICS[6]?.value ?? '']);
  const [levels, setLevels] = useState<string[]>([]);
  const [tags, setTags] = useState<string[]>([]);
  const tagSearch = useSlowTags();

  // One list feeds both the sheet's facets and the chips, so the two can't drift apart. Tags are
  // left out because their options come from tagSearch.
  const facets = [
    { label: 'Thema', options: TOPICS, value: topics, onValueChange: setTopics },
    { label: 'Stand', options: LEVELS, value: levels, onValueChange: setLevels, single: true },
  ];
  // Starts at 2, from the two preselected topics. At 0 the chip row and its reset button
  // disappear.
  const count = topics.length + levels.length + tags.length;
  // Empties the three choices but leaves the search text alone.
  const reset = () => [setTopics, setLevels, setTags].forEach((set) => set([]));

  // The sheet's side follows the window width at render: 1023 gives the bottom, 1024 the right.
  // selectedOptions is taken from the full TAGS list, so a chosen tag keeps its label even when
  // the loaded pages don't contain it.
  return (
    <FilterBar chips>
      <FilterBarRow>
        <FilterSearch value={search} onValueChange={setSearch} placeholder="Karten durchsuchen" />
        <FilterSheet
          count={count}
          results={42}
          onReset={reset}
          side={window.innerWidth < 1024 ? 'bottom' : 'right'}
        >
          <FilterSheetGroup label="Sortieren">
            <ToggleGroup type="single" variant="pill" defaultValue="new" aria-label="Sortieren">
              <ToggleGroupItem value="new">Neueste</ToggleGroupItem>
              <ToggleGroupItem value="due">Fällige</ToggleGroupItem>
            </ToggleGroup>
          </FilterSheetGroup>
          {facets.map((facet) => (
            <FilterSheetFacet key={facet.label} {...facet} />
          ))}
          <FilterSheetFacet
            label="Tags"
            value={tags}
            onValueChange={setTags}
            selectedOptions={TAGS.filter((tag) => tags.includes(tag.value))}
            {...tagSearch}
          />
        </FilterSheet>
        <FilterFacet label="Thema" options={TOPICS} value={topics} onValueChange={setTopics} />
        <FilterBarEnd>
          <FilterBarCount total={1248} />
        </FilterBarEnd>
      </FilterBarRow>
      {count > 0 && (
        <FilterChips>
          {facets.flatMap(({ label, options, value, onValueChange }) =>
            options
              .filter((option) => value.includes(option.value))
              .map((option) => (
                <FilterChip
                  key={option.value}
                  filter={label}
                  label={option.label}
                  onRemove={() => onValueChange(value.filter((chosen) => chosen !== option.value))}
                />
              )),
          )}
          <FilterResetButton onClick={reset} />
        </FilterChips>
      )}
    </FilterBar>
  );
}

/** A server that takes its time, answers in pages and fails when asked for "Fehler". */
function useSlowTags() {
  const [query, setQuery] = useState('');
  const [pages, setPages] = useState(1);
  // null means no answer yet, while an empty array is an answer without matches; loading depends
  // on the difference.
  const [answer, setAnswer] = useState<typeof TAGS | null>(null);

  // Each change of query or pages cancels the waiting timer, so quick typing yields one answer,
  // 800 ms after the last change. The answer is cut from the start up to pages * 10, so page two
  // replaces 10 tags with 20 instead of appending.
  useEffect(() => {
    const timer = setTimeout(() => {
      const found = query === 'Fehler' ? [] : TAGS.filter((tag) => tag.label.includes(query));
      setAnswer(found.slice(0, pages * 10));
    }, 800);
    return () => clearTimeout(timer);
  }, [query, pages]);

  // A full answer suggests more: 10 tags on page one equal 1 * 10, while 45 on page five fall
  // short of 50. Just after onLoadMore, pages is 2 but the answer still holds 10, so hasMore is
  // false until the longer list arrives.
  return {
    options: answer ?? [],
    loading: answer === null,
    hasMore: answer !== null && answer.length === pages * 10,
    // A new text starts again at page one and drops the old answer, so matches for the previous
    // text aren't shown under it.
    onSearch(text: string) {
      setQuery(text);
      setPages(1);
      setAnswer(null);
    },
    onLoadMore: () => setPages(pages + 1),
  };
}

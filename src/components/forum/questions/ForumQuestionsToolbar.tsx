/*
 * Renders the search, filter and sort controls for a question list without keeping any of their
 * values. Each control reads the current search and reports only the keys it changes, so the
 * caller has to merge a change into the search instead of replacing it. Undefined means "not set"
 * throughout: it clears a filter and also stands for the usual order. On a narrow page the search
 * field gets a row of its own above the other tools.
 */
import {
  FilterBar,
  FilterBarEnd,
  FilterBarRow,
  FilterFacet,
  FilterResetButton,
} from '@veltrana/design-system/filter-bar';
import { FORUM_QUESTION_STATUSES } from '@veltrana/shared/forum/records';
import { useRef } from 'react';

import { SortSelect } from '@/components/page/SortSelect';
import { useIsMobile } from '@/hooks/use-mobile';
import { useIsNarrowPage } from '@/hooks/usePageWidth';
import { type ForumListSearch, type ForumListSort, resolveForumSort } from '@/lib/forum/listSearch';
import { subjectOptions, useForumNames } from '@/lib/forum/subjects';
import { FORUM_STATUS_LABELS } from '@/lib/forum/texts';

import { ForumSearchInput } from './ForumSearchInput';

export type ForumFilterKey = 'audience' | 'status' | 'subfield' | 'topic';

/** Leaves the order as it is. */
export const NO_FILTERS = {
  audience: undefined,
  q: undefined,
  status: undefined,
  subfield: undefined,
  topic: undefined,
} satisfies ForumListSearch;

type ForumQuestionsToolbarProps = {
  /**
   * The facets to offer, shown in this order.
   */
  filters: readonly ForumFilterKey[];
  search: ForumListSearch;
  onChange: (change: ForumListSearch) => void;
};

export function ForumQuestionsToolbar({ filters, search, onChange }: ForumQuestionsToolbarProps) {
  const bar = useRef<HTMLDivElement>(null);
  const isStacked = useIsNarrowPage(bar);
  // Only the filters offered here count, and the order never does. With filters ['status'] and a
  // search of only topic and sort, there is no reset button. An empty q counts as not set.
  const isAnySet = Boolean(search.q) || filters.some((key) => search[key] !== undefined);

  const searchInput = (
    <ForumSearchInput value={search.q} onChange={onChange} className={isStacked ? 'w-full' : undefined} />
  );
  const tools = (
    <>
      {filters.map((key) => (
        <ForumFacet key={key} filter={key} search={search} onChange={onChange} />
      ))}
      {isAnySet && <FilterResetButton onClick={() => onChange(NO_FILTERS)} />}
      <FilterBarEnd>
        <ForumSortSelect search={search} onChange={onChange} />
      </FilterBarEnd>
    </>
  );

  return (
    <FilterBar ref={bar}>
      {isStacked ? (
        <>
          <FilterBarRow>{searchInput}</FilterBarRow>
          <FilterBarRow>{tools}</FilterBarRow>
        </>
      ) : (
        <FilterBarRow>
          {searchInput}
          {tools}
        </FilterBarRow>
      )}
    </FilterBar>
  );
}

/**
 * Stands for "no filter" inside the facet only. It is turned into undefined before onChange, so it
 * must not match the value of a real option.
 */
const ALL_FACET_VALUE = '__all';

const FORUM_AUDIENCE_OPTIONS = [
  { value: 'legal_field', label: 'Fachforum' },
  { value: 'university', label: 'Uni-Forum' },
];
const FORUM_STATUS_OPTIONS = FORUM_QUESTION_STATUSES.map((value) => ({
  value,
  label: FORUM_STATUS_LABELS[value],
}));

const FACET_LABELS: Record<ForumFilterKey, string> = {
  audience: 'Bereich',
  status: 'Status',
  subfield: 'Teilgebiet',
  topic: 'Thema',
};

type ForumFacetProps = Omit<ForumQuestionsToolbarProps, 'filters'> & { filter: ForumFilterKey };

function ForumFacet({ filter, search, onChange }: ForumFacetProps) {
  const names = useForumNames();
  const isMobile = useIsMobile();
  // Functions rather than finished lists, so only the chosen filter's options are built: for
  // 'status', subjectOptions is not called at all.
  const options = {
    audience: () => FORUM_AUDIENCE_OPTIONS,
    status: () => FORUM_STATUS_OPTIONS,
    subfield: () => subjectOptions(names.subfields),
    topic: () => subjectOptions(names.topics),
  }[filter]();
  const selected = search[filter];

  // The facet speaks in arrays even with a single choice, so one value is wrapped and none becomes
  // []. On the way back, "Alle" is mapped to undefined, and an empty array destructures to
  // undefined too, so both clear the filter.
  return (
    <FilterFacet
      single
      label={FACET_LABELS[filter]}
      options={[{ value: ALL_FACET_VALUE, label: 'Alle' }, ...options]}
      phone={isMobile ? 'fullscreen' : undefined}
      value={selected ? [selected] : []}
      onValueChange={([value]) => onChange({ [filter]: value === ALL_FACET_VALUE ? undefined : value })}
    />
  );
}

const FORUM_SORT_LABELS: readonly { value: ForumListSort; label: string }[] = [
  { value: 'relevance', label: 'Relevanz' },
  { value: 'newest', label: 'Neueste' },
  { value: 'upvotes', label: 'Beliebteste' },
];

function ForumSortSelect({ search, onChange }: Omit<ForumQuestionsToolbarProps, 'filters'>) {
  // The usual order is sent as undefined and thus not pinned. With a search text, picking
  // 'relevance' sends undefined and 'newest' sends 'newest'; without one, 'newest' sends
  // undefined. This has to agree with what resolveForumSort falls back to.
  const usual = search.q ? 'relevance' : 'newest';

  return (
    <SortSelect
      value={resolveForumSort(search)}
      options={FORUM_SORT_LABELS.filter(({ value }) => value !== 'relevance' || search.q)}
      onChange={(sort) => onChange({ sort: sort === usual ? undefined : sort })}
    />
  );
}

/*
 * Shows one array of facets in two ways: a sheet for choosing values, and chips for taking them
 * back. Neither keeps the choice itself; it arrives in each facet's `value`, changes leave through
 * `onValueChange`, and both share the caller's `onReset`.
 */
import { FilterChip, FilterChips, FilterResetButton } from '@veltrana/design-system/filter-bar';
import { FilterSheet, FilterSheetFacet } from '@veltrana/design-system/filter-sheet';
import type { ComponentProps, ReactNode } from 'react';

import { useIsMobile } from '@/hooks/use-mobile';

export type Facet = ComponentProps<typeof FilterSheetFacet>;

type FacetsProps = { facets: readonly Facet[]; onReset: () => void };

type FacetSheetProps = FacetsProps & {
  results: number | undefined;
  /** Settings that are no facet. */
  children?: ReactNode;
};

/** All that a list can be narrowed by. */
export function FacetSheet({ facets, results, onReset, children }: FacetSheetProps) {
  const isMobile = useIsMobile();
  // The count adds up chosen values, not facets: two chosen in one and one in another make 3.
  // Settings passed as children don't count.
  return (
    <FilterSheet
      count={facets.reduce((count, { value }) => count + value.length, 0)}
      results={results}
      side={isMobile ? 'bottom' : 'right'}
      onReset={onReset}
    >
      {children}
      {facets.map((facet) => (
        <FilterSheetFacet key={facet.label} {...facet} />
      ))}
    </FilterSheet>
  );
}

/** What a list is narrowed to, to be taken back one by one or at once. */
export function FacetChips({ facets, onReset }: FacetsProps) {
  // A chosen value without a matching option gets no chip. Removing "a" from ["a", "b"] hands on
  // ["b"].
  return (
    <FilterChips>
      {facets.flatMap(({ label: filter, options, value: chosen, selectedOptions = options, onValueChange }) =>
        selectedOptions
          .filter(({ value }) => chosen.includes(value))
          .map(({ label, value }) => (
            <FilterChip
              key={`${filter} ${value}`}
              filter={filter}
              label={label}
              onRemove={() => onValueChange(chosen.filter((other) => other !== value))}
            />
          )),
      )}
      <FilterResetButton onClick={onReset} />
    </FilterChips>
  );
}

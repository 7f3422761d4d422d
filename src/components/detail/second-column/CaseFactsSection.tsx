/*
 * Puts the facts of a case into a titled card; null goes on to LinkedText, and the card is drawn
 * all the same.
 */
import type { ContentRichText } from '@veltrana/shared/library/records';
import { Box } from 'lucide-react';

import { LinkedText } from '../text/LinkedText';
import { SecondColumnCard } from './SecondColumnCard';

/** The facts of a case beside its solution. */
export function CaseFactsSection({ facts }: { facts: ContentRichText | null }) {
  return (
    <SecondColumnCard icon={<Box />} title="Sachverhalt">
      <LinkedText data={facts} />
    </SecondColumnCard>
  );
}

/*
 * Lists the area of a question, its subfields and its topics as label and value pairs in a card.
 * The audience of the question picks the rows: a university question gets one row from its own
 * data, any other gets rows whose names come from the taxonomy. While the taxonomy loads, the ids
 * on the question tell which rows to hold open with a skeleton.
 */
import { Badge } from '@veltrana/design-system/badge';
import { Card, CardContent } from '@veltrana/design-system/card';
import { Skeleton } from '@veltrana/design-system/skeleton';
import type { ForumQuestion } from '@veltrana/shared/forum/records';
import { LockOpen } from 'lucide-react';
import type { ReactNode } from 'react';

import type { QuestionTaxonomy } from '@/lib/forum/taxonomy';
import { universityShortName } from '@/lib/forum/texts';

type ForumQuestionMetaProps = { question: ForumQuestion; taxonomy: QuestionTaxonomy };

/** Where a question belongs. */
export function ForumQuestionMeta({ question, taxonomy }: ForumQuestionMetaProps) {
  return (
    <aside aria-label="Details zur Frage">
      <Card size="sm">
        <CardContent>
          <dl className="flex flex-col gap-4">
            {question.audience === 'university' ? (
              <UniversityRow university={question.university} />
            ) : (
              <LegalFieldRows question={question} taxonomy={taxonomy} />
            )}
          </dl>
        </CardContent>
      </Card>
    </aside>
  );
}

function UniversityRow({ university }: Pick<ForumQuestion, 'university'>) {
  // Filtering by Boolean drops a missing university, so the row then reads "Uni-Forum" without a
  // dangling dot. With one, the short name follows the dot and the full name stands below.
  return (
    <ForumMetaRow label="Bereich">
      <span className="flex items-center gap-1.5">
        {['Uni-Forum', university && universityShortName(university)].filter(Boolean).join(' · ')}
        <LockOpen aria-hidden className="text-icon size-4 shrink-0" />
      </span>
      {university && <span className="type-meta block">{university}</span>}
    </ForumMetaRow>
  );
}

function LegalFieldRows({ question, taxonomy }: ForumQuestionMetaProps) {
  const { isLoading, legalField, subfields, topics } = taxonomy;
  // While loading, only ids are known: two ids and no names yet still give a row, with a skeleton
  // in it. Afterwards the names decide, so ids for which no name was found leave no empty row
  // behind.
  const isShown = (ids: readonly string[], names: readonly string[]) =>
    isLoading ? ids.length > 0 : names.length > 0;

  // The area row has a skeleton only while a legalFieldId waits for its name. Without an id, or
  // when loading ends without a name, it falls back to plain "Fachforum".
  return (
    <>
      <ForumMetaRow label="Bereich">
        {legalField ? (
          `Fachforum · ${legalField}`
        ) : isLoading && question.legalFieldId ? (
          <span className="flex items-center gap-1">
            Fachforum · <Skeleton className="h-4 w-20" />
          </span>
        ) : (
          'Fachforum'
        )}
      </ForumMetaRow>
      {isShown(question.subfieldsIds, subfields) && (
        <ForumMetaRow label="Teilgebiet">
          {isLoading ? <Skeleton className="h-4 w-28" /> : subfields.join(', ')}
        </ForumMetaRow>
      )}
      {isShown(question.topicsIds, topics) && (
        <ForumMetaRow label="Themen">
          {isLoading ? (
            <Skeleton className="h-4 w-28" />
          ) : (
            <span className="mt-1 flex flex-wrap gap-1.5">
              {topics.map((topic) => (
                <Badge key={topic} title={topic} className="max-w-full shrink">
                  <span className="truncate">{topic}</span>
                </Badge>
              ))}
            </span>
          )}
        </ForumMetaRow>
      )}
    </>
  );
}

/**
 * Renders a dt and a dd, so it has to stand inside a dl; HTML allows a div around such a pair
 * there.
 */
export function ForumMetaRow({ label, children }: { label: string; children: ReactNode }) {
  return (
    <div>
      <dt className="text-muted-foreground text-xs">{label}</dt>
      <dd className="mt-0.5 text-sm">{children}</dd>
    </div>
  );
}

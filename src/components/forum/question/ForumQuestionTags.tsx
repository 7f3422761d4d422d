/*
 * Turns what a question belongs to into links. A university question gets one tag that follows
 * areaLink, while any other gets a tag for each subject name, which opens the platform search for
 * that name. Both kinds share their classes, so that long names are cut off inside the tag and
 * stay readable in its title.
 */
import { Link, type LinkProps } from '@tanstack/react-router';
import { Badge } from '@veltrana/design-system/badge';
import { Skeleton } from '@veltrana/design-system/skeleton';
import type { ForumQuestion } from '@veltrana/shared/forum/records';
import { School } from 'lucide-react';

import { useIsMobile } from '@/hooks/use-mobile';
import { isDesktop } from '@/lib/desktop/bridge';
import type { QuestionTaxonomy } from '@/lib/forum/taxonomy';
import { universityShortName } from '@/lib/forum/texts';

type ForumQuestionTagsProps = {
  question: ForumQuestion;
  taxonomy: QuestionTaxonomy;
  areaLink: Pick<LinkProps, 'params' | 'search' | 'to'>;
};

/** Lead from a question to others like it: those of the university, or all that the platform has on the subject. */
export function ForumQuestionTags({ question, taxonomy, areaLink }: ForumQuestionTagsProps) {
  const { audience, university } = question;
  if (audience === 'university') {
    // Without a university there is nothing to link to, and no empty list is left for screen
    // readers.
    return (
      university && (
        <ul aria-label="Bereich" className="flex">
          <li className="flex min-w-0">
            <Badge asChild className={TAG_CLASSES}>
              <Link {...areaLink} title={university}>
                <School aria-hidden />
                <span className="truncate">{universityShortName(university)}</span>
              </Link>
            </Badge>
          </li>
        </ul>
      )
    );
  }
  return <SubjectTags taxonomy={taxonomy} />;
}

function SubjectTags({ taxonomy }: { taxonomy: QuestionTaxonomy }) {
  const { isLoading, legalField, subfields, topics } = taxonomy;
  const isMobile = useIsMobile();
  // One skeleton stands for all tags, since their number is known only with the names.
  if (isLoading) return <Skeleton className="h-5 w-40 rounded-full" />;

  // The name serves as React key and as search term, so it may occur only once. A legal field "A"
  // with subfields "B" and topics "B" and "C" gives A, B, C. A missing legal field becomes an
  // empty array, which flat removes.
  const names = [...new Set([legalField ?? [], subfields, topics].flat())];
  if (names.length === 0) return null;

  // On a wide screen people look things up beside the thread.
  const place = !isDesktop && !isMobile ? { target: '_blank', rel: 'noopener noreferrer' } : {};
  return (
    <ul aria-label="Rechtsgebiet, Teilgebiete und Themen" className="flex flex-wrap gap-1.5 max-lg:gap-y-4">
      {names.map((name) => (
        <li key={name} className="flex min-w-0">
          <Badge asChild className={TAG_CLASSES}>
            <Link to="/search" search={{ find: name }} title={name} {...place}>
              <span className="truncate">{name}</span>
            </Link>
          </Badge>
        </li>
      ))}
    </ul>
  );
}

const TAG_CLASSES = 'max-w-full shrink';

/*
 * Builds the header of a forum page from a few optional props. The trail and the back link both
 * derive from `breadcrumbs`, so a page states its place only once. The button for asking appears
 * only if a handler is given, and the remaining props go to `SectionPageHeader` as they are.
 */
import { Link, type LinkProps } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { Tooltip, TooltipContent, TooltipTrigger } from '@veltrana/design-system/tooltip';
import { ArrowLeft, Plus } from 'lucide-react';
import { type MouseEvent, type ReactNode } from 'react';

import { SectionPageHeader } from '@/components/page/SectionPageHeader';
import { Trail } from '@/components/page/Trail';
import { firstStepsHint } from '@/lib/guidance/first-steps/firstStepsHint';

type CrumbLink = Pick<LinkProps, 'to' | 'params' | 'search'>;

/** A step of a page's trail. Without a link it is the page itself. */
export type ForumCrumb = { label: string; link?: CrumbLink };

/** Where every trail starts. */
export const FORUM_ROOT_CRUMB: ForumCrumb = { label: 'Forum', link: { to: '/forum' } };

type ForumPageHeaderProps = {
  title: ReactNode;
  /** Beside the title. */
  badge?: ReactNode;
  description?: ReactNode;
  /** Without them the page belongs to the forum's first level. */
  breadcrumbs?: readonly ForumCrumb[];
  onAskQuestion?: (event: MouseEvent<HTMLButtonElement>) => void;
};

export function ForumPageHeader({ breadcrumbs = [], onAskQuestion, ...header }: ForumPageHeaderProps) {
  // Back leads to the last crumb that has a link. For Forum (link), a legal field (link) and a
  // question (no link), that is the legal field. Without any linked crumb there is no back link.
  const back = breadcrumbs.findLast(({ link }) => link)?.link;

  // `omitCurrent` is true when the last crumb has a link: such a trail ends above the page and
  // doesn't name it.
  return (
    <SectionPageHeader
      section="Forum"
      trail={
        breadcrumbs.length > 0 ? (
          <Trail
            trail={breadcrumbs}
            omitCurrent={Boolean(breadcrumbs.at(-1)?.link)}
            renderLink={({ label, link }) => <Link {...link}>{label}</Link>}
          />
        ) : undefined
      }
      backLink={back && <ForumBackLink link={back} />}
      actions={
        onAskQuestion && (
          <Button type="button" onClick={onAskQuestion} {...firstStepsHint('forum-ask')}>
            <Plus aria-hidden />
            Frage stellen
          </Button>
        )
      }
      {...header}
    />
  );
}

/**
 * `asChild` twice merges the tooltip's trigger and the button into the one link, so no button is
 * nested in an anchor. The icon has no text, which is why the link needs its label. The exact
 * match keeps the router from marking the link as active while a page below its target is open.
 */
function ForumBackLink({ link }: { link: CrumbLink }) {
  return (
    <Tooltip>
      <TooltipTrigger asChild>
        <Button asChild variant="subtle" size="icon-sm">
          <Link {...link} activeOptions={{ exact: true }} aria-label="Zurück">
            <ArrowLeft aria-hidden />
          </Link>
        </Button>
      </TooltipTrigger>
      <TooltipContent>Zurück</TooltipContent>
    </Tooltip>
  );
}

/*
 * Fills the title cell of a question table with an icon, the linked title and one line of further
 * facts. formatForumQuestionMeta writes that line from the question and the remaining props.
 */
import { Link } from '@tanstack/react-router';
import { TableRowLink } from '@veltrana/design-system/data-table';
import { IconChip } from '@veltrana/design-system/icon-chip';
import type { ForumQuestion } from '@veltrana/shared/forum/records';
import { MessagesSquare } from 'lucide-react';
import { memo } from 'react';

import { usePassingTime } from '@/hooks/usePassingTime';
import { formatForumQuestionMeta, type ForumListColumn, type ForumNames } from '@/lib/forum/texts';
import { firstStepsHint } from '@/lib/guidance/first-steps/firstStepsHint';

type ForumQuestionTitleCellProps = {
  question: ForumQuestion;
  column: ForumListColumn;
  names: ForumNames;
  /** The table has no room for all columns, so the line below the title tells more. */
  isCompact: boolean;
};

/**
 * Everything except question is gathered in line and handed on as one object, so a prop added here
 * also reaches formatForumQuestionMeta. memo still compares each prop by itself.
 */
export const ForumQuestionTitleCell = memo(function ForumQuestionTitleCell({
  question,
  ...line
}: ForumQuestionTitleCellProps) {
  // Has to be called inside the memoized cell, since a render of the parent with the same props
  // does not get through to the line below the title.
  usePassingTime();
  const { id, title } = question;
  return (
    <div data-question-id={id} className="flex items-center gap-3 py-2.5">
      <IconChip size="sm" tone="mustard">
        <MessagesSquare />
      </IconChip>
      <div className="min-w-0 flex-1">
        <TableRowLink asChild className="block truncate font-medium">
          <Link
            to="/forum/$questionId"
            params={{ questionId: id }}
            title={title}
            {...firstStepsHint('forum-question')}
          >
            {title}
          </Link>
        </TableRowLink>
        <p className="type-meta truncate">{formatForumQuestionMeta(question, line)}</p>
      </div>
    </div>
  );
});

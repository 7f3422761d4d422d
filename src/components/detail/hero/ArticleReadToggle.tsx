import { Button } from '@veltrana/design-system/button';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { BookCheck, BookOpen } from 'lucide-react';
import type { ComponentProps } from 'react';

import { showErrorToast } from '@/lib/errorHandling/toast';
import { firstStepsHint } from '@/lib/guidance/first-steps/firstStepsHint';
import { useSetArticleHasReadMutation } from '@/lib/library/mutations';
import { useArticleHasRead } from '@/lib/library/queries';

type ArticleReadToggleProps = Pick<ComponentProps<typeof Button>, 'className' | 'size'> & {
  articleId: string;
};

export function ArticleReadToggle({ articleId, className, ...props }: ArticleReadToggleProps) {
  const { data, hasRead } = useArticleHasRead(articleId);
  const { isPending, mutate: mark } = useSetArticleHasReadMutation({
    onError: (error) =>
      void showErrorToast(error, { fallbackTitle: 'Der Artikel konnte nicht markiert werden' }),
  });

  return (
    <Button
      type="button"
      variant={hasRead ? 'secondary' : 'primary'}
      data-read-toggle="true"
      className={mergeClassNames('print:hidden', className)}
      disabled={data === undefined}
      loading={isPending}
      onClick={() => mark({ articleId, hasRead: !hasRead })}
      {...firstStepsHint('article-read')}
      {...props}
    >
      {hasRead ? <BookOpen /> : <BookCheck />}
      {hasRead ? 'Als ungelesen markieren' : 'Als gelesen markieren'}
    </Button>
  );
}

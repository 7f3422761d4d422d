import { useQuery } from '@tanstack/react-query';
import type { Button } from '@veltrana/design-system/button';
import { TooltipIconButton } from '@veltrana/design-system/TooltipButton';
import { Star } from 'lucide-react';
import type { ComponentProps } from 'react';

import { useToggleSetStarredMutation } from '@/lib/flashcards/mutations';
import { flashcardQueries } from '@/lib/flashcards/queries';

type SetFavouriteStarProps = Pick<ComponentProps<typeof Button>, 'className'> & { setId: string };

export function SetFavouriteStar({ setId, className }: SetFavouriteStarProps) {
  const { data: isStarred } = useQuery({
    ...flashcardQueries.starredSets(),
    select: (sets) => sets.some(({ id }) => id === setId),
  });
  const { isPending, mutate: toggleStar } = useToggleSetStarredMutation();
  const label = isStarred ? 'Aus Favoriten entfernen' : 'Zu Favoriten hinzufügen';

  return (
    <TooltipIconButton
      icon={<Star aria-hidden className={isStarred ? 'text-apricot-icon fill-current' : 'text-icon'} />}
      label={label}
      aria-pressed={isStarred}
      disabled={isStarred === undefined}
      loading={isPending}
      className={className}
      onClick={(event) => {
        event.stopPropagation();
        toggleStar({ setId, isStarred: !isStarred });
      }}
    />
  );
}

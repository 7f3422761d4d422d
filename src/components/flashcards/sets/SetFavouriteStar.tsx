import { Button } from '@veltrana/design-system/button';
import { Star } from 'lucide-react';
import type { ComponentProps } from 'react';

import { TooltipIconButton } from '@/components/page/TooltipIconButton';
import { useToggleSetStarredMutation } from '@/lib/flashcards/mutations';

type SetFavouriteStarProps = Omit<ComponentProps<typeof Button>, 'children' | 'onClick'> & {
  setId: string;
  isStarred: boolean;
};

export function SetFavouriteStar({ setId, isStarred, ...props }: SetFavouriteStarProps) {
  const { isPending, mutate: toggleStar } = useToggleSetStarredMutation();
  const label = isStarred ? 'Aus Favoriten entfernen' : 'Zu Favoriten hinzufügen';

  return (
    <TooltipIconButton
      icon={<Star aria-hidden className={isStarred ? 'text-apricot-icon fill-current' : 'text-icon'} />}
      label={label}
      aria-pressed={isStarred}
      loading={isPending}
      {...props}
      onClick={(event) => {
        event.stopPropagation();
        toggleStar({ setId });
      }}
    />
  );
}

import { Button } from '@veltrana/design-system/button';
import { Tooltip, TooltipContent, TooltipTrigger } from '@veltrana/design-system/tooltip';
import { Star } from 'lucide-react';
import type { ComponentProps } from 'react';

import { useToggleSetStarredMutation } from '@/lib/flashcards/mutations';

type SetFavouriteStarProps = Omit<ComponentProps<typeof Button>, 'children' | 'onClick'> & {
  setId: string;
  isStarred: boolean;
};

export function SetFavouriteStar({ setId, isStarred, ...props }: SetFavouriteStarProps) {
  const { isPending, mutate: toggleStar } = useToggleSetStarredMutation();
  const label = isStarred ? 'Aus Favoriten entfernen' : 'Zu Favoriten hinzufügen';

  return (
    <Tooltip>
      <TooltipTrigger asChild>
        <Button
          type="button"
          variant="ghost"
          size="icon-sm"
          aria-label={label}
          aria-pressed={isStarred}
          loading={isPending}
          {...props}
          onClick={(event) => {
            event.stopPropagation();
            toggleStar({ setId });
          }}
        >
          <Star aria-hidden className={isStarred ? 'text-apricot-icon fill-current' : 'text-icon'} />
        </Button>
      </TooltipTrigger>
      <TooltipContent>{label}</TooltipContent>
    </Tooltip>
  );
}

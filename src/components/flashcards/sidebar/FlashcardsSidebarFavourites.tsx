import { Link } from '@tanstack/react-router';
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuTrigger,
} from '@veltrana/design-system/dropdown-menu';
import {
  SidebarGroup,
  SidebarGroupContent,
  SidebarGroupLabel,
  SidebarMenu,
  SidebarMenuAction,
  SidebarMenuEmpty,
} from '@veltrana/design-system/sidebar';
import { Tooltip, TooltipContent, TooltipTrigger } from '@veltrana/design-system/tooltip';
import { Ellipsis, Layers, Star, StarOff } from 'lucide-react';

import { SidebarMenuLoading } from '@/components/app-shell/sidebar/SidebarMenuLoading';
import { SidebarNavLink } from '@/components/app-shell/sidebar/SidebarNavLink';
import { isAwaited } from '@/lib/api/loadable';
import { useToggleSetStarredMutation } from '@/lib/flashcards/mutations';
import { useGetAllStarredFlashcardsSets } from '@/lib/flashcards/queries';

export function FlashcardsSidebarFavourites({ activeSetId }: { activeSetId: string | undefined }) {
  const query = useGetAllStarredFlashcardsSets();
  const sets = query.data;

  return (
    <SidebarGroup>
      <SidebarGroupLabel>Favoriten</SidebarGroupLabel>
      <SidebarGroupContent>
        {isAwaited(query) ? (
          <SidebarMenuLoading label="Favoriten werden geladen" widths={['70%', '55%']} />
        ) : (
          <SidebarMenu>
            {sets?.map(({ id, name }) => (
              <Favourite key={id} id={id} name={name} isActive={id === activeSetId} />
            ))}
            {!sets && <SidebarMenuEmpty>Favoriten konnten nicht geladen werden.</SidebarMenuEmpty>}
            {sets?.length === 0 && <SidebarMenuEmpty>Markiere ein Set mit dem Stern.</SidebarMenuEmpty>}
          </SidebarMenu>
        )}
      </SidebarGroupContent>
    </SidebarGroup>
  );
}

type FavouriteProps = { id: string; name: string; isActive: boolean };

function Favourite({ id, name, isActive }: FavouriteProps) {
  const { mutate: toggleStar } = useToggleSetStarredMutation();
  const address = { to: '/flashcards/sets/$setId', params: { setId: id } } as const;

  return (
    <SidebarNavLink {...address} icon={Star} label={name} isActive={isActive}>
      <DropdownMenu modal={false}>
        <Tooltip>
          <TooltipTrigger asChild>
            <DropdownMenuTrigger asChild>
              <SidebarMenuAction showOnHover aria-label={`Mehr zu ${name}`}>
                <Ellipsis aria-hidden />
              </SidebarMenuAction>
            </DropdownMenuTrigger>
          </TooltipTrigger>
          <TooltipContent side="right">Mehr</TooltipContent>
        </Tooltip>
        <DropdownMenuContent side="right" align="start">
          <DropdownMenuItem asChild>
            <Link {...address}>
              <Layers aria-hidden />
              Zu Set gehen
            </Link>
          </DropdownMenuItem>
          <DropdownMenuItem onSelect={() => toggleStar({ setId: id, isStarred: false })}>
            <StarOff aria-hidden />
            Aus Favoriten entfernen
          </DropdownMenuItem>
        </DropdownMenuContent>
      </DropdownMenu>
    </SidebarNavLink>
  );
}

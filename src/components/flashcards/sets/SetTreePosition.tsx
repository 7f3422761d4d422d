import { useQuery } from '@tanstack/react-query';
import {
  Popover,
  PopoverContent,
  PopoverHeader,
  PopoverTitle,
  PopoverTrigger,
} from '@veltrana/design-system/popover';
import { TooltipIconButton } from '@veltrana/design-system/TooltipButton';
import { ListTree } from 'lucide-react';

import { flashcardQueries, useFlashcardsSetTree } from '@/lib/flashcards/queries';

import { FlashcardsBreadcrumb } from '../FlashcardsPage';
import { setTrail } from './setTrail';

type SetTreePositionProps = { setId: string; setName: string };

/** Shows which sets a set lies in. */
export function SetTreePosition({ setId, setName }: SetTreePositionProps) {
  // Not the tree itself: there is one button for each row.
  const { isSuccess } = useQuery(flashcardQueries.allSets());
  if (!isSuccess) return null;

  return (
    <Popover>
      <PopoverTrigger asChild>
        <TooltipIconButton
          icon={<ListTree aria-hidden className="text-icon" />}
          label={`Position von ${setName} im Set-Baum`}
          tooltip="Position im Set-Baum"
          className="z-10"
        />
      </PopoverTrigger>
      <PopoverContent align="start">
        <PopoverHeader>
          <PopoverTitle>Position im Set-Baum</PopoverTitle>
        </PopoverHeader>
        <Position setId={setId} setName={setName} />
      </PopoverContent>
    </Popover>
  );
}

function Position({ setId, setName }: SetTreePositionProps) {
  const { byId } = useFlashcardsSetTree();
  return <FlashcardsBreadcrumb trail={setTrail(setName, byId.get(setId)?.path)} />;
}

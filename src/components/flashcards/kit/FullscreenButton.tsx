import { TooltipIconButton } from '@veltrana/design-system/TooltipButton';
import { Maximize2, Minimize2 } from 'lucide-react';

type FullscreenButtonProps = { isFullscreen: boolean; onChange: (isFullscreen: boolean) => void };

/** Stands beside the button that closes a dialog. */
export function FullscreenButton({ isFullscreen, onChange }: FullscreenButtonProps) {
  return (
    <TooltipIconButton
      icon={isFullscreen ? <Minimize2 /> : <Maximize2 />}
      label={isFullscreen ? 'Vollbild verlassen' : 'Vollbild'}
      className="absolute top-5 right-15"
      onClick={() => onChange(!isFullscreen)}
    />
  );
}

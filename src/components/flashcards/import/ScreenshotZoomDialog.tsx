/*
 * Shows a screenshot as a button that opens the same picture in a full-size dialog. There a toggle
 * switches between fitting the window and the picture's own size. The dialog keeps its open state
 * to itself; this component holds nothing but the toggle.
 */
import { Button } from '@veltrana/design-system/button';
import {
  Dialog,
  DialogBody,
  DialogContent,
  DialogHeader,
  DialogTitle,
  DialogTrigger,
} from '@veltrana/design-system/dialog';
import { isTouchWithoutKeyboard } from '@veltrana/design-system/touchFocus';
import { ZoomIn, ZoomOut } from 'lucide-react';
import { useState } from 'react';

import { type ImageSource, ResponsiveImage } from './ResponsiveImage';

type ScreenshotZoomDialogProps = { src: ImageSource; alt: string; title: string };

/** A screenshot that opens in a window of its own, where its letters can be read. */
export function ScreenshotZoomDialog({ alt, src, title }: ScreenshotZoomDialogProps) {
  // Set back on opening as well as on closing, so the picture starts fitted to the window each
  // time.
  const [isEnlarged, setIsEnlarged] = useState(false);

  // `aria-describedby={undefined}` states that the dialog has no description, as there is just a
  // title and a picture. On touch devices without a keyboard the automatic focus on opening is
  // prevented. When enlarged, `max-w-none` lifts the usual limit to the container's width, so a
  // picture recorded as 1774 wide is laid out at 1774 pixels and the body scrolls. Fitted, both
  // maxima apply and the body centres it.
  return (
    <Dialog onOpenChange={() => setIsEnlarged(false)}>
      <DialogTrigger
        aria-label={`${title}: Screenshot vergrößern`}
        className="group/zoom border-border outline-ring relative block w-full cursor-zoom-in overflow-hidden rounded-md border outline-offset-2 focus-visible:outline-2"
      >
        <ResponsiveImage priority src={src} alt={alt} className="block h-auto w-full" />
        <span
          aria-hidden
          className="bg-card text-foreground shadow-card absolute right-2 bottom-2 flex items-center gap-1 rounded-md px-2 py-1 text-xs font-medium"
        >
          <ZoomIn className="size-3.5" />
          Vergrößern
        </span>
      </DialogTrigger>
      <DialogContent
        size="full"
        aria-describedby={undefined}
        onOpenAutoFocus={(event) => isTouchWithoutKeyboard() && event.preventDefault()}
      >
        <DialogHeader className="flex-row flex-wrap items-center justify-between gap-x-4">
          <DialogTitle>{title}</DialogTitle>
          <Button
            type="button"
            variant="subtle"
            size="sm"
            aria-pressed={isEnlarged}
            onClick={() => setIsEnlarged(!isEnlarged)}
          >
            {isEnlarged ? <ZoomOut aria-hidden /> : <ZoomIn aria-hidden />}
            {isEnlarged ? 'An Fenster anpassen' : 'Vergrößern'}
          </Button>
        </DialogHeader>
        <DialogBody className={isEnlarged ? 'overflow-auto' : 'flex items-center justify-center'}>
          <ResponsiveImage
            priority
            src={src}
            alt={alt}
            className={isEnlarged ? 'max-w-none' : 'max-h-full max-w-full object-contain'}
          />
        </DialogBody>
      </DialogContent>
    </Dialog>
  );
}

/*
 * Shows a sticky call to start the path and lifts it visually once it sticks below the top bars.
 * CSS can't tell that moment here, so a marker element just before the alert is observed in its
 * place.
 */
import { Alert, AlertDescription, AlertTitle } from '@veltrana/design-system/alert';
import { Button } from '@veltrana/design-system/button';
import { Play } from 'lucide-react';
import { useEffect, useRef, useState } from 'react';

type StartLearningPathHintProps = { isStarting: boolean; onStart: () => void };

/** Goes along with whoever reads on, until the path is started. */
export function StartLearningPathHint({ isStarting, onStart }: StartLearningPathHintProps) {
  const { isStuck, place } = useIsStuck();
  // The marker has to stay directly before the alert, because the hook reads the sticky offset
  // from its next sibling. Its negative margin cancels its height of one pixel.
  return (
    <>
      <div ref={place} aria-hidden className="-mb-px h-px" />
      <Alert
        variant="slate"
        data-stuck={isStuck || undefined}
        className="sticky top-[calc(var(--app-top-bar-height,0px)+var(--app-title-bar-height,0px)+1rem)] z-10 mb-4 transition-[scale,box-shadow] duration-200 data-stuck:scale-[1.03] data-stuck:shadow-lg motion-reduce:transition-none"
      >
        <Play aria-hidden />
        <AlertTitle>Starte den Lernpfad, um die Inhalte zu öffnen</AlertTitle>
        <AlertDescription>
          <p>Du gehst Lektion für Lektion vor. Am Ende jeder Lektion prüft ein kurzer Test dein Wissen.</p>
          <Button type="button" variant="secondary" size="sm" loading={isStarting} onClick={onStart}>
            Lernpfad starten
          </Button>
        </AlertDescription>
      </Alert>
    </>
  );
}

/** Whether what follows the given place has stopped scrolling with it. */
function useIsStuck() {
  const place = useRef<HTMLDivElement>(null);
  const [isStuck, setIsStuck] = useState(false);
  useEffect(() => {
    const element = place.current;
    if (!element) return;
    // A computed "136px" becomes 136, while "auto" can't be parsed and becomes 0.
    const top = Number.parseFloat(getComputedStyle(element.nextElementSibling ?? element).top) || 0;
    // The root's upper edge is moved down to the sticky line, so the marker stops intersecting
    // when it passes that line. Comparing with top rules out a marker below the viewport: with a
    // top of 136, 120 means stuck and 900 doesn't.
    const observer = new IntersectionObserver(
      ([entry]) => setIsStuck(Boolean(entry && !entry.isIntersecting && entry.boundingClientRect.top < top)),
      { rootMargin: `-${Math.ceil(top)}px 0px 0px` },
    );
    observer.observe(element);
    return () => observer.disconnect();
  }, []);
  return { isStuck, place };
}

/*
 * Shows a notice that can be unfolded and closed. The flag in browser storage is read once, when
 * the component mounts; closing writes it and also sets the state that hides the notice right
 * away. With feedback off, the button and the paragraph that points to it disappear together.
 */
import { Alert, AlertDescription, AlertTitle } from '@veltrana/design-system/alert';
import { Button } from '@veltrana/design-system/button';
import { Info } from 'lucide-react';
import { useId, useState } from 'react';

import { UnfoldButton } from '@/components/page/UnfoldButton';
import { askForFeedback } from '@/lib/survey/surveyTool';
import { browserStorage } from '@/lib/webStorage';

/** Belongs to the browser, not to a person: whoever signs in next on this device isn't told again. */
const DISMISSED_KEY = 'isLawsLinksDisclaimerDismissed';

/** Why texts don't link the statutes that they name. Once closed, it stays away. */
export function LawsLinksDisclaimer({ feedback = true }: { feedback?: boolean }) {
  // Storage holds strings, hence the comparison: a missing key or any value but 'true' shows the
  // notice. Closing it in another tab has no effect here until the next mount.
  const [isDismissed, setIsDismissed] = useState(() => browserStorage.getItem(DISMISSED_KEY) === 'true');
  // Not stored, so the notice starts folded on every mount.
  const [isExpanded, setIsExpanded] = useState(false);
  // Read once per mount, so that later renders don't depend on the clock.
  const [year] = useState(() => new Date().getFullYear());
  // Ties the unfold button to the text it controls. That text is hidden rather than removed, so
  // the id has its element even while folded.
  const moreId = useId();
  // Has to stay below the hooks: dismissing would otherwise change how many of them run between
  // two renders, and React would throw.
  if (isDismissed) return null;

  // Both steps are needed: the stored flag counts for the next mount, the state for this one.
  // Without the state the notice would stay open until then.
  function dismiss() {
    browserStorage.setItem(DISMISSED_KEY, 'true');
    setIsDismissed(true);
  }

  return (
    <Alert variant="slate" className="print:hidden">
      <Info aria-hidden />
      <AlertTitle>Hinweis zu den Gesetzestexten</AlertTitle>
      <AlertDescription>
        <p>Veltrana hilft euch dabei, euch auf eure juristischen (Examens-)Klausuren vorzubereiten.</p>
        <div id={moreId} hidden={!isExpanded} className="flex flex-col gap-2">
          <p>
            Leider sind auch im Jahr {year} die einzig zugelassenen Hilfsmittel die auf Papier gedruckten
            Gesetzestexte sowie Kommentare im 2. Examen. Wir möchten euch deswegen dazu anhalten, so früh wie
            möglich genau mit diesen Gesetzbüchern zu arbeiten, damit ihr auch unter Stress genau wisst, wohin
            ihr blättern müsst.
          </p>
          <p>
            Aus diesem Grund haben wir uns bewusst dafür entschieden, <b>keine digitalen Gesetzestexte</b> zu
            verlinken, damit ihr nicht den Fehlanreiz habt, ohne den physischen Gesetzestext zu lernen und
            dann später in der Klausur zum ersten Mal aktiv das Gesetzesbuch nutzt und nicht daran gewöhnt
            seid.
          </p>
          {feedback && (
            <p>
              Wenn ihr eine andere Meinung dazu habt, nutzt den Feedback-Button, und wir verlinken die Gesetze
              gerne digital!
            </p>
          )}
        </div>
        <div className="flex w-full flex-wrap items-center gap-2">
          <UnfoldButton
            isOpen={isExpanded}
            onOpenChange={setIsExpanded}
            variant="link"
            aria-controls={moreId}
            className="mr-auto"
          >
            {isExpanded ? 'Weniger anzeigen' : 'Mehr lesen'}
          </UnfoldButton>
          {feedback && (
            <Button type="button" variant="ghost" size="sm" onClick={askForFeedback}>
              Feedback
            </Button>
          )}
          <Button type="button" variant="subtle" size="sm" onClick={dismiss}>
            Schließen
          </Button>
        </div>
      </AlertDescription>
    </Alert>
  );
}

/*
 * Asks the reader to accept what the chat can and cannot do, with a single button for it. It keeps
 * no state: the caller opens it through its props and closes it again in answer to either
 * callback.
 */
import { Button } from '@veltrana/design-system/button';
import { Dialog, DialogBody, DialogContent, DialogIntro, DialogOutro } from '@veltrana/design-system/dialog';

type ContentChatNoticeDialogProps = {
  open: boolean;
  /**
   * Stands behind "diesem", so it must be a German noun that needs no ending there, such as
   * Artikel or Fall.
   */
  noun: string;
  /**
   * Comes from the button alone. The dialog does not close itself then, so the caller has to.
   */
  onAccept: () => void;
  onClose: () => void;
};

/** What to expect of the answers, before the first question is sent. */
export function ContentChatNoticeDialog({ open, noun, onAccept, onClose }: ContentChatNoticeDialogProps) {
  // A change to open is ignored, since opening is up to the caller.
  return (
    <Dialog open={open} onOpenChange={(opens) => !opens && onClose()}>
      <DialogContent size="sm">
        <DialogIntro title="Bevor du die KI fragst">
          Die KI antwortet nur aus diesem {noun} und zeigt dir die Stellen, auf die sie sich stützt.
        </DialogIntro>
        <DialogBody className="typeset">
          <ul>
            <li>Sie kann sich trotzdem irren, etwas falsch zusammenfassen oder Wichtiges weglassen.</li>
            <li>
              Wir prüfen die einzelnen Antworten nicht. Lies die zitierten Stellen nach, bevor du dich darauf
              verlässt.
            </li>
            <li>Eigene Beispiele der KI sind als solche gekennzeichnet und stehen nicht im Text.</li>
            <li>Die Antworten sind keine Rechtsberatung.</li>
            <li>Deine Frage und der Text gehen zur Beantwortung an unseren KI-Anbieter Google.</li>
          </ul>
        </DialogBody>
        <DialogOutro>
          <Button type="button" onClick={onAccept}>
            Akzeptieren
          </Button>
        </DialogOutro>
      </DialogContent>
    </Dialog>
  );
}

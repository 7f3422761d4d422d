/*
 * Builds a gallery page of overlays as one data object: an ordered array of sections, each with a
 * title, sometimes a note, and an Example that returns JSX. Most examples pair a root with a
 * trigger and leave the open state to the design-system component, so nothing here tracks it. The
 * exceptions keep state of their own: the framed dialog holds its container element, and the
 * confirmation section holds the flag of its controlled dialog. Other confirmations there are
 * opened by calling openDialog with a description of the question. Sample text and sample actions
 * stand in for real data, and no example shares state with another.
 */
import {
  AlertDialog,
  AlertDialogAction,
  AlertDialogCancel,
  AlertDialogContent,
  AlertDialogFooter,
  AlertDialogIntro,
  AlertDialogTrigger,
} from '@veltrana/design-system/alert-dialog';
import { Button } from '@veltrana/design-system/button';
import { ConfirmDialogHost, useConfirmDialogActions } from '@veltrana/design-system/confirm-dialog';
import { CustomAlertDialog } from '@veltrana/design-system/custom-alert-dialog';
import {
  Dialog,
  DialogBody,
  DialogContent,
  DialogIntro,
  DialogOutro,
  DialogTrigger,
} from '@veltrana/design-system/dialog';
import { Popover, PopoverContent, PopoverTrigger } from '@veltrana/design-system/popover';
import {
  Sheet,
  SheetBody,
  SheetContent,
  SheetDescription,
  SheetFooter,
  SheetHeader,
  SheetTitle,
  SheetTrigger,
} from '@veltrana/design-system/sheet';
import { Play, Trash2 } from 'lucide-react';
import { useState } from 'react';

import type { GalleryPage } from '../page';

/**
 * Filler text long enough to wrap over several lines. Repeating it is how the dialogs and sheets
 * below get bodies of different heights, so shortening it also weakens the cases that are meant to
 * be tall.
 */
const PARAGRAPH =
  'Der Verkäufer hat dem Käufer die Sache frei von Sach- und Rechtsmängeln zu verschaffen. Ist die Sache mangelhaft, kann der Käufer zunächst Nacherfüllung verlangen; erst danach kommen Rücktritt, Minderung und Schadensersatz in Betracht.';

/**
 * One trigger and one dialog whose size also decides how much text it holds. 'sm' gets a single
 * paragraph, while any other size gets twelve, so 'md' and 'page' show a body long enough to test
 * scrolling between the intro and the outro. The index serves as key because the paragraphs are
 * identical and their order is fixed.
 */
function ExampleDialog({
  label,
  size,
}: {
  label: string;
  size: 'sm' | 'md' | 'lg' | 'xl' | 'page' | 'full';
}) {
  return (
    <Dialog>
      <DialogTrigger asChild>
        <Button data-shoot variant="subtle">
          {label}
        </Button>
      </DialogTrigger>
      <DialogContent size={size}>
        <DialogIntro title="In einen Ordner verschieben">
          Die Karteikarten behalten ihren Lernstand.
        </DialogIntro>
        <DialogBody className="flex flex-col gap-3">
          {Array.from({ length: size === 'sm' ? 1 : 12 }, (_, index) => (
            <p key={index}>{PARAGRAPH}</p>
          ))}
        </DialogBody>
        <DialogOutro>
          <Button>Verschieben</Button>
        </DialogOutro>
      </DialogContent>
    </Dialog>
  );
}

/**
 * Sections appear here in array order. Examples that call hooks are written as named functions,
 * the rest as arrow functions that just return JSX. The ones with hooks have to be rendered as
 * components, since calling them like plain functions would attach their state to the caller.
 */
const page: GalleryPage = {
  title: 'Dialog und Blatt',
  sections: [
    {
      title: 'Dialog',
      note: 'Unter 768 px ein Blatt von unten, in den Größen „page“ und „full“ der ganze Bildschirm.',
      // Three sizes cover the behaviours named in the note: 'sm' with one paragraph, 'md' with
      // twelve, and 'page', which the note says fills the whole screen below 768 px.
      Example: () => (
        <div className="flex flex-wrap gap-3">
          <ExampleDialog label="Klein" size="sm" />
          <ExampleDialog label="Mittel" size="md" />
          <ExampleDialog label="Seite" size="page" />
        </div>
      ),
    },
    {
      title: 'Dialog im Dialog',
      // The inner Dialog sits inside the body of the outer one, with its own root and trigger, so
      // each level has its own open state and the inner trigger can be reached only once the outer
      // dialog is open. Neither intro has children, so there is no description text to refer to,
      // and aria-describedby is passed explicitly as undefined.
      Example: () => (
        <Dialog>
          <DialogTrigger asChild>
            <Button variant="subtle" className="w-fit">
              Außen
            </Button>
          </DialogTrigger>
          <DialogContent aria-describedby={undefined}>
            <DialogIntro title="Karteikarte bearbeiten" />
            <DialogBody>
              <Dialog>
                <DialogTrigger asChild>
                  <Button variant="subtle">Innen</Button>
                </DialogTrigger>
                <DialogContent size="sm" aria-describedby={undefined}>
                  <DialogIntro title="Set auswählen" />
                </DialogContent>
              </Dialog>
            </DialogBody>
          </DialogContent>
        </Dialog>
      ),
    },
    {
      title: 'Liste im Dialog',
      note: 'Das Mausrad bewegt die Liste, nicht den Dialog darunter.',
      // Puts a scrollable popover inside a dialog, the case where wheel events could end up at the
      // wrong layer. The fixed height of h-40 is much less than thirty rows need, so the list has
      // to scroll. The labels run from § 433 (index 0) to § 462 (index 29). Removing the height or
      // cutting the rows would leave nothing to scroll and make the example pointless.
      Example: () => (
        <Dialog>
          <DialogTrigger asChild>
            <Button variant="subtle" className="w-fit">
              Mit Liste
            </Button>
          </DialogTrigger>
          <DialogContent aria-describedby={undefined}>
            <DialogIntro title="Schlagwörter" />
            <DialogBody>
              <Popover>
                <PopoverTrigger asChild>
                  <Button variant="subtle">Schlagwort wählen</Button>
                </PopoverTrigger>
                <PopoverContent aria-label="Schlagwörter" className="h-40 overflow-y-auto">
                  {Array.from({ length: 30 }, (_, index) => (
                    <p key={index}>§ {index + 433} BGB</p>
                  ))}
                </PopoverContent>
              </Popover>
            </DialogBody>
          </DialogContent>
        </Dialog>
      ),
    },
    {
      title: 'In einem Rahmen',
      // Opens a dialog inside a given element instead of over the page. The frame is relative and
      // hides its overflow, so absolutely positioned content within it is placed against the frame
      // and clipped at its rounded border.
      Example: function ContainedExample() {
        // State rather than a ref object, because the element exists only after the first commit.
        // The first render passes null as container; React then calls setContainer with the div,
        // and the resulting render hands the real element to DialogContent. A plain ref would
        // change without causing that second render.
        const [container, setContainer] = useState<HTMLElement | null>(null);
        return (
          <div ref={setContainer} className="relative h-96 overflow-hidden rounded-xl border">
            <Dialog>
              <DialogTrigger asChild>
                <Button variant="subtle" className="m-4">
                  Hier drin öffnen
                </Button>
              </DialogTrigger>
              <DialogContent container={container} size="sm" aria-describedby={undefined}>
                <DialogIntro title="Bleibt im Rahmen" />
              </DialogContent>
            </Dialog>
          </div>
        );
      },
    },
    {
      title: 'Blatt',
      // Renders the same sheet once per side. The const assertion keeps 'right' and 'bottom' as
      // literal types instead of widening them to string, and side also decides the trigger label
      // and whether the handle is shown, which is the case just for 'bottom'.
      Example: () => (
        <div className="flex flex-wrap gap-3">
          {(['right', 'bottom'] as const).map((side) => (
            <Sheet key={side}>
              <SheetTrigger asChild>
                <Button data-shoot variant="subtle">
                  {side === 'right' ? 'Von rechts' : 'Von unten'}
                </Button>
              </SheetTrigger>
              <SheetContent side={side} handle={side === 'bottom'}>
                <SheetHeader>
                  <SheetTitle>Filter</SheetTitle>
                  <SheetDescription>28 von 140 Fällen</SheetDescription>
                </SheetHeader>
                <SheetBody className="flex flex-col gap-3">
                  <p>{PARAGRAPH}</p>
                  <p>{PARAGRAPH}</p>
                </SheetBody>
                <SheetFooter>
                  <Button variant="subtle">Zurücksetzen</Button>
                  <Button>28 Fälle anzeigen</Button>
                </SheetFooter>
              </SheetContent>
            </Sheet>
          ))}
        </div>
      ),
    },
    {
      title: 'Rückfrage',
      // Shows three ways to ask for confirmation side by side: openDialog calls with
      // ConfirmDialogHost rendered next to them, a CustomAlertDialog controlled from here, and an
      // AlertDialog with its own trigger.
      Example: function ConfirmExample() {
        // Both calls pass title, description and confirmButton as data. The delete call also
        // passes the clicked button as returnFocusTo. It reads event.currentTarget directly in the
        // click handler, because React clears that property once the handler has finished; reading
        // it later, for example after an await, would give null.
        const { openDialog } = useConfirmDialogActions();
        // CustomAlertDialog has no trigger of its own here. The button sets this flag to true, and
        // the dialog reports changes through onOpenChange, so both must stay wired to the same
        // setter or the dialog could no longer follow its own close requests.
        const [isCustomOpen, setIsCustomOpen] = useState(false);
        return (
          <div className="flex flex-wrap gap-3">
            <ConfirmDialogHost />
            <Button
              data-shoot
              variant="subtle"
              onClick={(event) =>
                openDialog({
                  title: 'Karteikarten löschen?',
                  description:
                    '12 Karteikarten kommen in den Papierkorb. Ihr Lernstand bleibt 30 Tage erhalten.',
                  confirmButton: { title: 'Löschen', variant: 'danger', icon: Trash2, onConfirm: () => {} },
                  returnFocusTo: event.currentTarget,
                })
              }
            >
              Löschen
            </Button>
            <Button
              variant="subtle"
              onClick={() =>
                openDialog({
                  title: 'Lernpfad starten?',
                  description: 'Die Frage bleibt, bis der Server geantwortet hat.',
                  confirmButton: {
                    title: 'Starten und öffnen',
                    variant: 'brand',
                    icon: Play,
                    // Returns a promise that resolves after three seconds, in place of a server
                    // reply, so the waiting state stays visible long enough to look at. The
                    // promise never rejects, so this example covers the successful wait and not a
                    // failure. The delete question above uses a handler that returns nothing,
                    // which is the immediate case.
                    onConfirm: () => new Promise((answer) => setTimeout(answer, 3000)),
                  },
                })
              }
            >
              Mit Wartezeit
            </Button>
            <Button data-shoot variant="subtle" onClick={() => setIsCustomOpen(true)}>
              Drei Antworten
            </Button>
            <CustomAlertDialog
              open={isCustomOpen}
              onOpenChange={setIsCustomOpen}
              title="Ungespeicherte Änderungen"
              description="Du hast die Karteikarte „Rücktrittsvoraussetzungen“ bearbeitet, aber noch nicht gespeichert."
              cancelText="Weiter bearbeiten"
              actions={[
                { label: 'Änderungen verwerfen', variant: 'destructive', onClick: () => {} },
                { label: 'Speichern und schließen', onClick: () => {} },
              ]}
            />
            <AlertDialog>
              <AlertDialogTrigger asChild>
                <Button variant="subtle">Fortschritt zurücksetzen</Button>
              </AlertDialogTrigger>
              <AlertDialogContent size="md">
                <AlertDialogIntro title="Fortschritt zurücksetzen?">
                  Deine Lösung bleibt gespeichert.
                </AlertDialogIntro>
                <AlertDialogFooter>
                  <AlertDialogCancel>Abbrechen</AlertDialogCancel>
                  <AlertDialogAction variant="destructive">Zurücksetzen</AlertDialogAction>
                </AlertDialogFooter>
              </AlertDialogContent>
            </AlertDialog>
          </div>
        );
      },
    },
    {
      title: 'Eine lange Seite',
      note: 'Wie viel unter einem Dialog steht, darf ihn nicht aufhalten.',
      // Fills the page with 1500 links, numbered from 1 by index + 1, so that a dialog from the
      // sections above opens over a large document. The number of focusable elements is the point
      // of the example; a short list would not show whether opening slows down with page size.
      Example: () => (
        <ul className="flex flex-wrap gap-x-3">
          {Array.from({ length: 1500 }, (_, index) => (
            <li key={index}>
              <a href={`#paragraf-${index + 1}`}>§ {index + 1}</a>
            </li>
          ))}
        </ul>
      ),
    },
  ],
};

export default page;

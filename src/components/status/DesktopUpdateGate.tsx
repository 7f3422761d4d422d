/*
 * Covers the app with a modal screen while the desktop update state says that an update is
 * required. The view derived from that state supplies the texts and names the actions, which
 * GateActions turns into buttons, a progress bar or a notice that keeps checking. Gate does the
 * blocking: it renders into the body, makes the body's other children inert and holds back events
 * that could close an open dialog. When the update is no longer required it unmounts and lifts all
 * of this again.
 */
import { Button } from '@veltrana/design-system/button';
import { Progress } from '@veltrana/design-system/progress';
import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { createPortal } from 'react-dom';

import { DESKTOP_DOWNLOAD_PATH, getDesktopBridge } from '@/lib/desktop/bridge';
import type { DesktopUpdateState } from '@/lib/desktop/channels';
import { websiteUrl } from '@/lib/websiteUrl';
import {
  checkForDesktopUpdate,
  installDesktopUpdate,
  useDesktopUpdateState,
} from '@/stores/desktopUpdate.store';

import { AutoRetryNotice } from './AutoRetryNotice';
import { type DesktopUpdateGateView, getDesktopUpdateGateView } from './desktopUpdateGateView';

/** Covers the program while its version is no longer served. */
export function DesktopUpdateGate() {
  const state = useDesktopUpdateState();
  // Without a state there is no gate either. Leaving here unmounts Gate, whose cleanup makes the
  // page usable again.
  if (!state?.isRequired) return null;

  const { title, description, actions } = getDesktopUpdateGateView(state);
  const { currentVersion, requiredVersion } = state;
  return (
    <Gate>
      <h1 id="desktop-update-gate-title" className="type-page-title">
        {title}
      </h1>
      <p id="desktop-update-gate-description" className="type-lead text-balance">
        {description}
      </p>
      <div className="flex w-full flex-col items-center gap-3">
        <GateActions actions={actions} state={state} />
      </div>
      <p className="type-meta text-muted-foreground">
        Installiert: {currentVersion}
        {requiredVersion && ` · Erforderlich: ${requiredVersion}`}
      </p>
    </Gate>
  );
}

function GateActions({
  actions,
  state,
}: {
  actions: DesktopUpdateGateView['actions'];
  state: DesktopUpdateState;
}) {
  switch (actions) {
    case 'download':
      return <DownloadButton />;
    case 'restart':
      return <Button onClick={installDesktopUpdate}>Jetzt neu starten</Button>;
    case 'download-or-retry':
      return (
        <>
          <DownloadButton />
          <Button variant="secondary" onClick={checkForDesktopUpdate}>
            Erneut versuchen
          </Button>
        </>
      );
    case 'progress':
      return <UpdateProgress state={state} />;
    // Needs no button: the notice repeats the check by itself for as long as this case is shown.
    case 'wait':
      return <AutoRetryNotice />;
  }
}

function DownloadButton() {
  // Without a bridge the click does nothing.
  return (
    <Button onClick={() => getDesktopBridge()?.openExternal(websiteUrl(DESKTOP_DOWNLOAD_PATH))}>
      Aktuelle Version herunterladen
    </Button>
  );
}

function UpdateProgress({ state: { progressPercent, status } }: { state: DesktopUpdateState }) {
  // A missing value counts as 0, and 42.6 is shown as 43. The percentage appears as text only
  // while the status is 'downloading'; before that the bar stands beside the searching message.
  const percent = Math.round(progressPercent ?? 0);
  return (
    <>
      <Progress value={percent} aria-label="Fortschritt des Downloads" />
      <p aria-live="polite" className="type-meta tabular-nums">
        {status === 'downloading' ? `${percent} % geladen` : 'Update wird gesucht …'}
      </p>
    </>
  );
}

/** Nothing behind it can be reached, dialogs that open later included, and what was typed there stays. */
function Gate({ children }: { children: ReactNode }) {
  const gate = useRef<HTMLDivElement>(null);

  // A layout effect, so that the page is already inert when the gate is first painted.
  useLayoutEffect(() => {
    // Remembers only what this gate has made inert, so that the cleanup does not free elements
    // that were inert for another reason.
    const madeInert = new Set<Element>();
    const shutOut = () => {
      for (const element of document.body.children) {
        // The gate is a child of the body as well and would otherwise lock itself.
        if (element === gate.current || element.hasAttribute('inert')) continue;
        element.setAttribute('inert', '');
        madeInert.add(element);
      }
    };
    const observer = new MutationObserver(shutOut);
    // Catches elements added to the body later, such as dialogs in portals. Only the child list is
    // watched, so setting inert does not trigger the observer again.
    observer.observe(document.body, { childList: true });
    // The observer reports only later changes, so what is already there needs this first call.
    shutOut();
    // Takes the focus out of the covered page; the div can receive it because of its tabIndex of
    // -1.
    gate.current?.focus();

    // An open dialog closes at Escape and at a press outside of it, and would take its text along.
    const keepEscape = (event: KeyboardEvent) => event.key === 'Escape' && event.stopPropagation();
    // Capturing on window comes before the listeners on document and on the elements below, so the
    // key does not get to them.
    window.addEventListener('keydown', keepEscape, { capture: true });
    // Stops the press at the gate, before bubbling listeners on document see it. A click is an
    // event of its own and still reaches the buttons. The listener needs no removal, as it goes
    // with the element.
    gate.current?.addEventListener('pointerdown', (event) => event.stopPropagation());

    return () => {
      window.removeEventListener('keydown', keepEscape, { capture: true });
      observer.disconnect();
      madeInert.forEach((element) => element.removeAttribute('inert'));
    };
  }, []);

  return createPortal(
    <div
      ref={gate}
      role="alertdialog"
      aria-modal="true"
      aria-labelledby="desktop-update-gate-title"
      aria-describedby="desktop-update-gate-description"
      tabIndex={-1}
      className="bg-page fixed inset-x-0 top-(--app-title-bar-height,0px) bottom-0 z-[2147483647] flex overflow-y-auto p-6 outline-none"
    >
      <div className="m-auto flex w-full max-w-md flex-col items-center gap-5 text-center">{children}</div>
    </div>,
    document.body,
  );
}

import { Card, CardContent, CardDescription, CardLink, CardTitle } from '@veltrana/design-system/card';
import { Eyebrow } from '@veltrana/design-system/Eyebrow';
import { bringIntoSight } from '@veltrana/design-system/scroll';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { Day } from '@veltrana/shared/planner/days';
import { isPlatformLernpaket, type PlatformArt } from '@veltrana/shared/planner/drafts';
import type { LernpaketDraft } from '@veltrana/shared/planner/records';
import { useId, useState } from 'react';

import { PACKAGE_PICKERS } from '../picker/packagePickers';
import { PackageKindIcon } from './LernpaketTile';
import { MaterialForm } from './MaterialForm';
import { LERNPAKET_KIND_OPTIONS, type LernpaketDraftArt } from './packageKinds';
import { SingleTaskForm } from './SingleTaskForm';
import { TaskListForm } from './TaskListForm';

const KINDS = Object.keys(LERNPAKET_KIND_OPTIONS) as LernpaketDraftArt[];

export type LernpaketFormProps = {
  /** The kind whose form is open; null while a kind is being chosen. */
  art: LernpaketDraftArt | null;
  /** Where that form keeps what is entered. */
  place: string | null;
  /** Contents that the goal has already; nobody learns them twice. */
  existingContentIds: readonly string[];
  /** How a single event starts: with a duration or with clock times. */
  initialZeitModus?: 'dauer' | 'uhrzeit';
  /** Answers false when it wasn't saved. */
  onAdd: (draft: LernpaketDraft) => unknown;
  /** Null when somebody leaves a form. */
  onArtChange: (art: LernpaketDraftArt | null) => void;
  /** Something was entered that is lost with the form. */
  onEntry?: () => void;
  /** Opens the pickers elsewhere; without it they open over the form. */
  onPickerSelect?: (art: PlatformArt) => void;
  /** What was added is being saved. */
  pending?: boolean;
  today: Day;
};

/** Puts a package together: first its kind, then what it holds. Whoever asked for it saves it. */
export function LernpaketForm(props: LernpaketFormProps) {
  const { art, existingContentIds, onAdd, onArtChange } = props;
  const [openPicker, setOpenPicker] = useState<PlatformArt | null>(null);
  const onPickerSelect = props.onPickerSelect ?? setOpenPicker;

  function choose(chosen: { art: LernpaketDraftArt }) {
    if (isPlatformLernpaket(chosen)) onPickerSelect(chosen.art);
    else onArtChange(chosen.art);
  }

  if (art === null) {
    const picker = {
      existingContentIds,
      onOpenChange: () => setOpenPicker(null),
      onSubmit: (draft: LernpaketDraft) => {
        onAdd(draft);
        return true;
      },
    };
    return (
      <>
        <KindChoice onChoose={(chosen) => choose({ art: chosen })} />
        {Object.entries(PACKAGE_PICKERS).map(([kind, Picker]) => (
          <Picker key={kind} open={openPicker === kind} {...picker} />
        ))}
      </>
    );
  }
  return (
    <div className="flex flex-col gap-6" onChange={props.onEntry}>
      <FormHeader art={art} />
      <KindForm {...props} art={art} />
    </div>
  );
}

function KindForm({
  art,
  initialZeitModus,
  onAdd,
  onArtChange,
  pending,
  place,
  today,
}: LernpaketFormProps & { art: LernpaketDraftArt }) {
  const form = { place, onSubmit: onAdd, onCancel: () => onArtChange(null), pending };
  switch (art) {
    case 'material':
      return <MaterialForm {...form} />;
    case 'aufgaben':
      return <TaskListForm {...form} today={today} />;
    case 'einzelaufgabe':
      return <SingleTaskForm {...form} today={today} initialZeitModus={initialZeitModus} />;
    case 'inhalte':
    case 'lernpfad':
      return null; // they are picked over the form
  }
}

function KindChoice({ onChoose }: { onChoose: (art: LernpaketDraftArt) => void }) {
  return (
    <div className="@container flex flex-col gap-6">
      <KindGroup group="veltrana" title="Aus Veltrana" className="sm:grid-cols-2" onChoose={onChoose} />
      <KindGroup
        group="eigen"
        title="Eigene Lerninhalte"
        className="@min-[30rem]:grid-cols-2 @min-[44rem]:grid-cols-3"
        onChoose={onChoose}
      />
    </div>
  );
}

type KindGroupProps = {
  group: 'eigen' | 'veltrana';
  title: string;
  className: string;
  onChoose: (art: LernpaketDraftArt) => void;
};

function KindGroup({ group, title, className, onChoose }: KindGroupProps) {
  const titleId = useId();
  return (
    <section aria-labelledby={titleId} className="flex flex-col gap-3">
      <div id={titleId}>
        <Eyebrow>{title}</Eyebrow>
      </div>
      <div className={mergeClassNames('grid gap-4', className)}>
        {KINDS.filter((art) => LERNPAKET_KIND_OPTIONS[art].group === group).map((art) => (
          <Card key={art} size="sm">
            <CardContent className="flex flex-col gap-3">
              <PackageKindIcon art={art} />
              <div className="flex flex-col gap-1">
                <CardTitle>
                  <CardLink asChild>
                    <button type="button" className="text-left" onClick={() => onChoose(art)}>
                      {LERNPAKET_KIND_OPTIONS[art].label}
                    </button>
                  </CardLink>
                </CardTitle>
                <CardDescription>{LERNPAKET_KIND_OPTIONS[art].description}</CardDescription>
              </div>
            </CardContent>
          </Card>
        ))}
      </div>
    </section>
  );
}

function FormHeader({ art }: { art: LernpaketDraftArt }) {
  const kind = LERNPAKET_KIND_OPTIONS[art];
  return (
    // Its kind may have been chosen far down the page.
    <header ref={bringIntoSight} className="flex scroll-mt-6 items-start gap-3">
      <PackageKindIcon art={art} />
      <div className="flex min-w-0 flex-col gap-1">
        <h2 className="text-lg font-medium">{kind.formTitle ?? kind.label}</h2>
        {kind.formDescription && <p className="text-muted-foreground text-sm">{kind.formDescription}</p>}
      </div>
    </header>
  );
}

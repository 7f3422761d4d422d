import { Badge } from '@veltrana/design-system/badge';
import { Button } from '@veltrana/design-system/button';
import { Card, CardContent } from '@veltrana/design-system/card';
import { Eyebrow } from '@veltrana/design-system/Eyebrow';
import { Meta } from '@veltrana/design-system/meta';
import { StatCard } from '@veltrana/design-system/stat-card';
import { isMaterialLernpaket, LERNPAKET_ART_LABELS } from '@veltrana/shared/planner/drafts';
import { approxPrefix, formatDuration, formatHours, formatNumber } from '@veltrana/shared/planner/formats';
import { lernpaketStats, lernpaketTasksBySelection, percentOf } from '@veltrana/shared/planner/goals';
import { isHoursUnit, MATERIAL_UNIT_PLURAL, minutesPerMaterialTask } from '@veltrana/shared/planner/material';
import type { Lernpaket, Lernziel, Material } from '@veltrana/shared/planner/records';
import { RESELECT_LABEL } from '@veltrana/shared/planner/texts';
import { goalById, type LernplanerView, lernpaketById } from '@veltrana/shared/planner/view';
import { pluralize } from '@veltrana/utils/pluralize';
import { CircleDashed, Layers } from 'lucide-react';

import { Notice } from '@/components/page/Notice';
import { goalRoute, LERNPLANER_PATHS } from '@/lib/planner/paths';
import { useLernplanerView } from '@/lib/planner/queries';

import { LERNPAKET_ART_ICONS } from './forms/packageKinds';
import { restoreFocusAfterRemoval } from './frame/focusReturn';
import { LernplanerMain } from './frame/LernplanerMain';
import { LernplanerPageHeader } from './frame/LernplanerPageHeader';
import { TargetIcon } from './frame/TargetIcon';
import { DeselectedSection } from './goals/DeselectedSection';
import { LernpaketMenuItems } from './goals/LernpaketMenuItems';
import { LernpaketTaskList } from './goals/LernpaketTaskList';
import { NotFoundPage } from './goals/NotFoundPage';
import { ProgressCard } from './goals/ProgressCard';
import { useUntilLeft } from './goals/useUntilLeft';
import { ActionsMenu } from './kit/ActionsMenu';
import { LinkedText } from './kit/LinkedText';
import { missedNote } from './kit/missedNote';
import { useLernplanerActions } from './kit/useLernplanerActions';

/** The tasks of one package, in the order in which they are to be done. */
export function LernpaketPage({ lernzielId, lernpaketId }: { lernzielId: string; lernpaketId: string }) {
  const data = useLernplanerView();
  const goal = useUntilLeft(goalById(data, lernzielId));
  const lernpaket = useUntilLeft(lernpaketById(data, lernpaketId));
  if (!goal || lernpaket?.lernzielId !== goal.id) {
    return (
      <NotFoundPage
        title="Lernpaket nicht gefunden"
        icon={<Layers />}
        message="Dieses Lernpaket gibt es nicht mehr"
        way={goal && { ...goalRoute(goal.id), label: 'Zurück zum Lernziel' }}
      >
        Vielleicht wurde es gelöscht. In deinen Lernzielen findest du alle anderen.
      </NotFoundPage>
    );
  }

  const { note } = lernpaket;
  const { deselected, selected } = lernpaketTasksBySelection(data, lernpaketId);
  return (
    <LernplanerMain width="wide">
      <LernpaketHeader data={data} goal={goal} lernpaket={lernpaket} />
      {lernpaket.deselected && <SkippedNotice lernpaketId={lernpaketId} />}
      {note.trim() && (
        <Card size="sm">
          <CardContent className="flex flex-col gap-1">
            <Eyebrow>{isMaterialLernpaket(lernpaket) ? 'Lernmaterial' : 'Notiz'}</Eyebrow>
            <LinkedText text={note} className="text-sm" />
          </CardContent>
        </Card>
      )}
      <LernpaketFigures data={data} goal={goal} lernpaketId={lernpaketId} />
      <LernpaketTaskList data={data} lernpaket={lernpaket} selectedTasks={selected} />
      <DeselectedSection inLernpaket tasks={deselected} />
    </LernplanerMain>
  );
}

type LernpaketHeaderProps = { data: LernplanerView; goal: Lernziel; lernpaket: Lernpaket };

function LernpaketHeader({ data, goal, lernpaket }: LernpaketHeaderProps) {
  const { art, id, material, name } = lernpaket;
  const { estimated, minutes, total } = lernpaketStats(data, id);
  const Icon = LERNPAKET_ART_ICONS[art];
  return (
    <LernplanerPageHeader
      breadcrumb={[
        { label: 'Lernziele', target: { to: LERNPLANER_PATHS.ziele } },
        { label: goal.name, target: goalRoute(goal.id) },
        { label: name },
      ]}
      title={name}
      badge={
        <Badge caps>
          <Icon aria-hidden />
          {LERNPAKET_ART_LABELS[art]}
        </Badge>
      }
      description={[
        pluralize(total, 'Aufgabe', 'Aufgaben'),
        approxPrefix(estimated) + formatDuration(minutes),
        material && materialSummary(material),
        art === 'lernpfad' && 'Reihenfolge wie im Lernpfad',
      ]}
      phone="beside"
      actions={
        <ActionsMenu place="page" label="Weitere Aktionen">
          <LernpaketMenuItems lernpaket={lernpaket} />
        </ActionsMenu>
      }
    />
  );
}

/** 120 Seiten, 20 je Aufgabe */
function materialSummary(material: Material) {
  const { amount, perTask, unit } = material;
  if (isHoursUnit(material)) {
    return `${formatHours(amount)}, ${formatDuration(minutesPerMaterialTask(material))} je Aufgabe`;
  }
  const share = perTask === null ? '' : `, ${formatNumber(perTask)} je Aufgabe`;
  return `${formatNumber(amount)} ${MATERIAL_UNIT_PLURAL[unit]}${share}`;
}

function SkippedNotice({ lernpaketId }: { lernpaketId: string }) {
  const { reselectPackage } = useLernplanerActions();
  return (
    <Notice
      variant="slate"
      title="Dieses Lernpaket ist übersprungen"
      actions={
        <Button
          type="button"
          variant="secondary"
          size="sm"
          onClick={({ currentTarget }) => {
            restoreFocusAfterRemoval(currentTarget);
            void reselectPackage(lernpaketId);
          }}
        >
          {RESELECT_LABEL}
        </Button>
      }
    >
      Seine Aufgaben zählen nicht zum Umfang des Lernziels und stehen nicht im Plan.
    </Notice>
  );
}

type LernpaketFiguresProps = { data: LernplanerView; goal: Lernziel; lernpaketId: string };

function LernpaketFigures({ data, goal, lernpaketId }: LernpaketFiguresProps) {
  const { done, estimated, minutes, missed, open, total, unscheduled } = lernpaketStats(data, lernpaketId);
  return (
    <div className="grid gap-4 sm:grid-cols-2">
      <ProgressCard
        icon={TargetIcon}
        goal={goal}
        barLabel="Fortschritt des Lernpakets"
        done={done}
        total={total}
        pct={percentOf(done, total)}
      />
      <StatCard size="sm" valueFit="shrink" icon={CircleDashed} label="Offene Aufgaben" value={open}>
        <Meta className="tabular-nums">
          {unscheduled > 0
            ? `${unscheduled} davon ungeplant`
            : `${approxPrefix(estimated)}${formatDuration(minutes)} insgesamt`}
          {missedNote(missed)}
        </Meta>
      </StatCard>
    </div>
  );
}

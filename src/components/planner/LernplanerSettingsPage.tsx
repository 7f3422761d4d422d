import { Button } from '@veltrana/design-system/button';
import { Card, CardContent } from '@veltrana/design-system/card';
import { pluralize } from '@veltrana/utils/pluralize';
import { type MouseEvent, useState } from 'react';

import { Notice } from '@/components/page/Notice';
import { useUnsavedChangesGuard } from '@/hooks/useUnsavedChangesGuard';
import { useUnsavedText } from '@/hooks/useUnsavedText';
import { discardQuestion } from '@/lib/askToConfirm';
import { toast } from '@/lib/errorHandling/toast';
import { mayReplaceSaved } from '@/lib/mayReplaceSaved';
import { lernplanerQueryOptions, readLernplanerData, useLernplanerView } from '@/lib/planner/queries';
import { countAffectedDays, sameSettingsForm, settingsFormValues } from '@/lib/planner/settingsForm';

import { LernzeitEditor } from './forms/LernzeitEditor';
import { restoreFocusAfterRemoval } from './frame/focusReturn';
import { LernplanerMain } from './frame/LernplanerMain';
import { LernplanerPageHeader } from './frame/LernplanerPageHeader';
import { PlannerCard } from './kit/PlannerCard';
import { useLernplanerActions } from './kit/useLernplanerActions';
import { ActionBar, ActionBarActions, ActionBarText } from './settings/ActionBar';
import { DayOverridesCard } from './settings/DayOverridesCard';
import { FreeRangesCard } from './settings/FreeRangesCard';
import { TimeZoneCard } from './settings/TimeZoneCard';

/** When and how long to learn, for all goals. */
export function LernplanerSettingsPage() {
  const [formCount, setFormCount] = useState(0);
  return (
    <LernplanerMain width="narrow">
      <LernplanerPageHeader
        eyebrow="Planeinstellungen"
        title="Planeinstellungen"
        description="Lerntage, Lernzeit, Zeitzone und lernfreie Tage. Gilt für alle Lernziele."
      />
      <LernplanerSettingsForm key={formCount} onDiscard={() => setFormCount(formCount + 1)} />
    </LernplanerMain>
  );
}

/** Study times and zone wait for "Speichern"; free periods and exceptions hold at once. */
function LernplanerSettingsForm({ onDiscard }: { onDiscard: () => void }) {
  const { updateSettings } = useLernplanerActions();
  const view = useLernplanerView();
  const { einstellungen, today } = view;
  const stored = settingsFormValues(einstellungen);
  const typed = useUnsavedText(
    'planner-settings',
    { ...stored, formerDays: stored.learnDays },
    { isSame: sameSettingsForm, isProtected: false }, // the guard below does it
  );
  const form = typed.text;
  const isDirty = !sameSettingsForm(form, stored);
  const affectedDays = countAffectedDays(
    view,
    settingsFormValues({ ...einstellungen, ...form }),
    form.formerDays,
  );

  useUnsavedChangesGuard(
    isDirty,
    discardQuestion(
      'Deine Planeinstellungen sind noch nicht gespeichert. Verlässt du die Seite, gehen sie verloren.',
    ),
    typed.drop,
  );

  async function replaceStored(settings: typeof form) {
    const mayReplace = await mayReplaceSaved(lernplanerQueryOptions, {
      isKnown: (plan) =>
        typed.isKnown({ ...settingsFormValues(plan.einstellungen), formerDays: form.formerDays }),
      what: 'Deine Lernzeit',
    });
    return mayReplace && updateSettings(settings);
  }

  async function saveForm({ currentTarget }: MouseEvent) {
    restoreFocusAfterRemoval(currentTarget);
    await typed.save(replaceStored);
    const isStored = sameSettingsForm(settingsFormValues(readLernplanerData().einstellungen), form);
    if (isStored) toast.success('Planeinstellungen gespeichert');
  }

  function discard({ currentTarget }: MouseEvent) {
    restoreFocusAfterRemoval(currentTarget);
    typed.drop();
    onDiscard();
  }

  const overrides = Object.entries(einstellungen.dayOverrides)
    .filter(([day]) => day >= today)
    .sort(([a], [b]) => a.localeCompare(b))
    .map(([day, minutes]) => ({ day, minutes }));

  return (
    <>
      <Card>
        <PlannerCard title="Lernzeit" meta="Wann und wie lange du lernst." />
        <CardContent className="flex flex-col gap-6">
          <LernzeitEditor value={form} onChange={(times) => typed.write({ ...form, ...times })} />
          <p className="text-muted-foreground text-sm">
            Gilt für alle Lernziele. Puffer und Beginn stellst du je Lernziel ein.
          </p>
          {affectedDays > 0 && (
            <Notice
              variant="apricot"
              title={`${pluralize(affectedDays, 'Tag', 'Tage')} mit offenen Aufgaben`}
            >
              Sie bleiben liegen, bis du sie verschiebst.
            </Notice>
          )}
        </CardContent>
      </Card>
      <TimeZoneCard value={form.timeZone} onChange={(timeZone) => typed.write({ ...form, timeZone })} />
      <FreeRangesCard settings={einstellungen} today={today} />
      {overrides.length > 0 && <DayOverridesCard overrides={overrides} />}
      {isDirty && (
        <ActionBar aria-label="Planeinstellungen speichern">
          <ActionBarText>Änderungen noch nicht gespeichert</ActionBarText>
          <ActionBarActions>
            <Button variant="ghost" size="sm" onClick={discard}>
              Verwerfen
            </Button>
            <Button
              size="sm"
              disabled={form.learnDays.length === 0}
              loading={typed.isSaving}
              onClick={(event) => void saveForm(event)}
            >
              Speichern
            </Button>
          </ActionBarActions>
        </ActionBar>
      )}
    </>
  );
}

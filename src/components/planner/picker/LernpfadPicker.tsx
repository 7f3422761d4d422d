import { Button } from '@veltrana/design-system/button';
import { Card, CardContent, CardLink, CardTitle } from '@veltrana/design-system/card';
import { Eyebrow } from '@veltrana/design-system/Eyebrow';
import { FilterSearch } from '@veltrana/design-system/filter-bar';
import { Meta } from '@veltrana/design-system/meta';
import { Skeleton } from '@veltrana/design-system/skeleton';
import { skeletonKeys } from '@veltrana/design-system/skeletonHelper';
import type { ContentItem } from '@veltrana/shared/planner/records';
import { pluralize } from '@veltrana/utils/pluralize';
import { Route } from 'lucide-react';
import { Fragment, useMemo, useRef, useState } from 'react';

import { loadingRegion } from '@/components/app-shell/skeletons/loadingRegion';
import { NoHits } from '@/components/page/NoHits';
import { PageEmpty } from '@/components/page/PageEmpty';
import { contentSelectionSummary } from '@/lib/planner/picker/contentSelection';
import {
  chooseLessons,
  filterLearningPaths,
  type LearningPathOption,
  type LessonChoice,
} from '@/lib/planner/picker/learningPathOptions';
import { useLearningPathOptions } from '@/lib/planner/picker/useLearningPathOptions';

import { LernpaketTile } from '../forms/LernpaketTile';
import { effortText, LessonRow } from './LessonRow';
import { PickerLoadError } from './PickerLoadError';
import { PickerSelectionEmpty, PickerSelectionPanel } from './PickerSelection';

export type PickedPath = { id: string; deselectedLessons: ReadonlySet<string> };

type LernpfadPickerProps = {
  picked: PickedPath | null;
  onPick: (picked: PickedPath) => void;
  existingContentIds: readonly string[];
  onSubmit: (path: LearningPathOption, items: ContentItem[]) => void;
  submitLabel?: string;
  submitting: boolean;
};

export function LernpfadPicker({
  picked,
  onPick,
  existingContentIds,
  onSubmit,
  submitLabel,
  submitting,
}: LernpfadPickerProps) {
  const [search, setSearch] = useState('');
  const list = useRef<HTMLDivElement>(null);
  const { hasError, isPending, learningPaths, retry } = useLearningPathOptions();
  const matches = useMemo(() => filterLearningPaths(learningPaths, search), [learningPaths, search]);

  const existing = useMemo(() => new Set(existingContentIds), [existingContentIds]);
  const isReady = !hasError && !isPending;
  const path = isReady ? learningPaths.find(({ id }) => id === picked?.id) : undefined;
  const chosen = path && picked && chooseLessons(path, existing, picked.deselectedLessons);
  const items = chosen?.items ?? [];

  function toggleLesson(lessonId: string) {
    if (!picked) return;
    const deselectedLessons = new Set(picked.deselectedLessons);
    if (!deselectedLessons.delete(lessonId)) deselectedLessons.add(lessonId);
    onPick({ ...picked, deselectedLessons });
  }

  return (
    <>
      <div className="flex min-h-0 min-w-0 flex-1 flex-col">
        {!hasError && (isPending || learningPaths.length > 0) && (
          <div className="p-4">
            <FilterSearch
              aria-label="Lernpfade durchsuchen"
              placeholder="Lernpfad oder Lektion suchen"
              className="w-full"
              value={search}
              onValueChange={(text) => {
                setSearch(text);
                if (list.current) list.current.scrollTop = 0;
              }}
            />
          </div>
        )}
        <div ref={list} className="min-h-0 flex-1 overflow-y-auto px-4 pb-4">
          {hasError ? (
            <div className="pt-4">
              <PickerLoadError title="Die Lernpfade konnten nicht geladen werden" onRetry={retry} />
            </div>
          ) : isPending ? (
            <div {...loadingRegion('Lernpfade werden geladen')} className="flex flex-col gap-3">
              {skeletonKeys(4).map((key) => (
                <Skeleton key={key} className="h-[72px]" />
              ))}
            </div>
          ) : learningPaths.length === 0 ? (
            <PageEmpty compact icon={<Route />} title="Keine Lernpfade verfügbar" titleAs="h3" />
          ) : matches.length === 0 ? (
            <NoHits title="Keine Lernpfade gefunden">Ändere den Suchbegriff.</NoHits>
          ) : (
            <div className="flex flex-col gap-3">
              {matches.map((option, index) => (
                <Fragment key={option.id}>
                  {option.mainCategory !== matches[index - 1]?.mainCategory && (
                    <Eyebrow className="not-first:pt-3">{option.mainCategory}</Eyebrow>
                  )}
                  <PathCard
                    path={option}
                    isChosen={option === path}
                    onChoose={() => onPick({ id: option.id, deselectedLessons: new Set() })}
                  />
                  {option === path && chosen && (
                    <ul className="flex flex-col pl-4 sm:pl-10">
                      {chosen.choices.map((choice) => (
                        <LessonRow key={choice.lesson.id} {...choice} onToggle={toggleLesson} />
                      ))}
                    </ul>
                  )}
                </Fragment>
              ))}
            </div>
          )}
        </div>
      </div>
      <PickerSelectionPanel
        summary={contentSelectionSummary(items)}
        submitLabel={submitLabel}
        disabled={submitting || items.length === 0}
        onSubmit={() => path && onSubmit(path, items)}
      >
        {path && chosen ? (
          <ChosenPath path={path} {...chosen} onToggleLesson={toggleLesson} />
        ) : (
          <PickerSelectionEmpty icon={<Route />}>
            Wähle einen Lernpfad aus der Liste. Alle Lektionen sind dann vorausgewählt.
          </PickerSelectionEmpty>
        )}
      </PickerSelectionPanel>
    </>
  );
}

type PathCardProps = { path: LearningPathOption; isChosen: boolean; onChoose: () => void };

function PathCard({ path, isChosen, onChoose }: PathCardProps) {
  return (
    <Card size="xs" selected={isChosen}>
      <CardContent className="flex items-center gap-3">
        <LernpaketTile art="lernpfad" />
        <div className="min-w-0 flex-1">
          <CardTitle variant="compact">
            <CardLink asChild>
              <button type="button" aria-pressed={isChosen} className="text-left" onClick={onChoose}>
                {path.title}
              </button>
            </CardLink>
          </CardTitle>
          <Meta>
            {pluralize(path.lessons.length, 'Lektion', 'Lektionen')}
            {effortText(path)}
          </Meta>
        </div>
      </CardContent>
    </Card>
  );
}

type ChosenPathProps = {
  path: LearningPathOption;
  choices: readonly LessonChoice[];
  existingCount: number;
  onToggleLesson: (lessonId: string) => void;
};

function ChosenPath({ path, choices, existingCount, onToggleLesson }: ChosenPathProps) {
  const selectedCount = choices.filter(({ state }) => state === 'selected').length;
  const deselected = choices.filter(({ state }) => state === 'deselected');
  return (
    <div className="flex flex-col gap-3 text-sm">
      <div className="flex flex-col gap-1">
        <p className="font-medium">{path.title}</p>
        <p className="text-muted-foreground tabular-nums">
          {selectedCount} von {pluralize(path.lessons.length, 'Lektion', 'Lektionen')}
        </p>
        {existingCount > 0 && (
          <p className="text-muted-foreground">
            {pluralize(existingCount, 'Inhalt ist', 'Inhalte sind')} schon im Lernziel
          </p>
        )}
      </div>
      {deselected.length > 0 && (
        <div>
          <Eyebrow>Abgewählt</Eyebrow>
          <ul>
            {deselected.map(({ lesson }) => (
              <li key={lesson.id} className="flex items-center justify-between gap-2">
                <span className="min-w-0">{lesson.title ?? lesson.label}</span>
                <Button
                  type="button"
                  variant="ghost"
                  size="sm"
                  className="-mr-3"
                  onClick={() => onToggleLesson(lesson.id)}
                >
                  Wieder aufnehmen
                </Button>
              </li>
            ))}
          </ul>
        </div>
      )}
    </div>
  );
}

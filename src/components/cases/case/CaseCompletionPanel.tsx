import { Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { Card, CardContent, CardDescription, CardHeader, CardTitle } from '@veltrana/design-system/card';
import { ArrowLeft, Layers, Library, ListPlus, PenLine } from 'lucide-react';

import { useAddToCollectionDialog } from '@/components/content/collecting/useAddToCollectionDialog';
import { useSecondColumnTabs } from '@/components/detail/second-column/tabs';
import { type ReferringLearningPath, referringLessonLink } from '@/lib/learning-paths/contentPieces';
import { getItemBackPath } from '@/lib/library/libraryPaths';
import { useLibrary } from '@/lib/library/LibraryProvider';
import { useDetailLayoutStore } from '@/stores/caseDetail.store';

type CaseCompletionPanelProps = {
  caseId: string;
  caseTitle: string;
  isHandedIn: boolean;
  selectStep: (step: number) => void;
  referringLearningPath?: ReferringLearningPath;
};

/** Where to go from the end of a case. */
export function CaseCompletionPanel({
  caseId,
  caseTitle,
  isHandedIn,
  selectStep,
  referringLearningPath,
}: CaseCompletionPanelProps) {
  const { state } = useLibrary();
  const libraryPath = state.status === 'success' ? getItemBackPath(state.catalog, caseId) : '/library';
  const hasFlashcards = useSecondColumnTabs('case').some(({ id }) => id === 'flashcards');

  const addToCollection = useAddToCollectionDialog();

  function showFlashcards() {
    selectStep(0);
    useDetailLayoutStore.getState().openTabletDrawer('flashcards');
    window.scrollTo({ top: 0, behavior: 'instant' });
  }

  return (
    <Card className="print:hidden">
      <CardHeader>
        <CardTitle>{isHandedIn ? 'Fall abgeschlossen' : 'Lösung noch nicht abgegeben'}</CardTitle>
        <CardDescription>Wie möchtest du weitermachen?</CardDescription>
      </CardHeader>
      <CardContent className="@container">
        <div className="flex flex-col gap-2 @min-[26rem]:flex-row @min-[26rem]:flex-wrap">
          {!isHandedIn && (
            <Button type="button" onClick={() => selectStep(1)}>
              <PenLine aria-hidden />
              Zu deiner Lösung
            </Button>
          )}
          {referringLearningPath && (
            <Button asChild variant={isHandedIn ? 'primary' : 'secondary'}>
              <Link {...referringLessonLink(referringLearningPath)} preload={false}>
                <ArrowLeft aria-hidden />
                Zurück zum Lernpfad
              </Link>
            </Button>
          )}
          <Button asChild variant={referringLearningPath || !isHandedIn ? 'secondary' : 'primary'}>
            <Link to={libraryPath}>
              <Library aria-hidden />
              Weitere Fälle in der Bibliothek
            </Link>
          </Button>
          {hasFlashcards && (
            <Button type="button" variant="secondary" onClick={showFlashcards}>
              <Layers aria-hidden />
              Karteikarten zu diesem Fall
            </Button>
          )}
          <Button
            type="button"
            variant="secondary"
            onClick={() => addToCollection.open({ id: caseId, title: caseTitle, type: 'case' })}
          >
            <ListPlus aria-hidden />
            Zu Collection hinzufügen
          </Button>
          {addToCollection.dialog}
        </div>
      </CardContent>
    </Card>
  );
}

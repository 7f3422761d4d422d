import { Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { Play } from 'lucide-react';

import { type LearningPathCardData, pickContinueLearningPath } from '@/lib/learning-paths/learningPathAreas';
import { useLearningPathsByLegalArea } from '@/lib/learning-paths/queries';

export function ContinueLearningPathButton({ paths }: { paths: readonly LearningPathCardData[] }) {
  const { isError, isPending } = useLearningPathsByLegalArea();
  const path = pickContinueLearningPath(paths);
  if (!path || isError || isPending) return null; // nobody is told to start what they may have begun

  const isBegun = path.status === 'in-progress';
  return (
    <Button asChild className="max-w-full min-w-0">
      <Link to="/learning-paths/$learningPathId" params={{ learningPathId: path.id }}>
        {!isBegun && <Play aria-hidden />}
        <span className="truncate">{`${isBegun ? 'Weiterlernen' : 'Starten'}: ${path.title}`}</span>
      </Link>
    </Button>
  );
}

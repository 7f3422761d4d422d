import { Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { Play } from 'lucide-react';

import { type LearningPathCardData, pickContinueLearningPath } from '@/lib/learning-paths/learningPathAreas';

type ContinueLearningPathButtonProps = { paths: readonly LearningPathCardData[]; isProgressKnown: boolean };

export function ContinueLearningPathButton({ paths, isProgressKnown }: ContinueLearningPathButtonProps) {
  const path = pickContinueLearningPath(paths);
  if (!path || !isProgressKnown) return null; // nobody is told to start what they may have begun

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

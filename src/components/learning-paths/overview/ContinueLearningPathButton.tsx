import { Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { Play } from 'lucide-react';

import { type LearningPathCardData, pickContinueLearningPath } from '@/lib/learning-paths/learningPathAreas';

export function ContinueLearningPathButton({ paths }: { paths: readonly LearningPathCardData[] }) {
  const path = pickContinueLearningPath(paths);
  if (!path) return null;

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

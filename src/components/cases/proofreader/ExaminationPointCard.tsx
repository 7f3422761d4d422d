import { PlainText } from '@/components/content/PlainText';

import type { ExaminationPoint } from './examinationPoints';

export function ExaminationPointCard(point: ExaminationPoint) {
  return (
    <div className="flex min-w-0 flex-1 flex-col gap-1.5 text-sm">
      <PlainText className="font-medium">{point.item.pruefungspunkt}</PlainText>
      {linesOf(point).map((line) => (
        <PlainText key={line} className="text-foreground-secondary">
          {line}
        </PlainText>
      ))}
    </div>
  );
}

function linesOf({ item, kind }: ExaminationPoint) {
  switch (kind) {
    case 'staerken':
      return [item.positiveBewertung];
    case 'fehler':
      return [
        item.beschreibung,
        `Erklärung: ${item.erklaerungWarumFalsch}`,
        `Verbesserungsvorschlag: ${item.verbesserungsvorschlag}`,
      ];
    case 'schwaechen':
      return [
        item.beschreibung,
        `Was fehlt: ${item.wasFehlt}`,
        `Verbesserungsvorschlag: ${item.verbesserungsvorschlag}`,
      ];
  }
}

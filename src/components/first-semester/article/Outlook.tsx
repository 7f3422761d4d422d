/*
 * Renders the closing part of the guide, a look ahead from the second semester to the state
 * examinations. A figure of the whole way comes first, the paragraphs then go through its stations
 * in order of time, and a box links to the learning paths. All content is fixed in the markup.
 */
import { Badge } from '@veltrana/design-system/badge';
import { Compass } from 'lucide-react';

import { ExamPathFigure } from '../figures/ExamPathFigure';
import { GuideLinkPill } from './GuideLinkPill';
import { GuideSection, SectionHead } from './GuideSection';
import { PhaseStationBlock } from './PhaseStationBlock';

/**
 * This part lies outside the five phases, so it puts GuideSection and SectionHead together itself.
 * PhaseSection would demand a phase number and add the semester strip and the "Phase" label.
 */
export function Outlook() {
  // The heading's id is given here by hand, as there is no GUIDE_PHASES entry to take it from.
  // SectionHead puts a space between title and accent, so the two parts read "Der Weg zum Examen"
  // and neither needs a space of its own.
  return (
    <GuideSection>
      <SectionHead
        id="ausblick"
        title="Der Weg"
        accent="zum Examen"
        tags={<Badge size="lg">Ausblick</Badge>}
      />
      <ExamPathFigure />
      <p>
        Im zweiten Semester wird der Stoff mehr und zugleich vertrauter. Im Zivilrecht kommt meist das
        Schuldrecht dazu, im Strafrecht geht es um einzelne Delikte wie Diebstahl und Betrug, im Öffentlichen
        Recht oft um die Grundrechte. Vieles, was im ersten Semester lose herumlag, findet jetzt seinen Platz.
      </p>
      <p>
        Das erste Ziel ist die Zwischenprüfung. An den meisten Unis ist sie kein einzelner Termin, sondern
        eine Reihe bestandener Klausuren, die bis etwa zum vierten Semester vollständig sein muss. Deine
        Klausuren aus diesem Winter können schon dazugehören. Wie viele es sind und wie oft du sie wiederholen
        darfst, steht in deiner Prüfungsordnung.
      </p>
      <p>
        Danach folgen die Übungen für Fortgeschrittene, der Schwerpunkt und ein bis zwei Jahre
        Examensvorbereitung. Viele besuchen dafür ein Repetitorium, also einen Kurs, der den ganzen Stoff
        wiederholt. Private Anbieter kosten Geld, die Kurse der Unis in der Regel nicht. Nach der Ersten
        Prüfung kannst du ins Referendariat gehen, die zweijährige Ausbildung in der Praxis. Sie endet mit der
        Zweiten Staatsprüfung, und mit ihr steht dir der Weg ins Richteramt, in die Staatsanwaltschaft und in
        die Anwaltschaft offen.
      </p>
      <p>
        Die Einzelheiten des Examens regelt jedes Bundesland selbst: wie viele Klausuren du schreibst, ob am
        Laptop oder von Hand und ob es einen Freiversuch gibt. Du musst das heute nicht wissen. Es genügt,
        dass du weißt, wo es steht: auf der Website des Justizprüfungsamts, das in deinem Land die Prüfung
        abnimmt.
      </p>
      <PhaseStationBlock
        icon={Compass}
        text="Die Lernpfade begleiten dich über das erste Semester hinaus. Sieh dir in Ruhe an, was im Sommer auf dich zukommt."
      >
        <GuideLinkPill to="/learning-paths">Alle Lernpfade</GuideLinkPill>
      </PhaseStationBlock>
    </GuideSection>
  );
}

/*
 * Renders the guide's overview of the degree: its stages, the grading scale and the three areas of
 * law, each with a figure beside the prose. It is static content without props or state. The
 * heading and subheadings carry the ids `bild`, `noten` and `faecher`, which the outline picks up
 * from the rendered page as one entry with two children.
 */
import { Badge } from '@veltrana/design-system/badge';

import { GradingScaleFigure } from '../figures/GradingScaleFigure';
import { LegalAreasFigure } from '../figures/LegalAreasFigure';
import { StudyPathFigure } from '../figures/StudyPathFigure';
import { GuideSection, SectionHead, Subheading } from './GuideSection';

/**
 * The ids must be unique across the whole article, since building the outline throws on a repeated
 * one. The outline's label for this section is the title and the accent joined by a space: „Das
 * große Bild: dein Studium“ and „auf einen Blick“ become one line, which a test expects word for
 * word. Rewording either half therefore means changing that test too.
 */
export function BigPicture() {
  // The figures take no props, so a number changed in the prose doesn't reach them. Within the
  // prose some numbers hang together: the 30 percent for the Schwerpunkt and the 70 percent for
  // the state part make up the whole grade. The exam results are those of 2023 and need replacing
  // as a set; 22 in more than 13,000 is under 0.2 percent, which is what the closing remark about
  // the 18 rests on.
  return (
    <GuideSection>
      <SectionHead
        id="bild"
        title="Das große Bild: dein Studium"
        accent="auf einen Blick"
        tags={<Badge size="lg">Überblick</Badge>}
      />
      <p>
        Das Jurastudium endet anders als die meisten Fächer: nicht mit einer Bachelorarbeit, sondern mit einer
        großen Prüfung am Schluss. Offiziell heißt sie Erste Prüfung, im Alltag sagen alle Staatsexamen oder
        einfach Examen. Vorgesehen sind bis dahin zehn Semester, im Durchschnitt dauert es ein wenig länger.
      </p>
      <StudyPathFigure />
      <p>
        Im <strong>Grundstudium</strong> lernst du die Grundlagen in allen drei Rechtsgebieten. Es schließt
        mit der <strong>Zwischenprüfung</strong> ab, die an den meisten Unis aus Klausuren der ersten Semester
        besteht. Im <strong>Hauptstudium</strong> kommen die Übungen für Fortgeschrittene dazu, mit längeren
        Fällen und Hausarbeiten. Im <strong>Schwerpunkt</strong> wählst du ein Gebiet, das dich interessiert,
        etwa Familienrecht oder Europarecht, und wirst darin von deiner Uni geprüft. Das zählt 30 Prozent der
        Examensnote. Die übrigen 70 Prozent kommen aus der staatlichen Pflichtfachprüfung: mehreren
        fünfstündigen Klausuren und einer mündlichen Prüfung über den Stoff, den alle können müssen.
      </p>
      <p>
        Du stehst ganz am Anfang. Das heißt auch: Niemand erwartet von dir, dass du schon juristisch denkst.
        Im ersten Semester lernst du die Sprache, verstehst ein paar Grundregeln und löst die ersten Fälle.
        Für die Examensnote zählen diese Klausuren nicht. Manche Unis verleihen unterwegs auch einen Bachelor;
        ob deine dazugehört, weiß die Studienberatung.
      </p>

      <Subheading id="noten">Die Notenskala: vergiss, was du aus der Schule kennst</Subheading>
      <p>
        Jura rechnet in Punkten von 0 bis 18. Das sieht aus wie die Oberstufe mit drei Punkten mehr, ist aber
        eine andere Skala. Bestanden hast du ab 4 Punkten. Zwischen „befriedigend“ und „gut“ liegt eine Note,
        die du aus der Schule nicht kennst: „vollbefriedigend“. Mit ihr beginnt, was die meisten ein Prädikat
        nennen, also ein Ergebnis, das dir im Beruf viele Türen öffnet.
      </p>
      <GradingScaleFigure />
      <p>
        Deine ersten Noten fallen deshalb vermutlich kleiner aus, als du es gewohnt bist, und sind trotzdem in
        Ordnung. Wie streng die Skala ist, zeigt das Examen: 2023 hat bundesweit gut ein Viertel der Prüflinge
        die staatliche Pflichtfachprüfung nicht bestanden. Knapp 19 Prozent erreichten mindestens
        „vollbefriedigend“, und ein „sehr gut“ gab es 22 Mal bei mehr als 13.000 Prüfungen. Miss dich also
        nicht an der 18. Die erreicht fast niemand.
      </p>

      <Subheading id="faecher">Und was lernst du da eigentlich?</Subheading>
      <LegalAreasFigure />
      <p>
        Alles, was du lernst, gehört zu einem von drei Gebieten. Das Zivilrecht regelt, was Menschen und
        Unternehmen einander schulden: Kauf, Miete, Schadensersatz, Erbe. Das Strafrecht fragt, wann der Staat
        jemanden bestrafen darf. Das Öffentliche Recht ordnet das Verhältnis zwischen dir und dem Staat und
        legt fest, wie der Staat selbst funktioniert, vom Bundestag bis zur Baugenehmigung.
      </p>
      <p>
        Die eigentliche Fähigkeit ist in allen dreien dieselbe: einen Fall lösen. Du bekommst eine kurze
        Geschichte, den Sachverhalt, und eine Frage dazu. Kann Anna das Fahrrad verlangen? Hat sich Ben
        strafbar gemacht? Durfte die Stadt die Demonstration verbieten? Deine Antwort entwickelst du Schritt
        für Schritt aus dem Gesetz. Genau das prüfen die Klausuren, und genau das übst du ab der ersten Woche.
      </p>
    </GuideSection>
  );
}

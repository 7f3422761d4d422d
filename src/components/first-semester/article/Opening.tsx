/*
 * Renders the guide's introduction: whom it is for, how it is arranged and which rules take
 * precedence over it. It is plain static text.
 */
import { GuideSection } from './GuideSection';

export function Opening() {
  // The section shows no title, but the hidden h2 still gives screen readers a heading to find.
  // GuideSection is used directly because this part belongs to no phase. The text promises five
  // phases, which has to agree with the values of GuidePhase.
  return (
    <GuideSection>
      <h2 id="einstieg" className="sr-only">
        Der Einstieg
      </h2>
      <p className="text-xl/relaxed">
        In den nächsten Wochen kommt viel auf dich zu: neue Wörter, neue Gesichter, ein Stundenplan mit Lücken
        und lauter Leute, die schon alles zu wissen scheinen. Dieser Guide sortiert das für dich.
      </p>
      <p>
        Die meisten Fragen im ersten Semester sind keine juristischen. Muss ich in jede Vorlesung? Was ist
        eine AG? Warum freuen sich alle über acht Punkte? Das steht in keinem Lehrbuch, weil es nach ein paar
        Monaten alle wissen. Hier steht es von Anfang an.
      </p>
      <p>
        Wir gehen das Semester der Reihe nach durch, von Oktober bis März, in fünf Phasen. In jeder Phase
        erfährst du, was gerade passiert, warum es so ist und was du jetzt tun kannst. Wo dir Veltrana dabei
        hilft, sagen wir es dazu.
      </p>
      <p>
        Wir nehmen an, dass du im Oktober mit dem Wintersemester beginnst. Was an deiner Uni verbindlich gilt,
        steht in ihrer Studien- und Prüfungsordnung. Das ist das Regelwerk deiner Fakultät, und es hat immer
        das letzte Wort. Lies diesen Guide in Etappen: Für heute reicht die Phase, in der du gerade steckst.
      </p>
    </GuideSection>
  );
}

/*
 * Supplies the article on the commercial register. It separates two questions that are easily
 * mixed up: whether an entry creates a legal position or merely reports it, and how far third
 * parties may rely on the register.
 */
import { IMAGES } from '../images';
import type { ArticleText } from '../texts';

/**
 * The example joins both halves. Revoking the Prokura takes effect without an entry, yet V, who
 * knows nothing of it, need not accept the unregistered revocation, so K has to pay. It applies
 * the first bullet, negative publicity; had V known of the revocation, the exception in that
 * bullet would apply and the result would change.
 */
export const handelsregister: ArticleText = {
  key: 'handelsregister',
  title: 'Handelsregister',
  legalArea: 'Handels- und Gesellschaftsrecht',
  topics: ['Handelsregister'],
  knowledgeLevel: 'basic',
  tags: ['Publizität', 'Prokura'],
  text: `
Das Handelsregister macht Tatsachen öffentlich, die für den Handelsverkehr wichtig sind. Jeder darf es zu Informationszwecken
einsehen (§ 9 Abs. 1 S. 1 HGB).

![${IMAGES.handelsregister.id}]

# Wirkung der Eintragung

Manche Eintragungen lassen eine Rechtslage erst entstehen (konstitutiv), andere geben sie nur wieder (deklaratorisch).

| Eintragung | Wirkung |
| Entstehung einer GmbH | konstitutiv, § 11 Abs. 1 GmbHG |
| Erteilung der Prokura | deklaratorisch, § 53 Abs. 1 HGB |

# Schutz des Rechtsverkehrs

- **Negative Publizität:** Eine einzutragende Tatsache, die nicht eingetragen und bekannt gemacht ist, kann einem Dritten
  nicht entgegengesetzt werden, es sei denn, er kannte sie (§ 15 Abs. 1 HGB).
- **Positive Publizität:** Auf eine unrichtig bekannt gemachte Tatsache darf sich ein Dritter berufen, der die
  Unrichtigkeit nicht kannte (§ 15 Abs. 3 HGB).

::: example
Kauffrau K widerruft die Prokura des P, lässt das Erlöschen aber nicht eintragen. P kauft danach in ihrem Namen einen
Lieferwagen bei V, der vom Widerruf nichts weiß. K muss zahlen: Das Erlöschen der Prokura ist eintragungspflichtig (§ 53
Abs. 2 HGB), und V braucht es nach § 15 Abs. 1 HGB nicht gegen sich gelten zu lassen.
:::
`,
};

/*
 * Supplies the article on acquiring movables in good faith from someone who is not entitled to
 * dispose of them. It gives a checklist for the basic case, then maps the other forms of transfer
 * to their own provisions, and ends with lost or stolen things and the former owner's claim.
 */
import type { ArticleText } from '../texts';

/**
 * The key is hyphenated while the export is in camel case, so a lookup by key must use
 * gutglaeubiger-erwerb. In the checklist the four inner steps are indented by three spaces to
 * place them under step 5; without the indent they would restart as a top-level list. The heading
 * promises four ways and the table has four rows below its header, so both must change together.
 */
export const gutglaeubigerErwerb: ArticleText = {
  key: 'gutglaeubiger-erwerb',
  title: 'Gutgläubiger Erwerb beweglicher Sachen',
  legalArea: 'Sachenrecht',
  topics: ['Eigentumserwerb'],
  knowledgeLevel: 'intermediate',
  tags: ['Eigentum', 'Rechtsschein'],
  text: `
Eigentum überträgt normalerweise nur der Berechtigte. Wer eine Sache von einem Nichtberechtigten erwirbt, wird trotzdem
Eigentümer, wenn er auf dessen Besitz vertrauen durfte. Der bisherige Eigentümer verliert sein Recht.

# Prüfung nach §§ 929 S. 1, 932 BGB

1. Einigung über den Übergang des Eigentums
2. Übergabe
3. Einigsein bei Übergabe
4. Keine Berechtigung des Veräußerers
5. Überwindung der fehlenden Berechtigung
   1. Rechtsgeschäft im Sinne eines Verkehrsgeschäfts
   2. Rechtsschein des Besitzes
   3. Guter Glaube des Erwerbers (§ 932 Abs. 2 BGB)
   4. Kein Abhandenkommen (§ 935 BGB)

::: definition
**Nicht in gutem Glauben** ist der Erwerber, wenn ihm bekannt oder infolge grober Fahrlässigkeit unbekannt ist, dass die
Sache nicht dem Veräußerer gehört (§ 932 Abs. 2 BGB).
:::

# Die vier Wege

Zu jeder Art der Übereignung gehört eine eigene Vorschrift über den guten Glauben:

| Übereignung | Erwerb vom Nichtberechtigten |
| Einigung und Übergabe, § 929 S. 1 BGB | § 932 Abs. 1 S. 1 BGB |
| Einigung, Erwerber besitzt schon, § 929 S. 2 BGB | § 932 Abs. 1 S. 2 BGB |
| Besitzkonstitut, § 930 BGB | § 933 BGB |
| Abtretung des Herausgabeanspruchs, § 931 BGB | § 934 BGB |

# Abhandengekommene Sachen

An gestohlenen, verlorenen oder sonst abhandengekommenen Sachen gibt es keinen gutgläubigen Erwerb (§ 935 Abs. 1 BGB).
Ausgenommen sind nach § 935 Abs. 2 BGB vor allem Geld, Inhaberpapiere und Sachen, die öffentlich versteigert werden.

::: connectedLearning
Der frühere Eigentümer geht nicht leer aus: Der Nichtberechtigte muss ihm herausgeben, was er durch die Verfügung erlangt
hat (§ 816 Abs. 1 S. 1 BGB).
:::
`,
};

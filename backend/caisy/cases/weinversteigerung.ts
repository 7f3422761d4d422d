import type { CaseText } from '../texts';

/** The case by which newcomers and visitors get to know how solving works. */
export const weinversteigerung: CaseText = {
  key: 'weinversteigerung',
  title: 'Trierer Weinversteigerung',
  legalArea: 'BGB AT',
  topics: ['Willenserklärung'],
  tags: ['Erklärungsbewusstsein', 'Anfechtung', '§ 156 BGB'],
  durationToCompleteInMinutes: 30,
  facts: `
K besucht zum ersten Mal eine Weinversteigerung in Trier. Die Regeln sind am Eingang angeschlagen: Wer die Hand hebt, bietet 100 € mehr
als der Vorgänger. K hat den Aushang nicht gelesen. Als er auf der anderen Seite des Saals einen Freund entdeckt, winkt er ihm zu. Im
selben Augenblick erteilt Versteigerer V ihm den Zuschlag für ein Fass Riesling zu 1.200 €. K ist entsetzt und erklärt sofort, er habe
nur seinen Freund begrüßt und wolle mit dem Wein nichts zu tun haben.

**Kann V von K Zahlung von 1.200 € verlangen?**

*V versteigert im eigenen Namen. Ansprüche auf Schadensersatz sind nicht zu prüfen.*
`,
  text: `
Du suchst eine Anspruchsgrundlage, nach der V von K Geld verlangen kann. In Betracht kommt der Kaufvertrag: § 433 Abs. 2 BGB. Gehe den
Anspruch Schritt für Schritt durch.

::: spiel In welcher Reihenfolge prüfst du einen Anspruch?
1. Anspruch entstanden
2. Anspruch nicht erloschen
3. Anspruch durchsetzbar
:::

# Anspruch entstanden

Ein Kaufvertrag braucht zwei übereinstimmende Willenserklärungen. Bei einer Versteigerung ist das Gebot der Antrag, der Zuschlag die
Annahme (§ 156 S. 1 BGB).

::: spiel Wann ist der Vertrag geschlossen?
Bei einer Versteigerung kommt der Vertrag erst durch den {{Zuschlag}} zustande ({{§ 156 S. 1 BGB; § 156 BGB}}).
:::

## Objektiver Tatbestand des Gebots

::: definition
Eine **Willenserklärung** ist die Äußerung eines Willens, der unmittelbar auf eine Rechtsfolge gerichtet ist.
:::

Es kommt zuerst darauf an, wie ein verständiger Empfänger das Verhalten verstehen durfte (§§ 133, 157 BGB).

::: spiel Was bedeutet eine gehobene Hand in diesem Saal?
- [ ] Einen Gruß
- [x] Ein Gebot über 100 € mehr
- [ ] Nichts, solange niemand spricht
:::

## Subjektiver Tatbestand

Man unterscheidet drei Bestandteile:

- **Handlungswille:** K wollte die Hand bewegen.
- **Erklärungsbewusstsein:** K müsste gewusst haben, dass er etwas rechtlich Erhebliches erklärt.
- **Geschäftswille:** K müsste dieses Fass zu diesem Preis gewollt haben.

::: spiel Was davon hatte K, als er winkte?
# Liegt vor
- Handlungswille
# Fehlt
- Erklärungsbewusstsein
- Geschäftswille
:::

::: specialProblem
Liegt eine Willenserklärung vor, wenn das **Erklärungsbewusstsein** fehlt? Überlege, wessen Interesse schwerer wiegt: das des K, an nichts
Ungewolltes gebunden zu sein, oder das des V, sich auf das Gebot verlassen zu können.
:::

::: spiel Der Handlungswille des K
# Aufgabe
Prüfe im Gutachtenstil, ob K mit Handlungswillen gehandelt hat.
# Sachverhalt
K entdeckt auf der anderen Seite des Saals einen Freund und winkt ihm zu.
# Musterlösung
K müsste mit Handlungswillen gehandelt haben.

Handlungswille ist der Wille, überhaupt bewusst zu handeln. Er fehlt etwa bei Reflexen und im Schlaf.

K hat die Hand bewusst gehoben, um seinen Freund zu grüßen.

Er handelte also mit Handlungswillen.
> Obersatz, Definition, Subsumtion, Ergebnis: Jeder Schritt braucht hier nur einen Satz.
:::

# Anspruch nicht erloschen

K hat sofort gesagt, dass er mit dem Wein nichts zu tun haben will. Denke an § 142 Abs. 1 BGB.

::: remember
Eine Anfechtung braucht **Grund**, **Erklärung** und **Frist**.
:::
`,
  resolution: `
# Anspruch des V gegen K auf Zahlung von 1.200 € aus § 433 Abs. 2 BGB

V könnte gegen K einen Anspruch auf Zahlung von 1.200 € aus § 433 Abs. 2 BGB haben.

## Anspruch entstanden

Dazu müssten V und K einen Kaufvertrag geschlossen haben. Bei einer Versteigerung kommt er durch Gebot und Zuschlag zustande (§ 156 S. 1
BGB).

### Gebot des K

K müsste ein Gebot abgegeben haben. Das ist eine Willenserklärung, die auf den Abschluss des Kaufvertrags gerichtet ist.

#### Objektiver Tatbestand

Sein Verhalten müsste aus Sicht eines verständigen Empfängers auf einen Rechtsbindungswillen schließen lassen (§§ 133, 157 BGB). Nach den
ausgehängten Regeln bietet, wer die Hand hebt. V durfte das Winken deshalb als Gebot verstehen. Der objektive Tatbestand liegt vor.

#### Subjektiver Tatbestand

K hob die Hand willentlich und hatte damit Handlungswillen. Er wusste aber nicht, dass er etwas rechtlich Erhebliches erklärt. Ihm fehlte
das Erklärungsbewusstsein. Wie sich das auswirkt, ist umstritten.

Nach einer Ansicht liegt ohne Erklärungsbewusstsein keine Willenserklärung vor. Dafür spricht die Selbstbestimmung: Wer gar nicht am
Rechtsverkehr teilnehmen will, soll nicht gebunden sein. Danach fehlte ein Gebot.

Nach der Gegenansicht, der auch der Bundesgerichtshof folgt, genügt es, dass der Erklärende bei Anwendung der im Verkehr erforderlichen
Sorgfalt hätte erkennen und vermeiden können, dass sein Verhalten als Willenserklärung aufgefasst wird, und der Empfänger es auch so
verstanden hat. K hätte den Aushang lesen können, und V verstand das Winken als Gebot. Danach läge ein Gebot vor.

Für die zweite Ansicht spricht der Schutz des Rechtsverkehrs. Der Erklärende wird dadurch nicht unangemessen belastet, denn er kann seine
Erklärung anfechten und hat so die Wahl, ob er an ihr festhält. Ihr ist zu folgen. K hat ein Gebot abgegeben.

### Zuschlag des V

V hat K den Zuschlag erteilt und das Gebot damit angenommen. Ein Kaufvertrag über das Fass zu 1.200 € ist zustande gekommen. Der Anspruch
ist entstanden.

## Anspruch nicht erloschen

Der Kaufvertrag könnte nach § 142 Abs. 1 BGB von Anfang an nichtig sein, wenn K sein Gebot wirksam angefochten hat.

### Anfechtungsgrund

K wollte eine Erklärung dieses Inhalts überhaupt nicht abgeben. Unmittelbar erfasst § 119 Abs. 1 Alt. 2 BGB Fälle, in denen jemand etwas
anderes erklärt, als er wollte. Wer gar nichts erklären wollte, ist erst recht schutzwürdig. Die Vorschrift ist entsprechend anzuwenden.
Es ist auch anzunehmen, dass K bei Kenntnis der Sachlage nicht geboten hätte.

### Anfechtungserklärung

K sagte V, er wolle mit dem Wein nichts zu tun haben. Daraus wird deutlich, dass er das Geschäft wegen seines Irrtums nicht gelten lassen
will. Das genügt als Anfechtungserklärung gegenüber dem richtigen Gegner (§ 143 Abs. 1, 2 BGB).

### Anfechtungsfrist

Die Anfechtung muss ohne schuldhaftes Zögern erfolgen (§ 121 Abs. 1 S. 1 BGB). K erklärte sie sofort.

Das Gebot und mit ihm der Kaufvertrag sind nichtig.

## Ergebnis

V hat gegen K keinen Anspruch auf Zahlung von 1.200 € aus § 433 Abs. 2 BGB.
`,
};

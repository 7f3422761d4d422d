/*
 * Contains a criminal law case on robbery in three pieces of mark-up: the facts with the question,
 * a guided text with exercises, and the worked resolution. The three depend on one another, since
 * the exercises and the resolution draw on details in the facts. In the guided text, spiel blocks
 * alternate with definitions and hints and lead through the same elements that the resolution then
 * examines. No picture is used, so the only import is a type.
 */
import type { CaseText } from '../texts';

/**
 * The answers stand in the mark-up itself: an x marks the right option, double braces enclose the
 * missing words, and the numbered list is written in its correct order. In the sorting exercise a
 * line with # names a group, and the group headed by a dash takes what fits neither of the others,
 * here Schuldfähigkeit. The definitions of force and of taking recur in the resolution, so change
 * both places together. The push has to come before the grab in the facts, because the resolution
 * treats the force as the means of the taking.
 */
export const kiosk: CaseText = {
  key: 'kiosk',
  title: 'Der Griff in die Kasse',
  legalArea: 'Strafrecht BT',
  topics: ['Eigentumsdelikte'],
  tags: ['Raub', 'Wegnahme'],
  durationToCompleteInMinutes: 45,
  facts: `
T betritt kurz vor Ladenschluss einen Kiosk. Verkäuferin O hat gerade die Kasse geöffnet, um die Einnahmen zu zählen. T stößt
sie kräftig zur Seite, damit sie ihn nicht aufhalten kann. O taumelt gegen ein Regal. T greift in die Kasse und läuft mit 300 €
davon. Das Geld will er für sich ausgeben.

**Hat sich T nach § 249 Abs. 1 StGB strafbar gemacht?**
`,
  text: `
Der Raub setzt sich aus einem Diebstahl und einer qualifizierten Nötigung zusammen. Prüfe beide Teile und dann, was sie
verbindet.

::: spiel Was unterscheidet den Raub vom Diebstahl?
- [ ] Die Beute ist mehr wert.
- [x] Der Täter setzt Gewalt gegen eine Person ein oder droht mit gegenwärtiger Gefahr für Leib oder Leben.
- [ ] Die Sache wird aus einem Geschäft weggenommen.
:::

# Objektiver Tatbestand

## Gewalt gegen eine Person

::: definition
**Gewalt gegen eine Person** ist körperlich wirkender Zwang, der geleisteten oder erwarteten Widerstand überwinden soll.
:::

## Wegnahme einer fremden beweglichen Sache

::: definition
**Gewahrsam** ist die von einem natürlichen Herrschaftswillen getragene tatsächliche Sachherrschaft, deren Reichweite sich
nach der Verkehrsanschauung richtet.
:::

::: spiel Was ist eine Wegnahme?
Wegnahme ist der {{Bruch}} fremden und die {{Begründung}} neuen, nicht notwendig tätereigenen {{Gewahrsams}}.
:::

## Finalzusammenhang

::: remember
Die Gewalt muss **Mittel** der Wegnahme sein. Schau in den Sachverhalt: Warum stößt T die O zur Seite?
:::

::: spiel In welcher Reihenfolge prüfst du die Strafbarkeit?
1. Objektiver Tatbestand
2. Subjektiver Tatbestand
3. Rechtswidrigkeit
4. Schuld
:::

# Subjektiver Tatbestand

Neben dem Vorsatz brauchst du die Absicht rechtswidriger Zueignung.

::: spiel Wohin gehört welches Merkmal des § 249 Abs. 1 StGB?
# Objektiver Tatbestand
- Gewalt gegen eine Person
- Fremde bewegliche Sache
- Wegnahme
# Subjektiver Tatbestand
- Vorsatz
- Zueignungsabsicht
# –
- Schuldfähigkeit
:::
`,
  resolution: `
# Strafbarkeit des T nach § 249 Abs. 1 StGB

T könnte sich wegen Raubes nach § 249 Abs. 1 StGB strafbar gemacht haben, indem er O zur Seite stieß und das Geld an sich nahm.

## Tatbestand

### Objektiver Tatbestand

#### Gewalt gegen eine Person

T müsste Gewalt gegen eine Person angewendet haben. Das ist körperlich wirkender Zwang, der geleisteten oder erwarteten
Widerstand überwinden soll. Der kräftige Stoß wirkte auf den Körper der O und sollte verhindern, dass sie T aufhält. T hat
Gewalt angewendet.

#### Fremde bewegliche Sache

Die Geldscheine und Münzen standen nicht im Eigentum des T. Sie waren für ihn fremde bewegliche Sachen.

#### Wegnahme

Wegnahme ist der Bruch fremden und die Begründung neuen, nicht notwendig tätereigenen Gewahrsams. Das Geld in der Kasse stand
in fremdem Gewahrsam: in dem der O, jedenfalls aber in dem des Inhabers. Spätestens als T mit dem Geld davonlief, hatte er
gegen deren Willen eigenen Gewahrsam begründet. Er nahm sich das Geld selbst und war auf eine Mitwirkung der O nicht
angewiesen. Nach allen Ansichten liegt deshalb eine Wegnahme vor und keine Herausgabe, wie sie die räuberische Erpressung
kennzeichnet.

#### Finalzusammenhang

T setzte die Gewalt ein, um ungehindert an die Kasse zu kommen. Sie diente der Wegnahme.

### Subjektiver Tatbestand

T handelte vorsätzlich. Er wollte das Geld für sich ausgeben, hatte also die Absicht, es sich zuzueignen. Einen Anspruch darauf
hatte er nicht, und das wusste er.

## Rechtswidrigkeit und Schuld

T handelte rechtswidrig und schuldhaft.

# Ergebnis

T hat sich wegen Raubes nach § 249 Abs. 1 StGB strafbar gemacht. Der darin enthaltene Diebstahl und die Nötigung treten zurück.
`,
};

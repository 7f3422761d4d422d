/*
 * Teaches interpretation by putting one park sign through wording, system, history and purpose in
 * turn. The gardener's mower is the case where wording and purpose part, which leads to the
 * closing rule.
 */
import type { MethodText } from '../texts';

/**
 * `text` relies on the scooter, mower and ambulance introduced in `facts`, so change them
 * together. `area` must match a name in `METHOD_AREAS` exactly: `areaOf` compares with `===` and
 * yields an empty list otherwise. `key` feeds the record's id.
 */
export const auslegung: MethodText = {
  key: 'auslegung',
  title: 'Die vier Auslegungsmethoden an einem Beispiel',
  area: 'Auslegung',
  facts: `
Am Eingang des Stadtparks steht: „Fahrzeuge verboten“. Ein Kind kommt mit dem Tretroller, eine Gärtnerin mit dem Rasentraktor, ein
Rettungswagen mit Blaulicht. Für wen gilt das Verbot?
`,
  text: `
# Wortlaut

Beginne mit dem üblichen Sinn der Wörter. Ein Rettungswagen ist ohne Zweifel ein Fahrzeug. Beim Tretroller kann man streiten. Der
mögliche Wortsinn ist zugleich die Grenze der Auslegung.

# Systematik

Sieh dir die Regeln ringsum an. Steht am selben Schild „Inlineskater bitte Schritt fahren“, sind Geräte dieser Art offenbar erlaubt.

# Geschichte

Frage, warum die Regel entstanden ist. Beschloss die Stadt das Verbot, nachdem Motorroller den Park als Abkürzung genutzt hatten,
spricht das gegen eine Anwendung auf Kinder.

# Zweck

Das Verbot soll Ruhe und Sicherheit im Park schützen.

**Deine Einschätzung:** Gilt es auch für die Gärtnerin auf dem Rasentraktor?

Dem Wortlaut nach ja, dem Zweck nach nein: Ohne sie gäbe es den Park in dieser Form nicht. Hier hilft eine **teleologische Reduktion**.
Sie nimmt Fälle aus, die der Wortlaut erfasst, der Zweck aber nicht.

::: remember
Im Strafrecht endet die Auslegung zulasten des Täters am möglichen Wortsinn (Art. 103 Abs. 2 GG). Eine Analogie zu seinen Gunsten
bleibt erlaubt.
:::
`,
};

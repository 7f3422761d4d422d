/*
 * Holds the data of a ruling on damages after a data leak, typed as a ruling text and without any
 * behaviour. The text moves from the legal basis through its three numbered requirements to the
 * damage and then its amount, so later sections build on the earlier ones. Two spiel blocks
 * interrupt it, and the paragraph after each opens with the answer that is ticked.
 */
import type { RulingText } from '../texts';

/**
 * In the first game two options begin with "Nein", so the reason decides which is right: the loss
 * of control can be a damage, while the breach alone is not enough. The remember box further down
 * picks up that wrong option again, and both have to keep saying the same. The image name is
 * checked against the known images by the type, whereas the date is a plain string.
 */
export const kontrollverlust: RulingText = {
  key: 'kontrollverlust',
  title: 'Datenleck: Schon der Kontrollverlust ist ein Schaden',
  date: '2024-11-18',
  image: 'telefon',
  facts: `
N nutzt ein soziales Netzwerk. Seine Telefonnummer ist dort nicht öffentlich, das Profil lässt sich nach der Voreinstellung aber
über sie finden. Unbekannte geben massenhaft erfundene Nummern ein und ordnen die Treffer den Profilen zu. Später stehen die Daten
von Millionen Menschen im Internet, auch Name und Telefonnummer des N. Ein Missbrauch ist nicht nachzuweisen.

**Kann N vom Betreiber Ersatz eines immateriellen Schadens verlangen?**
`,
  text: `
Anspruchsgrundlage ist Art. 82 Abs. 1 DSGVO. Der Bundesgerichtshof hält einen Anspruch für möglich (Urteil vom 18. November 2024,
VI ZR 10/24).

# Voraussetzungen

Art. 82 Abs. 1 DSGVO verlangt

1. einen Verstoß gegen die Verordnung,
2. einen materiellen oder immateriellen Schaden und
3. einen ursächlichen Zusammenhang zwischen beiden.

Ein Verstoß liegt hier nahe: Wer Profile ohne Zutun des Nutzers über die Telefonnummer auffindbar macht, wahrt womöglich nicht den
Grundsatz der Datenminimierung.

# Schaden

::: spiel Muss N darlegen, dass ihn das Datenleck spürbar beeinträchtigt hat?
- [ ] Ja. Ohne spürbare Folgen gibt es keinen Schaden.
- [ ] Nein. Schon der Verstoß gegen die Verordnung genügt.
- [x] Nein. Schon der Verlust der Kontrolle über die Daten kann ein Schaden sein.
:::

Nein. Schon der bloße und kurzzeitige Verlust der Kontrolle über eigene personenbezogene Daten kann ein immaterieller Schaden sein.
Weder müssen die Daten missbraucht worden sein, noch braucht es weitere spürbare Folgen. Befürchtungen und Ängste können den Schaden
aber vertiefen.

::: remember
Der **Verstoß allein** genügt nicht. Der Betroffene muss beweisen, dass er überhaupt einen Schaden erlitten hat.
:::

# Höhe

::: spiel Soll der Ersatz den Betreiber auch abschrecken?
- [x] Nein. Er gleicht nur den Schaden aus.
- [ ] Ja. Je größer der Betreiber, desto höher der Ersatz.
:::

Nein, Art. 82 DSGVO gleicht nur aus. Für den bloßen Kontrollverlust hätte der Bundesgerichtshof keine Bedenken gegen einen Betrag in
der Größenordnung von 100 €.
`,
};

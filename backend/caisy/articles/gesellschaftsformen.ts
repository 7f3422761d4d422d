/*
 * Supplies the overview of company forms, arranged around a single question: who is liable with
 * their own assets. Partnerships come first, then the GmbH as the contrasting case, and a closing
 * block treats the time before registration, when the shield of the GmbH is not yet in place.
 */
import { IMAGES } from '../images';
import type { ArticleText } from '../texts';

/**
 * The image entry is called gesellschaften, not gesellschaftsformen like the article key, so
 * neither name can be derived from the other. The partnership section depends on dates: it gives
 * the position from 1 January 2024 and adds the earlier OHG provision in brackets, so both
 * citations have to be kept apart when editing.
 */
export const gesellschaftsformen: ArticleText = {
  key: 'gesellschaftsformen',
  title: 'Gesellschaftsformen im Überblick',
  legalArea: 'Handels- und Gesellschaftsrecht',
  topics: ['Gesellschaftsformen'],
  knowledgeLevel: 'intermediate',
  tags: ['Personengesellschaft', 'Kapitalgesellschaft'],
  text: `
Das Gesellschaftsrecht kennt eine begrenzte Zahl von Rechtsformen. Ihr wichtigster Unterschied ist die Haftung: In
Personengesellschaften stehen grundsätzlich auch die Gesellschafter mit ihrem eigenen Vermögen ein, in
Kapitalgesellschaften nur die Gesellschaft.

![${IMAGES.gesellschaften.id}]

# Personengesellschaften

Die **GbR** ist seit dem 1. Januar 2024 kraft Gesetzes rechtsfähig, wenn sie nach dem gemeinsamen Willen der Gesellschafter
am Rechtsverkehr teilnehmen soll (§ 705 Abs. 2 BGB). Ihre Gesellschafter haften den Gläubigern persönlich als
Gesamtschuldner (§ 721 S. 1 BGB). Für die **OHG** gilt dasselbe nach § 126 S. 1 HGB (bis Ende 2023: § 128 S. 1 HGB).

In der **KG** haftet mindestens ein Gesellschafter unbeschränkt, der Komplementär. Der Kommanditist haftet den Gläubigern
bis zur Höhe seiner Haftsumme unmittelbar; soweit er seine Einlage geleistet hat, ist die Haftung ausgeschlossen (§ 171
Abs. 1 HGB).

# GmbH

Für die Verbindlichkeiten der GmbH haftet den Gläubigern nur das Gesellschaftsvermögen (§ 13 Abs. 2 GmbHG). Dafür muss das
Stammkapital mindestens 25.000 € betragen (§ 5 Abs. 1 GmbHG). Mit weniger kommt nur die Unternehmergesellschaft aus, eine
besondere Form der GmbH (§ 5a GmbHG).

::: specialProblem
Vor der Eintragung besteht die GmbH als solche nicht (§ 11 Abs. 1 GmbHG). Wer schon vorher als Geschäftsführer oder wie ein
solcher in ihrem Namen handelt, haftet persönlich (§ 11 Abs. 2 GmbHG).
:::
`,
};

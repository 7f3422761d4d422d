/**
 * A title for a narrow column, with soft hyphens where German compounds join: "Verhältnis-mäßig-keit". The
 * desktop program's browser has no German dictionary and would break such a word at any letter. For
 * showing only: names, comparisons and addresses take the title as it is.
 */
export function withSoftHyphens(title: string) {
  return title.replace(SEAMS, '\u00AD');
}

// Only seams that are certain, with four letters before them and after.
const LATER_PARTS = [
  'abwehr|anspruch|ansprüche|antrag|anträge|arbeit|aufhebung|auslegung|bedingung|befugnis|begriff|beschwerde|besitz',
  'delikt|eigentum|eingriff|einigung|erklärung|erwerb|fähigkeit|forderung|freiheit|führung|garantie',
  'gebiet|gebot|gefahr|genehmigung|gericht|geschäft|gesellschaft|gesetz|gewalt|gläubiger|grund|gründe(?!\\p{L})|haftung',
  'handlung|herausgabe|kauf|keit|klage|klausel|kontrolle|kündigung|lehre|leistung|losigkeit|mangel|mäßig|methode|nahme|nehmer',
  'ordnung|pflicht|prinzip|prüfung|recht|schaden|schaft|schema|schuld|schutz|sicherung|staat|störung',
  'streit|täuschung|theorie|übertragung|urteil|verbot|verfahren|verfassung|verhältnis|verkehr|verletzung',
  'vermutung|verordnung|versicherung|vertrag|verträge|verwaltung|verzug|vollmacht|voraussetzung|widerspruch|wirkung',
  'zuständigkeit|zustellung|zwang',
].join('|');
const LINKED_PART = '(?<=\\p{L}{2}(?:heits|ions|keits|schafts|täts|ungs))(?!ch)(?=\\p{L}{4})';
const SEAMS = new RegExp(`(?<=\\p{L}{4})(?=${LATER_PARTS})(?=\\p{L}{4})|${LINKED_PART}`, 'giu');

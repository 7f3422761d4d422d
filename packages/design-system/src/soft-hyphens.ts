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
  'abwägung|abwehr|anspruch|ansprüche|antrag|anträge|arbeit|aufbau|aufhebung|ausgleich|auslegung|ausübung|bedingung',
  'befugnis|begriff|behaltung|belehrung|beschädigung|beschwerde|besitz|bruch|delikt|eigentum|eingriff|einigung',
  'entscheidung|erklärung|erwerb|fähigkeit|fälschung|fehler|forderung|freiheit|führung|garantie|gebiet|gebot',
  'gefahr|genehmigung|gericht|geschäft|gesellschaft|gesetz|gewalt|gläubiger|grund|gründe(?!\\p{L})|haftung',
  'handlung|herausgabe|horizont|irrtum|kauf|keit|klage|klausel|kondiktion|kontrolle|kredit|kündigung|lehre|liches',
  'leistung|losigkeit|mangel|mäßig|merkmal|methode|nahme|nehmer|ordnung|organisation|pflicht|präsident|prinzip',
  'prüfung|qualifikation|recht|register|schaden|schaft|schema|schuld|schutz|setzung|sicherung|staat|stellung|störung',
  'streit|tatbestand|täuschung|theorie|tion|überlassung|übertragung|unternehm|urteil|verbot|vereinbarung|verfahren|verfassung',
  'verhältnis|verkehr|verletzung|vermutung|verordnung|versicherung|versteigerung|vertrag|verträge|vertreter',
  'vertretung|verwaltung|verzug|vollmacht|vollstreckung|voraussetzung|vorbehalt|widerspruch|wirkung',
  'zuständigkeit|zustellung|zwang',
].join('|');
const LINKED_PART = '(?<=\\p{L}{2}(?:heits|ions|keits|schafts|täts|ungs))(?!ch)(?=\\p{L}{4})';
const SEAMS = new RegExp(`(?<=\\p{L}{4})(?=${LATER_PARTS})(?=\\p{L}{4})|${LINKED_PART}`, 'giu');

/*
 * Holds the terms of civil law, by legal area and topic, as the first of the three trees that
 * `listDefinitions` flattens. Its titles claim their slugs before those of the other subjects.
 * Each area and topic key must match a name in the subjects, because a term's place is found by it
 * when the module loads.
 */
import type { Terms } from '../texts';

/**
 * A fourth element is the slug a term had before: `negatives-interesse` for „Vertrauensschaden“
 * and `abhanden-gekommen` for „Abhandenkommen“. Dropping it breaks old links, and a term renamed
 * later needs one too. A term may share its name with its topic, as „Anfechtung“ and
 * „Willenserklärung“ do, because topics and terms are looked up separately. A subtitle needn't be
 * a paragraph of a law: „negatives Interesse“ is another name for the term. Within a text, `\n\n`
 * starts a new paragraph, as in „Erklärungsbewusstsein“.
 */
export const civilLaw: Terms = {
  'BGB AT': {
    Anspruchsaufbau: [
      ['Anspruch', '§ 194 Abs. 1 BGB', 'Das Recht, von einem anderen ein Tun oder Unterlassen zu verlangen.'],
    ],
    Willenserklärung: [
      [
        'Willenserklärung',
        '§§ 116 ff. BGB',
        'Äußerung eines Willens, der unmittelbar auf eine Rechtsfolge gerichtet ist. Sie hat einen objektiven Tatbestand, die Erklärung, und einen subjektiven: Handlungswille, Erklärungsbewusstsein und Geschäftswille.',
      ],
      [
        'Erklärungsbewusstsein',
        null,
        'Das Bewusstsein, etwas rechtlich Erhebliches zu erklären.\n\nFehlt es, liegt nach herrschender Meinung trotzdem eine Willenserklärung vor, wenn der Erklärende bei gehöriger Sorgfalt hätte erkennen und vermeiden können, dass sein Verhalten so verstanden wird, und der Empfänger es so verstanden hat. Er kann sie dann anfechten.',
      ],
      [
        'Geschäftswille',
        null,
        'Der Wille, mit der Erklärung eine ganz bestimmte Rechtsfolge herbeizuführen. Er ist für die Wirksamkeit der Willenserklärung nicht erforderlich; sein Fehlen berechtigt zur Anfechtung.',
      ],
      [
        'Invitatio ad offerendum',
        'Einladung zum Angebot',
        'Die Aufforderung an andere, selbst ein Angebot abzugeben, etwa durch ein Schaufenster, einen Katalog oder eine Anzeige. Es fehlt der Wille, sich schon jetzt zu binden.',
      ],
      [
        'Zugang',
        '§ 130 Abs. 1 S. 1 BGB',
        'Eine Willenserklärung unter Abwesenden ist zugegangen, wenn sie so in den Machtbereich des Empfängers gelangt ist, dass unter gewöhnlichen Umständen mit ihrer Kenntnisnahme zu rechnen ist.',
      ],
    ],
    Stellvertretung: [
      ['Vollmacht', '§ 166 Abs. 2 S. 1 BGB', 'Die durch Rechtsgeschäft erteilte Vertretungsmacht.'],
      [
        'Offenkundigkeitsprinzip',
        '§ 164 Abs. 1 BGB',
        'Der Vertreter muss erkennbar im Namen des Vertretenen handeln. Es genügt, wenn sich das aus den Umständen ergibt.',
      ],
      [
        'Bote',
        null,
        'Wer eine fremde Willenserklärung nur übermittelt. Der Vertreter gibt dagegen eine eigene ab. Abzugrenzen ist danach, wie jemand gegenüber dem Empfänger auftritt.',
      ],
      [
        'Duldungsvollmacht',
        null,
        'Jemand weiß, dass ein anderer wiederholt für ihn als Vertreter auftritt, und schreitet nicht ein. Der Geschäftspartner versteht das nach Treu und Glauben als Bevollmächtigung und darf es so verstehen.',
      ],
      [
        'Anscheinsvollmacht',
        null,
        'Der Vertretene kennt das Handeln des scheinbaren Vertreters nicht, hätte es aber bei pflichtgemäßer Sorgfalt erkennen und verhindern können. Der Geschäftspartner darf annehmen, der Vertretene dulde es.',
      ],
    ],
    Anfechtung: [
      [
        'Anfechtung',
        '§ 142 Abs. 1 BGB',
        'Die Erklärung, an ein Rechtsgeschäft wegen eines Willensmangels nicht gebunden sein zu wollen. Sie macht es von Anfang an nichtig.',
      ],
      [
        'Arglistige Täuschung',
        '§ 123 Abs. 1 BGB',
        'Das vorsätzliche Hervorrufen, Bestärken oder Aufrechterhalten eines Irrtums, um den anderen zu einer Willenserklärung zu bestimmen. Schweigen genügt nur, wenn eine Pflicht zur Aufklärung besteht.',
      ],
      [
        'Inhaltsirrtum',
        '§ 119 Abs. 1 Alt. 1 BGB',
        'Der Erklärende erklärt, was er erklären will, misst seiner Erklärung aber eine andere Bedeutung bei, als ihr objektiv zukommt.',
      ],
      [
        'Erklärungsirrtum',
        '§ 119 Abs. 1 Alt. 2 BGB',
        'Der Erklärende verspricht, verschreibt oder vergreift sich: Er wollte eine Erklärung dieses Inhalts nicht abgeben.',
      ],
      [
        'Verkehrswesentliche Eigenschaft',
        '§ 119 Abs. 2 BGB',
        'Jedes tatsächliche oder rechtliche Merkmal, das einer Person oder Sache auf Dauer anhaftet und für ihre Wertschätzung nach der Verkehrsanschauung von Bedeutung ist. Der Preis selbst gehört nicht dazu.',
      ],
    ],
  },
  'Schuldrecht AT': {
    Rücktritt: [
      [
        'Fälligkeit',
        '§ 271 BGB',
        'Der Zeitpunkt, von dem an der Gläubiger die Leistung verlangen kann. Im Zweifel ist das sofort.',
      ],
      [
        'Relatives Fixgeschäft',
        '§ 323 Abs. 2 Nr. 2 BGB',
        'Die Einhaltung des Termins ist so wesentlich, dass das Geschäft mit ihr stehen und fallen soll; die Leistung ist danach aber noch möglich.',
      ],
      [
        'Rückgewährschuldverhältnis',
        '§§ 346 ff. BGB',
        'Das Schuldverhältnis, in das ein wirksamer Rücktritt den Vertrag umwandelt. Beide Seiten geben zurück, was sie empfangen haben.',
      ],
    ],
    Schadensersatz: [
      [
        '§ 249 Abs. 1 BGB (Naturalrestitution)',
        null,
        'Der Schädiger muss den Zustand herstellen, der bestünde, wenn das schädigende Ereignis nicht eingetreten wäre.',
      ],
      ['Schaden', null, 'Jede unfreiwillige Einbuße an Rechtsgütern oder rechtlich geschützten Interessen.'],
      [
        'Fahrlässigkeit',
        '§ 276 Abs. 2 BGB',
        'Fahrlässig handelt, wer die im Verkehr erforderliche Sorgfalt außer Acht lässt.',
      ],
      [
        'Verzug',
        '§ 286 BGB',
        'Die zu vertretende Verzögerung einer möglichen, fälligen und durchsetzbaren Leistung trotz Mahnung, soweit sie nicht entbehrlich ist.',
      ],
      [
        'Vertrauensschaden',
        'negatives Interesse',
        'Der Schaden, den jemand erleidet, weil er auf die Gültigkeit einer Erklärung vertraut hat. Er ist so zu stellen, als hätte er nie von dem Geschäft gehört.',
        'negatives-interesse',
      ],
    ],
  },
  'Schuldrecht BT': {
    Werkvertrag: [
      [
        'Abnahme',
        '§ 640 BGB',
        'Die körperliche Entgegennahme des Werks, verbunden mit der Billigung als im Wesentlichen vertragsgemäß.',
      ],
      [
        'Selbstvornahme',
        '§ 637 BGB',
        'Der Besteller beseitigt den Mangel nach erfolglosem Ablauf einer angemessenen Frist selbst und verlangt Ersatz der erforderlichen Aufwendungen.',
      ],
    ],
    'Geschäftsführung ohne Auftrag': [
      [
        'Fremdes Geschäft',
        '§ 677 BGB',
        'Ein Geschäft, das zumindest auch in den Rechts- und Interessenkreis eines anderen fällt.',
      ],
    ],
    Deliktsrecht: [
      [
        'Verkehrssicherungspflicht',
        '§ 823 Abs. 1 BGB',
        'Wer eine Gefahrenquelle schafft oder unterhält, muss die notwendigen und zumutbaren Vorkehrungen treffen, um andere vor Schäden zu bewahren.',
      ],
      [
        'Verrichtungsgehilfe',
        '§ 831 Abs. 1 BGB',
        'Wem eine Tätigkeit von einem anderen übertragen wurde, von dessen Weisungen er abhängig ist.',
      ],
    ],
  },
  Sachenrecht: {
    Besitz: [
      [
        'Besitz',
        '§ 854 Abs. 1 BGB',
        'Die von einem natürlichen Besitzwillen getragene tatsächliche Herrschaft über eine Sache.',
      ],
      [
        'Besitzdiener',
        '§ 855 BGB',
        'Wer die tatsächliche Gewalt über eine Sache für einen anderen ausübt, dessen Weisungen er zu folgen hat. Besitzer ist nur der andere.',
      ],
      [
        'Besitzmittlungsverhältnis',
        '§ 868 BGB',
        'Ein Verhältnis wie Miete oder Verwahrung, auf Grund dessen jemand einem anderen gegenüber auf Zeit zum Besitz berechtigt oder verpflichtet ist. Der andere ist mittelbarer Besitzer.',
      ],
    ],
    Eigentumserwerb: [
      [
        'Übereignung',
        '§ 929 S. 1 BGB',
        'Die Übertragung des Eigentums an einer beweglichen Sache durch Einigung und Übergabe. Der Verfügende muss berechtigt sein.',
      ],
      [
        'Abhandenkommen',
        '§ 935 Abs. 1 BGB',
        'Der unfreiwillige Verlust des unmittelbaren Besitzes.',
        'abhanden-gekommen',
      ],
      [
        'Guter Glaube',
        '§ 932 Abs. 2 BGB',
        'Der Erwerber ist nicht in gutem Glauben, wenn ihm bekannt oder infolge grober Fahrlässigkeit unbekannt ist, dass die Sache nicht dem Veräußerer gehört.',
      ],
    ],
    Grundpfandrechte: [
      [
        'Akzessorietät',
        '§ 1153 BGB',
        'Die Abhängigkeit einer Sicherheit von der gesicherten Forderung. Die Hypothek entsteht, besteht und geht über mit der Forderung; die Grundschuld ist von ihr unabhängig.',
      ],
    ],
  },
  'Handels- und Gesellschaftsrecht': {
    Handelsregister: [
      [
        'Kaufmann',
        '§ 1 HGB',
        'Wer ein Handelsgewerbe betreibt. Das ist jeder Gewerbebetrieb, es sei denn, er braucht nach Art oder Umfang keinen in kaufmännischer Weise eingerichteten Geschäftsbetrieb.',
      ],
      [
        'Prokura',
        '§§ 48 ff. HGB',
        'Eine Vollmacht mit gesetzlich festgelegtem Umfang: Sie ermächtigt zu allen Geschäften, die der Betrieb eines Handelsgewerbes mit sich bringt.',
      ],
    ],
  },
  Zivilprozessrecht: {
    Zwangsvollstreckung: [
      [
        'Vollstreckungstitel',
        '§§ 704, 794 ZPO',
        'Die Urkunde, aus der die Zwangsvollstreckung betrieben werden darf, vor allem ein rechtskräftiges oder vorläufig vollstreckbares Endurteil.',
      ],
    ],
  },
};

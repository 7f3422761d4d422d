/*
 * Shows rich text being written, sanitized, studied as flashcards and previewed in a list. Sample
 * HTML in the constants below feeds three routes: RichtextEditor for writing, SanitizedText for
 * display, and CardText, which sets up its own Tiptap editor with the flashcard extensions. The
 * list skips editors altogether and turns each card into a preview string. Workbench sends one
 * piece of typed HTML down all three routes, so their results can be compared side by side.
 */
import { EditorContent, useEditor, useEditorState } from '@tiptap/react';
import { Button } from '@veltrana/design-system/button';
import { Card, CardContent } from '@veltrana/design-system/card';
import {
  Dialog,
  DialogBody,
  DialogContent,
  DialogFooter,
  DialogIntro,
  DialogTrigger,
} from '@veltrana/design-system/dialog';
import { Field, FieldLabel } from '@veltrana/design-system/field';
import { Item, ItemGroup } from '@veltrana/design-system/item';
import { SafeHtmlDiv } from '@veltrana/design-system/SafeHtml';
import { Textarea } from '@veltrana/design-system/textarea';
import {
  DisclosureIcon,
  FLASHCARD_SECTION_EXTENSIONS,
  FlashcardCover,
  type FlashcardCoverDisplay,
  isFlashcardCoverActive,
} from '@veltrana/rich-text/extensions';
import { previewFlashcard } from '@veltrana/rich-text/flashcardPreview';
import { useSanitizedRichText } from '@veltrana/rich-text/useSanitizedRichText';
import { EyeOff } from 'lucide-react';
import { type ComponentProps, type FormEvent, useState } from 'react';

import { RichtextEditor } from '@/components/content/rich-text/RichtextEditor';

import type { GalleryPage } from '../page';

/**
 * Used three times: in the forum editor, in the locked one and in the dialog. It keeps to inline
 * styles, a link and a list, so it fits the smallest set of tools it is shown with.
 */
const QUESTION = `<p>Kann K vom Kaufvertrag noch zurücktreten, wenn er den Mangel <strong>selbst repariert</strong> hat? Nach <a target="_blank" rel="noopener noreferrer nofollow" href="https://www.gesetze-im-internet.de/bgb/__323.html">§ 323 BGB</a> müsste er doch erst eine <em>Frist</em> setzen.</p><ul><li><p>Die Nacherfüllung war noch möglich.</p></li><li><p>V wusste von nichts.</p></li></ul>`;

/**
 * The ordered list starts at 2 and holds a single item, so it shows whether the start number
 * survives the editor. The quote, the rule and the right-aligned paragraph cover other formatting
 * that QUESTION lacks. It also serves as the long content for the editor with limited height.
 */
const SOLUTION = `<h2>A. Anspruch des K gegen V aus §&nbsp;433 Abs.&nbsp;1 S.&nbsp;1 BGB</h2><p>K könnte gegen V einen Anspruch auf Übergabe und Übereignung des Fahrrads haben.</p><h3>I. Anspruch entstanden</h3><p>Dazu müssten K und V einen wirksamen Kaufvertrag geschlossen haben.</p><ol start="2"><li><p><u>Annahme</u>: Sie ging am 3. Mai zu, §&nbsp;130 Abs.&nbsp;1 S.&nbsp;1 BGB.</p></li></ol><blockquote><p>„Ich nehme es für 400 €.“</p></blockquote><hr><p style="text-align: right">Ergebnis: Der Anspruch besteht.</p>`;

/**
 * Goes into the document editor and, unchanged, into SanitizedText, so the same text can be
 * compared while being written and when displayed. It nests a list in a list and a text colour in
 * a highlight, which are the combinations most easily lost on the way.
 */
const NOTES = `<h1>Anfechtung</h1><p style="text-align: justify">Wer einen Irrtum beweisen kann, darf seine Erklärung <mark data-color="#ffff00" style="background-color: #ffff00">unverzüglich</mark> anfechten; sie gilt dann als <span style="color: #F03E3E">von Anfang an nichtig</span> (§&nbsp;142 Abs.&nbsp;1 BGB).</p><h2>Prüfungsschema</h2><ol><li><p>Anfechtungsgrund, §§&nbsp;119 ff. BGB</p><ol><li><p>Inhaltsirrtum</p></li><li><p>Erklärungsirrtum</p></li></ol></li><li><p><span style="color: #1098AD">Anfechtungserklärung</span>, §&nbsp;143 BGB</p></li><li><p><s>Anfechtungsfrist</s> <mark data-color="#bae6fd" style="background-color: #bae6fd"><span style="color: #37B24D">Frist</span></mark>, §§&nbsp;121, 124 BGB</p></li></ol><pre><code>Willenserklärung − Anfechtung = nichts</code></pre>`;

/**
 * Holds three covers and two disclosure sections. One cover contains bold text and one lies inside
 * a section, and the second section has an empty title, so these cases can be checked in the
 * editor, in both study views and in the list. The empty paragraphs after the sections are part of
 * the sample.
 */
const CARD = `<p>Der Besitz ist die <span data-flashcard-cover="">tatsächliche <strong>Sachherrschaft</strong></span>, getragen von einem <span data-flashcard-cover="">Besitzwillen</span>.</p><div data-flashcard-section=""><div data-flashcard-section-title="">Abgrenzung zum Eigentum</div><div data-flashcard-section-content=""><p>Eigentum ist die <span style="color: #f03e3e">rechtliche</span> Herrschaft, §&nbsp;903 BGB.</p><ul><li><p>Der Dieb besitzt, aber ihm gehört nichts.</p></li></ul></div></div><p></p><div data-flashcard-section=""><div data-flashcard-section-title=""></div><div data-flashcard-section-content=""><p>Merke: Der <span data-flashcard-cover="">Besitzdiener</span> hat keinen Besitz, §&nbsp;855 BGB.</p></div></div><p></p>`;

/**
 * A card with two gaps marked by data-cloze-id instead of covers, the second with bold text
 * inside. It appears only in the list, where it alternates with CARD.
 */
const GAPS = `<p>Der Rücktritt setzt einen <span data-cloze-id="1">wirksamen Vertrag</span> und eine <span data-cloze-id="2">erfolglose <strong>Frist</strong></span> voraus, <a href="https://www.gesetze-im-internet.de/bgb/__323.html">§ 323 BGB</a>.</p>`;

/**
 * Sections that keep state, QuestionDialog and Workbench, are passed as components; the others are
 * short arrow functions that put the constants into the helpers declared below.
 */
const page: GalleryPage = {
  title: 'Formatierter Text',
  sections: [
    {
      title: 'Kommentare und Forum',
      note: 'Schrift, Listen und Links. Alles andere, was eingefügt wird, bleibt trotzdem erhalten.',
      Example: () => <Writing tools="forum" ariaLabel="Deine Frage" content={QUESTION} />,
    },
    {
      title: 'Lösung eines Falls',
      Example: () => <Writing tools="solution" ariaLabel="Deine Lösung" content={SOLUTION} />,
    },
    {
      title: 'Dokument',
      note: 'Die Leiste bleibt beim Blättern oben stehen.',
      Example: () => <Writing tools="document" ariaLabel="Dokumentinhalt" content={NOTES} stickyToolbar />,
    },
    {
      title: 'Leer, fehlerhaft, gesperrt, begrenzt',
      // Brings four states of the editor side by side: empty, invalid, disabled and limited in
      // height. Only the empty one uses NewComment, since it is the one that reports what the
      // editor hands back.
      Example: () => (
        <div className="grid gap-6 lg:grid-cols-2">
          <NewComment />
          <Writing tools="comment" ariaLabel="Fehlerhaft" content="<p>Ja.</p>" ariaInvalid />
          <Writing tools="solution" ariaLabel="Gesperrt" content={QUESTION} disabled />
          <Writing tools="forum" ariaLabel="Begrenzt" content={SOLUTION} scrollingContent />
        </div>
      ),
    },
    {
      title: 'Im Dialog',
      Example: QuestionDialog,
    },
    {
      title: 'Was andere geschrieben haben',
      Example: () => (
        <Card>
          <CardContent>
            <SanitizedText html={NOTES} />
          </CardContent>
        </Card>
      ),
    },
    {
      title: 'Karteikarte schreiben',
      note: 'Verdeckte Stellen und Aufklappbereiche; die Leiste gehört zum Formular der Karten.',
      Example: () => <CardText html={CARD} isEditable />,
    },
    {
      title: 'Karteikarte lernen',
      note: 'Beim Lernen ist verdeckt, was in der Liste nur markiert ist.',
      // The same card twice, differing only in display, so any difference between the two columns
      // comes from the cover extension's setting.
      Example: () => (
        <div className="grid gap-6 lg:grid-cols-2">
          <CardText html={CARD} display="covered" />
          <CardText html={CARD} display="marked" />
        </div>
      ),
    },
    {
      title: 'Karteikarten in einer Liste',
      note: 'Ohne Editor: Lücken bleiben zu, Verdecktes ist markiert, von Aufklappbereichen steht der Titel da.',
      // Fifty items without a single editor instance, as previewFlashcard returns the HTML as a
      // string. Even indexes show GAPS and odd ones CARD, which makes 25 of each. The index is a
      // sound key here because the list never changes its order or length.
      Example: () => (
        <ItemGroup>
          {Array.from({ length: 50 }, (_, index) => (
            <Item key={index}>
              <SafeHtmlDiv
                className="typeset typeset-preview line-clamp-3"
                html={previewFlashcard(index % 2 ? CARD : GAPS, { covers: 'marked' }).html}
              />
            </Item>
          ))}
        </ItemGroup>
      ),
    },
    {
      title: 'Werkbank',
      note: 'Zeigt, was Editor und Anzeige aus beliebigem HTML machen.',
      Example: Workbench,
    },
  ],
};

export default page;

/**
 * Supplies an empty onUpdate for examples that do not care about the text. The props type leaves
 * onUpdate out, so the spread after it is not meant to replace the handler; an example that needs
 * the updates uses RichtextEditor directly, as NewComment does.
 */
function Writing(props: Omit<ComponentProps<typeof RichtextEditor>, 'onUpdate'>) {
  return <RichtextEditor onUpdate={() => {}} {...props} />;
}

/**
 * Shows the value that onUpdate delivers, as raw text. Before the first update stored is undefined
 * and no output appears; an empty string is still a delivered value and renders an empty output,
 * which is why the check is against undefined and not for truthiness.
 */
function NewComment() {
  const [stored, setStored] = useState<string>();

  return (
    <div className="grid gap-2">
      <RichtextEditor
        tools="comment"
        ariaLabel="Leer"
        placeholder="Schreib einen Kommentar …"
        onUpdate={setStored}
      />
      {stored !== undefined && (
        <output data-testid="stored" className="type-meta font-mono break-all">
          {stored}
        </output>
      )}
    </div>
  );
}

/**
 * A flashcard's text in its own editor, either for writing with a small toolbar or for studying
 * without one. Both modes share extensions and content, so a card looks the same in each apart
 * from its covers.
 */
function CardText({
  display,
  html,
  isEditable = false,
}: {
  /**
   * How covers are drawn; the editable example leaves it out, while the study views pass "covered"
   * or "marked".
   */
  display?: FlashcardCoverDisplay;
  /**
   * The starting content. Workbench does not rely on changing it in place but mounts a new
   * CardText through its key.
   */
  html: string;
  /**
   * Decides three things together: whether the text can be changed, whether the toolbar exists and
   * which role the editor announces.
   */
  isEditable?: boolean;
}) {
  // The label and role are set on the editable element itself, through the editor's attributes,
  // because that element is created by the editor and not by the markup below. The role must
  // follow isEditable, or a card that is only read would be announced as a text box.
  const editor = useEditor({
    content: html,
    editable: isEditable,
    editorProps: {
      attributes: {
        'aria-label': 'Kartentext',
        class: 'typeset p-4 outline-none',
        role: isEditable ? 'textbox' : 'group', // nobody writes where a card is read
      },
    },
    extensions: [...FLASHCARD_SECTION_EXTENSIONS, FlashcardCover.configure({ display })],
  });
  // Reading the commands' state through this hook keeps the toolbar current: it runs the selector
  // after editor transactions and renders again only when the selected values differ. Reading them
  // directly during render could leave the buttons showing an earlier selection.
  const canInsert = useEditorState({
    editor,
    // The can() calls are dry runs that report whether a command would apply at the selection
    // without changing the document. With the caret inside a cover, isCovered is true, so the
    // button turns "secondary" and reports itself as pressed.
    selector: () => ({
      cover: editor.can().toggleFlashcardCover(),
      isCovered: isFlashcardCoverActive(editor.state),
      section: editor.can().insertFlashcardSection(),
    }),
  });

  // Both toolbar buttons cancel mousedown, which stops the browser from moving focus out of the
  // text; otherwise the selection to be covered could be lost before the click arrives. The click
  // still fires, and chain().focus() puts focus back into the editor for keyboard users, who reach
  // the button by tabbing. The commands run in one chain and so in a single transaction.
  return (
    <div className="bg-card rounded-lg border">
      {isEditable && (
        <div className="flex gap-2 border-b p-2">
          <Button
            type="button"
            size="sm"
            variant={canInsert.isCovered ? 'secondary' : 'ghost'}
            aria-pressed={canInsert.isCovered}
            disabled={!canInsert.cover}
            onMouseDown={(event) => event.preventDefault()}
            onClick={() => editor.chain().focus().toggleFlashcardCover().run()}
          >
            <EyeOff />
            Verdecken
          </Button>
          <Button
            type="button"
            size="sm"
            variant="ghost"
            disabled={!canInsert.section}
            onMouseDown={(event) => event.preventDefault()}
            onClick={() => editor.chain().focus().insertFlashcardSection().run()}
          >
            <DisclosureIcon />
            Aufklappbereich
          </Button>
        </div>
      )}
      <EditorContent editor={editor} />
    </div>
  );
}

/**
 * Checks the editor inside a dialog and a form. isSent is kept here, outside the dialog's content,
 * so it does not depend on that content staying mounted.
 */
function QuestionDialog() {
  const [isSent, setIsSent] = useState(false);

  // preventDefault keeps the browser from submitting the form and loading the page anew. Only the
  // dialog's title changes, from "Neue Frage" to "Frage gesendet"; the text itself is not read.
  function send(event: FormEvent) {
    event.preventDefault();
    setIsSent(true);
  }

  // The submit button stands in the footer, outside the form element, and reaches it through
  // form="question". That id must match the form's and be unique in the document, or pressing the
  // button submits nothing. Passing aria-describedby as undefined states that the dialog has no
  // description.
  return (
    <Dialog>
      <DialogTrigger asChild>
        <Button type="button" variant="secondary" size="sm" className="self-start" data-shoot>
          Frage stellen
        </Button>
      </DialogTrigger>
      <DialogContent size="md" aria-describedby={undefined}>
        <DialogIntro title={isSent ? 'Frage gesendet' : 'Neue Frage'} />
        <DialogBody>
          <form id="question" onSubmit={send}>
            <Writing tools="forum" ariaLabel="Neue Frage" content={QUESTION} autoFocus scrollingContent />
          </form>
        </DialogBody>
        <DialogFooter>
          <Button type="submit" form="question">
            Senden
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  );
}

/**
 * The hook is called inside the attribute, but still on every render and without a condition, as
 * React requires. Being a component of its own, this lets callers show it conditionally, as
 * Workbench does, without making the hook call conditional.
 */
function SanitizedText({ html }: { html: string }) {
  return <SafeHtmlDiv data-sanitized className="typeset" html={useSanitizedRichText(html)} />;
}

/**
 * Two states keep typing apart from showing: draft follows every keystroke, while html changes
 * only on submit. The editors below are therefore not rebuilt while someone is still typing.
 */
function Workbench() {
  const [draft, setDraft] = useState('');
  const [html, setHtml] = useState('');

  // Copies the draft as it stands. Submitting an unchanged draft sets the same string and leaves
  // the editors alone; submitting an empty one removes the results, since they render only for a
  // non-empty string.
  function show(event: FormEvent) {
    event.preventDefault();
    setHtml(draft);
  }

  // The key is the HTML itself, so a new submission unmounts all three results and mounts fresh
  // ones. Without it the editors would stay mounted and could keep the content, edits and history
  // of the previous input, and the comparison would no longer start from the same text. Changing
  // "<p>a</p>" to "<p>b</p>", for instance, gives a new key and so new editors.
  return (
    <div className="grid gap-4">
      <form className="grid justify-items-start gap-3" onSubmit={show}>
        <Field>
          <FieldLabel htmlFor="html">HTML</FieldLabel>
          <Textarea
            id="html"
            className="font-mono text-sm"
            spellCheck={false}
            value={draft}
            onChange={(event) => setDraft(event.target.value)}
          />
        </Field>
        <Button type="submit" size="sm">
          Zeigen
        </Button>
      </form>
      {html && (
        <div key={html} className="grid gap-4" data-workbench>
          <Writing tools="document" ariaLabel="Im Editor" content={html} />
          <SanitizedText html={html} />
          <CardText html={html} display="covered" />
        </div>
      )}
    </div>
  );
}

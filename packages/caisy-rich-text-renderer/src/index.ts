export { RichTextRenderer } from './RichTextRenderer';
export type {
  CaisyRichTextField,
  CaisyRichTextMark,
  CaisyRichTextNode,
  RichTextNodeProps,
  RichTextOverwrites,
} from './document';

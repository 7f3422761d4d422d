import {
  type CaisyRichTextField,
  type RichTextNodeProps,
  type RichTextOverwrites,
  RichTextRenderer,
} from '@veltrana/caisy-rich-text-renderer';
import { Alert, AlertDescription, AlertTitle } from '@veltrana/design-system/alert';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { Info } from 'lucide-react';

import { useRichtextCapabilities } from '@/components/content/rich-text/RichtextCapabilities';
import { resolveLinkPlaceholders, stripAppLinks } from '@/lib/content/links';

type GameRichTextProps = {
  data?: CaisyRichTextField | null;
  className?: string;
  /** Other renderers for some types of nodes. Keep them between renders: new ones mount the text anew. */
  overwrites?: RichTextOverwrites;
};

/** A text inside a game. */
export function GameRichText({ data, className, overwrites }: GameRichTextProps) {
  if (!data?.json) return null;
  return (
    <div className={mergeClassNames('typeset typeset-reading', className)}>
      <RichTextRenderer node={data.json} overwrites={{ paragraph: GameTextParagraph, ...overwrites }} />
    </div>
  );
}

/** Links leave the game as it is: each opens in a window of its own. */
export function GameTextParagraph({ node }: RichTextNodeProps) {
  const { appLinks } = useRichtextCapabilities();
  return <RichTextRenderer node={appLinks ? resolveLinkPlaceholders(node) : stripAppLinks(node)} />;
}

type GameHelpNoteProps = Pick<GameRichTextProps, 'data'> & { title?: string };

/** What editors add to the solution. */
export function GameHelpNote({ data, title = 'Hinweis' }: GameHelpNoteProps) {
  if (!data?.json) return null;
  return (
    <Alert variant="slate" role="note">
      <Info aria-hidden />
      <AlertTitle>{title}</AlertTitle>
      <AlertDescription className="col-start-1 -col-end-1 mt-1">
        <GameRichText data={data} />
      </AlertDescription>
    </Alert>
  );
}

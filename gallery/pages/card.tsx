/*
 * Sets cards beside list items, the two forms in which the gallery presents an entry with a title,
 * a description and actions. The cards come first as finished compositions, then reduced to size
 * and state. The list follows in its default form and in the flush variant. States are chosen by
 * props or by an item's index, so nothing here reacts to a click beyond following a link or
 * focusing a button.
 */
import { Badge } from '@veltrana/design-system/badge';
import { Button } from '@veltrana/design-system/button';
import {
  Card,
  CardAction,
  CardContent,
  CardDescription,
  CardFooter,
  CardHeader,
  CardLink,
  CardTitle,
} from '@veltrana/design-system/card';
import { IconChip } from '@veltrana/design-system/icon-chip';
import {
  Item,
  ItemActions,
  ItemContent,
  ItemDescription,
  ItemGroup,
  ItemLink,
  ItemMedia,
  ItemTitle,
} from '@veltrana/design-system/item';
import { Progress } from '@veltrana/design-system/progress';
import { BookOpen, Bookmark, EllipsisVertical, FileText, Scale } from 'lucide-react';

import type { GalleryPage } from '../page';

/**
 * The links point at fragments. Following one changes only the hash, so the page parameter in the
 * address is kept and the gallery stays on this page.
 */
const page: GalleryPage = {
  title: 'Karte und Liste',
  sections: [
    {
      title: 'Eine Karte, ein Ziel',
      note: 'Der Verweis im Titel reicht über die ganze Karte; die Schaltflächen bleiben für sich.',
      // CardAction stands beside CardTitle and not inside the link, because HTML allows no button
      // within an anchor, and so the button keeps its own click. Only the first card has a
      // CardLink; the second leads on through its button, and the announced one offers neither.
      // Cards in one grid row are stretched to the same height, and the auto margin on the second
      // card's footer takes up the spare room above it, so its button sits at the bottom.
      Example: () => (
        <div className="grid gap-4 md:grid-cols-2 xl:grid-cols-3">
          <Card>
            <CardHeader>
              <CardTitle>
                <CardLink href="#fall">Der Gebrauchtwagenkauf mit Folgen</CardLink>
              </CardTitle>
              <CardDescription>Kaufrecht, Nacherfüllung und Rücktritt vom Vertrag</CardDescription>
              <CardAction>
                <Button variant="ghost" size="icon-sm" aria-label="Merken">
                  <Bookmark />
                </Button>
              </CardAction>
            </CardHeader>
            <CardContent>
              <Progress value={62} tone="clover" aria-label="Fortschritt" />
            </CardContent>
            <CardFooter className="border-t">
              <Badge variant="clover">Begonnen</Badge>
              <span className="type-meta ml-auto">45 Minuten</span>
            </CardFooter>
          </Card>
          <Card highlighted>
            <CardHeader>
              <CardTitle>Lernpfad: Verfassungsbeschwerde</CardTitle>
              <CardDescription>
                Heute stehen drei Lektionen an. Danach wartet der Abschlusstest.
              </CardDescription>
            </CardHeader>
            <CardFooter className="mt-auto">
              <Button size="sm">Weiterlernen</Button>
            </CardFooter>
          </Card>
          <Card announced>
            <CardHeader>
              <CardTitle>Europarecht im Examen</CardTitle>
              <CardDescription>Erscheint in Kürze</CardDescription>
            </CardHeader>
          </Card>
        </div>
      ),
    },
    {
      title: 'Größen und Zustände',
      // Without items-start the grid would stretch the cards in a row to equal height and hide the
      // difference between the sizes. Four sizes are followed by four states, so at xl, with four
      // columns, the sizes fill the first row and the states the second. The states all use size
      // sm, so that nothing but the state differs. Only xs switches to the compact title; the
      // other three keep the content variant.
      Example: () => (
        <div className="grid items-start gap-4 sm:grid-cols-2 xl:grid-cols-4">
          {(['lg', 'default', 'sm', 'xs'] as const).map((size) => (
            <Card key={size} size={size}>
              <CardHeader>
                <CardTitle variant={size === 'xs' ? 'compact' : 'content'}>Rechtsgeschäftslehre</CardTitle>
                <CardDescription>Größe {size}</CardDescription>
              </CardHeader>
            </Card>
          ))}
          <Card size="sm" selected>
            <CardContent>Ausgewählt</CardContent>
          </Card>
          <Card size="sm" confirmed>
            <CardContent>Als richtige Antwort markiert</CardContent>
          </Card>
          <Card size="sm" wash="mustard">
            <CardContent>Senf gewaschen</CardContent>
          </Card>
          <Card size="sm" wash="slate">
            <CardContent>Schiefer gewaschen</CardContent>
          </Card>
        </div>
      ),
    },
    {
      title: 'Liste',
      // The index assigns the states: 0 is plain with a slate chip, 1 is the current entry, 2 is
      // confirmed, and the last two share the iris chip. The expression with || undefined leaves
      // aria-current off the other items, whereas a plain false would be written out by React as
      // the text "false". The long compound in the middle shows a title without a natural place to
      // break. The flush list also marks index 1 as current, but has neither links nor actions,
      // and its icons stand without a chip.
      Example: () => (
        <div className="grid items-start gap-8 xl:grid-cols-2">
          <ItemGroup>
            {['Verpflichtungsklage', 'Donaudampfschifffahrtsgesellschaftskapitän', 'Erinnerung'].map(
              (title, index) => (
                <Item key={title} aria-current={index === 1 || undefined} confirmed={index === 2}>
                  <ItemMedia>
                    <IconChip tone={index === 0 ? 'slate' : 'iris'} size="sm">
                      {index === 0 ? <Scale /> : <FileText />}
                    </IconChip>
                  </ItemMedia>
                  <ItemContent>
                    <ItemTitle>
                      <ItemLink href="#eintrag">{title}</ItemLink>
                      <Badge>§ 42 VwGO</Badge>
                    </ItemTitle>
                    <ItemDescription>
                      Die Klage ist begründet, soweit die Ablehnung oder Unterlassung des Verwaltungsakts
                      rechtswidrig und der Kläger dadurch in seinen Rechten verletzt ist. Die Sache muss
                      spruchreif sein, sonst ergeht ein Bescheidungsurteil.
                    </ItemDescription>
                  </ItemContent>
                  <ItemActions>
                    <Button variant="ghost" size="icon-sm" aria-label="Weitere Aktionen">
                      <EllipsisVertical />
                    </Button>
                  </ItemActions>
                </Item>
              ),
            )}
          </ItemGroup>
          <ItemGroup variant="flush">
            {['Sachverhalt', 'Lösungsskizze', 'Musterlösung'].map((title, index) => (
              <Item key={title} aria-current={index === 1 || undefined}>
                <ItemMedia>
                  <BookOpen className="text-icon size-5" />
                </ItemMedia>
                <ItemContent>
                  <ItemTitle>{title}</ItemTitle>
                </ItemContent>
              </Item>
            ))}
          </ItemGroup>
        </div>
      ),
    },
  ],
};

export default page;

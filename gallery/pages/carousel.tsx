/*
 * Shows the carousel in two set-ups over the same three suggestions: one that the reader moves by
 * buttons and dots, and one that advances by itself. In both, each suggestion becomes a slide with
 * a card, and its index and title are handed to CarouselItem. The controls are children of the
 * same Carousel as the slides and get no handlers here, so they have to stay inside it.
 */
import { Button } from '@veltrana/design-system/button';
import { Card, CardDescription, CardFooter, CardHeader, CardTitle } from '@veltrana/design-system/card';
import {
  Carousel,
  CarouselContent,
  CarouselControls,
  CarouselDots,
  CarouselItem,
  CarouselNext,
  CarouselPrevious,
} from '@veltrana/design-system/carousel';

import type { GalleryPage } from '../page';

/**
 * The second entry is far longer than its neighbours, which gives the slides different heights and
 * fitActiveHeight something to adapt to. Titles serve as React keys and as slide labels, so they
 * must differ from one another.
 */
const SUGGESTIONS = [
  { title: 'Wiederhole 14 fällige Karten', text: 'Das dauert heute etwa zehn Minuten.' },
  {
    title: 'Beende deinen Fall zum Gebrauchtwagenkauf',
    text: 'Du hast den Sachverhalt gelesen und drei Fragen beantwortet. Als Nächstes schreibst du dein Gutachten; die Gliederung liegt schon bereit.',
  },
  { title: 'Lies das Urteil der Woche', text: 'BGH zur Sachmangelhaftung beim Tierkauf.' },
];

const page: GalleryPage = {
  title: 'Karussell',
  sections: [
    {
      title: 'Vorschläge',
      note: 'Reihum, mit angepasster Höhe auf dem Telefon.',
      // The labels for the dots are mapped from the same array as the slides, which keeps the dot
      // at index 1 named after the slide at index 1. The cards fill the height of their slide, and
      // the auto margin pushes the button to the lower edge, so short and long texts end alike.
      Example: () => (
        <Carousel
          aria-label="Vorschläge"
          opts={{ align: 'start', loop: true }}
          fitActiveHeight
          className="max-w-page-sm"
        >
          <CarouselContent>
            {SUGGESTIONS.map(({ title, text }, index) => (
              <CarouselItem key={title} index={index} label={title}>
                <Card size="sm" className="h-full">
                  <CardHeader>
                    <CardTitle>{title}</CardTitle>
                    <CardDescription>{text}</CardDescription>
                  </CardHeader>
                  <CardFooter className="mt-auto">
                    <Button size="sm">Anfangen</Button>
                  </CardFooter>
                </Card>
              </CarouselItem>
            ))}
          </CarouselContent>
          <CarouselControls className="mt-3 justify-center">
            <CarouselPrevious />
            <CarouselDots labels={SUGGESTIONS.map(({ title }) => title)} />
            <CarouselNext />
          </CarouselControls>
        </Carousel>
      ),
    },
    {
      title: 'Von selbst',
      note: 'Der Punkt füllt sich in fünf Sekunden und hält an, solange jemand hinzeigt.',
      // The autoplay value is in milliseconds: 5000 are the five seconds named in the note, so
      // change both together. Here the cards leave out the text, there are no arrows, and the dots
      // come without labels of their own.
      Example: () => (
        <Carousel aria-label="Neuigkeiten" autoplay={5000} className="max-w-page-sm">
          <CarouselContent>
            {SUGGESTIONS.map(({ title }, index) => (
              <CarouselItem key={title} index={index} label={title}>
                <Card size="sm">
                  <CardHeader>
                    <CardTitle>{title}</CardTitle>
                  </CardHeader>
                  <CardFooter>
                    <a href="#alle" className="text-link underline">
                      Alle lesen
                    </a>
                  </CardFooter>
                </Card>
              </CarouselItem>
            ))}
          </CarouselContent>
          <CarouselControls className="mt-3">
            <CarouselDots />
          </CarouselControls>
        </Carousel>
      ),
    },
  ],
};

export default page;

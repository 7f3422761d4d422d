/*
 * Shows the design system's menu, popover, tooltip, select and breadcrumb in one gallery page of
 * four sections. Each section hands over an Example function that returns its markup, and none of
 * them holds React state, so what is open or chosen is either pinned by a prop or kept inside the
 * component. The data-shoot attribute sits on one trigger in each of the first three sections,
 * while the breadcrumbs, which have no trigger, carry none.
 */
import {
  Breadcrumb,
  BreadcrumbEllipsis,
  BreadcrumbItem,
  BreadcrumbLink,
  BreadcrumbList,
  BreadcrumbPage,
  BreadcrumbSeparator,
} from '@veltrana/design-system/breadcrumb';
import { Button } from '@veltrana/design-system/button';
import {
  DropdownMenu,
  DropdownMenuCheckboxItem,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuLabel,
  DropdownMenuRadioGroup,
  DropdownMenuRadioItem,
  DropdownMenuSeparator,
  DropdownMenuSub,
  DropdownMenuSubContent,
  DropdownMenuSubTrigger,
  DropdownMenuTrigger,
} from '@veltrana/design-system/dropdown-menu';
import {
  Popover,
  PopoverContent,
  PopoverDescription,
  PopoverHeader,
  PopoverTitle,
  PopoverTrigger,
} from '@veltrana/design-system/popover';
import {
  Select,
  SelectContent,
  SelectItem,
  SelectTrigger,
  SelectValue,
} from '@veltrana/design-system/select';
import { Tooltip, TooltipContent, TooltipTrigger } from '@veltrana/design-system/tooltip';
import { Bookmark, Copy, FolderInput, Pencil, Trash2 } from 'lucide-react';

import type { GalleryPage } from '../page';

/**
 * Each string serves as key, value and label of a select item, so the entries must stay distinct.
 * The select below picks its default by position: AREAS[3] is the last and by far the longest
 * entry, which shows how a long label fits into a narrow trigger. Reordering the list changes that
 * default without any type error.
 */
const AREAS = ['Zivilrecht', 'Strafrecht', 'Öffentliches Recht', 'Zwangsvollstreckungs- und Insolvenzrecht'];

const page: GalleryPage = {
  title: 'Menü, Auswahl und Pfad',
  sections: [
    {
      title: 'Menü',
      // The marks in this menu are fixed props without change handlers: the first checkbox item
      // stays checked, and the radio group stays on "due", which matches the item "Nach
      // Fälligkeit". Choosing another item therefore moves no mark. One item is disabled and one
      // is destructive, so that these variants can be compared with a plain item in the same menu.
      Example: () => (
        <DropdownMenu modal={false}>
          <DropdownMenuTrigger asChild>
            <Button data-shoot variant="subtle" className="w-fit">
              Aktionen
            </Button>
          </DropdownMenuTrigger>
          <DropdownMenuContent align="start" className="w-64">
            <DropdownMenuLabel>Karteikarte</DropdownMenuLabel>
            <DropdownMenuItem>
              <Pencil />
              Bearbeiten
            </DropdownMenuItem>
            <DropdownMenuItem disabled>
              <Copy />
              Duplizieren
            </DropdownMenuItem>
            <DropdownMenuSub>
              <DropdownMenuSubTrigger>
                <FolderInput />
                Verschieben
              </DropdownMenuSubTrigger>
              <DropdownMenuSubContent>
                <DropdownMenuItem>Schuldrecht AT</DropdownMenuItem>
                <DropdownMenuItem>Schuldrecht BT</DropdownMenuItem>
              </DropdownMenuSubContent>
            </DropdownMenuSub>
            <DropdownMenuSeparator />
            <DropdownMenuCheckboxItem checked>Rückseite zeigen</DropdownMenuCheckboxItem>
            <DropdownMenuCheckboxItem>Schlagwörter zeigen</DropdownMenuCheckboxItem>
            <DropdownMenuSeparator />
            <DropdownMenuRadioGroup value="due">
              <DropdownMenuRadioItem value="due">Nach Fälligkeit</DropdownMenuRadioItem>
              <DropdownMenuRadioItem value="title">Nach Titel</DropdownMenuRadioItem>
            </DropdownMenuRadioGroup>
            <DropdownMenuSeparator />
            <DropdownMenuItem variant="destructive">
              <Trash2 />
              Löschen
            </DropdownMenuItem>
          </DropdownMenuContent>
        </DropdownMenu>
      ),
    },
    {
      title: 'Popover und Tooltip',
      // The triggers use asChild, so the Button itself becomes the trigger instead of being nested
      // in a second button. The icon button has no text and needs its aria-label for a name, as
      // the tooltip's content is only there while it is open. The last tooltip starts with
      // defaultOpen, so its bubble shows without hovering, and side="right" places it away from
      // the buttons to its left.
      Example: () => (
        <div className="flex items-center gap-3">
          <Popover>
            <PopoverTrigger asChild>
              <Button data-shoot variant="subtle">
                Aufgabe verschieben
              </Button>
            </PopoverTrigger>
            <PopoverContent align="start">
              <PopoverHeader>
                <PopoverTitle>Auf einen anderen Tag legen</PopoverTitle>
                <PopoverDescription>Am Donnerstag sind noch 90 Minuten frei.</PopoverDescription>
              </PopoverHeader>
              <Button size="sm">Auf Donnerstag legen</Button>
            </PopoverContent>
          </Popover>
          <Tooltip>
            <TooltipTrigger asChild>
              <Button variant="ghost" size="icon" aria-label="Merken">
                <Bookmark />
              </Button>
            </TooltipTrigger>
            <TooltipContent>Zu den gemerkten Inhalten</TooltipContent>
          </Tooltip>
          <Tooltip defaultOpen>
            <TooltipTrigger asChild>
              <Button variant="ghost">Schon offen</Button>
            </TooltipTrigger>
            <TooltipContent side="right">Kurz und ohne Punkt</TooltipContent>
          </Tooltip>
        </div>
      ),
    },
    {
      title: 'Auswahl',
      // Four selects in different states. The first starts on AREAS[3], which finds its item
      // because the items are mapped from the same array; the w-60 trigger leaves that long label
      // little room. The second has no default, so its placeholder shows beside the invalid state.
      // The disabled one cannot be opened and so gets no content. In the inline one a fixed span
      // precedes the value, which reads as "Sortierung Neueste zuerst".
      Example: () => (
        <div className="max-w-page-sm flex flex-col gap-4">
          <Select defaultValue={AREAS[3]}>
            <SelectTrigger data-shoot aria-label="Rechtsgebiet" className="w-60">
              <SelectValue />
            </SelectTrigger>
            <SelectContent>
              {AREAS.map((area) => (
                <SelectItem key={area} value={area}>
                  {area}
                </SelectItem>
              ))}
            </SelectContent>
          </Select>
          <Select>
            <SelectTrigger aria-label="Semester" aria-invalid>
              <SelectValue placeholder="Semester wählen" />
            </SelectTrigger>
            <SelectContent>
              <SelectItem value="5">5. Semester</SelectItem>
            </SelectContent>
          </Select>
          <Select disabled>
            <SelectTrigger aria-label="Universität">
              <SelectValue placeholder="Universität wählen" />
            </SelectTrigger>
          </Select>
          <Select defaultValue="new">
            <SelectTrigger variant="inline" aria-label="Sortierung" className="w-fit">
              <span className="text-muted-foreground">Sortierung</span>
              <SelectValue />
            </SelectTrigger>
            <SelectContent align="end">
              <SelectItem value="new">Neueste zuerst</SelectItem>
              <SelectItem value="old">Älteste zuerst</SelectItem>
            </SelectContent>
          </Select>
        </div>
      ),
    },
    {
      title: 'Pfad',
      // The const assertion keeps the two names as literal types; without it variant would widen
      // to string and no longer tell the two apart for the type checker. Only "caps" gets a
      // bg-hero backdrop with padding, while "default" passes undefined and so adds no class. The
      // link goes to a fragment, so following it stays on the gallery page.
      Example: () => (
        <div className="flex flex-col gap-4">
          {(['default', 'caps'] as const).map((variant) => (
            <Breadcrumb key={variant} className={variant === 'caps' ? 'bg-hero rounded-lg p-4' : undefined}>
              <BreadcrumbList variant={variant}>
                <BreadcrumbItem>
                  <BreadcrumbLink href="#bibliothek">Bibliothek</BreadcrumbLink>
                </BreadcrumbItem>
                <BreadcrumbSeparator />
                <BreadcrumbItem>
                  <BreadcrumbEllipsis />
                </BreadcrumbItem>
                <BreadcrumbSeparator />
                <BreadcrumbItem>
                  <BreadcrumbPage>Rücktritt vom Kaufvertrag</BreadcrumbPage>
                </BreadcrumbItem>
              </BreadcrumbList>
            </Breadcrumb>
          ))}
        </div>
      ),
    },
  ],
};

export default page;

/*
 * Offers the choice between light, dark and system colours in two shapes, a toggle group and a
 * submenu. Both read the current value through one hook and write through one function, and
 * neither keeps a copy: a choice goes into the store, and the subscription brings it back to
 * whatever is on screen.
 */
import {
  DropdownMenuRadioGroup,
  DropdownMenuRadioItem,
  DropdownMenuSub,
  DropdownMenuSubContent,
  DropdownMenuSubTrigger,
} from '@veltrana/design-system/dropdown-menu';
import { ToggleGroup, ToggleGroupItem } from '@veltrana/design-system/toggle-group';
import { Monitor, Moon, Sun } from 'lucide-react';
import { useSyncExternalStore } from 'react';

import { getColorScheme, setColorScheme, subscribeColorScheme } from '@/stores/fullscreenMode.store';
import { normalizeColorScheme } from '@/utils/colorScheme';

const COLOR_SCHEME_OPTIONS = [
  { value: 'light', label: 'Hell', Icon: Sun },
  { value: 'dark', label: 'Dunkel', Icon: Moon },
  { value: 'system', label: 'System', Icon: Monitor },
] as const;

/** The choice on a page. */
export function AppearanceToggle() {
  return (
    <ToggleGroup
      type="single"
      aria-label="Darstellung"
      value={useColorScheme()}
      onValueChange={chooseColorScheme}
      className="h-auto w-full"
    >
      {COLOR_SCHEME_OPTIONS.map(({ value, label, Icon }) => (
        <ToggleGroupItem key={value} value={value} className="h-11 px-0">
          <Icon />
          {label}
        </ToggleGroupItem>
      ))}
    </ToggleGroup>
  );
}

/** The same choice inside a `DropdownMenu`. */
export function AppearanceMenu() {
  const colorScheme = useColorScheme();
  // The trigger carries the icon of the current choice, so 'dark' shows the moon. The `!` holds
  // only while every scheme the store can return has an entry in the options; without one,
  // destructuring would throw here.
  const { Icon } = COLOR_SCHEME_OPTIONS.find(({ value }) => value === colorScheme)!;

  return (
    <DropdownMenuSub>
      <DropdownMenuSubTrigger>
        <Icon />
        Darstellung
      </DropdownMenuSubTrigger>
      <DropdownMenuSubContent>
        <DropdownMenuRadioGroup
          aria-label="Darstellung"
          value={colorScheme}
          onValueChange={chooseColorScheme}
        >
          {COLOR_SCHEME_OPTIONS.map(({ value, label, Icon: OptionIcon }) => (
            <DropdownMenuRadioItem key={value} value={value}>
              <OptionIcon />
              {label}
            </DropdownMenuRadioItem>
          ))}
        </DropdownMenuRadioGroup>
      </DropdownMenuSubContent>
    </DropdownMenuSub>
  );
}

function useColorScheme() {
  // The last argument serves server rendering and hydration, where React doesn't ask the store
  // itself. If the stored scheme differs, React renders again after hydrating.
  return useSyncExternalStore(subscribeColorScheme, getColorScheme, () => 'light' as const);
}

function chooseColorScheme(value: string) {
  // A toggle group of type `single` reports an empty string when the pressed item is pressed
  // again. Ignoring it keeps the current scheme, so the choice can't be switched off.
  if (value) setColorScheme(normalizeColorScheme(value));
}

import { mergeClassNames } from '@veltrana/design-system/utils';

type ConsentSwitchProps = {
  isChecked: boolean;
  isDisabled?: boolean;
  label: string;
  onChange: (isChecked: boolean) => void;
};

export function ConsentSwitch({ isChecked, isDisabled = false, label, onChange }: ConsentSwitchProps) {
  return (
    <button
      type="button"
      role="switch"
      aria-checked={isChecked}
      aria-label={label}
      disabled={isDisabled}
      onClick={() => onChange(!isChecked)}
      className={mergeClassNames(
        'relative h-6 w-11 shrink-0 rounded-full bg-consent-line p-0.5 transition-colors',
        'outline-consent-foreground focus-visible:outline-2 focus-visible:outline-offset-2',
        'disabled:cursor-not-allowed disabled:opacity-75 aria-checked:bg-consent-foreground',
        'max-md:after:absolute max-md:after:inset-x-0 max-md:after:inset-y-[-10px]',
      )}
    >
      <span
        aria-hidden
        className={mergeClassNames(
          'block size-5 rounded-full bg-consent transition-transform motion-reduce:transition-none',
          isChecked && 'translate-x-5',
        )}
      />
    </button>
  );
}

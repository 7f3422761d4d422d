type GameOptionSwitchProps = {
  id: string;
  checked: boolean;
  onCheckedChange: (isChecked: boolean) => void;
};

export function GameOptionSwitch({ id, checked, onCheckedChange }: GameOptionSwitchProps) {
  return (
    <button
      type="button"
      role="switch"
      id={id}
      aria-checked={checked}
      className="group/switch bg-secondary aria-checked:bg-primary outline-ring h-6 w-11 shrink-0 rounded-full p-0.5 transition-colors focus-visible:outline-2 focus-visible:outline-offset-2"
      onClick={() => onCheckedChange(!checked)}
    >
      <span
        aria-hidden
        className="bg-background block size-5 rounded-full transition-transform group-aria-checked/switch:translate-x-5 motion-reduce:transition-none"
      />
    </button>
  );
}

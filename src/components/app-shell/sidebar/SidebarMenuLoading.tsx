import { SidebarMenu, SidebarMenuSkeleton } from '@veltrana/design-system/sidebar';

type SidebarMenuLoadingProps = {
  /** What is being loaded. */
  label: string;
  /** Of the words in each row. */
  widths: readonly string[];
};

/** Holds the place of a sidebar's entries. */
export function SidebarMenuLoading({ label, widths }: SidebarMenuLoadingProps) {
  return (
    <SidebarMenu aria-busy aria-label={label}>
      {widths.map((width) => (
        <SidebarMenuSkeleton key={width} width={width} />
      ))}
    </SidebarMenu>
  );
}

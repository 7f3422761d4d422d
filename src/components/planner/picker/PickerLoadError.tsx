import { PageError } from '@/components/page/PageError';

type PickerLoadErrorProps = { title: string; onRetry: () => Promise<unknown> };

export function PickerLoadError(props: PickerLoadErrorProps) {
  return <PageError {...props} />;
}

import { type ComponentType, lazy, Suspense } from 'react';

/**
 * A component that the first page can do without. It shows nothing until it has come.
 * Take it out of its module by name, `({ Part }) => Part`, or the bundle keeps everything beside it, too.
 */
export function lazyPart<Props extends object>(load: () => Promise<ComponentType<Props>>) {
  const Part = lazy(async () => ({ default: (await load()) as ComponentType<object> }));

  return function LazyPart(props: Props) {
    return (
      <Suspense>
        <Part {...props} />
      </Suspense>
    );
  };
}

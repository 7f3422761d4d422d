import { type ComponentType, lazy, type LazyExoticComponent, Suspense } from 'react';

/**
 * A component that the first page can do without. Until it has come it shows its placeholder, or nothing.
 * Take it out of its module by name, `({ Part }) => Part`, or the bundle keeps everything beside it, too.
 */
export function lazyPart<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  Placeholder: ComponentType<Props> = () => null,
) {
  let Part = createPart();

  function createPart(): LazyExoticComponent<ComponentType<object>> {
    return lazy(async () => {
      try {
        return { default: (await load()) as ComponentType<object> };
      } catch (error) {
        Part = createPart(); // a failure is remembered for ever, but whoever tries again may be online again
        throw error;
      }
    });
  }

  return function LazyPart(props: Props) {
    return (
      <Suspense fallback={<Placeholder {...props} />}>
        <Part {...props} />
      </Suspense>
    );
  };
}

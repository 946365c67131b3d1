import React, {type ComponentType} from 'react';

/**
 * For tables of pages: `lazyView(() => Page)` runs the page's module at its first render, synchronously. Metro's inline
 * requires load an import where its name is first evaluated, so use the name only inside the arrow function.
 */
export function lazyView<Props extends object>(load: () => ComponentType<Props>): ComponentType<Props> {
  return function LazyView(props) {
    const View = load();
    return <View {...props} />;
  };
}

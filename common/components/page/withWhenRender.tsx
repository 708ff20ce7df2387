import type { ComponentType } from 'react';

export interface WhenRenderProps {
  /** Only false switches the component off. */
  whenRender?: unknown;
  /** Rendered, without props, in place of the switched-off component. */
  replaceView?: ComponentType;
  /** Called on every render with `whenRender`. */
  renderCallback?: (whenRender: unknown) => void;
}

/** Gives a component the props that switch it off or replace it. */
export function withWhenRender<Props extends object>(Wrapped: ComponentType<Props>) {
  function WhenRender({
    whenRender = true,
    replaceView: Replacement,
    renderCallback,
    ...props
  }: Props & WhenRenderProps) {
    'use no memo'; // the callback counts renders
    renderCallback?.(whenRender);
    if (whenRender === false) return Replacement ? <Replacement /> : null;
    return <Wrapped {...(props as unknown as Props)} />;
  }
  WhenRender.displayName = `WhenRender(${Wrapped.displayName ?? Wrapped.name})`;
  return WhenRender;
}

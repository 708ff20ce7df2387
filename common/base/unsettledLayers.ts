import { StateHolder } from './StateHolder';

/**
 * The dialogs that iOS couldn't dismiss if their page went now: those that are still appearing, and those with another
 * one over them. An unmounted one can't be dismissed again, and its empty layer would keep every touch.
 */
class UnsettledLayers extends StateHolder<{ layers: object[] }> {
  isAny = () => this.state.layers.length > 0;

  mark(layer: object, isUnsettled: boolean) {
    const others = this.state.layers.filter(other => other !== layer);
    this.set({ layers: isUnsettled ? [...others, layer] : others });
  }
}

export const unsettledLayers = new UnsettledLayers({ layers: [] });

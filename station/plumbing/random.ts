/** The same numbers in every run, so that a data set is always the same. */
export class Random {
  constructor(private seed: number) {}

  /** From 0 up to 1. */
  next() {
    this.seed = (this.seed + 0x6d2b79f5) | 0;
    let bits = Math.imul(this.seed ^ (this.seed >>> 15), 1 | this.seed);
    bits = (bits + Math.imul(bits ^ (bits >>> 7), 61 | bits)) ^ bits;
    return ((bits ^ (bits >>> 14)) >>> 0) / 2 ** 32;
  }

  /** A whole number, both ends included. */
  between(from: number, to: number) {
    return from + Math.floor(this.next() * (to - from + 1));
  }

  chance(share: number) {
    return this.next() < share;
  }

  pick<Item>(items: readonly Item[]) {
    return items[this.between(0, items.length - 1)]!;
  }

  /** Picks by weight. */
  weighted<Item>(items: readonly Item[], weight: (item: Item) => number) {
    let point = this.next() * items.reduce((sum, item) => sum + weight(item), 0);
    return items.find(item => (point -= weight(item)) < 0) ?? items[0]!;
  }

  digits(count: number) {
    return Array.from({ length: count }, () => this.between(0, 9)).join('');
  }
}

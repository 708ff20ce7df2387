import { isAndroid } from '@/native/platform';

/** Between the start of an automatic step and the moment from which the next page counts as the one to go to. */
const afterStepTime = 500;
const tapTime = 100;

interface Scroller {
  scrollTo(target: { x: number; animated: boolean }): void;
}

interface CarouselOptions {
  pageCount: number;
  pageWidth: number;
  scrollInterval: number;
  /** Moves the mark of the current page; between two pages while a finger moves them. */
  markPage: (page: number) => void;
}

/** Which page a carousel shows next: one after the other by itself, or where a finger takes it. */
export class CarouselSteps {
  private scroller?: Scroller | null;
  private offsetX = 0;
  private nextPage = 1;
  private isAutoScroll = false;
  /** The last scroll was a step of its own: what is still heard of it says nothing new. */
  private isStepping = false;
  private isInitScroll = true;
  private stepTimer?: ReturnType<typeof setInterval>;
  private afterStepTimer?: ReturnType<typeof setTimeout>;
  private tapTimer?: ReturnType<typeof setTimeout>;

  constructor(private readonly options: CarouselOptions) {}

  attach = (scroller: Scroller | null) => {
    this.scroller = scroller;
  };

  startAutoScroll = () => {
    const { pageCount, scrollInterval } = this.options;
    if (pageCount < 2) return;
    this.stop();
    this.isAutoScroll = true;
    this.stepTimer = setInterval(() => {
      this.isStepping = true;
      this.scrollToNext();
      this.afterStepTimer = setTimeout(() => {
        this.nextPage = (this.nextPage + 1) % pageCount;
      }, afterStepTime);
    }, scrollInterval);
  };

  stop = () => {
    this.isAutoScroll = false;
    this.isStepping = false;
    clearInterval(this.stepTimer);
    clearTimeout(this.afterStepTimer);
    clearTimeout(this.tapTimer);
  };

  onScroll = (offset: number) => {
    if (this.isInitScroll) {
      this.isInitScroll = false;
      return;
    }
    const page = offset / this.options.pageWidth;
    const nearest = Math.round(page);
    this.offsetX = offset;
    if (!this.isStepping) this.nextPage = nearest;
    this.options.markPage(this.isAutoScroll ? nearest : page);
  };

  onTouchStart = this.stop;

  onTouchEnd = () => {
    this.startAutoScroll();
    if (!isAndroid() || !this.isAutoScroll) return;
    const { offsetX } = this;
    // A touch that didn't move the pages may have held them between two.
    this.tapTimer = setTimeout(() => offsetX === this.offsetX && this.scrollToNext(), tapTime);
  };

  /** A scroll view took the touch over, so that no end of it will be told: the page's, or the carousel's own for a drag. */
  onTouchCancel = this.startAutoScroll;
  onScrollBeginDrag = this.stop;
  onScrollEndDrag = this.startAutoScroll;

  /** Phones tell the end of automatic steps too. */
  onMomentumScrollEnd = () => {
    if (!this.isStepping) this.startAutoScroll();
  };

  private scrollToNext() {
    this.scroller?.scrollTo({ x: this.nextPage * this.options.pageWidth, animated: true });
  }
}

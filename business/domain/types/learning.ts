import type { Id } from './ids';

export interface LearnCategory {
  cateId?: Id;
  cateName: string;
}

/** An article or a video. */
export interface LearnArticle {
  id: Id;
  title?: string;
  subIntro?: string;
  coverSrc?: string;
  /** Unix seconds. */
  addTime?: number;
}

export interface LearnArticles {
  /** Only among the recommendations. */
  video?: LearnArticle[];
  article?: LearnArticle[];
}

import type { ComponentType } from 'react';

/** One thing to look at, drawn on its own white or grey ground. */
export interface Sample {
  title: string;
  View: ComponentType;
}

export interface SampleGroup {
  title: string;
  samples: Sample[];
}

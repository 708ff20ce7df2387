import type { ComponentType } from 'react';

/** One thing to look at, rendered on its own white or grey ground. */
export interface Sample {
  title: string;
  View: ComponentType;
}

export interface SampleGroup {
  title: string;
  samples: Sample[];
}

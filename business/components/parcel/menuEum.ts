/** What the tabs of the notice lists are for, by their place. */
export const menuEum: Record<string, 'all' | 'notice' | 'noticeing' | 'noticefail'> = {
  0: 'all',
  1: 'notice',
  2: 'noticeing',
  3: 'noticefail',
};

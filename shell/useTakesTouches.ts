/** Whether a view that has just covered the page takes touches. Phones leave a press to the view on which it began. */
export const useTakesTouches = () => true;

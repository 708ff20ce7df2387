/** Classes of pick-up labels. The letter begins every pick-up code. */
export const printLabelType = { A: 'A普通', F: 'F防水袋', H: 'H盒子', D: 'D大件', W: 'W文件', Q: 'Q其他' } as const;

export const labelTypeNames = Object.values(printLabelType);

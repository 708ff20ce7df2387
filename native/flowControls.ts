/** Only the browser lets flows reach the page stack from outside. */
export function offerFlowControls(_controls: {
  openPage: (routeName: string, params?: object) => void;
  closePages: () => void;
  takesBackStep: () => boolean;
}) {}

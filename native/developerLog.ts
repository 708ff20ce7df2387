/** For whoever tries the app out; users never see it. */
export const logForDeveloper = (text: string) => console.log(text);

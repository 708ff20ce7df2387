/**
 * What wheels offer: texts for one wheel; lists of texts for independent wheels side by side; or, for linked wheels,
 * records of one key each, whose value is the next wheel under that key in the same form.
 */
export type WheelData =
  readonly (string | number)[] | readonly (readonly (string | number)[])[] | readonly LinkedChoice[];
export interface LinkedChoice {
  readonly [text: string]: WheelData;
}

export interface Wheel {
  texts: readonly string[];
  /** Position of the chosen text. */
  chosen: number;
}

const isLinked = (data: WheelData): data is readonly LinkedChoice[] =>
  typeof data[0] === 'object' && !Array.isArray(data[0]);

const createWheel = (texts: readonly string[], wanted?: string | number): Wheel => ({
  texts,
  chosen: Math.max(0, texts.indexOf(String(wanted))),
});

/** The wheels that stand on the given texts; where a text is missing or unknown, on their first entry. */
export function createWheels(data: WheelData, chosen: readonly (string | number)[] = []): Wheel[] {
  if (data.length === 0) return [];
  if (isLinked(data)) {
    const entries = data.flatMap(choice => Object.entries(choice));
    const wheel = createWheel(
      entries.map(([text]) => text),
      chosen[0],
    );
    return [wheel, ...createWheels(entries[wheel.chosen]![1], chosen.slice(1))];
  }
  const columns = (Array.isArray(data[0]) ? data : [data]) as readonly (readonly (string | number)[])[];
  return columns.map((texts, column) => createWheel(texts.map(String), chosen[column]));
}

export const chosenTexts = (wheels: readonly Wheel[]) => wheels.flatMap(({ texts, chosen }) => texts[chosen] ?? []);

/** Turns one wheel. Linked wheels after it start again at their first entry. */
export function turnWheel(data: WheelData, wheels: readonly Wheel[], column: number, position: number): Wheel[] {
  const texts = chosenTexts(wheels.map((wheel, index) => (index === column ? { ...wheel, chosen: position } : wheel)));
  return createWheels(data, isLinked(data) ? texts.slice(0, column + 1) : texts);
}

/*
 * Checks that station names lose brand prefixes of differing lengths.
 */
import { shortStationName } from './shortStationName';

test.each(['Tovik快收幸福里店', 'Morva驿站幸福里店', '快收驿站幸福里店'])('%s loses its brand', name => {
  expect(shortStationName(name)).toBe('幸福里店');
});

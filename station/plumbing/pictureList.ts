/** Picture addresses joined by ",". The seeds don't know the station's address and store paths: these get it here. */
export const withOrigin = (origin: string, pictures = '') =>
  pictures
    .split(',')
    .map(picture => (picture.startsWith('/') ? origin + picture : picture))
    .join(',');

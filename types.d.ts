/**
 * Describes three kinds of import to the compiler: a `.png` yields a number, as `getAssetByID`
 * takes one, and a QR code yields its side length with flat data.
 */
declare module 'react-native-web/dist/modules/AssetRegistry' {
  export function getAssetByID(id: number): { httpServerLocation: string; name: string; type: string };
}

declare module '*.png' {
  const picture: number;
  export default picture;
}

declare module 'qrcode/lib/core/qrcode' {
  export function create(
    text: string,
    options: { errorCorrectionLevel: 'L' | 'M' | 'Q' | 'H' },
  ): { modules: { size: number; data: Uint8Array } };
}

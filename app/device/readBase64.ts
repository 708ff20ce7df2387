/** The content of a local or web picture as Base64. */
export async function readBase64(address: string) {
  const content = await (await fetch(address)).blob();
  const reader = new FileReader();
  return new Promise<string>((resolve, reject) => {
    reader.onload = () => resolve(String(reader.result).replace(/^.*?,/, ''));
    reader.onerror = () => reject(new Error('转换失败'));
    reader.readAsDataURL(content);
  });
}

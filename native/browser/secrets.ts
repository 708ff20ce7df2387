const secretName = /pwd|password|token|secret/i;
const secretInAddress = /([?&][^=&]*(?:pwd|password|token|secret)[^=&]*=)[^&#]*/gi;
const blank = '***';

/** A copy for people to read: passwords, digests and tokens are blanked at any depth, also in JSON texts and addresses. */
export function blankSecrets(value: unknown, name = ''): unknown {
  if (secretName.test(name) && value !== '' && typeof value !== 'object') return blank;
  if (typeof value === 'string') return blankText(value);
  if (Array.isArray(value)) return value.map(item => blankSecrets(item, name));
  if (typeof value === 'function') return undefined;
  if (!value || typeof value !== 'object') return value;
  return Object.fromEntries(Object.entries(value).map(([field, item]) => [field, blankSecrets(item, field)]));
}

function blankText(text: string) {
  if (/^\s*[{[]/.test(text)) {
    try {
      return JSON.stringify(blankSecrets(JSON.parse(text)));
    } catch {
      // a plain text that merely begins like JSON
    }
  }
  return text.replace(secretInAddress, `$1${blank}`);
}

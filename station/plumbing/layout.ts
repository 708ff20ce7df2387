/*
 * Holds the look that the station's web pages share: the editions with their names and colours,
 * the escaping of text, and the HTML frame. A page's address chooses its edition by `appType`; an
 * unknown or missing one falls back to the edition in the settings. The chosen colour reaches the
 * styles as the variable --theme.
 */
import { settings } from '@/settings';

interface Edition {
  name: string;
  colour: string;
  /** The page on which customers queue, as the app's own links name it. */
  queuePage: string;
}

/**
 * Keyed by `appType`. The key in the settings must be one of these, since the fallback is not
 * checked.
 */
const editions: Record<string, Edition> = {
  tvkf: { name: 'Tovik快收', colour: '#FF5E24', queuePage: 'mypackage' },
  mrvs: { name: 'Morva驿站', colour: '#FF5E24', queuePage: 'mrvsMypackage' },
  sendQuorvel: { name: 'Morva驿站', colour: '#3093F3', queuePage: 'mrvsMypackage' },
};

/** The edition that is named, or else the station's own. */
export const editionNamed = (appType: string) =>
  editions[Object.hasOwn(editions, appType) ? appType : settings.appType]!;

export const ownEdition = editionNamed(settings.appType);

/** The edition for which a page is asked. */
export const editionOf = (address: URL) => editionNamed(address.searchParams.get('appType') ?? '');

/**
 * Each colour once: the three editions give two colours.
 */
export const themeColours = [...new Set(Object.values(editions).map(({ colour }) => colour))];

/**
 * Drops the # of the colour, so #FF5E24 leads to /banners/icons/FF5E24/.
 */
export const iconPath = (name: string, colour: string) => `/banners/icons/${colour.slice(1)}/${name}.png`;

const marks: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;' };

/**
 * One pass over the text, so the & of a replacement isn't escaped again: <b> becomes &lt;b&gt;.
 * Quotes are included so that the result also fits inside an attribute.
 */
export const escapeHtml = (text: string) => text.replace(/[&<>"']/g, mark => marks[mark]!);

/**
 * Comes before a page's extraStyle, which can therefore override these rules.
 */
const style = `
*{box-sizing:border-box}
body{margin:0;background:#f2f2f2;color:#333;font:15px/1.6 -apple-system,BlinkMacSystemFont,"Segoe UI",Roboto,"PingFang SC","Microsoft YaHei","WenQuanYi Micro Hei",sans-serif}
main{max-width:720px;margin:0 auto;padding:10px}
article{background:#fff;border-radius:10px;padding:20px;margin-bottom:10px}
h1{font-size:19px;line-height:1.4;margin:0 0 5px}
h2{font-size:16px;line-height:1.4;margin:20px 0 5px}
p{margin:0 0 10px}
a{color:#0062CC;text-decoration:none}
small,.faint{color:#666;font-size:13px}
li{margin-bottom:5px}`;

/** A web page in the app's look. */
export const layout = (
  title: string,
  body: string,
  { colour = ownEdition.colour, extraStyle = '' } = {},
) => `<!doctype html>
<html lang="zh-CN">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width,initial-scale=1">
<title>${escapeHtml(title)}</title>
<style>:root{--theme:${colour}}${style}${extraStyle}</style>
</head>
<body>${body}</body>
</html>
`;

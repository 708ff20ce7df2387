/*
 * Registers the help pages and agreements under their addresses and offers two of the texts as
 * functions in the app's menus. Some texts answer at a second address as well, all through the
 * same helpPage.
 */
import type { Topic } from '@/station/plumbing/topic';
import { privacyPage, userAgreementPage } from './agreements';
import { helpAddress, helpPage, helpPages } from './help';

/** Help texts and agreements. */
export const help: Topic = {
  pages: {
    ...helpPages,
    '/index.php?a=privateProtocol': (_, address) => privacyPage(address),
    '/Application/Home/View/Static/user_agreement.html': (_, address) => userAgreementPage(address),
    '/Consulting': helpPage('consulting'),
    '/help/cloudPrintHelp/cloudPrintHelp.html': helpPage('cloudPrint'),
    '/help/cloudPrintHelp/mrvsCloudPrintHelp.html': helpPage('cloudPrint'),
  },
  // The home topic filters these entries by position and then groups them by group: position 2
  // yields one group with two entries, position 3 one group with the saving tips alone.
  functionList(origin) {
    const savingTips = {
      functionName: '短信省钱',
      functionUrl: helpAddress(origin, 'savingTips'),
      icon: 'yuan',
    };
    return [
      {
        position: 2,
        group: '助手',
        functionName: '拦截说明',
        functionUrl: helpAddress(origin, 'instructions'),
        icon: 'help',
      },
      { position: 2, group: '助手', ...savingTips },
      { position: 3, group: '学习', ...savingTips },
    ];
  },
};

/*
 * Lets the user choose between two SMS wordings for one party; useWording supplies the texts and
 * stores the choice.
 */
import { ChoicePage } from '@/common/components/page/ChoicePage';
import type { Party } from '../entry/parties';
import { useWording } from './wordings';

export default function NotifyContentPage({ type }: { type: Party }) {
  const { texts, chosen, choose } = useWording(type);
  const choices = { first: { title: texts.first }, second: { title: texts.second } };
  return <ChoicePage title="通知内容" choices={choices} isChosen={code => code === chosen} choose={choose} />;
}

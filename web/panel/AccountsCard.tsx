/*
 * Shows the station's accounts as a login hint: the first row with its password, the rest as a
 * list of names and purposes, since the text says that they share that password.
 */
import { Card } from './Card';
import { useStationRows } from './useStationRows';

interface Account {
  userName: string;
  what: string;
  password: string;
}

/** Tells a newcomer how to get in. */
export function AccountsCard() {
  const [first, ...others] = useStationRows<Account>('accounts') ?? [];
  // Covers both rows that haven't arrived and an empty list.
  if (!first) return null;
  return (
    <Card icon="person" title="先登录">
      <p className="welcome">
        账号 <kbd>{first.userName}</kbd> 密码 <kbd>{first.password}</kbd>
      </p>
      <p className="note">下面的账号密码相同。短信验证码在驿站控制台里。</p>
      <ul className="rows">
        {others.map(({ userName, what }) => (
          <li key={userName}>
            <b>{userName}</b>
            <span>{what}</span>
          </li>
        ))}
      </ul>
    </Card>
  );
}

import { StateHolder } from '@/common/base/StateHolder';

const nothing = { isSmart: false, parseInfo: '', isUnread: false };

/** The text from which a party is to be recognised. It shows in place of the party's fields while `isSmart`. */
export class SmartEntry extends StateHolder<typeof nothing> {
  constructor() {
    super(nothing);
  }

  show = (isSmart: boolean) => this.set({ isSmart });

  enter = (parseInfo: string) => this.set({ parseInfo, isUnread: true });

  /** Something else has filled the party since. */
  outdate = () => this.set({ isUnread: false });

  end = () => this.set(nothing);

  /** Whether nobody can see that the party's fields still hold somebody else. */
  hidesParty = () => this.state.isSmart && this.state.isUnread && this.state.parseInfo.trim() !== '';
}

/*
 * Looks up contacts while a person's name or phone is edited and holds the latest result together
 * with the party it belongs to. Lookups may overlap, so each takes a number from `turn`, and an
 * answer whose number has been passed is dropped.
 */
import type { Contact } from '@/business/domain/contactBook/contactBook';
import { StateHolder } from '@/common/base/StateHolder';
import type { Party, PartyBook, PersonData } from './parties';

/** The contacts that fit what is being typed. */
export class Suggestions extends StateHolder<{
  customerList: Contact[];
  showCommonContactList: boolean;
  party: Party;
}> {
  private turn = 0;

  constructor(private readonly book: Pick<PartyBook, 'find'>) {
    super({ customerList: [], showCommonContactList: false, party: 'sender' });
  }

  follow(party: Party, before: PersonData, { name, phone }: PersonData) {
    if (party === 'sender' && !before.name && !before.phone) this.empty();
    if (name !== before.name && name) this.queryCustomerList(party, 'recipientName', name);
    // One digit is too little to search by. If name and phone change together, this later lookup
    // outdates the one by name.
    if (phone !== before.phone && phone.length >= 2) this.queryCustomerList(party, 'recipientMobile', phone);
  }

  show = (showCommonContactList: boolean) => this.set({ showCommonContactList });

  empty = () => {
    // Without this, an answer still under way would fill the list again.
    this.turn++;
    this.set({ customerList: [] });
  };

  private queryCustomerList(...[party, field, typed]: Parameters<PartyBook['find']>) {
    const turn = ++this.turn;
    this.book.find(party, field, typed).then(
      customerList => turn === this.turn && this.set({ customerList, party, showCommonContactList: true }),
      () => {}, // the suggestions stay as they were
    );
  }
}

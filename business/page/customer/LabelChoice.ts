import { StateHolder } from '@/common/base/StateHolder';
import type { RecipientLabel } from '@/business/domain/types/recipient';

export const mostLabels = 6;

export interface LabelServices {
  list(): Promise<RecipientLabel[]>;
  /** Gives the contact a label; a text alone also makes it one of the station's. */
  attach(label: Pick<RecipientLabel, 'label'> & Partial<RecipientLabel>): Promise<unknown>;
  detach(label: RecipientLabel): Promise<unknown>;
  deleteFromStation(label: RecipientLabel): Promise<unknown>;
  /** Tells the contact's page the chosen texts, joined by ",". */
  report(recipientLabel: string): void;
  toast(text: string): void;
}

const isSame = (one: RecipientLabel) => (other: RecipientLabel) => one.labelId === other.labelId;

/** The labels of one contact, among those of the station. A refused tap isn't taken back. */
export class LabelChoice extends StateHolder<{ labelList: RecipientLabel[]; selectLabelList: RecipientLabel[] }> {
  /** The texts that the contact's page holds. */
  private reported: string[];

  constructor(
    private readonly services: LabelServices,
    recipientLabel = '',
  ) {
    super({ labelList: [], selectLabelList: [] });
    this.reported = recipientLabel.split(',');
  }

  async load() {
    const labelList = await this.services.list();
    const selectLabelList = this.reported.flatMap(text => labelList.find(({ label }) => label === text) ?? []);
    this.set({ labelList, selectLabelList });
  }

  async toggle(label: RecipientLabel) {
    if (this.isChosen(label)) {
      this.leave(label);
      this.report();
      await this.services.detach(label);
    } else if (this.join(label)) await this.services.attach(label);
  }

  /** `onAccepted` runs as soon as the server has the label. */
  async addTyped(text: string, onAccepted: () => void) {
    if (!text.trim()) return this.services.toast('标签不能为空～');
    await this.services.attach({ label: text });
    onAccepted();
    const labels = await this.services.list();
    const known = this.state.labelList;
    const added = labels.filter(label => !known.some(isSame(label)));
    this.set({ labelList: [...known, ...added] });
    const typedAgain = known.filter(({ label }) => label === text.trim());
    for (const label of [...typedAgain, ...added]) if (!this.isChosen(label)) this.join(label);
  }

  async deleteFromStation(label: RecipientLabel) {
    this.leave(label);
    await this.services.deleteFromStation(label);
    if (this.reported.includes(label.label)) this.report();
    this.set({ labelList: await this.services.list() });
  }

  private isChosen(label: RecipientLabel) {
    return this.state.selectLabelList.some(isSame(label));
  }

  private join(label: RecipientLabel) {
    const { selectLabelList } = this.state;
    if (selectLabelList.length >= mostLabels) {
      this.services.toast(`最多添加${mostLabels}个标签`);
      return false;
    }
    this.set({ selectLabelList: [...selectLabelList, label] });
    this.report();
    return true;
  }

  private leave({ labelId }: RecipientLabel) {
    this.set({ selectLabelList: this.state.selectLabelList.filter(chosen => chosen.labelId !== labelId) });
  }

  private report() {
    this.reported = this.state.selectLabelList.map(({ label }) => label);
    this.services.report(this.reported.join(','));
  }
}

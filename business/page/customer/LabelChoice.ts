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
  /** The texts that the contact's page holds, also while the station's labels are missing. */
  private reported: string[];
  private loads = 0;

  constructor(
    private readonly services: LabelServices,
    recipientLabel = '',
  ) {
    super({ labelList: [], selectLabelList: [] });
    this.reported = recipientLabel.split(',').filter(Boolean);
  }

  async load() {
    const load = ++this.loads;
    const labelList = await this.services.list();
    if (load !== this.loads) return; // it may lack a label that was typed since
    const selectLabelList = this.reported.flatMap(text => labelList.find(({ label }) => label === text) ?? []);
    this.set({ labelList, selectLabelList });
    this.reported = selectLabelList.map(({ label }) => label);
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
    const typed = text.trim();
    if (!typed) return this.services.toast('标签不能为空～');
    if (this.reported.length >= mostLabels) return this.tellMost();
    await this.services.attach({ label: text });
    onAccepted();
    if (!this.reported.includes(typed)) this.report([...this.reported, typed]);
    await this.load();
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
      this.tellMost();
      return false;
    }
    this.set({ selectLabelList: [...selectLabelList, label] });
    this.report();
    return true;
  }

  private leave({ labelId }: RecipientLabel) {
    this.set({ selectLabelList: this.state.selectLabelList.filter(chosen => chosen.labelId !== labelId) });
  }

  private tellMost() {
    this.services.toast(`最多添加${mostLabels}个标签`);
  }

  private report(texts = this.state.selectLabelList.map(({ label }) => label)) {
    this.reported = texts;
    this.services.report(texts.join(','));
  }
}

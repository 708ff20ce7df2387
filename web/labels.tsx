/*
 * Registers an element that parses its printer commands when it is attached and has React draw one
 * picture for each label.
 */
import { createRoot } from 'react-dom/client';
import { readLabels } from '@/native/browser/labels';
import { LabelPicture } from './panel/LabelPicture';

/** <printed-labels>: draws what a printer makes of its `commands`. */
class PrintedLabels extends HTMLElement {
  /**
   * `declare` creates no field at run time, which would overwrite commands set before the element
   * was upgraded.
   */
  declare commands?: string[];

  connectedCallback() {
    const labels = readLabels(this.commands ?? []);
    createRoot(this).render(labels.map((label, index) => <LabelPicture key={index} label={label} />));
  }
}

customElements.define('printed-labels', PrintedLabels);

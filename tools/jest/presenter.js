/** Of the layers in one content iOS shows a single one, and refuses the others until that has faded. */
class Presenter {
  isBusy = false;
  hasLayer = () => this.isBusy;

  take(isIos) {
    if (isIos && this.isBusy) return false;
    return (this.isBusy = true);
  }

  free = () => void (this.isBusy = false);
}

exports.Presenter = Presenter;
exports.window = new Presenter();

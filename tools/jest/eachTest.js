beforeEach(require('./presenter').window.free); // an empty layer of the test before would stay for good

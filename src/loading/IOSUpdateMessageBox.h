#pragma once
#include "loading/ConfirmBox.h"

// Only makes the node of the update box for the loader; without another skin it asks nothing.
class DefaultIosUpdateBox : public DefaultConfirmBox {
  CLASS(DefaultIosUpdateBox, DefaultConfirmBox);
  void made() override;
};

// Asks whether to update the application. Its help panel opens and closes beside the question.
class IOSUpdateMessageBox : public ConfirmBox {
  CLASS(IOSUpdateMessageBox, ConfirmBox);
  STATIC_FIELD(Ref<IOSUpdateMessageBox>, Instance);
  explicit IOSUpdateMessageBox(eng::Node* skin) : ConfirmBox(skin, kUpdateParts) {}

  void OnClickHelp();
  void OnCloseTip();

 protected:
  void SetSkin() override;
  void shown() override;
};

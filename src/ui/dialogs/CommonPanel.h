#pragma once
#include "ui/panels/BasePanel.h"

namespace ModuleCommonUI {

// A panel that shows what it is opened with: opening it, and opening it again, both come to SetData.
class CommonPanel : public BasePanel {
  CLASS(CommonPanel, BasePanel);
  void OnShow(const Value& data) override;
};

// One that a tap beside it closes.
class CommonPopup : public CommonPanel {
  CLASS(CommonPopup, CommonPanel);
  void OnShow(const Value& data) override;

 private:
  View<KDummyButton> backdrop_{this, "ScaleImage_sharedZhezhao", &BasePanel::ClosePanel};
};

}  // namespace ModuleCommonUI

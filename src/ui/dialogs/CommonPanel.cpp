/*
 * Hands the data to SetData before the base class shows the panel; a popup first becomes the last
 * among its siblings.
 */
#include "ui/dialogs/CommonPanel.h"

#include "kernel/Method.h"

namespace ModuleCommonUI {

DESCRIBE(CommonPanel, CommonPopup)

void CommonPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void CommonPopup::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  node().last();
  CommonPanel::OnShow(data);
}

}  // namespace ModuleCommonUI

#pragma once
#include "ui/models/ModelComponent.h"
#include "ui/panels/BasePanel.h"

struct BuffPanelWrapper;

namespace ModuleMainUI {

// Congratulates the player on something that a buff has brought him (wings, a pet, a mount) and shows its model. Takes
// a BuffPanelWrapper. Taps in its first second don't close it.
class FunctionOpenPanel : public BasePanel {
  CLASS(FunctionOpenPanel, BasePanel);
  FIELD(0, Ref<BuffPanelWrapper>, _data);
  FIELD(0, bool, CanClosePanel);

  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void OnClose() override;
  void RefreshContent();
  void RefreshModel();
  void ClearModel();
  void CloseTipPanel();

 private:
  void allowClosing() { CanClosePanel = true; }

  View<KDummyButton> mask_{this, "Container_mask/ScaleImage_sharedZhezhao", &Self::CloseTipPanel};
  Child<eng::Node> body_{this, "Container_gongxihuode"};
  Child<eng::Text> title_{body_, "Label_txtchongwu"};
  View<ModelComponent> model_{body_, "Container_modle"};
  Child<eng::Text> description_{body_, "Label_txtdengnilai"};
  Child<KButton> close_{body_, "Button_gunbitanchuang", &Self::CloseTipPanel};
};

}  // namespace ModuleMainUI

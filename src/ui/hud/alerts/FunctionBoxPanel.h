#pragma once
#include "ui/panels/BasePanel.h"
#include "ui/widgets/effects/KParticle.h"

namespace ModuleMainUI {

// The treasure box of a buff, opened with the buff's id. The box springs open at a tap or when the buff's time is over,
// and a moment later the panel closes. However it closes, the server is asked to remove the buff.
class FunctionBoxPanel : public BasePanel {
  CLASS(FunctionBoxPanel, BasePanel);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void OnClose() override;

  void SetBoxState(bool isOpen);
  void CloseView();    // opens the box
  void OnCloseView();  // closes the panel
  void DelTimer();
  void RemovebuffReq();

 private:
  void present(const Value& data);

  View<KDummyButton> mask_{this, "Container_mask/ScaleImage_sharedZhezhao", &FunctionBoxPanel::CloseView};
  Child<eng::Node> body_{this, "Container_kaiqidonghua"};
  Caption title_{body_, "Label_txtsiqudaojipin", 41206};
  Caption hint_{body_, "Label_txtanniu", 41207};
  Child<eng::Node> box_{body_, "Container_baoxiang"};
  Child<eng::Image> closed_{box_, "Image_baoxiangguanbi"}, opened_{box_, "Image_baoxiangdakai"};
  View<KParticle> glow_{box_, "fx_ui_baoxiang_chixu"}, burst_{box_, "fx_ui_baoxiang"};
  std::optional<int32_t> buffId_;
};

}  // namespace ModuleMainUI

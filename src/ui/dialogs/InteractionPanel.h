#pragma once
#include "engine/Node.h"
#include "protocol/avatars.h"
#include "ui/dialogs/CommonPanel.h"
#include "ui/dialogs/InteractionManager.h"
#include "ui/panels/BasePanel.h"

namespace ModuleCommonUI {

// The menu of what can be done with another player. It appears when the server has told his level, with the buttons
// that apply packed into the upper slots. InteractionManager opens it.
class InteractionPanel : public CommonPanel {
  CLASS(InteractionPanel, CommonPanel);
  void OnCreate() override;
  void OnEnable() override;
  void SetData(const Value& data) override;
  void OnRefreshInfo(const Ref<PbSimpleAvatarInfo>& info);
  void Refresh();
  void SetViewPosition();

 private:
  void press(size_t row);
  View<KDummyButton> backdrop_{this, "Container_tanchuang/ScaleImage_sharedZhezhao", &BasePanel::ClosePanel};
  Child<eng::Node> menu_{this, "Container_tanchuang/Container_xiangqing"};
  Child<eng::Node> background_{menu_, "ScaleImage_sharedxialaliebiaobg"};
  std::vector<Handle<KButton>> buttons_;  // one for each row of the table of actions
  std::vector<Vec2> slots_;
  float fullHeight_ = 0;
  Ref<InteractionDataWrapper> _param;
};

}  // namespace ModuleCommonUI

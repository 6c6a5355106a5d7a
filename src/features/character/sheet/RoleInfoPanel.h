#pragma once
#include "features/character/sheet/EquipmentsInfoView.h"
#include "features/character/sheet/RoleInfoView.h"
#include "ui/panels/BasePanel.h"

namespace ModuleRoleInfo {

// The character sheet: a page for the character, and one for each type of appearance equipment. The tab of the function
// that it is opened with says which.
class RoleInfoPanel : public BasePanel {
  CLASS(RoleInfoPanel, BasePanel);
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void EnableCanvas() override;
  void DisableCanvas() override;
  void OnRoleInfoChange(int32_t index);

 private:
  Child<eng::Node> top_{this, "Container_top"};
  Child<KButton> close_{top_, "Button_gunbi", &BasePanel::ClosePanel};
  Child<eng::Node> titles_{top_, "Container_yeqianming"};  // an image for each page
  View<RoleInfoView> _roleInfoView{this, "Container_juese"};
  View<EquipmentsInfoView> _equipmentsInfoView{this, "Container_zhuangbei"};
};

}  // namespace ModuleRoleInfo

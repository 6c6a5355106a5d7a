#pragma once
#include "features/settings/AutoPickupSettingView.h"

class BaseItemInfo;

namespace ModuleSetting {

// The second page of the settings: what happens by itself, and for how long the character fights on while the player is
// away. Cards from the bag add to that time.
class HangupSettingView : public KContainer {
  CLASS(HangupSettingView, KContainer);
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;
  void InitWeights();  // shows the stored value
  void OnAutoDevourChanged(KToggleGroup* group, int32_t index);

  void RefreshHangTxt();
  void OnClickHangAddBtn();
  void UseItem(const Ref<BaseItemInfo>& itemInfo);         // asks first when some of the cards would be wasted
  void RequestUseItem(const Ref<BaseItemInfo>& itemInfo);  // doesn't ask

 private:
  View<AutoPickupSettingView> pickup_{this, "Container_zidongshiqu"};
  Child<KToggleGroup> devour_{this, "Container_zidongtunshi/ToggleGroup_zidongtunshi",
                              &HangupSettingView::OnAutoDevourChanged};
  Child<eng::Text> devourCaption_{this, "Container_zidongtunshi/Label_txtzidongtunshi"};
  Child<eng::Node> offline_{this, "Container_lixianguajishijian"};
  Caption timeCaption_{offline_, "Label_txtguajishijian", 53212};
  Child<eng::Text> time_{offline_, "Label_txtshijian"};
  Child<KButton> addTime_{offline_, "Button_sharedjia", &HangupSettingView::OnClickHangAddBtn};
  Ref<SettingData> settings_;
};

}  // namespace ModuleSetting

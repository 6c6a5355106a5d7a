#pragma once
#include "core/ExtensionUtil.h"
#include "features/social/friends/FriendListItem.h"
#include "features/social/service/CustomerServiceContentView.h"
#include "ui/dialogs/PanelCloseButton.h"
#include "ui/panels/PanelName.h"

namespace ModuleSocial {

// The player's friends, the nearest on top, below the agent of the customer service if he has one.
class FriendView : public KContainer {
  CLASS(FriendView, KContainer);
  void OnCreate() override;
  void OnEnable() override;
  void InitView();
  void RefreshFriendNotice();
  void UpdateFriendList();
  // Both answer a number below 0 when the first comes first. The profiles are sorted only by scripts.
  int32_t SortFunc(const Ref<PbAvatarData>& a, const Ref<PbAvatarData>& b) const;
  int32_t SortFunc(uint64_t aDbid, uint64_t bDbid) const;
  float ContentY() const;

  void UpdateGskfData(const Ref<PbGskfData>& gskfData);
  void UpdateCsFriendList();
  void ShowCsContent(const Ref<PbGskfData>& gskfData);
  void HideCsContent();
  void DoLayout(bool isShow);  // with the agent's card above the friends
  void ShowIntimateTip(uint64_t dbid);

 private:
  void onProfiles(uint64_t kind);
  bool showIfAnybody();
  void findFriends();

  Child<eng::Node> buttons_{this, "Container_haoyouanniu"};
  Child<KButton> _blackBtn{buttons_, "Button_heimingdan", [] { ExtensionUtil::Show(PanelName::BlackPanel); }};
  Child<KButton> _applyBtn{buttons_, "Button_shengqingliebiao",
                           [] { ExtensionUtil::Show(PanelName::FriendApplication); }};
  Child<eng::Image> _newApplicationTip{_applyBtn, "tishi"};
  Child<KButton> _findFriendBtn{buttons_, "Button_xunzhaohaoyou", &FriendView::findFriends};
  Child<eng::Text> _friendOnlineInfo{buttons_, "Label_txtdangqianhaoyou"};
  Child<KScrollView> _scrollView{this, "Container_middleCenter/ScrollView_liebiao"};
  Child<KList> _list{_scrollView, "mask/content", {.columns = 1, .gapBelow = 3}};
  View<CustomerServiceContentView> _csContentView{_list, "content"};
  View<IntimateInfoView> _intimateInfoView{this, "Container_qinmidutips"};
  Child<eng::Node> _NoFriendTip{this, "Container_wurenwu"};
  View<IconContainer> _icon{_NoFriendTip, "Container_meizi"};
  Caption _noFriendTipTxt{_NoFriendTip, "Container_tips/Label_txtmiaoshu", 8064};
  View<PanelCloseButton> _closeBtn{this, "Container_top/Button_gunbi"};
};

}  // namespace ModuleSocial

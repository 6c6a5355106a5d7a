/*
 * Declares a panel with two pages under one toggle group: index 0 shows ChatRoleInfoView, another
 * index the comparison. Both pages read the player themselves when SetData refreshes them, so the
 * panel passes them nothing.
 */
#pragma once
#include "features/chat/card/ChatRoleInfoView.h"
#include "features/chat/card/fightComparison.h"
#include "ui/kit/KToggleGroup.h"
#include "ui/panels/BasePanel.h"

namespace ModuleChat {

// The card of another player, as ChatData::pbChatAvatarInfo has him. One that arrives while it is open fills it anew.
class ChatRoleInfoPanel : public BasePanel {
  CLASS(ChatRoleInfoPanel, BasePanel);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void OnToggleChanged(int32_t index);

 private:
  // Members are initialised in the order of their declaration, so body_ has to stand above the
  // children looked up in it, and _btnBack above its caption.
  Child<eng::Node> body_{this, "Container_chakanwanjiaxinxi"};
  Child<KButton> _btnClose{body_, "Button_gunbitanchuang", &BasePanel::ClosePanel};
  Child<KButton> _btnBack{body_, "Button_fanhui", &BasePanel::ClosePanel};
  Caption backText_{_btnBack, "label", 21638};
  View<KDummyButton> _closeMaskBtn{this, "ScaleImage_sharedZhezhao", &BasePanel::ClosePanel};
  Child<KToggleGroup> _toggleGroupTab{body_, "ToggleGroup_anniu", &ChatRoleInfoPanel::OnToggleChanged};
  Child<eng::Text> _txtName{body_, "Container_wanjiamingzi/Label_txtmingzi"};
  LevelLabel level_{body_,
                    {.level = "Container_wanjiamingzi/Label_txtdengji",
                     .peakIcon = "Container_wanjiamingzi/Container_dengji",
                     .peak = "Container_wanjiamingzi/Label_txtdianfengdengji"}};
  View<ChatRoleInfoView> _roleInfoView{body_, "Container_zhuangbeikuang"};
  View<ChatRoleInfoCompareView> _roleInfoCompareView{body_, "Container_duibi"};
  Child<eng::Node> parts_{this, "Container_zixitongshuxing", kOptional};
  // This node lies inside the comparison page, so the parts that OnCreate moves here show and hide
  // with that page.
  Child<eng::Node> partsHolder_{body_, "Container_duibi/ScrollView_liebiao/mask/content/content"};
};

}  // namespace ModuleChat

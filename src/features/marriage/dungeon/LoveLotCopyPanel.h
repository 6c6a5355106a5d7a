/*
 * Declares the panel of the couple's dungeon, the popup with its rules, a reward row and the panel
 * in which a partner is asked to pay. The main panel has a part for buying an entry oneself and
 * another for asking the partner, and one dungeon record feeds the counts in both. The Refresh
 * methods each redraw one part, so that an event can update its own without the rest. The request
 * panel shares no members with the main one; what it remembers lives in MarryData.
 */
#pragma once
#include "features/dungeon/copyRecords.h"
#include "features/marriage/marryParts.h"
#include "ui/dialogs/PopupView.h"
#include "ui/widgets/DotButton.h"
#include "ui/widgets/items/ItemGrid.h"

namespace ModuleMarry {

// A reward without its count.
class LoveLotRewardItem : public ItemOf<Ref<BaseItemInfo>> {
  CLASS(LoveLotRewardItem, KListItemBase);
  void Refresh() override;

 private:
  View<ItemGrid> _itemGrid{this, ""};
};

// The rules of the couple's dungeon, over its panel.
class LoveLotRulesView : public PopupView {
  CLASS(LoveLotRulesView, PopupView);
  void OnCreate() override { text_->spacing(1.5f); }

 private:
  Caption text_{this, "Container_Lable/Label_txtdesc", 57015};
};

// The way into the couple's dungeon. Each entry that he buys makes the next one dearer; his partner may pay for one.
class LoveLotCopyPanel : public BasePanel {
  CLASS(LoveLotCopyPanel, BasePanel);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void RefreshData();
  void RefreshCopyTimes();
  void RefreshCost();
  void OnCaptainChange();
  void OnChallenge();
  void OnBuyCopyNum();
  void RequestPartnerBuy();
  void OnInvitePartner();
  void OnInviteOppSex();
  void ShowInfo();
  void CloseInfo();
  void SetRoleDescVisible(bool visible);  // the rules

 private:
  // Beyond redrawing the counts, it discards the known price and asks for the new one.
  void onEntryBought();
  Ref<SingleCopyData> dungeon() const;  // none until the server has told of it

  View<PanelCloseButton> _closeBtn{this, "Container_qingyuantop/Button_close"};
  Child<eng::Node> frame_{this, "Container_fuben"}, body_{frame_, "Container_middle"};
  View<KDummyButton> _infoBtn{body_, "Image_sharedgantanicon", &LoveLotCopyPanel::ShowInfo};
  // Button and red dot in one, hence the ".button" where a label or a resting state is meant. The
  // button is usable for the captain alone.
  DotButton _challengeBtn{body_, "Button_anniu4", &LoveLotCopyPanel::OnChallenge};
  // Text 57013 stands here as a hint and also floats up when the resting challenge button is
  // tapped.
  Caption challengeLabel_{_challengeBtn.button, "label", 57012}, captainHint_{body_, "Label_txtduizhang", 57013},
      rewardsTitle_{body_, "Container_middletitle/Label_txtfubenjiangli", 57003},
      title_{body_, "Container_Bitmap/Label_txtyaoqingyixinghaoyou", 57002};
  View<KDummyButton> _invitePartner{body_, "Container_yaoqing1", &LoveLotCopyPanel::OnInvitePartner},
      _inviteOppSexBtn{body_, "Container_yaoqing2", &LoveLotCopyPanel::OnInviteOppSex};
  Caption invitePartnerLabel_{body_, "Container_yaoqing1/Label_txtyaoqingyixinghaoyou", 57010},
      inviteFriendLabel_{body_, "Container_yaoqing2/Label_txtyaoqingbanlv", 57011};

  // The left-hand names tell the parts apart: buying_ holds the player's own purchase with its
  // cost, asking_ the request to the partner.
  Child<eng::Node> buying_{body_, "Container_part1"}, asking_{body_, "Container_part2"};
  Child<KButton> _buyBtn{buying_, "Button_anniu1", &LoveLotCopyPanel::OnBuyCopyNum};
  Caption buyLabel_{_buyBtn, "label", 57007}, costCaption_{buying_, "Label_txtxiaohao", 57005};
  // Shows the entries that remain, despite its name; the purchases left are in _leaveBuyNumTxt2.
  Child<eng::Text> _leaveBuyNumTxt{buying_, "Label_txtfubencishu"}, _costTxt{buying_, "Label_txtcost"};
  // Shows the icon of the currency named by the price row. It keeps its last icon while the count
  // is unknown or the row is missing.
  View<IconContainer> _costImg{buying_, "Container_costImg"};
  Child<KButton> _requestPartnerBuyBtn{asking_, "Button_anniu2", &LoveLotCopyPanel::RequestPartnerBuy};
  Caption requestLabel_{_requestPartnerBuyBtn, "label", 57009};
  Child<eng::Text> _leaveBuyNumTxt2{asking_, "Label_txtgoumaicishu"};

  // Sits in frame_, beside body_ and not within it.
  Child<KScrollView> _reward_scroll_view{frame_, "ScrollView_rewardList"};
  Child<KList> _reward_list{_reward_scroll_view, "mask/content"};
  View<LoveLotRulesView> _ruleDesc{this, "Container_guize"};
  // Lies inside the popup but calls the panel, which owns the popup's visibility. It has to follow
  // _ruleDesc, its parent.
  View<KDummyButton> _ruleDescBtn{_ruleDesc, "ScaleImage_sharedZhezhao", &LoveLotCopyPanel::CloseInfo};
};

// The partner asks the player to pay for an entry.
class InvitePartnerBuyLoveCopyTipsPanel : public BasePanel {
  CLASS(InvitePartnerBuyLoveCopyTipsPanel, BasePanel);
  void OnShow(const Value& data) override;
  void GotoBuy();
  void Reject();
  void ChangeToggleSelected(KToggle* toggle, bool isSelected);

 private:
  Child<eng::Node> body_{this, "Container_fubentips"};
  // Closes without an answer to the partner, unlike _rejectBtn, which sends the refusal first.
  Child<KButton> _colseBtn{body_, "Button_gunbitanchuang", &BasePanel::ClosePanel};
  Child<KToggle> _toggle{body_, "Toggle_quanxuan", &InvitePartnerBuyLoveCopyTipsPanel::ChangeToggleSelected};
  Child<KButton> _gotobuyBtn{body_, "Button_gotobuy", &InvitePartnerBuyLoveCopyTipsPanel::GotoBuy},
      _rejectBtn{body_, "Button_reject", &InvitePartnerBuyLoveCopyTipsPanel::Reject};
  Caption title_{body_, "Label_txtTitle", 61}, always_{body_, "Label_txtmorenjujue", 57021},
      buyLabel_{_gotobuyBtn, "label", 57023}, rejectLabel_{_rejectBtn, "label", 57022};
  Child<eng::Text> _descTxt{body_, "Label_txtqingqiugoumai"};
};

}  // namespace ModuleMarry

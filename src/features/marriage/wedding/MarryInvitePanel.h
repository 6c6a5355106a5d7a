/*
 * Declares the invitation panel and the row for an invited guest. The three lists of candidates
 * are views of their own that fetch their data and send invitations themselves; the panel switches
 * between them and keeps the guest list and the count of places up to date. It stores neither
 * guests nor places, but reads both from MarryData whenever it draws.
 */
#pragma once
#include "features/marriage/wedding/guestLists.h"

namespace ModuleMarry {

// Shows a name and nothing else. An invited guest can't be removed from this row.
class InviteGuestItem : public ItemOf<Ref<PbGuestInfo>> {
  CLASS(InviteGuestItem, KListItemBase);
  void Refresh() override;

 private:
  Child<eng::Text> name_{this, "Container_wanjia/Label_txtwanjiamingzi"};
};

// The guests of the player's wedding, and who else could come. Places beyond the free ones cost diamonds.
class MarryInvitePanel : public BasePanel {
  CLASS(MarryInvitePanel, BasePanel);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;

 private:
  void showTab(int32_t index);
  void refreshGuests();
  // Runs after any answer to an invitation, whichever list it was sent from.
  void onAnswered();
  void buyPlace();
  void askToBuyPlace(bool isTicked);
  // Called when the question is confirmed, with the state of its box.
  void onPlaceWanted(bool dontAskAgain);
  void onPlaceBought();
  int32_t places() const;  // the free ones and those that were bought

  Child<eng::Node> body_{this, "Container_yaoqingbinke"};
  Child<KButton> close_{body_, "Button_guanbi", &BasePanel::OnCloseBtnClick};
  Child<KButton> _btnAddGuest{body_, "Button_sharedjia", &MarryInvitePanel::buyPlace};
  Caption _title{body_, "Label_txtyaoqingbinke", 40063}, _txtHadInvited{body_, "Label_txtyiyaoqingbinke", 40073},
      _tips{body_, "Label_txttishi", 40066};
  Child<eng::Text> _txtLeftInvited{body_, "Label_txthaikeyiyaoqing"}, _desc{body_, "Label_txtyaoqingshu"};
  Child<KToggleGroup> _toggleGroup{body_, "ToggleGroup_fenlei", &MarryInvitePanel::showTab};
  Child<eng::Image> _imgApplyTips{_toggleGroup, "Toggle_shenqingxinxi/sharedtishi"};
  View<FriendListView> _friendListView{body_, "ScrollView_haoyou"};
  View<GuildMembersView> _guildMembersView{body_, "ScrollView_lianmeng"};
  View<ApplyListView> _applyListView{body_, "ScrollView_shenqing"};
  View<PageableScrollView> _guestScrollView{body_, "ScrollView_yiyaoqingliebiao", {.columns = 1, .items = 20}};
};

}  // namespace ModuleMarry

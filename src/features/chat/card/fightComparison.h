/*
 * Declares the comparison page and the views it is built from. The page holds two player panels
 * and a scrolled list of systems; one view for the parts is shared by the rows instead of each row
 * having its own. Children are bound by their paths in the layout, so a renamed node has to be
 * changed here too. Members that serve as the parent of others must stay declared before them,
 * because C++ initialises members in the order of declaration.
 */
#pragma once
#include "features/character/ChatEntityAttrsData.h"
#include "protocol/chat.h"
#include "ui/kit/KButton.h"
#include "ui/kit/KProgressBar.h"
#include "ui/kit/lists/KScrollView.h"
#include "ui/kit/placing.h"
#include "ui/widgets/people/PlayerHead.h"

namespace ModuleChat {

// Two bars with their numbers.
class ComparisonBars {
 public:
  // Takes the paths of the two bars; the number of each is looked up below its bar, at
  // "/txtshuzi".
  ComparisonBars(ChildOrigin from, const std::string& high, const std::string& low);
  void show(const FightBars& comparison) const;

 private:
  Child<KProgressBar> high_, low_;
  Child<eng::Text> highText_, lowText_;
};

// One system of growth, with the way to improve it.
class PlayerFightCompareItem : public ItemOf<Ref<SystemFightData>> {
  CLASS(PlayerFightCompareItem, KListItemBase);
  void Refresh() override;
  void OnClickPromote();

 private:
  Child<eng::Text> _title{this, "Label_txtzongchengjiuzhi"};
  Child<KButton> _btnPromote{this, "Button_tisheng", &PlayerFightCompareItem::OnClickPromote};
  Caption promoteText_{_btnPromote, "label", 12055};
  // The bar ending in 0 is the high one, the bar ending in 1 the low one.
  ComparisonBars bars_{this, "ProgressBar_zongchengjiuzhi0", "ProgressBar_zongchengjiuzhi1"};
};

// One part of a system, a row in the unfolded view.
class PlayerChildFightCompareItem : public ItemOf<Ref<SysChildFightData>> {
  CLASS(PlayerChildFightCompareItem, KListItemBase);
  void Refresh() override;

 private:
  Child<eng::Text> _name{this, "Label_txtgerenchengzhang"};
  // Both bars have the same node name, so the container in front is what tells them apart.
  ComparisonBars bars_{this, "Container_jindutiao2/ProgressBar_jindu", "Container_jindutiao3/ProgressBar_jindu"};
};

// The parts of a system, which unfold below its row.
class PlayerChildFightCompareView : public KContainer {
  CLASS(PlayerChildFightCompareView, KContainer);
  void Refresh(const Ref<SystemFightData>& info);

 private:
  // Parent of the two below, and resized together with the background to fit the rows.
  Child<eng::Node> _conRect{this, "Container_zixitongshuxing"};
  Child<eng::Node> _bgRect{_conRect, "ScaleImage_erjixiaokuangbg"};
  Child<KList> _list{_conRect, "List_content", {.columns = 1}};
};

// One of the two players above the rows.
class ChatPlayerInfoView : public KContainer {
  CLASS(ChatPlayerInfoView, KContainer);
  void SetData(const std::string& name, const PlayerLook& look, uint64_t fight);

 private:
  View<PlayerHead> head_{this, "Container_touxiang"};
  Child<eng::Text> _txtName{this, "Container_touxiang/Label_txtwanjiamingzi"};
  Child<eng::Text> _txtFight{this, "Container_zhandouli/Label_txtzhanlishuzi"};
};

// The second page of a player's card: he and the other one, system by system.
class ChatRoleInfoCompareView : public KContainer {
  CLASS(ChatRoleInfoCompareView, KContainer);
  void OnCreate() override;
  void OnEnable() override { Refresh(); }
  void Refresh();
  void OnClickRow(KList* list, KListItemBase* row);

 private:
  void showPlayers(const PbChatAvatarInfo& other);
  void unfold(int32_t row);  // -1: none

  Child<KScrollView> _scrollView{this, "ScrollView_liebiao"};
  Child<KList> _list{_scrollView, "mask/content", {.columns = 1, .gapBelow = 5}};
  // Sits inside the list's content, so it scrolls along with the rows.
  View<PlayerChildFightCompareView> _childFightCompareView{_list, "content"};
  // The sides go by strength: the player himself may be in either panel.
  View<ChatPlayerInfoView> _highFightPlayer{this, "Container_gaozhanli"};
  View<ChatPlayerInfoView> _lowFightPlayer{this, "Container_dizhanli"};
  // Index of the row clicked last, -1 if none; it may be set while no parts are visible.
  int32_t unfolded_ = -1;
};

}  // namespace ModuleChat

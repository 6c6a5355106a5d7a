#pragma once
#include "features/guild/guildParts.h"
#include "tables/territory/territoryTables.h"
#include "ui/dialogs/PopupView.h"
#include "ui/widgets/items/ItemGrid.h"
#include "ui/widgets/items/RewardRow.h"
#include "ui/widgets/people/PlayerHead.h"

// What the hegemony brings, and how the winner's leader hands it out.
namespace ModuleGuild {

bool leadsTheWinner();                // does the player?
int32_t winsThatCount(int32_t wins);  // the first victory after a merge of servers counts as the third

// What both of the following share: the back key closes them before the panel.
class RewardPopup : public PopupView {
  CLASS(RewardPopup, PopupView);
  void OnEnable() override;
  virtual void RefreshContent() = 0;

 private:
  Child<KButton> close_{this, "Button_gunbi", &PopupView::OnClickCloseBtn};
};

// What a number of victories in a row brings. In the row of the present number the rewards are handed out.
class GuildHegemonyWinItem : public ItemOf<Ref<GameData::hegemony_reward>> {
  CLASS(GuildHegemonyWinItem, KListItemBase);
  void Refresh() override;
  void RefreshReward();
  void OnClickAllotBtn();
  void OnClickUnAllotBtn();  // scripts may supply these two
  void OnClickAllocatedBtn();

 private:
  Child<eng::Image> current_{this, "Image_dangqian"};
  Child<eng::Text> wins_{this, "Label_txtliansheng"};
  RewardRow rewards_{this, 2};
  Child<KButton> allot_{this, "Button_fenpei", &GuildHegemonyWinItem::OnClickAllotBtn};
  Child<KButton> notAllotted_{this, "Button_weifenpei", &GuildHegemonyWinItem::OnClickUnAllotBtn};
  Child<KButton> allotted_{this, "Button_yifenpei", &GuildHegemonyWinItem::OnClickAllocatedBtn};
};

class GuildHegemonyWinView : public RewardPopup {
  CLASS(GuildHegemonyWinView, RewardPopup);
  void RefreshContent() override;

 private:
  Caption title_{this, "Label_txtbiaoti", 54125}, description_{this, "Label_txtmiaoshu", 53826};
  Child<eng::Text> wins_{this, "Label_txtliansheng"};
  View<PageableScrollView> rows_{this, "ScrollView_liansheng", {.columns = 1, .items = 20}};
};

// What ending the present row of victories brings.
class GuildHegemonyTerminationView : public RewardPopup {
  CLASS(GuildHegemonyTerminationView, RewardPopup);
  void RefreshContent() override;

 private:
  Caption title_{this, "Label_txtbiaoti", 54128}, rewardsCaption_{this, "Label_txtjiangli", 54130};
  Caption description_{this, "Label_txtmiaoshu", 54129};
  RewardRow rewards_{this, 4};
};

class HegemonyAllotItemGrid : public ItemOf<Ref<PbDefendedItem>> {
  CLASS(HegemonyAllotItemGrid, KListItemBase);
  void OnCreate() override;
  void Refresh() override;
  void ShowSelected(bool selected) override { frame_.show(selected); }
  void OnPointerClick(eng::PointerEvent* event) override;

 private:
  View<ItemGrid> item_{this, "Container_wupin"};
  Child<eng::Image> frame_{this, "Image_xuanzhong"}, allotted_{this, "Image_yifenpei"};
};

class GuildHegemonyMemberItem : public ItemOf<Ref<PbAllianceMemberData>> {
  CLASS(GuildHegemonyMemberItem, KListItemBase);
  void Refresh() override;
  void ShowSelected(bool selected) override { frame_.show(selected); }
  void OnPointerClick(eng::PointerEvent* event) override;

 private:
  View<PlayerHead> head_{this, "Container_touxiang"};
  Child<eng::Text> name_{this, "Label_txtmingzi"};
  LevelLabel level_{this,
                    {.level = "Label_txtdengji", .peakIcon = "Container_dengjiicon", .peak = "Label_txtdianfeng"}};
  Child<eng::Image> frame_{this, "Image_xuanzhong"};
};

// The winner's leader chooses an item and a member, one at a time.
class GuildHegemonyAllotView : public PopupView {
  CLASS(GuildHegemonyAllotView, PopupView);
  void OnEnable() override;
  void RefreshMemberList();
  void RefreshContent();
  void OnClickAllotBtn();
  void OnAlliacneDistributeResp();
  void OnSelectedItem(int32_t itemId);
  void OnSelectedPlayer(uint64_t playerDbid);

 private:
  void chooseNothing();

  Child<KButton> close_{this, "Button_gunbi", &PopupView::OnClickCloseBtn};
  Caption title_{this, "Label_txtbiaoti", 54148}, itemsCaption_{this, "Label_txtjiangli", 54149};
  Child<KList> items_{this, "ScrollView_jiangli/mask/content", {.columns = 4}};
  Caption hint_{this, "Label_txtcaozuo", 54144};
  PagedList members_{this, "ScrollView_chengyuan", &GuildManager::AllianceMembersReq, 2};
  Child<KButton> allot_{this, "Button_fenpei", &GuildHegemonyAllotView::OnClickAllotBtn};
  Caption allotLabel_{allot_, "label", 54145};
  uint64_t playerDbid_ = 0;  // of the chosen ones; 0: none
  int32_t itemId_ = 0;
};

}  // namespace ModuleGuild

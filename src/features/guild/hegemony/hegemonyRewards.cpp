/*
 * Fills the popups about hegemony rewards and lets the winning leader hand items to members. The
 * popups read the shared state in GuildDataManager and redraw when ACTION_ALLIANCE_HEGEMONY_REQ
 * comes. In GuildHegemonyAllotView, tapped items and members report themselves by events; the view
 * stores the two ids and sends them together when the button is pressed. After a successful answer
 * it clears the choice and asks for the state again, which renews the other views.
 */
#include "features/guild/hegemony/hegemonyRewards.h"

#include "core/action_config.h"
#include "items/itemCreators.h"
#include "kernel/Method.h"
#include "tables/territory/territoryHelpers.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemInfoManager.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleGuild {
using GameData::hegemony_reward_helper;

DESCRIBE(RewardPopup, GuildHegemonyWinItem, GuildHegemonyWinView, GuildHegemonyTerminationView, HegemonyAllotItemGrid,
         GuildHegemonyMemberItem, GuildHegemonyAllotView)

static GuildDataManager& guild() { return *GuildManager::Instance()->guildData(); }

bool leadsTheWinner() {
  const auto state = guild().pbAllianceHegemony;
  // False as well while no state has arrived or the state has no leader data, so callers need no
  // check of their own.
  return state && state->winner_leader_data && state->winner_leader_data->leader_dbid == PlayerAvatar::Player()->dbid();
}

int32_t winsThatCount(int32_t wins) {
  constexpr int32_t kAfterMerge = 3;
  // A first victory is raised to step 3 while IsCombineServerFirstHegemony() holds and
  // IsFirstHegemonyOver() does not. Then 1 becomes 3, while 2 stays 2 and 0 stays 0.
  return wins == 1 && guild().IsCombineServerFirstHegemony() && !guild().IsFirstHegemonyOver() ? kAfterMerge : wins;
}

void RewardPopup::OnEnable() {
  listen(GuildEvents::ACTION_ALLIANCE_HEGEMONY_REQ, &RewardPopup::RefreshContent);
  // A state that is already there is shown at once; otherwise the popup is filled when the event
  // comes.
  if (guild().pbAllianceHegemony) RefreshContent();
}

// ---- Victories in a row

void GuildHegemonyWinItem::Refresh() {
  constexpr int32_t kInRowText = 54126;
  const auto state = guild().pbAllianceHegemony;
  if (!record() || !state) return;
  // A row's id is the length of a streak, so with 4 wins the row with id 4 is the current one.
  // That row shows exactly one of three buttons: allotted_ once the rewards are handed out, before
  // that allot_ for the winning leader and notAllotted_ for everybody else. Other rows show none.
  const bool isCurrent = record()->id() == int32_t(state->winning_streak);
  const bool isAllotted = guild().IsDistributeReward;
  current_.show(isCurrent);
  allotted_.show(isCurrent && isAllotted);
  allot_.show(isCurrent && !isAllotted && leadsTheWinner());
  notAllotted_.show(isCurrent && !isAllotted && !leadsTheWinner());
  // These two buttons merely tell the state, so they are shown disabled.
  allotted_->SetButtonDisable(false);
  notAllotted_->SetButtonDisable(false);
  wins_->text(ExtensionUtil::ToLanguage(kInRowText, record()->id()));
  RefreshReward();
}

// After the first victory its row shows the very items that wait to be handed out.
void GuildHegemonyWinItem::RefreshReward() {
  SCRIPTED(RefreshReward);
  const auto state = guild().pbAllianceHegemony;
  const auto& waiting = state->distribute_items;
  // Needs a streak of 1, the row with id 1 and a list that is not empty. The status of the first
  // waiting item decides for the whole list. In other cases the rewards of the table are shown.
  const bool showsWaiting = state->winning_streak == 1 && record()->id() == 1 && !waiting.empty() &&
                            waiting[0]->disstate == uint32_t(HegemoneyRewardDistributeStatue::Not_Distribute);
  auto rewards =
      hegemony_reward_helper::GetWinningStreakRewards(winsThatCount(record()->id()), int32_t(state->world_level), 1);
  if (showsWaiting) {
    // Starts a new list instead of changing the one that the helper returned.
    rewards = make<List<Ref<BaseItemInfo>>>();
    for (const auto& item : waiting) rewards->add(ItemInfoCreator::CreateItemInfoByPbItem(item->item_data));
  }
  rewards_.show(rewards);
}

void GuildHegemonyWinItem::OnClickAllotBtn() {
  SCRIPTED(OnClickAllotBtn);
  // GuildHegemonyPanel listens to this and shows the allotting view.
  EventDispatcher::TriggerEvent(GuildEvents::SHOW_GUILD_ALLOT_VIEW);
}
void GuildHegemonyWinItem::OnClickUnAllotBtn() { SCRIPTED(OnClickUnAllotBtn); }
void GuildHegemonyWinItem::OnClickAllocatedBtn() { SCRIPTED(OnClickAllocatedBtn); }

void GuildHegemonyWinView::RefreshContent() {
  SCRIPTED(RefreshContent);
  constexpr int32_t kWinsNowText = 54127;
  wins_->text(ExtensionUtil::ToLanguage(kWinsNowText, guild().pbAllianceHegemony->winning_streak));
  const auto rows = hegemony_reward_helper::GetHegemonyRewardList();
  // Without rows the list is hidden and gets no data.
  rows_.show(rows && rows->size() > 0);
  if (rows && rows->size() > 0) rows_->SetDataList<GuildHegemonyWinItem>(rows);
}

void GuildHegemonyTerminationView::RefreshContent() {
  SCRIPTED(RefreshContent);
  const auto state = guild().pbAllianceHegemony;
  const auto rewards =
      hegemony_reward_helper::GetDefendLoseRewards(int32_t(state->winning_streak), int32_t(state->world_level), 1);
  // Without rewards for this streak, what was shown before stays.
  if (rewards) rewards_.show(rewards);
}

// ---- Handing the items out

void HegemonyAllotItemGrid::OnCreate() {
  item_->Context = PanelName::GuildHegemony;
  // With the grid's own button off, a tap is left to OnPointerClick of this item, which makes the
  // choice.
  item_->SetGridBtnEnable(false);
}

void HegemonyAllotItemGrid::Refresh() {
  if (!record()) return;
  item_->SetItemDataWithBaseItemInfo(ItemInfoCreator::CreateItemInfoByPbItem(record()->item_data));
  allotted_.show(record()->disstate == uint32_t(HegemoneyRewardDistributeStatue::Has_Distribute));
}

void HegemonyAllotItemGrid::OnPointerClick(eng::PointerEvent* event) {
  SCRIPTED(OnPointerClick, event);
  Click();
  // Sends the item's id and not its place in the grid, so two stacks of the same item amount to
  // the same choice.
  if (record())
    EventDispatcher::TriggerEvent(GuildEvents::GUILD_ALLOT_SELECTED_ITEM, int32_t(record()->item_data->item_id));
}

void GuildHegemonyMemberItem::Refresh() {
  const auto& member = record();
  if (!member) return;
  head_->Show(PlayerLook::of(*member, member->member_vocation));
  level_.show(int32_t(member->member_level));
  name_->text(nameOf(member->member_name));
}

void GuildHegemonyMemberItem::OnPointerClick(eng::PointerEvent* event) {
  SCRIPTED(OnPointerClick, event);
  Click();
  if (record()) EventDispatcher::TriggerEvent(GuildEvents::GUILD_ALLOT_SELECTED_PLAYER, record()->member_dbid);
}

void GuildHegemonyAllotView::OnEnable() {
  listen(GuildEvents::ACTION_ALLIANCE_MEMBERS_REQ, &GuildHegemonyAllotView::RefreshMemberList);
  listen(GuildEvents::ACTION_ALLIANCE_DISTRIBUTE_REQ, &GuildHegemonyAllotView::OnAlliacneDistributeResp);
  listen(GuildEvents::GUILD_ALLOT_SELECTED_ITEM, &GuildHegemonyAllotView::OnSelectedItem);
  listen(GuildEvents::GUILD_ALLOT_SELECTED_PLAYER, &GuildHegemonyAllotView::OnSelectedPlayer);
  // Asks for the first page of members, so the listeners above have to be in place before it.
  members_.begin();
  RefreshContent();
}

// Another page takes the mark of the chosen member away, and with it the choice. The chosen item stays.
void GuildHegemonyAllotView::RefreshMemberList() {
  SCRIPTED(RefreshMemberList);
  members_.show<GuildHegemonyMemberItem>(guild().membersData);
  playerDbid_ = 0;
}

void GuildHegemonyAllotView::RefreshContent() {
  SCRIPTED(RefreshContent);
  items_->Fill<HegemonyAllotItemGrid>(guild().distributeList);
  chooseNothing();
}

void GuildHegemonyAllotView::chooseNothing() {
  // Marks and stored ids are cleared together. If an id stayed behind, the button would send a
  // choice that the player no longer sees marked. -1 selects no item, and an id of 0 means that
  // nothing is chosen.
  items_->SelectedIndex(-1);
  members_.clearSelected();
  playerDbid_ = 0;
  itemId_ = 0;
}

void GuildHegemonyAllotView::OnClickAllotBtn() {
  SCRIPTED(OnClickAllotBtn);
  constexpr int32_t kNoPlayer = 35872, kNoItem = 35873;
  // The player is checked first: when neither is chosen, the tip about the player appears and no
  // request is sent.
  if (playerDbid_ == 0) return SystemInfoManager::Instance()->Show(kNoPlayer);
  if (itemId_ == 0) return SystemInfoManager::Instance()->Show(kNoItem);
  ExtensionUtil::Register(action_config::ACTION_ALLIANCE_DISTRIBUTE_REQ);
  // The request takes a list of items, but one press hands out a single item id.
  GuildManager::Instance()->AllianceDistributeReq(playerDbid_, {itemId_});
}

void GuildHegemonyAllotView::OnAlliacneDistributeResp() {
  SCRIPTED(OnAlliacneDistributeResp);
  constexpr int32_t kAllotted = 35874;
  SystemInfoManager::Instance()->Show(kAllotted);
  // Fills the grid again and drops the choice, so the next item needs a new selection of both.
  RefreshContent();
  // This view does not listen for the answer; the main view and the reward popups do, and they
  // update their marks and buttons from it.
  GuildManager::Instance()->AllianceHegemonyReq();
}

void GuildHegemonyAllotView::OnSelectedItem(int32_t itemId) {
  SCRIPTED(OnSelectedItem, itemId);
  itemId_ = itemId;
}

void GuildHegemonyAllotView::OnSelectedPlayer(uint64_t playerDbid) {
  SCRIPTED(OnSelectedPlayer, playerDbid);
  playerDbid_ = playerDbid;
}

}  // namespace ModuleGuild

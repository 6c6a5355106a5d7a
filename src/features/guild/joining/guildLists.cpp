/*
 * Lists guilds and sends applications to them. GuildBrowser starts the paged list, and each rank
 * event then has two effects: the derived list fills its rows from guildData, and onRanked sets
 * the button that applies to all. An ApplyButton keeps a reference to its guild's record. After an
 * application the rows and grids hear the event and have the button read that record again.
 */
#include "features/guild/joining/guildLists.h"

#include "core/error_code.h"
#include "kernel/Method.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemInfoManager.h"
#include "ui/widgets/restingButtons.h"
#include "world/player/fightForce.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleGuild {

DESCRIBE(GuildItem, GuildOldVersonItem, GuildBattleTopGrid, GuildBrowser, GuildJoinListView, GuildListView)

static constexpr int32_t kAppliedText = 20807;

// ---- Applying to one

ApplyButton::ApplyButton(ChildOrigin from, int32_t languageId)
    : button_(from, "Button_shenqing", [this] { apply(); }), languageId_(languageId) {}

void ApplyButton::show(const Ref<PbAllianceRankData>& guild) {
  guild_ = guild;
  refresh();
}

void ApplyButton::refresh() {
  // The event of an application can come before a guild has been set, and then there is nothing to
  // draw.
  if (!guild_) return;
  const bool hasApplied = guild_->applied_alliance != 0;
  label_->text(ExtensionUtil::ToLanguage(hasApplied ? kAppliedText : languageId_));
  setUsable(*button_, !hasApplied);
}

// Sends the request and leaves the button as it is. It changes when the owner hears the event and
// calls refresh.
void ApplyButton::apply() const {
  if (guild_)
    GuildManager::Instance()->AllianceApplyJoinReqNew(guild_->alliance_dbid, playersFightForce(),
                                                      PlayerAvatar::Player()->level());
}

// ---- Rows and grids

void GuildItem::OnEnable() { listen(GuildEvents::ACTION_ALLIANCE_APPLY_JOIN_REQ, &GuildItem::OnAllianceApplyJoinResp); }

void GuildItem::Refresh() {
  const auto& guild = record();
  if (!guild) return;
  // Index starts at 0, so a row with Index 3 shows 4.
  place_->text(toText(Index + 1));
  name_->text(nameOf(guild->alliance_name));
  leader_->text(nameOf(guild->leader_name));
  members_->text(membersOf(*guild));
  apply_.show(guild);
}

void GuildOldVersonItem::Refresh() {
  constexpr int32_t kLevelText = 3002;
  GuildItem::Refresh();
  // The base method returns early without a record but can't say so, hence the second test.
  if (record()) level_->text(ExtensionUtil::ToLanguage(kLevelText, record()->alliance_level));
}

void GuildBattleTopGrid::OnEnable() {
  listen(GuildEvents::ACTION_ALLIANCE_APPLY_JOIN_REQ, &GuildBattleTopGrid::OnAllianceApplyJoinResp);
}

void GuildBattleTopGrid::SetGridData(const Ref<PbAllianceRankData>& data) {
  SCRIPTED(SetGridData, data);
  // Set before the test for null, because a place without a guild must switch to its free look.
  // The labels of the taken look then stay unfilled.
  SetAllianceState(bool(data));
  if (!data) return;
  name_->text(nameOf(data->alliance_name));
  leader_->text(nameOf(data->leader_name));
  members_->text(membersOf(*data));
  apply_.show(data);
}

void GuildBattleTopGrid::SetAllianceState(bool hasGuild) {
  SCRIPTED(SetAllianceState, hasGuild);
  taken_.show(hasGuild);
  free_.show(!hasGuild);
}

// ---- What both lists share

void GuildBrowser::OnEnable() {
  // Two handlers for one event: the first is up to the derived list, the second serves the button.
  // Both read guildData, so neither relies on the other having run.
  listen(GuildEvents::ACTION_ALLIANCE_RANK_REQ, &GuildBrowser::OnAllianceRankResp);
  listen(GuildEvents::ACTION_ALLIANCE_RANK_REQ, &GuildBrowser::onRanked);
  listen(GuildEvents::ACTION_ALLIANCE_ONEKEY_APPLY_REQ, &GuildBrowser::onApplied);
  // Reset before the first page is requested, or onRanked would skip the check for it.
  hasApplied_ = false;
  RefreshOneKeyApplyStatus(false);
  guilds_.begin();
}

void GuildBrowser::onApplied() {
  hasApplied_ = true;
  RefreshOneKeyApplyStatus(true);
}

// Who has applied to all before needn't do so again, unless one of them has refused him or is new.
void GuildBrowser::onRanked() {
  if (hasApplied_) return;  // full guilds took no application, and each page brings more guilds
  const auto data = GuildManager::Instance()->guildData();
  const auto hasApplied = [](const auto& guild) { return guild->applied_alliance != 0; };
  // The button rests only if he has used it before and no loaded guild lacks his application. With
  // the flag set and applied_alliance of 1, 1 and 0, it is usable again. An empty list counts as
  // all applied.
  RefreshOneKeyApplyStatus(data->isClickOnekeyApplyTips && std::ranges::all_of(*data->allianceData, hasApplied));
}

void GuildBrowser::RefreshOneKeyApplyStatus(bool isApplied) {
  SCRIPTED(RefreshOneKeyApplyStatus, isApplied);
  constexpr int32_t kApplyText = 20709;
  applyToAllDot_.show(!isApplied && GuildManager::Instance()->guildData()->isShowOnekeyApllyTips);
  applyToAllLabel_->text(ExtensionUtil::ToLanguage(isApplied ? kAppliedText : kApplyText));
  setUsable(*applyToAll_, !isApplied);
}

void GuildBrowser::OnClickOneKeyApplyBtn() {
  SCRIPTED(OnClickOneKeyApplyBtn);
  constexpr int32_t kNoGuilds = 35866;
  const auto data = GuildManager::Instance()->guildData();
  if (data->allianceData->size() == 0) return SystemInfoManager::Instance()->Show(kNoGuilds);
  GuildManager::Instance()->AllianceOnekeyApplyReqNew(playersFightForce(), PlayerAvatar::Player()->level());
  // Kept in guildData, not in the view, so it outlasts the reset of hasApplied_ in OnEnable.
  data->isClickOnekeyApplyTips = true;
}

void GuildBrowser::close() { ExtensionUtil::Close(PanelName::GuildCreate); }

// ---- The two lists

void GuildJoinListView::OnEnable() {
  GuildManager::Instance()->SetPropagandaTitle({&titles_[0].node(), &titles_[1].node(), &titles_[2].node()});
  GuildBrowser::OnEnable();
}

void GuildJoinListView::OnAllianceRankResp() {
  SCRIPTED(OnAllianceRankResp);
  SetDataList(GuildManager::Instance()->guildData()->allianceData);
}

void GuildJoinListView::SetDataList(const Ref<GuildDataManager::Guilds>& list) {
  SCRIPTED(SetDataList, list);
  using Guilds = GuildDataManager::Guilds;
  // The smaller of both sizes keeps the iterator within the list. Of 5 guilds 3 go to the top and
  // 2 below. Of 2 guilds both go to the top and no row is left.
  const auto firstOthers = list->begin() + int64_t(std::min(std::size(best_), list->size()));
  // A new list is shuffled, so the order in guildData stays as it was. The records themselves are
  // shared, which lets the apply buttons see later changes.
  const auto best = GuildManager::RandomSortList(make<Guilds>(std::vector(list->begin(), firstOthers)));
  // Places beyond the last guild get null and show themselves as free.
  for (size_t i = 0; i < std::size(best_); i++) best_[i]->SetGridData(i < best->size() ? (*best)[i] : nullptr);
  // The full size goes along, since the rows lack the top guilds: 10 loaded guilds make 7 rows.
  guilds_.show<GuildItem>(make<Guilds>(std::vector(firstOthers, list->end())), list->size());
}

void GuildListView::OnEnable() {
  // Search results are drawn by the same method as the pages, but don't pass through onRanked, so
  // the button for all keeps its state.
  listen(GuildEvents::ACTION_ALLIANCE_SEARCH_REQ, &GuildListView::OnAllianceRankResp);
  wanted_->ClearInputContent();
  GuildBrowser::OnEnable();
}

void GuildListView::OnAllianceRankResp() {
  SCRIPTED(OnAllianceRankResp);
  guilds_.show<GuildOldVersonItem>(GuildManager::Instance()->guildData()->allianceData);
}

void GuildListView::OnClickSearchBtn() {
  SCRIPTED(OnClickSearchBtn);
  const std::string name = wanted_->GetInputText();
  // An empty search brings back the paged list.
  if (name.empty()) return guilds_.begin();
  if (wanted_->HasForbiddenWord()) return SystemInfoManager::Instance()->Show(error_code::ERR_ALLIANCE_NAME_BAN_WORDS);
  GuildManager::Instance()->AllianceSearchReq(name);
}

}  // namespace ModuleGuild

/*
 * Lists what the places in a fight's two rankings bring. SetData settles on an instance, fills a
 * list with the rows for players and up to three fixed views with the rows for guilds. Both kinds
 * of row end in show(), which turns a reward id into cells whose records are borrowed from
 * CopyData and given back in ManorRankGridItem::Dispose.
 */
#include "features/territory/guilds/ManorRankRewardPanel.h"

#include "core/ExtensionUtil.h"
#include "features/dungeon/CopyData.h"
#include "kernel/Method.h"
#include "tables/item/item_reward_helper.h"
#include "tables/social/rankHelpers.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

namespace ModuleManor {

DESCRIBE(ManorRankGridItem, LeagueManorRankRewardItem, ManorRankRewardItem, ManorRankRewardPanel)

// ---- A reward

void ManorRankGridItem::Refresh() {
  constexpr int32_t kMiddleRight = 5;
  if (!record()) return item_->Clear();
  item_->SetItemData(record()->itemId, record()->count);
  item_->SetNumTextAnchor(kMiddleRight);
}

void ManorRankGridItem::Dispose() {
  SCRIPTED(Dispose);
  if (record()) ofPlayer<CopyData>()->ReleaseManorRankGridItemData(record());
}

// Collects the reward for the player's vocation, keyed by item, so an item takes one cell with its
// count. A borrowed record may have served before, hence the Reset before it is shown.
static void show(const ItemStrip& strip, int32_t reward) {
  const auto counts = make<ById<int32_t>>();
  GameData::item_reward_helper::GetItemRewards(reward, PlayerAvatar::Player()->vocation, counts, nullptr);
  std::vector<Ref<ManorRankGridItemData>> cells;
  for (const auto& [item, count] : *counts) {
    cells.push_back(ofPlayer<CopyData>()->GetManorRankGridItemData());
    cells.back()->Reset(item, count);
  }
  strip.showAs<ManorRankGridItem>(cells);
}

// ---- A place

void LeagueManorRankRewardItem::RefreshData(const Ref<GameData::pvp_rank_reward>& row) {
  SCRIPTED(RefreshData, row);
  show(rewards_, row->reward());
}

void ManorRankRewardItem::Refresh() {
  // The type of the row decides how the place is written; a row of neither type changes nothing.
  if (const auto byPlayer = cast<GameData::pvp_score_reward>(Data().object())) {
    showRanks(*byPlayer->score_rank());
    show(rewards_, byPlayer->reward());
  } else if (const auto byGuild = cast<GameData::pvp_rank_reward>(Data().object())) {
    constexpr int32_t kRank = 54027;
    ranks_->text(ExtensionUtil::ToLanguage(kRank, byGuild->ranking()));
    show(rewards_, byGuild->reward());
  }
}

// Two different ranks are a band and are written out: {4, 10} gives text and hides the pictures.
// {2} and {2, 2} both mean the second place and show its picture instead. A list of another length
// passes rank 0, which matches no picture and keeps ranks[0] from being read when the list is
// empty.
void ManorRankRewardItem::showRanks(const List<int32_t>& ranks) {
  constexpr int32_t kRanks = 54028;
  const bool isBand = ranks.size() == 2 && ranks[0] != ranks[1];
  const bool isKnown = ranks.size() == 1 || ranks.size() == 2;
  ranks_->text(isBand ? ExtensionUtil::ToLanguage(kRanks, ranks[0], ranks[1]) : "");
  RefreshRankIcon(!isBand, isKnown ? ranks[0] : 0);
}

void ManorRankRewardItem::RefreshRankIcon(bool visible, int32_t rank) {
  SCRIPTED(RefreshRankIcon, visible, rank);
  icons_.show(visible);
  // Rank 3 shows icon_[2] and hides the others; rank 0 hides all of them.
  for (int32_t i = 0; i < int32_t(std::size(icon_)); i++) icon_[i].show(rank == i + 1);
}

// ---- The panel

void ManorRankRewardPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void ManorRankRewardPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  // ManorHegemonyPanel passes its instance this way, so its rewards can be seen from outside the
  // fight.
  const int32_t instance =
      data.kind() == Kind::Int32 ? data.to<int32_t>() : GameSceneManager::GetInstance()->curInstanceID();
  ofPlayers_->SetColumns(1);
  ofPlayers_->SetGap(10, 0);
  ofPlayers_->Fill<ManorRankRewardItem>(GameData::pvp_score_reward_helper::GetScoreRewardList(instance));
  const auto rows = GameData::pvp_rank_reward_helper::GetScoreRewardList(instance);
  // The list may be missing or shorter than the three views. With two rows, the third view is
  // hidden.
  for (size_t i = 0; i < std::size(ofGuilds_); i++) {
    const bool isUsed = rows && i < rows->size();
    ofGuilds_[i].show(isUsed);
    if (isUsed) ofGuilds_[i]->RefreshData((*rows)[i]);
  }
  BasePanel::SetData(data);
}

}  // namespace ModuleManor

/*
 * Lists every floor of the artisan's trial with one item of its reward, and scrolls to the floor
 * where the player's next run begins. The rows and the trial's main page both get their item from
 * shownRewardOf, which draws the reward for the player's vocation.
 */
#include "features/dungeon/hall/ArtisanGodRewardPanel.h"

#include "features/dungeon/CopyData.h"
#include "kernel/Method.h"
#include "tables/instance/trialHelpers.h"
#include "tables/item/item_reward_helper.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleCopy {

using GameData::artisan_trial_floor_helper;

DESCRIBE(ArtisanGodRewardItem, ArtisanGodRewardPanel)

std::optional<ShownReward> shownRewardOf(int32_t rewardId) {
  // Id 0 stands for no reward, so the table is not asked.
  if (rewardId == 0) return {};
  const auto counts = make<ById<int64_t>>();
  GameData::item_reward_helper::GetItemRewards(rewardId, PlayerAvatar::Player()->vocation, counts, nullptr);
  std::optional<ShownReward> last;
  // Each item overwrites the one before: of two items, the second is returned.
  for (const auto& [itemId, count] : *counts) last = {itemId, count};
  return last;
}

void ArtisanGodRewardItem::Refresh() {
  SCRIPTED(Refresh);
  oddBackground_.show(Index % 2 == 1);
  evenBackground_.show(Index % 2 == 0);
  floor_->text(toText(record()->id()));
  const auto reward = shownRewardOf(record()->reward());
  if (!reward) return;
  count_->text(toText(reward->count));
  item_->SetItemData(reward->itemId);
}

void ArtisanGodRewardPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void ArtisanGodRewardPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  floors_->Fill<ArtisanGodRewardItem>(artisan_trial_floor_helper::GetAllCfgs());
  const int32_t passed = ofPlayer<CopyData>()->artisanGodMaxLevel();
  const int32_t start = artisan_trial_floor_helper::GetStartFloor(passed);
  // Floors count from 1 and rows from 0, so start 11 jumps to row 10. A start beyond the last
  // floor has no row, and the list is not scrolled.
  if (start <= artisan_trial_floor_helper::GetMaxFloor()) scroll_->JumpToSelectedIndex(start - 1);
  BasePanel::SetData(data);
}

}  // namespace ModuleCopy

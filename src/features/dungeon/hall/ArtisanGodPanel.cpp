/*
 * Shows the artisan's trial: the highest floor passed, the floor where the next run begins, a
 * reward, the VIP bonus and the level needed. SetData asks MissionManager for the level and then
 * draws what CopyData holds at that moment. RefreshMaxLevel runs again on its event, and showTerms
 * when the VIP level changes, so each redraws only its own half. The buttons pass the player on to
 * the mission and team managers or to other panels.
 */
#include "features/dungeon/hall/ArtisanGodPanel.h"

#include "core/ExtensionUtil.h"
#include "events/CopyEvents.h"
#include "features/dungeon/CopyData.h"
#include "features/dungeon/hall/ArtisanGodRewardPanel.h"
#include "features/dungeon/MissionManager.h"
#include "features/functions/function_helper.h"
#include "features/social/TeamData.h"
#include "features/social/TeamManager.h"
#include "kernel/Method.h"
#include "tables/instance/ChapterType.h"
#include "tables/instance/trialHelpers.h"
#include "tables/shop/vipHelpers.h"
#include "ui/dialogs/RulesButton.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemInfoManager.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleCopy {

using GameData::artisan_trial_floor_helper;
using GameData::function_helper;

DESCRIBE(ArtisanGodPanel)

void ArtisanGodPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  listen(CopyEvents::REFRESH_ARTISANGODMAXLEVEL, &ArtisanGodPanel::RefreshMaxLevel);
  keepCurrent(this, {"vip_right_level"}, &ArtisanGodPanel::showTerms);
  SetData(data);
  BasePanel::OnShow(data);
}

void ArtisanGodPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  MissionManager::Instance()->MissionTypeLevelReq(GameData::ChapterType::ArtisanGodBattle);
  // The hall is named by kTrialHall, while showTerms reads the opening level from kTrial: two
  // different rows of the function table.
  bringHost(data, HallFunction::kTrialHall);
  RefreshMaxLevel();
  showTerms();
  BasePanel::SetData(data);
}

void ArtisanGodPanel::RefreshMaxLevel() {
  SCRIPTED(RefreshMaxLevel);
  constexpr int32_t kHighestFloorText = 67006, kStartFloorText = 67021;
  const int32_t floor = ofPlayer<CopyData>()->artisanGodMaxLevel();
  highestFloor_->text(ExtensionUtil::ToLanguage(kHighestFloorText, floor));
  // The start floor is derived from the highest floor by the table helper, so both texts must be
  // set from the same value.
  startFloor_->text(ExtensionUtil::ToLanguage(kStartFloorText, artisan_trial_floor_helper::GetStartFloor(floor)));
  if (const auto reward = shownRewardOf(artisan_trial_floor_helper::GetReward(floor)))
    reward_->SetItemData(reward->itemId, reward->count);
}

void ArtisanGodPanel::showTerms() {
  constexpr int32_t kVipBonusText = 67005, kOpensAtText = 67008;
  const int32_t bonus = GameData::vip_sys_helper::GetAddRateByVipLevel(PlayerAvatar::Player()->vip_right_level());
  const int32_t level = function_helper::GetOpenLevel(function_helper::GetFunction(HallFunction::kTrial));
  vipBonus_->text(ExtensionUtil::ToLanguage(kVipBonusText, bonus));
  level_->text(ExtensionUtil::ToLanguage(kOpensAtText, ExtensionUtil::ToTopLevelString(level)));
}

void ArtisanGodPanel::OnClickQuestion() {
  SCRIPTED(OnClickQuestion);
  constexpr int32_t kRulesText = 67027;
  showRules(&rules_.node(), ExtensionUtil::ToLanguage(kRulesText), TipsDirection::TopLeft);
}

void ArtisanGodPanel::OnClickEnter() {
  SCRIPTED(OnClickEnter);
  constexpr int32_t kTrialRow = 1;
  // The helper picks the instance from row 1. The request names no floor, so the start floor on
  // the page is for display.
  MissionManager::Instance()->RequsetEnterMission(GameData::artisan_trial_helper::GetRandomInstance(kTrialRow), false);
}

void ArtisanGodPanel::OnClickCreateTeam() {
  SCRIPTED(OnClickCreateTeam);
  constexpr int32_t kHasTeamTip = 36800;
  // A teamId of 0 means that he has no team. Anyone else gets the tip, and neither a team is
  // created nor the panel opened.
  if (ofPlayer<TeamData>()->teamId() != 0) return SystemInfoManager::Instance()->Show(kHasTeamTip);
  TeamManager::Instance()->CreateTeam();
  ExtensionUtil::Show(PanelName::Team);
}

void ArtisanGodPanel::OnClickCheckReward() {
  SCRIPTED(OnClickCheckReward);
  ExtensionUtil::Show(PanelName::ArtisanGodReward);
}

}  // namespace ModuleCopy

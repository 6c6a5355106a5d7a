/*
 * Drives the pages of two territory fights, which share their frame, entrance and rewards. The
 * base class asks the server for the score on opening and whenever alliance_rank_state changes,
 * and the answer calls the subclass's RefreshContent. That method settles the instance, shows its
 * rewards and sets the entrance through showEntrance. The hegemony has a fixed instance, while the
 * treasure derives its own from the guild's score.
 */
#include "features/territory/guilds/territoryFights.h"

#include "core/ExtensionUtil.h"
#include "core/log/LoggerHelper.h"
#include "core/time/TessikTimeUtil.h"
#include "features/dungeon/MissionManager.h"
#include "features/functions/Function.h"
#include "features/territory/ManorData.h"
#include "features/territory/ManorManager.h"
#include "kernel/Method.h"
#include "tables/instance/rewardHelpers.h"
#include "tables/system/global_params_helper.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/restingButtons.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleManor {
using GameData::global_params_helper;

DESCRIBE(TerritoryFightPanel, ManorHegemonyPanel, ManorTreasurePanel)

// ---- Either

TerritoryFightPanel::TerritoryFightPanel(std::string_view frame, const Texts& texts)
    : frame_(this, frame),
      enterText_(texts.enter),
      rules_(frame_, "Button_sharedwenhao", texts.rules, TipsDirection::TopRight),
      rewardsHeading_(frame_, "Label_txtjiangli", texts.rewards),
      hours_(frame_, "Label_txtjinrushijian", texts.hours) {}

void TerritoryFightPanel::OnCreate() {
  noTerritory_.show(false);
  enter_->Label()->text(ExtensionUtil::ToLanguage(enterText_));  // the server may refuse to tell the score
}

void TerritoryFightPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  listen(ManorEvents::ACTION_TERRITORY_SCORE_REQ, &TerritoryFightPanel::RefreshContent);
  // The entrance depends on this attribute. Asking for the score again leads to RefreshContent,
  // which redraws the button.
  watchPlayer(*this, "alliance_rank_state", [] { ManorManager::Instance()->TerritoryScoreReq(); });
  SetData(data);
  CheckNotice();
  BasePanel::OnShow(data);
}

void TerritoryFightPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  ManorManager::Instance()->TerritoryScoreReq();
  BasePanel::SetData(data);
}

// The button works only when the server is old enough and no ranks are being settled. The result
// answers another question: whether the opening day needs no mention. With openDay 3 on day 2 it
// is false; during a settlement on that day it is true, since the caption already gives a reason.
bool TerritoryFightPanel::showEntrance(int32_t openDay) {
  constexpr int32_t kRanksAreSettled = 57253;
  const bool isSettling = PlayerAvatar::Player()->alliance_rank_state != 0;
  const bool isOldEnough = TessikTimeUtil::GetServerOpenDays() >= openDay;
  enter_->Label()->text(ExtensionUtil::ToLanguage(isSettling ? kRanksAreSettled : enterText_));
  setUsable(*enter_, isOldEnough && !isSettling);
  return isOldEnough || isSettling;
}

void TerritoryFightPanel::showRewards(int32_t instance) {
  rewards_.show(GameData::instance_reward_helper::GetRewardCap(instance), ID());
}

// ---- The hegemony

ManorHegemonyPanel::ManorHegemonyPanel()
    : TerritoryFightPanel("Container_lingdizhengba",
                          {.enter = 57286, .rules = 57284, .rewards = 57285, .hours = 57283}) {}

void ManorHegemonyPanel::OnCreate() {
  constexpr int32_t kTerritories = 57303;
  TerritoryFightPanel::OnCreate();
  territory_->text(ExtensionUtil::ToLanguage(kTerritories));
}

void ManorHegemonyPanel::CheckNotice() {
  SCRIPTED(CheckNotice);
  // The flag is cleared first, so that CheckNotice already finds the new state.
  ofPlayer<ManorData>()->isShowTipsManorHegemony = false;
  GameData::Function::CheckNotice(FunctionIdEnum::ManorHegemony);
}

void ManorHegemonyPanel::RefreshContent() {
  SCRIPTED(RefreshContent);
  showRewards(global_params_helper::GetManorHegemonyInstId());
  showEntrance(ofPlayer<ManorData>()->manorHegemonyOpenDay());
}

void ManorHegemonyPanel::OnClickEnterBtn() {
  SCRIPTED(OnClickEnterBtn);
  MissionManager::Instance()->RequsetEnterMission(global_params_helper::GetManorHegemonyInstId(), false);
}

void ManorHegemonyPanel::OnClickCheckRankRewardBtn() {
  SCRIPTED(OnClickCheckRankRewardBtn);
  // The id arrives as the data of ManorRankRewardPanel::SetData, which would otherwise take the
  // instance that the player is in.
  ExtensionUtil::Show(PanelName::ManorRankReward, global_params_helper::GetManorHegemonyInstId());
}

// ---- The treasure

ManorTreasurePanel::ManorTreasurePanel()
    : TerritoryFightPanel("Container_lingdiduobao",
                          {.enter = 57266, .rules = 57264, .rewards = 57265, .hours = 57263}) {}

void ManorTreasurePanel::OnCreate() {
  constexpr int32_t kFirstTier = 57257;
  TerritoryFightPanel::OnCreate();
  setUsable(*enter_, false);  // the score decides where it leads
  // The text ids run on from the first tier: index 0 takes 57257, index 2 takes 57259. Both labels
  // of a tier get the same text, so it reads alike whether lit or not.
  for (int32_t i = 0; i < int32_t(std::size(tiers_)); i++)
    for (const auto* name : {&tiers_[i].name, &tiers_[i].litName})
      (*name)->text(ExtensionUtil::ToLanguage(kFirstTier + i));
}

void ManorTreasurePanel::CheckNotice() {
  SCRIPTED(CheckNotice);
  ofPlayer<ManorData>()->isShowTipsManorTreasure = false;
  GameData::Function::CheckNotice(FunctionIdEnum::ManorTreasure);
}

// Tier 0 is for a guild without a territory, whatever its score. The bounds themselves belong to
// the lower tier: with scores of 100 and 200, 100 gives tier 1, 200 gives tier 2 and 201 gives
// tier 3. The table has to hold two scores in ascending order.
int32_t ManorTreasurePanel::GetIndexByTerritoryScore() const {
  SCRIPTED(GetIndexByTerritoryScore);
  const auto state = ofPlayer<ManorData>();
  const auto scores = global_params_helper::GetManorTreasureScore();
  if (state->myTerritoryId < 1) return 0;
  return state->myTerritoryScore > (*scores)[1] ? 3 : state->myTerritoryScore > (*scores)[0] ? 2 : 1;
}

int32_t ManorTreasurePanel::GetInstIdByTerritoryScore() const {
  SCRIPTED(GetInstIdByTerritoryScore);
  const auto instances = global_params_helper::GetManorTreasureInstList();
  const auto tier = size_t(GetIndexByTerritoryScore());
  // The tiers run from 0 to 3, so the table needs four instances. A shorter list is logged and
  // leads to its first entry, which must exist.
  if (tier < instances->size()) return (*instances)[tier];
  LoggerHelper::Error("全局表lingdi_duobao_inst_id_l配置错误！！！");
  return (*instances)[0];
}

void ManorTreasurePanel::RefreshContent() {
  SCRIPTED(RefreshContent);
  constexpr int32_t kScore = 57262, kNoTerritory = 57302;
  const auto state = ofPlayer<ManorData>();
  const int32_t tier = GetIndexByTerritoryScore();
  // Lights the guild's tier and puts out the rest, so an earlier score leaves no light behind.
  for (int32_t i = 0; i < int32_t(std::size(tiers_)); i++) tiers_[i].light.show(i == tier);
  territory_->text(state->myTerritoryId < 1 ? ExtensionUtil::ToLanguage(kScore, ExtensionUtil::ToLanguage(kNoTerritory))
                                            : ExtensionUtil::ToLanguage(kScore, state->myTerritoryScore));
  *instance_ = GetInstIdByTerritoryScore();
  showRewards(*instance_);
  // The hint shows only when it is too early and no settlement is running.
  notOpenYet_.show(!showEntrance(state->manorTreasureOpenDay()));
}

void ManorTreasurePanel::OnClickEnterBtn() {
  SCRIPTED(OnClickEnterBtn);
  // Uses the instance that the last RefreshContent stored, the same one whose rewards are on show.
  // An id of 0 or below sends nothing.
  if (*instance_ > 0) MissionManager::Instance()->RequsetEnterMission(*instance_, false);
}

}  // namespace ModuleManor

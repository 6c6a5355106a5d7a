/*
 * Draws the day's vitality, a bar with reward boxes, and the player's vitality level with its
 * attributes. DailyActiveView deals the rewards of a page out to its boxes; a box claims its own
 * through DailyActivityManager and redraws when the event brings back a reward with its id.
 * DailyActiveLevelView requests its data when enabled and draws once the answer is in the player's
 * daily data. Its upgrade goes the same way: a request first, then the redraw on the event.
 */
#include "features/daily/hall/vitalityViews.h"

#include "combat/skills/FightForceCalculate.h"
#include "common/TessikUtils.h"
#include "core/ExtensionUtil.h"
#include "core/log/LoggerHelper.h"
#include "events/DailyActivityEvents.h"
#include "features/daily/DailyActivityData.h"
#include "features/daily/DailyActivityManager.h"
#include "kernel/Method.h"
#include "tables/activity/daily_helper.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/combat/battle_attrs_config_helper.h"
#include "tables/item/item_reward_helper.h"
#include "ui/hud/hudBasics.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleDailyActivity {

DESCRIBE(DailyTreasuryView, DailyActiveView, DailyActiveLevelView)

// ---- a box

void DailyTreasuryView::OnEnable() {
  listen(DailyActivityEvents::ACTION_DAILY_AWARD_VITALITY_REWARD_REQ, &DailyTreasuryView::RefreshRewardContent);
}

void DailyTreasuryView::SetData(const Ref<PbDailyRewardData>& record) {
  SCRIPTED(SetData, record);
  using GameData::item_reward_helper;
  constexpr uint32_t kReady = 2, kClaimed = 3;
  // Kept before anything is drawn, because both the claim and the matching of the answer go by its
  // id.
  _rewardData = record;
  const auto reward = item_reward_helper::GetItemRewardDataCfg(int32_t(record->reward_id));
  const auto stacks =
      reward ? item_reward_helper::GetItemInfoList(reward, int32_t(PlayerAvatar::Player()->vocation)) : nullptr;
  // A box shows just the first item for the player's vocation, even if the reward holds more; with
  // none, the cell is given null.
  item_->SetItemDataWithBaseItemInfo(stacks && stacks->size() > 0 ? (*stacks)[0] : nullptr);
  // In a status other than these two there is no button, glow, mark or mask, just the item.
  const bool isReady = record->status == kReady, isClaimed = record->status == kClaimed;
  claim_.show(isReady);
  glow_.show(isReady);
  claimed_.show(isClaimed);
  mask_.show(isClaimed);
  if (isReady)
    sparkle_->Play(true, false);  // it goes on while the box waits
  else
    sparkle_->Stop();
}

void DailyTreasuryView::OnClickGetReward() {
  SCRIPTED(OnClickGetReward);
  if (_rewardData) DailyActivityManager::Instance()->GetVitalityRewardReq(int32_t(_rewardData->id));
}

void DailyTreasuryView::RefreshRewardContent() {
  SCRIPTED(RefreshRewardContent);
  const auto claimed = ofPlayer<DailyActivityData>()->PbDailyRewardData;
  // The event reaches the other listening boxes as well, so each compares ids and only the one
  // that was claimed takes the new data.
  if (claimed && _rewardData && claimed->id == _rewardData->id) SetData(claimed);
}

void DailyActiveView::SetData(const Ref<PbDailyBaseInfo>& page) {
  SCRIPTED(SetData, page);
  constexpr int64_t kFull = 180;
  // A vitality of 90 out of 180 fills half of the bar.
  bar_->Value(hud::fraction(page->total_vitality, kFull));
  // Stops at the shorter of the two: rewards beyond the last box are not shown, and boxes without
  // a reward keep what they had.
  for (size_t i = 0; i < std::min(page->dailyRewardData.size(), std::size(boxes_)); i++)
    boxes_[i]->SetData(page->dailyRewardData[i]);
}

// ---- the level

void DailyActiveLevelView::OnEnable() {
  listen(DailyActivityEvents::ACTION_DAILY_APPEARANCE_REQ, &DailyActiveLevelView::RefreshContent);
  listen(DailyActivityEvents::ACTION_DAILY_APPEARANCE_PROMOTE_REQ, &DailyActiveLevelView::RefreshContent);
  // Asked after the listeners are in place, so that the answer finds them.
  DailyActivityManager::Instance()->DailyAppearanceReq();
}

void DailyActiveLevelView::RefreshContent() {
  SCRIPTED(RefreshContent);
  constexpr int32_t kLevel = 53233, kExperience = 53234;
  const auto info = ofPlayer<DailyActivityData>()->pbDailyAppearanceInfo;
  const auto row = info ? GameData::daily_vitality_level_helper::GetCfgData(int32_t(info->level)) : nullptr;
  // Without data or a table row for the level everything stays as it was. The two fields below are
  // therefore set together, and IsCanUpgrade relies on that when it tests only the first.
  if (!row) return;
  _appearanceInfo = info;
  _curVitalityLevel = row;
  rank_->text(ExtensionUtil::ToLanguage(row->vitality_title()));
  level_->text(ExtensionUtil::ToLanguage(kLevel, int32_t(info->level)));
  nextLevel_->text(ExtensionUtil::ToLanguage(kLevel, int32_t(info->level + 1)));
  // Reads _curVitalityLevel, so it must come after the assignment above.
  RefreshAttriEffect();
  experienceText_->text(ExtensionUtil::ToLanguage(kExperience, int32_t(info->exp), row->exp()));
  // A row that asks for no experience shows a full bar, which also avoids a division by zero.
  experience_->Value(row->exp() > 0 ? hud::fraction(info->exp, row->exp()) : 1);
}

void DailyActiveLevelView::RefreshAttriEffect() {
  SCRIPTED(RefreshAttriEffect);
  using namespace GameData;
  constexpr int32_t kGap = -12;
  const int32_t effect = _curVitalityLevel->effect_id();
  const auto ids = attri_effect_helper::GetAttributeIdList(effect);
  const auto values = attri_effect_helper::GetAttributeValueList(effect);
  // Ids and values are paired by position. If their numbers differ no pair can be relied on, so
  // the error is logged and the lines and the force stay as they were.
  if (ids->size() != values->size()) return LoggerHelper::Error("属性配置表错误 effectId=" + toText(effect));
  // Lines beyond the last attribute are hidden: with 2 attributes, the third line and those after
  // it disappear. Attributes beyond the last line are not listed but still count in the force
  // below.
  for (size_t i = 0; i < std::size(lines_); i++) {
    const bool isUsed = i < ids->size();
    lines_[i].name.show(isUsed);
    lines_[i].value.show(isUsed);
    if (!isUsed) continue;
    lines_[i].name->text(battle_attrs_config_helper::GetAttributeName((*ids)[i]) + ":");
    lines_[i].value->text(amountText((*values)[i]));
  }
  force_->SetNumberWithGap(FightForceCalculate::FightForceCalculateFunctionByFloatList(
                               battle_attrs_config_helper::GetFullAttrValueListByArray(ids, values)),
                           kGap);
}

bool DailyActiveLevelView::IsCanUpgrade() const {
  SCRIPTED(IsCanUpgrade);
  // Exactly the required experience is enough: 100 of 100 may go up. Before the first answer there
  // is no data, and the result is false.
  return _appearanceInfo && int64_t(_appearanceInfo->exp) >= _curVitalityLevel->exp();
}

void DailyActiveLevelView::OnClickUpgradeBtn() {
  SCRIPTED(OnClickUpgradeBtn);
  constexpr int32_t kNotYet = 53375;
  if (IsCanUpgrade())
    DailyActivityManager::Instance()->DailyAppearancePromoteReq();
  else
    TessikUtils::FloatTips(kNotYet);
}

}  // namespace ModuleDailyActivity

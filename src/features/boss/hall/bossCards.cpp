/*
 * Draws the rows of the boss lists: cards with name, level, picture and a countdown to the boss's
 * return, and the buttons for floors. keepRecord stores the data, then Refresh draws the fixed
 * part with RefreshInfo and starts or stops the countdown with RefreshTime. The variants replace
 * parts of this, for a special look, a level out of range, or a row that stands for a guard
 * instead of a boss.
 */
#include "features/boss/hall/bossCards.h"

#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/time/TessikTimeUtil.h"
#include "features/boss/BossDataManager.h"
#include "kernel/Method.h"
#include "script/callOn.h"
#include "tables/boss/boss_helper.h"
#include "tables/boss/instanceBossHelpers.h"
#include "tables/instance/instance_helper.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleBoss {

DESCRIBE(BossCard, BossListItem, BossFamilyListItem, GhostdomBossListItem, PersionalBossListItem, LawDataWrapper,
         AncientBossItemWrapper, AncientBossListItem, FloorNumberData, FloorNumData, BossFloorNumberListItem,
         BossFloorNumListItem)
OPEN_NEW(FloorNumberData, int32_t, int32_t);
OPEN_NEW(FloorNumData, int32_t, int32_t, bool);

// Clamped at both ends: a boss due in 90 seconds gives 90, one due 5 seconds ago gives 0, and a
// time too far off for int32_t gives INT32_MAX instead of wrapping. So 0 means that he is back.
int32_t secondsUntilBack(const PbBossInfo& boss) {
  return int32_t(std::clamp<int64_t>(secondsUntil(boss.revive_time), 0, INT32_MAX));
}

// ---- a boss

void BossCard::Show() {
  SCRIPTED(Show);
  leftTime_->text("");
}

// Has to run before a refresh, since the methods below read boss_ without a null check.
void BossCard::keepRecord(const Value& data) {
  KListItemBase::keepRecord(data);
  boss_ = data.to<Ref<PbBossInfo>>();
}

void BossCard::Refresh() {
  RefreshInfo();
  RefreshTime();
}

void BossCard::RefreshInfo() {
  SCRIPTED(RefreshInfo);
  const auto id = int32_t(boss_->boss_id);
  // An id missing from the kind's tables gives empty texts and no picture, so the card does not
  // keep those of the boss it showed before.
  const bool isKnown = kind_.knows(id);
  name_->text(isKnown ? kind_.name(id) : "");
  level_->text(isKnown ? toText(kind_.level(id)) : "");
  if (isKnown)
    body_->SetIcon(kind_.bodyIcon(id));
  else
    body_->RemoveSprite();
}

void BossCard::RefreshTime() {
  SCRIPTED(RefreshTime);
  // A boss who is back needs no countdown, but one may still be running for the record shown
  // before, so it is stopped.
  if (secondsUntilBack(*boss_) == 0) return stopTime();
  // The first callback writes the time left, the second clears it at the end. Both hold this card,
  // so the countdown must not run on after the card is gone.
  untilBack_.startUntil(
      boss_->revive_time,
      [this](int32_t left) { leftTime_->text(ofPlayer<BossDataManager>()->GetOpenEggLeftTimeString(left)); },
      [this] { leftTime_->text(""); });
}

void BossCard::stopTime() {
  // Stopped first, so that no later tick can write the text again.
  untilBack_.stop();
  leftTime_->text("");
}

// ---- a world boss

void BossListItem::RefreshSpecial() {
  SCRIPTED(RefreshSpecial);
  // Both must hold: outside the season even a special boss gets the usual look and no lock.
  isSpecial = GameOfTheSeasonManager::IsInSeason() && GameData::boss_helper::IsSpecialBoss(int32_t(boss_->boss_id));
}

void BossListItem::RefreshInfo() {
  SCRIPTED(RefreshInfo);
  constexpr int32_t kUsualLook = 537, kSpecialLook = 536;
  // Comes first, because the looks below and IsUnLock read isSpecial.
  RefreshSpecial();
  BossCard::RefreshInfo();
  usualLook_.show(!isSpecial);
  specialLook_.show(isSpecial);
  backing_.show(!isSpecial);
  (isSpecial ? specialLook_ : usualLook_)->SetIcon(isSpecial ? kSpecialLook : kUsualLook);
  lock_.show(!IsUnLock());
}

bool BossListItem::IsUnLock() const {
  SCRIPTED(IsUnLock);
  // A usual boss is unlocked without asking; only for a special one is the script called.
  return !isSpecial || callOn<bool>(scriptData("S_GetLuaBossDataManager"), "S_CheckHaveBonusKill");
}

// ---- a personal one

void PersionalBossListItem::RefreshInfo() {
  SCRIPTED(RefreshInfo);
  // Writes the plain texts anew each time. The loop below wraps whatever the labels hold, so
  // without this a second refresh would wrap them twice.
  BossCard::RefreshInfo();
  if (IsInLevelLimit()) return;
  for (const auto* text : {&name_, &level_}) (*text)->text(ExtensionUtil::ToForbidString((*text)->text()));
}

bool PersionalBossListItem::IsInLevelLimit() const {
  SCRIPTED(IsInLevelLimit);
  const auto id = int32_t(boss_->boss_id);
  const auto levels = kind_.knows(id) ? GameData::instance_helper::GetLevelLimit(kind_.instance(id)) : nullptr;
  // An unknown boss, a missing list or one without both ends counts as no limit.
  if (!levels || levels->size() < 2) return true;
  const int32_t level = PlayerAvatar::Player()->level();
  // Both ends are included: limits of 50 and 80 admit levels 50 and 80, but not 49 or 81.
  return (*levels)[0] <= level && level <= (*levels)[1];
}

// ---- an ancient one, or the guard

void AncientBossListItem::keepRecord(const Value& data) {
  // Goes past BossCard, which would take the record for a PbBossInfo while it is a wrapper here.
  // For the guard boss_ is not set, so BossCard's refresh must not run on such a row.
  KListItemBase::keepRecord(data);
  entry_ = data.to<Ref<AncientBossItemWrapper>>();
  if (!entry_->isLawEnforce) boss_ = entry_->bossInfo;
}

void AncientBossListItem::Refresh() {
  if (entry_->isLawEnforce)
    RefreshLawInfo();
  else
    BossCard::Refresh();
}

void AncientBossListItem::RefreshLawInfo() {
  SCRIPTED(RefreshLawInfo);
  constexpr int32_t kCountText = 42512;
  // The row may have shown a boss before, and his running countdown would overwrite the count that
  // is put into the same label below.
  stopTime();
  level_->text("");
  leftTime_->text(ExtensionUtil::ToLanguage(kCountText, GetLawNum()));
  const auto guard = GameData::law_enforence_helper::GetConfig(entry_->law_data->instId);
  name_->text(guard ? ExtensionUtil::ToLanguage(guard->name()) : "");
  if (guard)
    body_->SetIcon(guard->icon());
  else
    body_->RemoveSprite();
}

int32_t AncientBossListItem::GetLawNum() const {
  SCRIPTED(GetLawNum);
  // Adds up level_time over all entries: 2, 0 and 3 give 5, and no entries give 0.
  uint32_t sum = 0;
  for (const auto& level : *entry_->law_data->law_infos) sum += level->level_time;
  return int32_t(sum);
}

// ---- a floor

void BossFloorNumberListItem::OnCreate() {
  for (const auto* face : {&usualFace_, &selectedFace_}) (*face)->enabled(false);  // the list takes the click
}

void BossFloorNumberListItem::Refresh() {
  // The floors' texts follow one another in the language table: with a start of 500, floor 3 takes
  // text 503.
  const std::string name = ExtensionUtil::ToLanguage(record()->_floorNum + record()->_languageStart);
  usualName_->text(name);
  selectedName_->text(name);
}

// Only the selected face is switched. The usual one stays as it is, which is why Refresh gives
// both the same name.
void BossFloorNumberListItem::ShowSelected(bool selected) {
  selectedName_.show(selected);
  selectedImage_.show(selected);
}

void BossFloorNumListItem::Refresh() {
  BossFloorNumberListItem::Refresh();
  // The record may be plain floor data without a tip flag; the cast then gives null and the tip is
  // hidden.
  const auto floor = cast<FloorNumData>(record());
  tip_.show(floor && floor->_tipsEnable);
}

}  // namespace ModuleBoss

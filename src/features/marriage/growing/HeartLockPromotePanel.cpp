/*
 * Shows the heart lock the player wears, or one of level 0 in its place, and feeds it through
 * GrowthPanel. Each renewal goes through countThings(), which first fetches the item and then
 * fills the labels from it. While a run goes on, the base reads and writes the same item through
 * growth() and countOn(), so the bar and the item agree.
 */
#include "features/marriage/growing/HeartLockPromotePanel.h"

#include "common/TessikUtils.h"
#include "items/itemCreators.h"
#include "kernel/Method.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"

namespace ModuleMarry {

DESCRIBE(HeartLockPromotePanel)

void HeartLockPromotePanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  // The base comes last because its OnShow calls SetData, which fills the panel; by then both
  // events are listened to.
  listen(MarrySystemEvents::HEART_LOCK_PROMOTE_UPDATE, &HeartLockPromotePanel::UpdateHeartLockInfo);
  listen(MarrySystemEvents::MYSELF_MARRIAGE_STATUS_CHANGED, &HeartLockPromotePanel::OnMarryStateChanged);
  GrowthPanel::OnShow(data);
}

void HeartLockPromotePanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  countThings();
  BasePanel::SetData(data);
}

void HeartLockPromotePanel::InitHeartLockData() {
  SCRIPTED(InitHeartLockData);
  _heartLockItemInfo = wornHeartLock();
  // Only a lock that is really worn gets this panel as its context; the substitute of level 0 goes
  // without.
  if (_heartLockItemInfo)
    _heartLockItem->Context = PanelName::HeartLockPromote;
  else
    _heartLockItemInfo = cast<HeartLockEquipItemInfo>(ItemInfoCreator::CreateItemInfoWithLevel(kHeartLockItem, 0));
  // Needed for both kinds, since growth() takes the held amount from the item and not from the
  // bag.
  if (_heartLockItemInfo) _heartLockItemInfo->UpdateMaterialNum();
}

void HeartLockPromotePanel::OnMarryStateChanged() {
  SCRIPTED(OnMarryStateChanged);
  // Marriage alone isn't enough: a married player with the substitute of level 0 still sees the
  // undone picture.
  const bool counts = ofPlayer<MarryData>()->IsMarried() && _heartLockItemInfo && _heartLockItemInfo->Level() > 0;
  _doneImage.show(counts);
  _undoneImage.show(!counts);
}

void HeartLockPromotePanel::UpdateHeartLockData() {
  SCRIPTED(UpdateHeartLockData);
  constexpr int32_t kNoneText = 40607;
  if (!_heartLockItemInfo) return;
  const HeartLockEquipItemInfo& lock = *_heartLockItemInfo;
  OnMarryStateChanged();
  _battleValue->text(toText(lock.Score()));
  attributes_.show(lock.BasisAttributeDataList());
  _levelLabel->text(lock.Level() < 1 ? ExtensionUtil::ToLanguage(kNoneText) : lock.StrLevel());
  _heartLockLevel->SetData(lock.SubLevel());
  _heartLockItem->SetItemDataWithBaseItemInfo(_heartLockItemInfo);
  coupleAttributes_.show(lock.CoupleAttributeDataList());
  // At level 0 the dot on the button stays off even if material is held, because the button would
  // only answer with a text.
  showGrowth(lock.Level() > 0);
}

void HeartLockPromotePanel::UpdateHeartLockInfo() {
  SCRIPTED(UpdateHeartLockInfo);
  // Comes before onFed(), which hands the held amount to the run; the other way round the run
  // would go on with the old amount.
  countThings();
  onFed();
}

// The lock itself may be new, too.
void HeartLockPromotePanel::countThings() {
  InitHeartLockData();
  UpdateHeartLockData();
}

// ---- Feeding it

void HeartLockPromotePanel::OnClickAutoUpgradBtn() {
  SCRIPTED(OnClickAutoUpgradBtn);
  constexpr int32_t kNoHeartLockText = 40628;
  // The substitute passes the first test, so the level has to be asked as well.
  _heartLockItemInfo && _heartLockItemInfo->Level() > 0 ? feed() : TessikUtils::FloatTips(kNoHeartLockText);
}

GrowthPanel::Growth HeartLockPromotePanel::growth() const {
  // An empty Growth needs no experience and names no material, so the base treats it as the top
  // level and hides the icon.
  if (!_heartLockItemInfo) return {};
  const HeartLockEquipItemInfo& lock = *_heartLockItemInfo;
  return {.exp = lock.CurExp,
          .expNeeded = lock.MaxExp(),
          .materialId = lock.MaterialId(),
          .expOfOne = lock.MaterialAddExp(),
          .held = lock.MaterialNum};
}

void HeartLockPromotePanel::countOn(int32_t exp, int64_t held) {
  // Changes the shown item itself, so the next growth() starts from here. use() gets this far only
  // when expNeeded is at least 1, which the empty Growth never gives.
  _heartLockItemInfo->CurExp = exp;
  _heartLockItemInfo->MaterialNum = held;
}

void HeartLockPromotePanel::send(int32_t materialId, int32_t count) {
  MarryManager::Instance()->HeartLockPromoteRequire(materialId, count);
}

}  // namespace ModuleMarry

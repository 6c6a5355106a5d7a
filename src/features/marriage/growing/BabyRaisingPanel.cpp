/*
 * Shows the babies in a row and the selected one in detail, with what it takes to activate or feed
 * it. The BabyInfo objects in MarryData are shared by the rows and the panel, so a count updated
 * by a row also serves the details. News of the babies refills the row; news of feeding merely
 * redraws it. The feeding itself runs in GrowthPanel, which reads the baby through growth() and
 * acts on it through countOn() and send().
 */
#include "features/marriage/growing/BabyRaisingPanel.h"

#include "events/BagEvents.h"
#include "features/marriage/heartLock.h"
#include "kernel/Method.h"
#include "ui/widgets/restingButtons.h"
#include "world/player/ofPlayer.h"

namespace ModuleMarry {

DESCRIBE(BabyListItem, BabyRaisingPanel)

// ---- A baby of the row

void BabyListItem::OnEnable() { listen(BagEvents::Update, &BabyListItem::BagUpdate); }

void BabyListItem::BagUpdate(int32_t bagType, uint32_t cell) {
  SCRIPTED(BagUpdate, bagType, cell);
  countThings();
}

void BabyListItem::countThings() {
  if (!record()) return;
  // Recounts the material in the record before the row is drawn from it.
  record()->UpdateMaterial();
  Refresh();
}

void BabyListItem::Refresh() {
  constexpr int32_t kCanBeActivated = 40617, kNotYet = 40638;
  const auto& baby = record();
  if (!baby) return;
  // Grey means neither active nor ready to be. A baby that can be activated keeps its colours and
  // shows text 40617; an active one shows its level, such as "Lv.3".
  const bool isGrey = !baby->isActive() && !baby->canBeActivated();
  _babyName->text(baby->Name);
  _babyLevel->text(baby->isActive() ? fmt("Lv.{0}", baby->Level())
                                    : ExtensionUtil::ToLanguage(isGrey ? kNotYet : kCanBeActivated));
  _babyTips.show(baby->canGrow());
  _babyItem->SetIcon(baby->Icon, isGrey);
}

// ---- The panel

void BabyRaisingPanel::OnCreate() {
  _babyScrollList->ScrollRect()->vertical = false;
  _babyScrollList->ScrollRect()->horizontal = true;
}

void BabyRaisingPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  listen(MarrySystemEvents::BABY_INFO_UPDATE, &BabyRaisingPanel::UpdateBabyInfo);
  listen(MarrySystemEvents::BABY_RAISING_UPDATE, &BabyRaisingPanel::BabyInfoArising);
  isActivating_ = false;
  GrowthPanel::OnShow(data);
}

void BabyRaisingPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  // Draws the babies already known, then asks for fresh ones; the answer comes back through
  // UpdateBabyInfo.
  UpdateBabyInfo();
  MarryManager::Instance()->BabyInfoRequire();
  BasePanel::SetData(data);
}

void BabyRaisingPanel::UpdateBabyInfo() {
  SCRIPTED(UpdateBabyInfo);
  UpdateBabyList();
  UpdateBabyData();
  onNews();
}

void BabyRaisingPanel::UpdateBabyList() {
  SCRIPTED(UpdateBabyList);
  _babyList->Fill<BabyListItem>(ofPlayer<MarryData>()->BabyInfoList);
  // Puts the selection back on the same place after the refill.
  _babyList->SelectedIndex(_curSelectedIndex);
}

void BabyRaisingPanel::OnSelectedBabyIndexChange(KList* list, int32_t index) {
  SCRIPTED(OnSelectedBabyIndexChange, list, index);
  // Has to come first, while _curSelectedBabyInfo is still the baby being left: send() and
  // countOn() act on whichever baby that is.
  letGoOf();
  // Otherwise an activation begun on one baby would make the feed button rest for another that is
  // already active.
  isActivating_ = false;
  _curSelectedIndex = index;
  UpdateBabyData();
}

void BabyRaisingPanel::UpdateBabyData() {
  SCRIPTED(UpdateBabyData);
  constexpr int32_t kHowToActivateText = 40639;
  const auto babies = ofPlayer<MarryData>()->BabyInfoList;
  // The cast turns a negative index into a huge one, so a single test covers both ends: -1, or 3
  // in a list of 3, gives no baby.
  _curSelectedBabyInfo = size_t(_curSelectedIndex) < babies->size() ? (*babies)[size_t(_curSelectedIndex)] : nullptr;
  if (!_curSelectedBabyInfo) return;
  const BabyInfo& baby = *_curSelectedBabyInfo;
  _battleValue->text(toText(baby.Fight));
  attributes_.show(baby.AttributeDataList);
  _skillIconList.show(baby.SkillList);
  UpdateActiceCondition();
  feeding_.show(baby.isActive());
  // While the baby is inactive the && skips the exchange, so other news doesn't use up the flag.
  // Once it is active the feed button rests, one time for each activation.
  if (baby.isActive() && std::exchange(isActivating_, false)) restUntilNoticed(*_autoUpgradeBtn.button);
  showGrowth();
  _babyNameCon.show(baby.isActive());
  _babyName->text(fmt("{0}  Lv.{1}", baby.Name, baby.Level()));
  _babyActiveDes.show(!baby.isActive());
  _babyActiveDes->text(ofPlayer<MarryData>()->GetHeartLockLevelStr(kHowToActivateText, baby.ActiveHeartLockLevel));
  _babyIcon->SetIcon(baby.BigIcon);
}

void BabyRaisingPanel::BabyInfoArising() {
  SCRIPTED(BabyInfoArising);
  UpdateBabyData();
  // Redraws the rows in place, so the selection needs no restoring as it does after a Fill.
  for (const auto item : _babyList->Items<BabyListItem>()) item->Refresh();
  onFed();
}

void BabyRaisingPanel::countThings() {
  // The rows go first, since they recount the materials that the two calls below read.
  for (const auto item : _babyList->Items<BabyListItem>()) item->countThings();
  UpdateActiceCondition();
  showGrowth();
}

// ---- Activating it

void BabyRaisingPanel::UpdateActiceCondition() {
  SCRIPTED(UpdateActiceCondition);
  constexpr int32_t kReached = 40618, kTooLow = 40619, kEnough = 40620, kTooFew = 40621;
  const auto& baby = _curSelectedBabyInfo;
  _activeContainer.show(baby && !baby->isActive());
  if (!baby || baby->isActive()) return;
  const auto levels = HeartLockLevels::ofCouple();
  const auto levelText = [&](int32_t level) {
    // Both partners are measured against the same level: if 5 is needed, a 5 gets the text for
    // reached and a 4 the one for too low.
    return ofPlayer<MarryData>()->GetHeartLockLevelStr(level >= baby->ActiveHeartLockLevel ? kReached : kTooLow, level);
  };
  _maleNeedLevel->text(levelText(levels.mans()));
  _femaleNeedLevel->text(levelText(levels.womans()));
  _activeItem.show(bool(baby->ActiveItem));
  // A baby may need no item; then the heart locks are all there is to show.
  if (!baby->ActiveItem) return;
  const int64_t held = baby->ActiveItem->StackCount();
  _activeItem->SetDataWithClickPassBack(
      baby->ActiveItem->Id(),
      ExtensionUtil::ToLanguage(held >= baby->ActiveItemNum ? kEnough : kTooFew, held, baby->ActiveItemNum),
      baby->ActiveItem->Id());
}

void BabyRaisingPanel::showActiveItem() const {
  // Needs a selected baby with an ActiveItem and doesn't test for it; UpdateActiceCondition hides
  // _activeItem when the baby has none.
  showItem(_curSelectedBabyInfo->ActiveItem->Id(), _curSelectedBabyInfo->ActiveItem->StackCount());
}

void BabyRaisingPanel::OnClickActiveBtn() {
  SCRIPTED(OnClickActiveBtn);
  if (!_curSelectedBabyInfo) return;
  // Set before the request, so that the news of the activation finds it.
  isActivating_ = true;
  MarryManager::Instance()->BabyActiveRequire(_curSelectedBabyInfo->BabyId);
}

// ---- Feeding it

void BabyRaisingPanel::OnClickAutoUpgradBtn() {
  SCRIPTED(OnClickAutoUpgradBtn);
  if (_curSelectedBabyInfo) feed();
}

GrowthPanel::Growth BabyRaisingPanel::growth() const {
  // No baby gives an empty Growth. A baby without a material gives id 0 and none held.
  if (!_curSelectedBabyInfo) return {};
  const BabyInfo& baby = *_curSelectedBabyInfo;
  return {.exp = baby.CurExp,
          .expNeeded = baby.UpgradeMaxExp,
          .materialId = baby.UpgradeMaterial ? baby.UpgradeMaterial->Id() : 0,
          .expOfOne = baby.UpgradeMaterialAddExp,
          .held = baby.UpgradeMaterial ? baby.UpgradeMaterial->StackCount() : 0};
}

void BabyRaisingPanel::countOn(int32_t exp, int64_t held) {
  // Writes the counted values into the shared record ahead of the server's news. It relies on a
  // selected baby with an UpgradeMaterial.
  _curSelectedBabyInfo->CurExp = exp;
  _curSelectedBabyInfo->UpgradeMaterial->StackCount(held);
}

void BabyRaisingPanel::send(int32_t materialId, int32_t count) {
  MarryManager::Instance()->BabyRaisingRequire(_curSelectedBabyInfo->BabyId, materialId, count);
}

}  // namespace ModuleMarry

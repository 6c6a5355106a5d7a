/*
 * Runs the main panel of the seals: the total score, the souls owned, and the dots on the buttons
 * that call for attention. OnShow first binds the events and the watched player values, then
 * SetData asks for the suits and fills everything once. After that each event refreshes only the
 * parts that depend on it. The click handlers show the views that lie over the panel.
 */
#include "features/seals/SealsPanel.h"

#include "events/BagEvents.h"
#include "events/SealEvent.h"
#include "features/seals/SealManager.h"
#include "items/BagData.h"
#include "kernel/Method.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleSeals {

DESCRIBE(SealsPanel)

void SealsPanel::OnCreate() {
  constexpr int32_t kBagFunction = 1;  // the seals are one of its tabs
  _closeBtn->setFeature(kBagFunction);
  _soulIcon->IsClickable(false);
  // The count is 0 because UpdataSoulNum writes the souls owned into _soulText.
  _soulIcon->SetItemData(SealDataManager::SEAL_SOUL_ID, 0);
}

void SealsPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  // Bound before SetData sends its request, so that the panel is already listening when the answer
  // raises the event.
  listen(SealEvent::SEAL_SUIT_INFO_UPDATE, &SealsPanel::UpdateSuitInfo);
  listen(SealEvent::SEAL_SOUL_INFO_UPDATE, &SealsPanel::UpdateSealDivineTips);
  listen(BagEvents::Update, &SealsPanel::OnBagItemUpdate);
  watchPlayer(*this, "signet_soul", bind(this, &SealsPanel::UpdataSoulNum));
  // The dot of the divine souls is brought up to date when the level changes too, not only on soul
  // and bag events.
  keepCurrent(this, {"level"}, &SealsPanel::UpdateSealDivineTips);
  SetData(data);
  BasePanel::OnShow(data);
}

void SealsPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  // Until the answer comes, the score rests on the suits that SealDataManager already holds;
  // UpdateSuitInfo then sums it again.
  SealManager::Instance()->RequireSealSuitInfo();
  UpdataSoulNum();
  UpdateSealTotalScore();
  UpdateSealDivineTips();
  UpdateSealResolveTips();
  BasePanel::SetData(data);
}

void SealsPanel::OnBagItemUpdate(int32_t bagType, uint32_t cell) {
  SCRIPTED(OnBagItemUpdate, bagType, cell);
  // Each bag touches its own parts: items the divine souls, unworn seals the resolving, worn seals
  // the score and the upgrade. The cell plays no role.
  if (bagType == BagType::ItemBag) UpdateSealDivineTips();
  if (bagType == BagType::SealBag) UpdateSealResolveTips();
  if (bagType != BagType::InlaySealBag) return;
  UpdateSealTotalScore();
  UpdateSealIntensifyTips();
}

void SealsPanel::UpdataSoulNum() {
  SCRIPTED(UpdataSoulNum);
  _soulText->text(toText(PlayerAvatar::Player()->signet_soul()));
  // The upgrade dot is checked again whenever the number of souls changes. SetData relies on this
  // too, as it has no call of its own for that dot.
  UpdateSealIntensifyTips();
}

void SealsPanel::UpdateSuitInfo() {
  SCRIPTED(UpdateSuitInfo);
  UpdateSealTotalScore();
}

void SealsPanel::UpdateSealTotalScore() {
  SCRIPTED(UpdateSealTotalScore);
  constexpr int32_t kDigitGap = -20;
  // Worn seals and reached steps add up: seals of 100 and 150 and a step of 40 show 290. With
  // nothing worn and no step reached it shows 0.
  int64_t sum = 0;
  const auto worn = BagDataManager::ofPlayer(BagType::InlaySealBag)->GetAllItemList();
  const auto steps = ofPlayer<SealDataManager>()->reachedSteps();
  for (const auto& seal : *worn) sum += cast<SealItemInfo>(seal)->Score();
  for (const auto& step : *steps) sum += step->Score;
  _scoreList->SetNumberWithGap(sum, kDigitGap);
}

void SealsPanel::UpdateSealDivineTips() {
  SCRIPTED(UpdateSealDivineTips);
  // The dots hold no state here; each call asks SealDataManager anew.
  _divineSoulBtn.dot.show(ofPlayer<SealDataManager>()->CheckSealSoulNotice());
}
void SealsPanel::UpdateSealResolveTips() {
  SCRIPTED(UpdateSealResolveTips);
  _resolveBtn.dot.show(ofPlayer<SealDataManager>()->CheckSealCrystalNotice());
}
void SealsPanel::UpdateSealIntensifyTips() {
  SCRIPTED(UpdateSealIntensifyTips);
  _sealIntensifyBtn.dot.show(ofPlayer<SealDataManager>()->CheckSealIntensifyNotice());
}

// ---- What lies over it

void SealsPanel::OnClickSealInlayIcon(int32_t type) {
  SCRIPTED(OnClickSealInlayIcon, type);
  _sealSmallBagView.show(true);
  // Unlike the other views, this one needs to know which slot was clicked, so it gets the type
  // after it is shown.
  _sealSmallBagView->SetData(type);
}
void SealsPanel::OnClickDivineSoulBtn() {
  SCRIPTED(OnClickDivineSoulBtn);
  _divineSoulView.show(true);
}
void SealsPanel::OnClickAttrAdditionBtn() {
  SCRIPTED(OnClickAttrAdditionBtn);
  _sealAttrAdditionTipsView.show(true);
}
void SealsPanel::OnClickSealIntensifyBtn() {
  SCRIPTED(OnClickSealIntensifyBtn);
  _sealIntensifyView.show(true);
}
void SealsPanel::OnClickSuitOverViewBtn() {
  SCRIPTED(OnClickSuitOverViewBtn);
  // Showing is enough: SealSuitOverView fills itself in OnEnable, and so does SealResolveView.
  _sealSuitOverView.show(true);
}
void SealsPanel::OnClickResolveBtn() {
  SCRIPTED(OnClickResolveBtn);
  _sealResolveView.show(true);
}

}  // namespace ModuleSeals

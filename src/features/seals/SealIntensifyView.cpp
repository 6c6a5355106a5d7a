/*
 * Runs the popup that strengthens worn seals: it lists them, chooses one, shows its next level,
 * effects and price, and sends upgrade requests through SealManager. Each choice passes through
 * UpdateSealInfo, which stores the seal, then its price, then sets the buttons. A request changes
 * nothing here by itself; the bag and seal events redraw the view. The automatic run repeats the
 * same request by timer and reads the souls, the stored price and the button's state to learn when
 * to end.
 */
#include "features/seals/SealIntensifyView.h"

#include "common/TessikUtils.h"
#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "events/BagEvents.h"
#include "events/SealEvent.h"
#include "features/seals/SealDataManager.h"
#include "features/seals/SealManager.h"
#include "items/BagData.h"
#include "kernel/Method.h"
#include "tables/growth/sealHelpers.h"
#include "ui/kit/lists/scrollSideways.h"
#include "ui/widgets/restingButtons.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleSeals {

using namespace GameData;

DESCRIBE(SealIntensifyItem, SealIntensifyView)

static Ref<SealItemInfo> wornAt(uint32_t cell) {
  return cast<SealItemInfo>(BagDataManager::ofPlayer(BagType::InlaySealBag)->GetItemInfo(int32_t(cell)));
}

// ---- A row

void SealIntensifyItem::OnEnable() {
  listen(BagEvents::Update, &SealIntensifyItem::OnBagItemUpdate);
  // The dot depends on what the player can pay, so it is tested again whenever his souls change,
  // though the seal is the same.
  keepCurrent(this, {"signet_soul"}, &SealIntensifyItem::UpdateTips);
}

void SealIntensifyItem::Refresh() {
  SCRIPTED(Refresh);
  constexpr int32_t kLevel = 63085;
  const auto seal = cast<SealItemInfo>(record());
  _itemGrid->IsClickable(false);
  _itemGrid->SetItemDataWithBaseItemInfo(seal);
  _levelLabel->text(ExtensionUtil::ToLanguage(kLevel, seal->StrengthenLevelText()));
  _nameLabel->text(seal->ColorName());
  UpdateTips();
}

void SealIntensifyItem::UpdateTips() {
  SCRIPTED(UpdateTips);
  _tipImage.show(SealDataManager::canIntensify(*cast<SealItemInfo>(record())));
}

// The row of a cell that was emptied keeps its last seal.
void SealIntensifyItem::OnBagItemUpdate(int32_t bagType, uint32_t gridPosition) {
  SCRIPTED(OnBagItemUpdate, bagType, gridPosition);
  if (bagType != BagType::InlaySealBag || !record()) return;
  const auto seal = wornAt(gridPosition);
  if (seal && int32_t(gridPosition) == record()->GridPosition())
    Data(seal);
  else
    UpdateTips();
}

// ---- The view

void SealIntensifyView::OnCreate() {
  constexpr int32_t kRulesText = 63082, kNextLevelText = 63079, kBackText = 63065;
  const bool isSeason = GameOfTheSeasonManager::IsInSeason();
  const auto text = [=](int32_t usual, int32_t inSeason) {
    return ExtensionUtil::ToLanguage(isSeason ? inSeason : usual);
  };
  _titleLabel->text(text(63078, 63478));
  wornLabel_->text(text(63083, 63483));
  _tipsLabel->text(isSeason ? "" : ExtensionUtil::ToLanguage(kRulesText));
  // Both captions belong to optional children and each is set in one mode only, hence the test for
  // the child beside the test for the season.
  if (isSeason && previewLabel_) previewLabel_->text(ExtensionUtil::ToLanguage(kNextLevelText));
  if (!isSeason && _cancelBtn) _cancelBtn->Label()->text(ExtensionUtil::ToLanguage(kBackText));
  _itemName->text("");
  _costLabel->text("");
  _costItem->IsClickable(false);
  attributes_.show(0, 0);
  scrollSideways(*_sealScrollView);
}

void SealIntensifyView::OnEnable() {
  listen(BagEvents::Update, &SealIntensifyView::OnBagItemUpdate);
  listen(SealEvent::SEAL_INTENSIFY_UPDATE, &SealIntensifyView::UpdateSelectedItem);
  listen(SealEvent::INTENSIFY_REFUSED, &SealIntensifyView::onRefused);
  keepCurrent(this, {"signet_soul"}, &SealIntensifyView::UpdateButtonState);
  SetData();
}

// Ends an automatic run as well, so that the timer sends no more requests for a popup that is
// closed. With no seal chosen, bag updates are ignored until SetData chooses again.
void SealIntensifyView::OnDisable() {
  _selectedSealItemInfo = nullptr;
  ResetUpgradeState();
}

void SealIntensifyView::SetData() {
  SCRIPTED(SetData);
  // The rows have to be filled first, since UpdateSelectedItem looks for its seal in them and not
  // in the bag.
  _sealList->Fill<SealIntensifyItem>(BagDataManager::ofPlayer(BagType::InlaySealBag)->GetAllItemList());
  UpdateSelectedItem();
}

// The first row is the starting pick, and a later one replaces it only if it can be strengthened
// now and has a lower level. With levels 5, 3, 3 and 2, where the last can't be paid, index 1
// wins: 3 is below 5, the second 3 is not below 3, and the 2 is passed over. An empty list leaves
// index -1 and no seal.
void SealIntensifyView::UpdateSelectedItem() {
  SCRIPTED(UpdateSelectedItem);
  Ref<SealItemInfo> pick;
  int32_t pickIndex = -1;
  for (int32_t i = 0; i < _sealList->Count(); i++) {
    const auto seal = _sealList->Item(i)->Data().to<Ref<SealItemInfo>>();
    const bool isBetter =
        pick && SealDataManager::canIntensify(*seal) && seal->StrengthenLevel() < pick->StrengthenLevel();
    if (pick && !isBetter) continue;
    pick = seal;
    pickIndex = i;
  }
  _sealList->SelectedIndex(pickIndex);
  _sealScrollView->JumpToSelectedIndex(pickIndex);
  UpdateSealInfo(pick);
}

void SealIntensifyView::OnClickSealItem(KList* list, int32_t index) {
  SCRIPTED(OnClickSealItem, list, index);
  UpdateSealInfo(_sealList->Item(index)->Data().to<Ref<SealItemInfo>>());
}

// Only the seal that is shown: another one may change while its upgrade is under way.
void SealIntensifyView::OnBagItemUpdate(int32_t bagType, uint32_t gridPosition) {
  SCRIPTED(OnBagItemUpdate, bagType, gridPosition);
  if (bagType != BagType::InlaySealBag || !_selectedSealItemInfo) return;
  // The seal is read from the bag again. If its cell was emptied, the null clears the details and
  // disables the buttons.
  if (int32_t(gridPosition) == _selectedSealItemInfo->GridPosition()) UpdateSealInfo(wornAt(gridPosition));
}

// ---- The chosen seal

void SealIntensifyView::UpdateSealInfo(const Ref<SealItemInfo>& seal) {
  SCRIPTED(UpdateSealInfo, seal);
  constexpr int32_t kLevel = 63086, kSeasonLevel = 63486;
  _selectedSealItemInfo = seal;
  if (!seal) {
    attributes_.show(0, 0);
    _itemGrid->Clear();
    return UpdateButtonState();
  }
  // One level up, but not past the maximum: 4 of 10 gives 5, and 10 of 10 stays 10. The inner max
  // covers a level already above its maximum: 12 of 10 stays 12 and doesn't drop to 10.
  const int32_t level = seal->StrengthenLevel(), next = std::min(level + 1, std::max(level, seal->StrengthenMax()));
  _itemGrid->SetItemDataWithBaseItemInfo(seal);
  _itemName->text(ExtensionUtil::ToLanguage(GameOfTheSeasonManager::IsInSeason() ? kSeasonLevel : kLevel, next));
  const int32_t effect = shengyin_reinforced_helper::GetSealIntensifyEffectId(seal->SubType(), level);
  const int32_t nextEffect = shengyin_reinforced_helper::GetSealIntensifyEffectId(seal->SubType(), next);
  // The second id is 0 when there is no change to show. That holds at the top, where next equals
  // level and both lookups give the same id, and for a level without an effect.
  attributes_.show(effect, effect != 0 && nextEffect != effect ? nextEffect : 0);
  // Must come before UpdateButtonState, which compares the souls with the price that is stored
  // here.
  showCost();
  UpdateButtonState();
}

void SealIntensifyView::showCost() {
  constexpr int32_t kSeasonSoulIcon = 46033;
  const auto cost = shengyin_reinforced_helper::GetSealIntensifyMaterial(_selectedSealItemInfo->SubType(),
                                                                         _selectedSealItemInfo->StrengthenLevel());
  if (!cost || cost->Count() == 0) return;  // at the top level the last price stays
  // Only the first material and its amount count; the test above makes sure that there is one.
  _needMaterialNum = cost->values[0];
  _costItem->SetItemData(cost->keys[0], 0);
  if (GameOfTheSeasonManager::IsInSeason()) costIcon_->SetIcon(kSeasonSoulIcon);
}

// The top level goes before the price in the label. Below the top, a price of 80 is met by 80
// souls and missed by 79, which disables both buttons. Without a seal the label keeps its text and
// the buttons are disabled. This has to run during an automatic run too, since endIfDone reads the
// state of the automatic button.
void SealIntensifyView::UpdateButtonState() {
  SCRIPTED(UpdateButtonState);
  constexpr int32_t kEnough = 63099, kTooLittle = 63129, kAtTop = 63173;
  const auto& seal = _selectedSealItemInfo;
  const int64_t owned = PlayerAvatar::Player()->signet_soul();
  const bool isAtTop = seal && seal->StrengthenLevel() >= seal->StrengthenMax();
  const bool canPay = owned >= _needMaterialNum;
  if (seal)
    _costLabel->text(ExtensionUtil::ToLanguage(isAtTop  ? kAtTop
                                               : canPay ? kEnough
                                                        : kTooLittle,
                                               owned, _needMaterialNum));
  for (const Found<KButton> button : {_intensifyBtn.get(), _autoIntensifyBtn.get()})
    setUsable(*button, seal && canPay && !isAtTop);
}

// ---- Strengthening

void SealIntensifyView::OnClickIntensifyBtn() {
  SCRIPTED(OnClickIntensifyBtn);
  const auto& seal = _selectedSealItemInfo;
  if (seal) SealManager::Instance()->RequireSealUpgrade(seal->GridPosition(), seal->Id());
}

void SealIntensifyView::OnClickAutoIntensifyBtn() {
  SCRIPTED(OnClickAutoIntensifyBtn);
  constexpr int32_t kStop = 63084;
  // The same button starts and stops the run, so a second tap ends here.
  if (isAutomatic_) return ResetUpgradeState();
  isAutomatic_ = true;
  autoLabel_->text(ExtensionUtil::ToLanguage(kStop));
  startTimer(10, 250, &SealIntensifyView::upgradeAgain);
}

// The end is tested before each request, so that none is sent without souls or levels. A silent
// server stops the run instead of getting more requests.
void SealIntensifyView::upgradeAgain() {
  if (endIfDone()) return;
  server_.isSilent() ? ResetUpgradeState() : OnClickIntensifyBtn();
}

bool SealIntensifyView::endIfDone() {
  constexpr int32_t kSoulsAreGone = 63098;
  const bool areSoulsGone = int64_t(PlayerAvatar::Player()->signet_soul()) < _needMaterialNum;
  // Lack of souls disables the button too, so it is tested by itself. A disabled button with
  // enough souls means that the level is at its top or no seal is chosen.
  if (!areSoulsGone && _autoIntensifyBtn->interactable()) return false;
  // The run stops before another seal is chosen, so it doesn't go on with that one until the
  // player taps again.
  ResetUpgradeState();
  if (areSoulsGone)
    TessikUtils::FloatTips(kSoulsAreGone);
  else
    UpdateSelectedItem();  // this one is at its top
  return true;
}

// On a slow line upgrades are under way when the souls or the levels end. Their refusal may come before the next turn.
void SealIntensifyView::onRefused() {
  // Ignored outside an automatic run. endIfDone goes first because it tells the player that the
  // souls are gone or moves on to another seal; any other refusal just stops the run.
  if (isAutomatic_ && !endIfDone()) ResetUpgradeState();
}

void SealIntensifyView::ResetUpgradeState() {
  SCRIPTED(ResetUpgradeState);
  constexpr int32_t kStart = 63081;
  // Clears the flag and leaves early if it wasn't set, so callers such as OnDisable needn't know
  // whether a run is under way.
  if (!std::exchange(isAutomatic_, false)) return;
  stopTimer(&SealIntensifyView::upgradeAgain);
  autoLabel_->text(ExtensionUtil::ToLanguage(kStart));
}

}  // namespace ModuleSeals

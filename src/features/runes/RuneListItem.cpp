/*
 * Fills one list entry with a rune's icon, name, level, attributes, unlocking floor and price,
 * skipping the parts its template lacks. Refresh draws the whole entry, while a change of the
 * player's fragments redoes the price alone. The entry also listens for the quality filters of the
 * decompose view and selects or deselects itself.
 */
#include "features/runes/RuneListItem.h"

#include "core/ExtensionUtil.h"
#include "events/RuneEvent.h"
#include "features/runes/RuneDataManager.h"
#include "features/runes/RuneManager.h"
#include "kernel/Method.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleRune {

DESCRIBE(RuneListItem)

void RuneListItem::OnEnable() {
  listen(RuneEvent::SELECT_RUNE_QUALITY, &RuneListItem::OnSelectRuneQuality);
  watchPlayer(*this, "rune_fragment", bind(this, &RuneListItem::UpdateBuyPrice));
}

void RuneListItem::Refresh() {
  SCRIPTED(Refresh);
  constexpr int32_t kOpensAtFloor = 8521;
  const auto shown = rune();
  const std::string level = "Lv." + toText(shown->Level());
  _attributeLabel->text(join(shown->AttributeDescList->items, "\n"));
  // A template without a level label gets the level behind the name instead, as in "Name  Lv.3".
  _nameLabel->text(_levelLabel ? shown->Name() : shown->Name() + "  " + level);
  if (_levelLabel) _levelLabel->text(level);
  _runeIcon->IsClickable(false);
  _runeIcon->SetItemDataWithBaseItemInfo(shown);
  _ownImage.show(shown->isSubTypeOwned());
  const int32_t floor = shown->RuneOpenTowerLevel();
  // A rune of floor 10 is open as soon as floor 10 is finished, and locked at 9.
  const bool isLocked = Modules::Data::finishedTowerFloor() < floor;
  if (_conditionLabel) _conditionLabel->text(isLocked ? ExtensionUtil::ToLanguage(kOpensAtFloor, floor) : "");
  UpdateBuyPrice();
}

void RuneListItem::UpdateBuyPrice() {
  SCRIPTED(UpdateBuyPrice);
  constexpr int32_t kTooDear = 8529;
  const auto shown = rune();
  // The watcher can call this with no record set, and some templates have no place for a price.
  if (!shown || !_costLabel || !priceHolder_) return;
  // The grid is added once and reused by later calls, which come with each change of the
  // fragments.
  ItemGrid& currency = *priceHolder_->getOrAdd<ItemGrid>();
  currency.IsClickable(false);
  const ItemPrice price = shown->BuyPrice();
  // There is one icon and one label, so of several prices the last stays on show.
  for (const auto& [item, amount] : *price) {
    currency.SetItemData(item, 0);
    const bool isEnough = PlayerAvatar::Player()->rune_fragment >= amount;
    _costLabel->text(isEnough ? toText(amount) : ExtensionUtil::ToLanguage(kTooDear, amount));
  }
}

void RuneListItem::OnSelectRuneQuality(int32_t quality, bool selected) {
  SCRIPTED(OnSelectRuneQuality, quality, selected);
  if (!record()) return;
  // Essence ignores the flag. When quality 2 is switched off, entries of quality 2 are deselected,
  // essence is still selected and quality 3 stays as it was.
  if (record()->ItemData->SubType() == RuneDataManager::ESSENCE_RUN_ID)
    IsSelected(true);
  else if (record()->Quality() == quality)
    IsSelected(selected);
}

void RuneListItem::OnClickExchangeBtn() {
  SCRIPTED(OnClickExchangeBtn);
  if (record()) RuneManager::Instance()->RequireRuneExchange(record()->Id());
}

}  // namespace ModuleRune

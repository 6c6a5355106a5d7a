/*
 * Runs two popups: one where divine souls are used, and one that sums up the attributes the seals
 * give. DivineSoulView fills its items and then asks for the soul data; the answer is stored by
 * SealManager, and its event makes each item read its own entry. An item joins that entry with the
 * limit for the player's level and the number he holds, to set its bar, button and dot.
 * SealAttrAdditionTipsView adds the effects of the worn seals and the reached steps, attribute by
 * attribute.
 */
#include "features/seals/sealPopups.h"

#include "common/TessikUtils.h"
#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "events/BagEvents.h"
#include "events/SealEvent.h"
#include "features/seals/SealManager.h"
#include "items/BagData.h"
#include "items/itemRules.h"
#include "kernel/Method.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/growth/sealHelpers.h"
#include "ui/widgets/restingButtons.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"

namespace ModuleSeals {

using namespace GameData;

DESCRIBE(DivineSoulItem, DivineSoulView, SealAttrAdditionTipsItem, SealAttrAdditionTipsView)

// ---- A divine soul

void DivineSoulItem::OnEnable() {
  listen(SealEvent::SEAL_SOUL_INFO_UPDATE, &DivineSoulItem::UpdateSoulInfo);
  listen(BagEvents::Update, &DivineSoulItem::OnBagItemUpdate);
  // A new level may raise the limit, so the bar, the button and the text are set again.
  keepCurrent(this, {"level"}, &DivineSoulItem::showLimit);
}

void DivineSoulItem::Refresh() {
  SCRIPTED(Refresh);
  // The item may have shown another soul before, so its old data is dropped. It counts as unused
  // until the next soul event.
  _soulItem = nullptr;
  UpdateAttrInfo(0);
  showLimit();
}

void DivineSoulItem::showLimit() {
  constexpr int32_t kMoreFromLevel = 63094;
  // The limit must be set first: isUsedUp and the progress bar both read it.
  _maxUseNum = shengyin_soul_helper::GetCurLevelCanUseMaxSoulNum(record()->id());
  const int32_t nextLevel = shengyin_soul_helper::GetAddUseSoulNumLevel(record()->id());
  setUsable(*_useBtn.button, !isUsedUp());
  UpdateExpProgressBar(_soulItem ? _soulItem->used_num : 0);
  UpdateItemInfo();
  // A level of 0 or less means there is none to name, and the text is hidden.
  _limitText.show(nextLevel > 0);
  if (nextLevel > 0)
    _limitText->text(ExtensionUtil::ToLanguage(kMoreFromLevel, ExtensionUtil::ToTopLevelString(nextLevel)));
}

// Without data from the server the soul isn't used up. With a limit of 5 it is used up at 5, and
// stays so beyond that.
bool DivineSoulItem::isUsedUp() const { return _soulItem && int64_t(_soulItem->used_num) >= _maxUseNum; }

void DivineSoulItem::UpdateSoulInfo() {
  SCRIPTED(UpdateSoulInfo);
  const Ref<PbSignetSoul>* soul =
      record() ? ofPlayer<SealDataManager>()->soulInfoDict->entries.tryGet(record()->id()) : nullptr;
  // An event without an entry for this soul leaves the item as it is.
  if (!soul) return;
  // Set before the calls below, since isUsedUp reads it.
  _soulItem = *soul;
  setUsable(*_useBtn.button, !isUsedUp());
  UpdateAttrInfo(_soulItem->used_num);
  UpdateExpProgressBar(_soulItem->used_num);
  if (isClickUpgradBtn) RequireUseSoul();
  UpdateItemInfo();
}

void DivineSoulItem::UpdateAttrInfo(int64_t useNum) {
  SCRIPTED(UpdateAttrInfo, useNum);
  const Bonuses one = Bonuses::of(record()->effect());
  // The values are scaled in a list of their own, so the bonuses of a single use stay unchanged. A
  // bonus of 2.5 after four uses becomes 10; before the first use it is 0.
  const auto values = make<List<float>>(one.values->items);
  for (float& value : *values) value *= float(useNum);
  const auto lines = attri_effect_helper::GetAttributeDescList(one.ids, values, "{0} +{1}", false);
  _effectText->text(lines->size() > 0 ? " " + join(*lines, " ") : "");
}

void DivineSoulItem::UpdateExpProgressBar(int64_t useNum) {
  SCRIPTED(UpdateExpProgressBar, useNum);
  // Divided as floats, since whole numbers would give 0 until the limit is reached: 3 of 12 gives
  // 0.25, and the text reads "3/12".
  _expProgressBar->Value(float(useNum) / float(_maxUseNum));
  progressText_->text(toText(useNum) + "/" + toText(_maxUseNum));
}

void DivineSoulItem::UpdateItemInfo() {
  SCRIPTED(UpdateItemInfo);
  const int64_t owned = itemRules::heldByPlayer(record()->id());
  _itemGrid->SetItemData(record()->id(), owned, nullptr, true);
  // The dot needs both: one in hand, and room below the limit.
  _useBtn.dot.show(owned > 0 && !isUsedUp());
}

void DivineSoulItem::OnBagItemUpdate(int32_t bagType, uint32_t cell) {
  SCRIPTED(OnBagItemUpdate, bagType, cell);
  // Only the item bag changes the number held. An update may also find the item without a record,
  // and UpdateItemInfo needs one.
  if (bagType == BagType::ItemBag && record()) UpdateItemInfo();
}

void DivineSoulItem::OnClickUseBtn() {
  SCRIPTED(OnClickUseBtn);
  RequireUseSoul();
}

void DivineSoulItem::RequireUseSoul() {
  SCRIPTED(RequireUseSoul);
  constexpr int32_t kUsedUp = 63095, kHasNone = 63152;
  // Checked here as well as on the button, since the number held may be 0 while the button is
  // still usable.
  if (!isUsedUp() && itemRules::heldByPlayer(record()->id()) > 0)
    return SealManager::Instance()->RequireUseSealSoul(record()->id());
  ResetButtonState();
  if (isUsedUp()) setUsable(*_useBtn.button, false);
  // If he has reached the limit and also holds none, the limit is what he is told.
  TessikUtils::FloatTips(isUsedUp() ? kUsedUp : kHasNone);
}

void DivineSoulItem::ResetButtonState() {
  SCRIPTED(ResetButtonState);
  constexpr int32_t kUse = 63093, kStop = 63084;
  useLabel_->text(ExtensionUtil::ToLanguage(isClickUpgradBtn ? kStop : kUse));
}

// ---- All of them

void DivineSoulView::SetData() {
  SCRIPTED(SetData);
  constexpr int32_t kFitting = 4;
  // The items are filled before the request goes out, so that they are there to hear the answer.
  _soulList->Fill<DivineSoulItem>(shengyin_soul_helper::GetSoulList());
  // Scrolling is allowed only when there are more than four souls.
  _soulScrollView->ScrollRect()->vertical = _soulList->Count() > kFitting;
  SealManager::Instance()->RequireSealSoulInfo();
}

// ---- The sum of the attributes

void SealAttrAdditionTipsItem::Refresh() {
  SCRIPTED(Refresh);
  _attributeLabel->text(record()->name);
  _attributeValueLabel->text(record()->attrValueStr());
}

void SealAttrAdditionTipsView::OnCreate() {
  constexpr int32_t kTitle = 63097, kSeasonTitle = 63497;
  // The title is chosen once, when the popup is created, and isn't changed by SetData.
  _titleLabel->text(ExtensionUtil::ToLanguage(GameOfTheSeasonManager::IsInSeason() ? kSeasonTitle : kTitle));
}

void SealAttrAdditionTipsView::SetData() {
  SCRIPTED(SetData);
  // Built from nothing on each call, so opening the popup again doesn't add the old sums once
  // more.
  const auto sums = make<Sums>();
  const auto worn = BagDataManager::ofPlayer(BagType::InlaySealBag)->GetAllItemList();
  const auto steps = ofPlayer<SealDataManager>()->reachedSteps();
  for (const auto& stack : *worn) UpdateAtrtData(sums, cast<SealItemInfo>(stack)->BasisPropertyEffectId());
  for (const auto& step : *steps) UpdateAtrtData(sums, step->suitEffectId);
  std::vector<Ref<Modules::Data::SealAttrData>> rows;
  // One row for each attribute, in the order of the map's entries.
  for (const auto& [attribute, sum] : sums->entries) rows.push_back(sum);
  _attrList->Fill<SealAttrAdditionTipsItem>(rows);
}

void SealAttrAdditionTipsView::UpdateAtrtData(const Ref<Sums>& sealAttrDataDict, int32_t effectId) {
  SCRIPTED(UpdateAtrtData, sealAttrDataDict, effectId);
  // The effect's bonuses are gathered by attribute first, then added to the running sums.
  OrderedMap<int32_t, float> added;
  Bonuses::of(effectId).addTo(added);
  for (const auto& [attribute, value] : added) {
    // A reference, so that storing a new sum writes into the dictionary itself. An attribute met
    // first with 10 gets an entry of 10; meeting it again with 5 makes that 15.
    auto& sum = sealAttrDataDict->entries.getOrAdd(attribute);
    if (sum)
      sum->attrValue += value;
    else
      sum = make<Modules::Data::SealAttrData>(attribute, value);
  }
}

}  // namespace ModuleSeals

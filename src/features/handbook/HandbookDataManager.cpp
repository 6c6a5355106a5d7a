/*
 * Keeps the levels of the player's cards and combinations and works out which of them can rise.
 * The server's messages write the two level maps, and the other methods read them through the
 * getters. CheckNotice compares the levels with the tables, the bag and the player's level and
 * refills the notice sets, which then stay as they are until the next check. So a change of levels
 * or items has to be followed by a check, which runs through the Handbook function's notice.
 */
#include "features/handbook/HandbookDataManager.h"

#include "core/log/LoggerHelper.h"
#include "events/EventDispatcher.h"
#include "events/HandbookEvent.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/functions/kinds.h"
#include "items/BagData.h"
#include "kernel/Method.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/growth/handbookHelpers.h"
#include "tables/rules.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace Modules::Data {

using GameData::handbook_cards;
using GameData::handbook_combine;

DESCRIBE(HandbookDataManager)
OPEN_GETTER(HandbookDataManager, cardsSumAttri, &HandbookDataManager::GetSumAttr);

// ---- What he has

void HandbookDataManager::InitHandbookList(const Ref<PbHandbookList>& list) {
  SCRIPTED(InitHandbookList, list);
  // The message holds everything he has, so ids that it leaves out fall back to level 0. No event
  // is sent from here.
  _ownCardInfoDict.entries.clear();
  _ownCombineInfoDict.entries.clear();
  for (const auto& card : list->cards) _ownCardInfoDict.entries.set(int32_t(card->card_id), int32_t(card->level));
  for (const auto& one : list->combines) _ownCombineInfoDict.entries.set(int32_t(one->combine_id), int32_t(one->level));
}

void HandbookDataManager::RefreshCardInfo(const Ref<PbHandbookInfo>& info) {
  SCRIPTED(RefreshCardInfo, info);
  const auto id = int32_t(info->card_id);
  // Stored before the check and the event, because both lead to code that reads the level.
  _ownCardInfoDict.entries.set(id, int32_t(info->level));
  // A card that the table doesn't know keeps its level but asks for no check.
  if (const auto row = handbook_cards::table[id]) RefreshItemNoticeCache(row->item(), 2);
  EventDispatcher::TriggerEvent(HandbookEvent::REFRESH_CARD, id);
}

void HandbookDataManager::RefreshCombineInfo(const Ref<PbHandbookCombineInfo>& info) {
  SCRIPTED(RefreshCombineInfo, info);
  const auto id = int32_t(info->combine_id);
  // Unlike a card, a combination asks for no check here; HandbookManager does so after each
  // successful answer.
  _ownCombineInfoDict.entries.set(id, int32_t(info->level));
  EventDispatcher::TriggerEvent(HandbookEvent::REFRESH_COMBINE, id);
}

int32_t HandbookDataManager::GetCardLevel(int32_t cardId) const {
  SCRIPTED(GetCardLevel, cardId);
  return _ownCardInfoDict.entries.get(cardId);
}
int32_t HandbookDataManager::GetCombinationLevel(int32_t combineId) const {
  SCRIPTED(GetCombinationLevel, combineId);
  return _ownCombineInfoDict.entries.get(combineId);
}

bool HandbookDataManager::IsCardEnable(int32_t cardId) const {
  SCRIPTED(IsCardEnable, cardId);
  return GetCardLevel(cardId) > 0;
}
bool HandbookDataManager::IsCombinationEnable(int32_t combineId) const {
  SCRIPTED(IsCombinationEnable, combineId);
  return GetCombinationLevel(combineId) > 0;
}

bool HandbookDataManager::IsLvCanActiveCard(int32_t cardId) const {
  SCRIPTED(IsLvCanActiveCard, cardId);
  const auto row = handbook_cards::table[cardId];
  // A card without a row in the table counts as out of reach.
  return row && PlayerAvatar::Player()->level() >= row->active_level();
}

Ref<List<std::string>> HandbookDataManager::GetSumAttr() const {
  SCRIPTED(GetSumAttr);
  const auto effects = make<List<int32_t>>();
  // Only the effect of the present level counts, not the sum of the lower ones: a card at level 3
  // adds entry 3 alone. Ids without a row are skipped.
  for (const auto& [id, level] : _ownCardInfoDict)
    if (const auto row = handbook_cards::table[id]) effects->items.push_back(row->attri()->TryGetValue(level));
  for (const auto& [id, level] : _ownCombineInfoDict)
    if (const auto row = handbook_combine::table[id]) effects->items.push_back(row->attri()->TryGetValue(level));
  return GameData::attri_effect_helper::GetAttributeDescListByEffectList(effects, "{0} <color=#18FF00FF>+{1}</color>");
}

// ---- What can rise

bool HandbookDataManager::IsNotice() const {
  GETTER(IsNotice);
  // The item and tab sets needn't be asked, as they are filled only together with these two.
  return CardNoticeList->size() + CombineNoticeList->size() > 0;
}

bool HandbookDataManager::CheckNotice() {
  SCRIPTED(CheckNotice);
  // Both sets must be refilled first, since IsNotice only looks at their sizes.
  CheckCardNotice();
  CheckCombineNotice();
  return IsNotice();
}

void HandbookDataManager::CheckCardNotice() {
  SCRIPTED(CheckCardNotice);
  // Empties the sets in place, so that whoever holds a reference to one sees the new contents.
  for (const Ids& list : {CardNoticeList, ItemNoticeList, CardTabNoticeList}) list->items.clear();
  handbook_cards::table.each([&](const Ref<handbook_cards>& card) {
    // The cost of the next level: a card at 2 looks up entry 3, and one he doesn't have looks up
    // entry 1, so activating counts as rising. A cost of 0 or less means that there is no step to
    // pay for.
    const int32_t cost = card->star_cost()->TryGetValue(GetCardLevel(card->id()) + 1);
    // With a cost of 5, four items aren't enough and five are. The player's level must fit as
    // well.
    if (cost <= 0 || GetItemNumById(card->item()) < cost || !IsLvCanActiveCard(card->id())) return;
    CardNoticeList->add(card->id());
    ItemNoticeList->add(card->item());
    // Cards that share a tab leave a single entry, since this is a set.
    CardTabNoticeList->add(card->tabs());
  });
  // Sent after the loop, so that listeners find the sets complete.
  EventDispatcher::TriggerEvent(HandbookEvent::CARD_RED_POINT);
  EventDispatcher::TriggerEvent(HandbookEvent::CARD_TAB_RED_POINT);
}

// At its top level there is no next step.
bool HandbookDataManager::canRaise(const GameData::handbook_combine& one) const {
  const auto steps = one.upgrade_condition();
  const auto level = size_t(GetCombinationLevel(one.id()));
  const auto cards = one.active_condition();
  // Entry n holds the card level needed to go from n to n + 1. With steps 1 and 3, a combination
  // at level 1 needs each of its cards at 3 or more; at level 2 it is at the top. The size is
  // tested first because it keeps the index in range.
  return level < steps->size() &&
         std::ranges::all_of(cards->items, [&](int32_t card) { return GetCardLevel(card) >= (*steps)[level]; });
}

void HandbookDataManager::CheckCombineNotice() {
  SCRIPTED(CheckCombineNotice);
  for (const Ids& list : {CombineNoticeList, CombineTabNoticeList}) list->items.clear();
  handbook_combine::table.each([&](const Ref<handbook_combine>& one) {
    if (!canRaise(*one)) return;
    CombineNoticeList->add(one->id());
    CombineTabNoticeList->add(one->combine_tabs());
  });
  EventDispatcher::TriggerEvent(HandbookEvent::COMBINE_RED_POINT);
  EventDispatcher::TriggerEvent(HandbookEvent::COMBINE_TAB_RED_POINT);
}

void HandbookDataManager::RefreshItemNoticeCache(int32_t itemId, int32_t operateType) {
  SCRIPTED(RefreshItemNoticeCache, itemId, operateType);
  // The item and the operation don't narrow the check: the whole handbook is looked at again.
  GameData::Function::CheckNotice(FunctionIdEnum::Handbook);
}
void HandbookDataManager::GainItemNotice(int32_t itemId, int32_t operateType) {
  SCRIPTED(GainItemNotice, itemId, operateType);
  RefreshItemNoticeCache(itemId, operateType);
}

// ---- His card items

static Ref<BagData> bag() { return BagDataManager::ofPlayer(BagType::HandBookItemBag); }

ItemStacks HandbookDataManager::GetItemInfoByQuality(int32_t quality) const {
  SCRIPTED(GetItemInfoByQuality, quality);
  // A negative quality is logged and gives null, not an empty list, so callers have to allow for
  // that.
  if (quality < 0) {
    LoggerHelper::Error("quality值不能小于0");
    return nullptr;
  }
  const auto all = bag()->GetAllItemList();
  // A quality above 0 keeps only the stacks of exactly that quality.
  if (quality != 0) return GameData::filtered(all, [&](const auto& stack) { return stack->Quality() == quality; });
  // Stable, so stacks of equal quality keep their order from the bag: qualities 2, 5, 2 become 5,
  // 2, 2 with the first 2 still ahead.
  std::ranges::stable_sort(all->items, std::greater(), [](const auto& stack) { return stack->Quality(); });
  return all;
}

int64_t HandbookDataManager::GetItemNumById(int32_t itemId) const {
  SCRIPTED(GetItemNumById, itemId);
  return bag()->GetItemNum(itemId);
}

}  // namespace Modules::Data

// ---- red dots

DATA_NOTICE(Handbook, HandbookFunction, ofPlayer<HandbookDataManager>()->CheckNotice())

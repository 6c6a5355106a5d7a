/*
 * Decides which buttons suit the stack in a tooltip and carries out their presses. A press sends a
 * request to BagManager, opens a panel, raises an event or leads to another feature with the
 * item's id. Selling, splitting and batch use first ask the player and go on in a callback, so
 * selling and using keep what they need in a field of the function object until the answer comes.
 * Requests name a stack by its grid position and id together, with a count.
 */
#include "ui/tips/functions/bagFunctions.h"

#include "common/TessikUtils.h"
#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "events/CombineEvents.h"
#include "events/EventDispatcher.h"
#include "features/functions/function_helper.h"
#include "features/marriage/MarryManager.h"
#include "items/BagData.h"
#include "items/BagManager.h"
#include "items/itemCreators.h"
#include "items/itemTypes.h"
#include "items/kinds/commonItems.h"
#include "items/kinds/EquipItemInfo.h"
#include "items/kinds/HeartLockEquipItemInfo.h"
#include "kernel/Method.h"
#include "tables/growth/handbookHelpers.h"
#include "tables/item/combine_helper.h"
#include "tables/item/combineTables.h"
#include "tables/item/item_helper.h"
#include "tables/system/global_params_helper.h"
#include "ui/dialogs/itemPickers.h"
#include "ui/dialogs/MessageBoxData.h"
#include "ui/dialogs/numberPanels.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemInfoManager.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

namespace ModuleCommonUI {

DESCRIBE(ToolTipsSellFunction, ToolTipsSplitFunction, ToolTipsUseFunction, ToolTipsTakeOutFunction,
         ToolTipsPutInFunction, ToolTipsInlayFunction, ToolTipsCombineFunction, ToolTipsCombineEquipFunction,
         ToolTipsRechargeFunction, ToolTipsDisassembleFunction, ToolTipPreviewFunction)

bool hasExpired(const BaseItemInfo& stack) {
  // A stamp of 0 means that the stack never expires. The second of the stamp itself already counts
  // as expired: with a stamp of 1000 the answer is false at 999 and true at 1000.
  return stack.OutDateTimeStamp() != 0 && stack.OutDateTimeStamp() <= Global::serverTimeStampSecond();
}

bool isSpareHeartLock(const Ref<BaseItemInfo>& stack) {
  // True only for a heart lock while the equipment bag already holds a piece of that sub-type.
  return cast<HeartLockEquipItemInfo>(stack) &&
         BagDataManager::ofPlayer(BagType::EquipBag)->HasSubTypeItems(EquipType::heartlock);
}

static void askBeforeSelling(const std::string& question, const MessageBoxData::Action& onYes) {
  ask({.text = question, .onSure = onYes, .isReversed = true});
}

static void askHowMany(const Ref<BaseItemInfo>& stack, int32_t titleId, const ItemSelectCountWrapper::Action& callback,
                       int32_t selectMode, int32_t appointed = 0) {
  // The callback receives an item whose StackCount is the chosen number, not the size of the whole
  // stack. `appointed` is the number to start from and stays 0 unless the caller has one to
  // suggest.
  const auto question = make<ItemSelectCountWrapper>();
  question->SelectMode = selectMode;
  question->title = ExtensionUtil::ToLanguage(titleId);
  question->baseItemInfo = stack;
  question->callback = callback;
  question->initSelectCount = appointed;
  ExtensionUtil::Show(PanelName::ItemSelectCount, question);
}

static void navigateWithItem(int32_t functionId, int32_t itemId) {
  // The target feature takes its arguments as a list of texts, so the id travels as the only entry
  // of one.
  GameData::function_helper::Navigate(GameData::function_helper::GetFunction(functionId),
                                      make<List<std::string>>(std::vector<std::string>{toText(itemId)}));
}

static void moveFrom(int32_t bagType, const BaseItemInfo& stack) {
  // `bagType` is the bag that the stack lies in now, not its destination. The full count is sent,
  // so the stack moves as a whole.
  BagManager::Instance()->RequestMoveItem(bagType, stack.GridPosition(), stack.Id(), stack.StackCount());
}

// ---- Selling. Equipment that still holds is sold in a panel of its own.

bool ToolTipsSellFunction::ButtonVisible(const Tip& tip) {
  SCRIPTED(ButtonVisible, tip);
  const auto stack = tip->BaseItemInfo;
  const ItemPrice price = stack->SellPrice();
  // The price is tested for null before its size is read. Equipment passes only once it has
  // expired; other stacks need just the level and a price.
  return PlayerAvatar::Player()->level() >= GameData::global_params_helper::GetBagOneKeySellOpenLevel() && price &&
         price->size() > 0 && (!cast<EquipItemInfo>(stack) || hasExpired(*stack));
}

void ToolTipsSellFunction::ClickHandler(const Tip& tip) {
  SCRIPTED(ClickHandler, tip);
  constexpr int32_t kQuestionText = 3022;
  // SellOK and SecondSellOK take no arguments, so the stack has to wait here while the questions
  // are open. The next press replaces it.
  _sellItemInfo = tip->BaseItemInfo;
  const ItemPrice price = _sellItemInfo->SellPrice();
  // Only the first currency of the price appears in the question. Taking key 0 relies on
  // ButtonVisible having refused an empty price.
  const int32_t currency = price->keys().at(0).to<int32_t>();
  // The product is formed in 64 bits, since a large stack can exceed 32: 100000 pieces at 50000
  // each make 5000000000.
  const int64_t count = _sellItemInfo->StackCount(),
                total = int64_t(uint64_t(count) * uint64_t(price->entries[currency]));
  askBeforeSelling(ExtensionUtil::ToLanguage(kQuestionText, _sellItemInfo->ColorName(), ExtensionUtil::ToShort(count),
                                             ExtensionUtil::ToShort(total), make<ItemData>(currency)->ColorName()),
                   bind(this, &ToolTipsSellFunction::SellOK));
}

void ToolTipsSellFunction::SellOK() {
  SCRIPTED(SellOK);
  constexpr int32_t kRareQuestionText = 1076;
  const auto piece = cast<EquipItemInfo>(_sellItemInfo);
  // A piece that is marked for broadcast needs a second yes before it is sold; everything else
  // goes straight on to the request.
  if (piece && piece->IsBroadcast())
    askBeforeSelling(ExtensionUtil::ToLanguage(kRareQuestionText, piece->ColorName()),
                     bind(this, &ToolTipsSellFunction::SecondSellOK));
  else
    SecondSellOK();
}

void ToolTipsSellFunction::SecondSellOK() {
  SCRIPTED(SecondSellOK);
  // The count is read from the stack at this moment, after the answers, and covers all of it.
  BagManager::Instance()->RequestSellItem(_sellItemInfo->GridPosition(), _sellItemInfo->Id(),
                                          _sellItemInfo->StackCount());
}

// ---- Splitting

bool ToolTipsSplitFunction::ButtonVisible(const Tip& tip) {
  SCRIPTED(ButtonVisible, tip);
  // A single piece has nothing to split off.
  return tip->BaseItemInfo->StackCount() > 1;
}

void ToolTipsSplitFunction::ClickHandler(const Tip& tip) {
  SCRIPTED(ClickHandler, tip);
  askHowMany(tip->BaseItemInfo, 3016, bind(this, &ToolTipsSplitFunction::Split), DefaultSelectMode::MinCount);
}

void ToolTipsSplitFunction::Split(Ref<BaseItemInfo> part) {
  SCRIPTED(Split, part);
  // Position and id still point to the stack being split, while the count is the part chosen by
  // the player.
  BagManager::Instance()->RequestSplitItem(part->GridPosition(), part->Id(), part->StackCount());
}

// ---- Using

bool ToolTipsUseFunction::ButtonVisible(const Tip& tip) {
  SCRIPTED(ButtonVisible, tip);
  const auto stack = tip->BaseItemInfo;
  const auto effects = stack->UseEffect();
  // Gems stay without this button even if they have effects. Equipment does too, except for a
  // heart lock when one is already worn.
  return effects && effects->Count() > 0 && stack->Type() != BagItemType::Gem &&
         (stack->Type() != BagItemType::Equip || isSpareHeartLock(stack));
}

void ToolTipsUseFunction::ClickHandler(const Tip& tip) {
  SCRIPTED(ClickHandler, tip);
  constexpr int32_t kOpensFunction = 2, kSelectsReward = 11;
  // Kept for UseItem, which is handed only the part to be used but needs the binding of the whole
  // stack.
  _itemInfo = tip;
  const auto stack = tip->BaseItemInfo;
  if (cast<HeartLockEquipItemInfo>(stack))
    MarryManager::Instance()->HeartLockUseRequire(stack->GridPosition(), stack->Id());
  // A check result of 0 means that the limits are met. Any other result ends the press, and so
  // does a stack without a limit list.
  if (!stack->UseLimit() || PlayerAvatar::Player()->CheckLimitWithIntIntDictionary(stack->UseLimit(), true) != 0)
    return;
  const auto effects = stack->UseEffect();
  // The order matters for an item that has both effects: opening a function wins over choosing a
  // reward. In either case no use request is sent from here. The value stored under the first
  // effect is the id of the function.
  if (effects->IndexOf(kOpensFunction) >= 0) return openFunction(effects->TryGetValue(kOpensFunction), stack->Id());
  if (effects->IndexOf(kSelectsReward) >= 0) return ExtensionUtil::Show(PanelName::ItemUseSelectReward, stack);
  const auto use = bind(this, &ToolTipsUseFunction::UseItem);
  // One piece is used without asking if the item can't be used in batches or the stack holds fewer
  // than 2. It is wrapped in an item with the stack's grid position, so that UseItem gets the same
  // kind of argument as from the number panel.
  if (!stack->CanBatch() || stack->StackCount() < 2)
    use(ItemInfoCreator::CreateItemInfoWithGridPosition(stack->Id(), 1, stack->GridPosition()));
  else if (stack->Id() == GameData::global_params_helper::GetHangUpItemId())
    askHowMany(stack, 3018, use, DefaultSelectMode::AppointNum,
               GameData::item_helper::GetOfflineCardRecommendUseCount());
  else
    askHowMany(stack, 3018, use, DefaultSelectMode::MaxCount);
}

void ToolTipsUseFunction::openFunction(int32_t functionId, int32_t itemId) {
  constexpr int32_t kHandbookCard = 239, kGuild = 83, kSpouse = 11041, kFunctionLimit = 2, kMarriedTip = 31202,
                    kNoGuildTip = 35833;
  // This item is refused to a married player, and outside the field it opens its own panel. In the
  // field neither return is taken, and it goes on through the general steps below.
  if (itemId == GameData::global_params_helper::GetChangeVocationItemId()) {
    if (PlayerAvatar::Player()->GetAttribute(kSpouse) > 0) return SystemInfoManager::Instance()->Show(kMarriedTip);
    if (!GameSceneManager::GetInstance()->IsInField())
      return ExtensionUtil::Show(PanelName::ReplaceVocationTips, std::vector<int32_t>{1, 1});
  }

  // This panel wants the id of the card, so the item's id is translated first.
  if (functionId == kHandbookCard)
    return ExtensionUtil::Show(PanelName::HandbookCard, GameData::handbook_cards_helper::GetCardIdByItemID(itemId));
  // Functions that belong to the guild feature are refused with a tip while the player has no
  // guild, before the general limit is checked.
  if (GameData::function_helper::GetFuncEmId(functionId) == kGuild && PlayerAvatar::Player()->alliance_state == 0)
    return SystemInfoManager::Instance()->Show(kNoGuildTip);
  if (PlayerAvatar::Player()->CheckLimit(kFunctionLimit, Text(toText(functionId)), true) == 0)
    navigateWithItem(functionId, itemId);
}

void ToolTipsUseFunction::UseItem(Ref<BaseItemInfo> part) {
  SCRIPTED(UseItem, part);
  constexpr int32_t kFullTimeTip = 34612;
  // Tested here and not at the press, so that it covers both ways in: the direct use of one piece
  // and the answer from the number panel.
  if (part->Id() == GameData::global_params_helper::GetHangUpItemId() && !GameData::item_helper::CanUseOfflineCard())
    return SystemInfoManager::Instance()->Show(kFullTimeTip);
  BagManager::Instance()->RequestUseItem(part->GridPosition(), part->Id(), part->StackCount(),
                                         _itemInfo->BaseItemInfo->IsBind());
}

// ---- Between bag and depot

void ToolTipsTakeOutFunction::ClickHandler(const Tip& tip) {
  SCRIPTED(ClickHandler, tip);
  // Context tells from which depot panel the tooltip was opened, and so which bag the stack lies
  // in. In any other context the press does nothing.
  if (tip->Context == PanelName::LotteryDepot) moveFrom(BagType::LotteryDepot, *tip->BaseItemInfo);
  if (tip->Context == PanelName::Depot) moveFrom(BagType::DepotBag, *tip->BaseItemInfo);
}

void ToolTipsPutInFunction::ClickHandler(const Tip& tip) {
  SCRIPTED(ClickHandler, tip);
  // Names the source, as in taking out: the stack leaves the item bag.
  moveFrom(BagType::ItemBag, *tip->BaseItemInfo);
}

// ---- Leading to other features

bool ToolTipsInlayFunction::ButtonVisible(const Tip& tip) {
  SCRIPTED(ButtonVisible, tip);
  return tip->BaseItemInfo->CanInlay();
}

void ToolTipsInlayFunction::ClickHandler(const Tip& tip) {
  SCRIPTED(ClickHandler, tip);
  // 0 means that nothing bars the function. The panel receives the whole tip and not just the
  // stack.
  if (GameData::function_helper::CheckFunctionLimit(GameData::function_helper::GetFunction(26), true) == 0)
    ExtensionUtil::Show(PanelName::GemPanel, tip);
}

bool ToolTipsCombineFunction::ButtonVisible(const Tip& tip) {
  SCRIPTED(ButtonVisible, tip);
  const int32_t type = tip->BaseItemInfo->Type(), id = tip->BaseItemInfo->Id();
  if (type == BagItemType::Equip) return false;
  // Runes have recipes of their own, looked up by another helper. An id of 0 means that nothing
  // can be combined from this item.
  return (type == BagItemType::Rune ? GameData::combine_helper::GetCombineItemIdByRuneId(id)
                                    : GameData::combine_helper::GetCombineItemIdByItemId(id)) != 0;
}

void ToolTipsCombineFunction::ClickHandler(const Tip& tip) {
  SCRIPTED(ClickHandler, tip);
  constexpr int32_t kLevelTip = 19020;
  const int32_t type = tip->BaseItemInfo->Type(), id = tip->BaseItemInfo->Id();
  // Generic because the two tables hold different recipe types. A missing recipe gives the same
  // tip as a level that is too low. A recipe for level 50 is refused at 49 and accepted at 50.
  auto combine = [&](const auto& recipe, int32_t functionId) {
    if (!recipe || recipe->level_need() > PlayerAvatar::Player()->level()) return TessikUtils::FloatTips(kLevelTip);
    navigateWithItem(functionId, id);
  };

  // Equipment is led on without looking up a recipe, so the level check above doesn't apply to it.
  if (type == BagItemType::Equip)
    navigateWithItem(82, id);
  else if (type == BagItemType::Rune)
    combine(GameData::combine_rune::table[GameData::combine_helper::GetCombineItemIdByRuneId(id)], 110);
  else
    combine(GameData::combine_items::table[GameData::combine_helper::GetCombineItemIdByItemId(id)], 81);
}

void ToolTipsCombineEquipFunction::ClickHandler(const Tip& tip) {
  SCRIPTED(ClickHandler, tip);
  // Only announces the stack; the listeners of the event do the taking off.
  EventDispatcher::TriggerEvent(CombineEvents::TAKE_OFF, tip->BaseItemInfo);
}

bool ToolTipsRechargeFunction::ButtonVisible(const Tip& tip) {
  SCRIPTED(ButtonVisible, tip);
  const uint32_t expiry = tip->BaseItemInfo->OutDateTimeStamp();
  // Unlike hasExpired, this leaves out the second of the stamp itself: with a stamp of 1000 the
  // button appears from 1001 on.
  return cast<EquipItemInfo>(tip->BaseItemInfo) && expiry != 0 && expiry < Global::serverTimeStampSecond();
}

void ToolTipsRechargeFunction::ClickHandler(const Tip& tip) {
  SCRIPTED(ClickHandler, tip);
  ExtensionUtil::Show(PanelName::Mall, GameData::function_helper::GetFunction(67));
}

bool ToolTipsDisassembleFunction::ButtonVisible(const Tip& tip) {
  SCRIPTED(ButtonVisible, tip);
  const auto stack = tip->BaseItemInfo;
  // All four conditions must hold, and the recipe is looked up last. Bound pieces and those of
  // quality 5 or lower have no button, whatever their recipe.
  return stack->Type() == BagItemType::Equip && stack->Quality() >= 6 && !stack->IsBind() &&
         GameData::combine_helper::GetCombineEquipIdByItemId(stack->Id()) != 0;
}

void ToolTipsDisassembleFunction::ClickHandler(const Tip& tip) {
  SCRIPTED(ClickHandler, tip);
  ExtensionUtil::Show(PanelName::DisassembleEquip, tip->BaseItemInfo);
}

bool ToolTipPreviewFunction::ButtonVisible(const Tip& tip) {
  SCRIPTED(ButtonVisible, tip);
  // 0 stands for an item without a preview.
  return tip->BaseItemInfo->PreviewFunction() != 0;
}

void ToolTipPreviewFunction::ClickHandler(const Tip& tip) {
  SCRIPTED(ClickHandler, tip);
  const int32_t functionId = tip->BaseItemInfo->PreviewFunction();
  if (!GameData::isOpen(functionId, true)) return;
  navigateWithItem(functionId, tip->BaseItemInfo->Id());
  // The panel behind the tooltip is closed only after the navigation has been started. A Context
  // of 0 means that there is no such panel, and one that isn't showing is left alone.
  if (tip->Context != 0 && PanelManager::Instance()->IsPanelShowing(tip->Context)) ExtensionUtil::Close(tip->Context);
}

}  // namespace ModuleCommonUI

/*
 * Runs the enchanting tab, where he rolls, locks and unlocks the lines of a piece of equipment and
 * chooses the material for it. EnchantView hands the piece to EnchantMiddleView, which draws it
 * and sends requests through EnchantManager. The middle view and the choice of materials talk
 * through two events: one carries the piece over, the other brings the chosen type back. A request
 * doesn't alter the piece here; new lines appear once the changed piece arrives as a new object.
 */
#include "features/forge/EnchantView.h"

#include "core/action_config.h"
#include "core/ExtensionUtil.h"
#include "core/texts/ColorDefine.h"
#include "core/texts/LangEnum.h"
#include "events/ForgeEvent.h"
#include "events/RPCEvents.h"
#include "features/forge/EnchantManager.h"
#include "kernel/Method.h"
#include "net/paid.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/combat/battle_attrs_config_helper.h"
#include "tables/item/enchantHelpers.h"
#include "tables/item/item_helper.h"
#include "tables/system/global_params_helper.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/restingButtons.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleForge {

using GameData::EnchantType;
using GameData::global_params_helper;
using GameData::item_helper;
using Id = GlobalParamId;

DESCRIBE(EnchantLineView, EnchantMiddleView, EnchantItemView, EnchantView)

// ---- A line

constexpr uint32_t kLocked = 0;

// Needs a view that has a line, which isn't checked here; show() and lines() see to that. The row
// itself may be null.
static Ref<GameData::enchant_random> rowOf(const EnchantLineView* view) {
  return GameData::enchant_random_helper::GetConfig(int32_t(view->line()->rand_cfg_id));
}

void EnchantLineView::show(int32_t slot, const Ref<PbEnchant>& line) {
  constexpr int32_t kEmpty = 21604, kEmptyRange = 21613, kRange = 21614;
  line_ = line;
  lock.show(bool(line));
  open.show(!line);
  const auto row = line ? rowOf(this) : nullptr;
  // An empty slot and a line whose row isn't in the table get the same two texts; only the lock
  // and the open button tell them apart.
  if (!row) {
    text_->text(ExtensionUtil::ToLanguage(kEmpty, slot));
    return range_->text(ExtensionUtil::ToLanguage(kEmptyRange));
  }
  using Battle = GameData::battle_attrs_config_helper;
  // On means locked, and locked is 0. OnSlotToggleValueChanged turns it round in the same way when
  // it sends.
  lock->on(line->lock_state == kLocked);
  const bool isRate = Battle::IsAttrNameWithRate(row->attri_id());
  const auto number = [&](float value) { return isRate ? toTextG(value * 100) + "%" : GameData::amountText(value); };
  // Rates are fractions and are rounded to hundredths of a percent: 0.123456 becomes 0.1235 and is
  // shown as 12.35%. Other amounts go to amountText as they are.
  const float value = isRate ? std::round(line->rand_value * 10000) / 10000 : line->rand_value;
  const auto range = row->attri_range();
  text_->text(ColorDefine::GetColorHtmlStringByColorId(
      row->attri_quality(), Battle::GetAttributeName(row->attri_id()) + "+" + number(value)));
  range_->text(ColorDefine::GetColorHtmlStringByColorId(
      ColorDefine::COLOR_ID_WHITE, ExtensionUtil::ToLanguage(kRange, number((*range)[0]), number((*range)[1]))));
}

// ---- Rolling the lines

void EnchantMiddleView::OnCreate() {
  piece_->Context = PanelName::StrengthenPanel;
  for (const auto& part : unused_) part.show(false);
  // Slots are counted from 1 and lines_ from 0. The lambdas capture slot by value, so each line
  // keeps its own number.
  for (int32_t slot = 1; slot <= ATTR_NUM; slot++) {
    const auto& line = lines_[slot - 1];
    line->open->react(reactionOf(this, [this, slot] { ShowEnchantMessageBox(slot); }));
    line->lock->react(reactionOf(this, [this, slot](bool isOn) { OnSlotToggleValueChanged(slot, isOn); }));
  }
}

void EnchantMiddleView::OnEnable() {
  listen(ForgeEvent::ForgeEvent_UpdateEnchantItem, &EnchantMiddleView::UpdateEnchantItem);
  // After a refusal the piece is unchanged, but a switch that he has just moved is not. Drawing
  // everything again puts it back to the state of the piece.
  listen(RPCEvents::Refused, &EnchantMiddleView::RefreshContent);
  watchPlayer(*this, "enchant_free_count", bind(this, &EnchantMiddleView::RefreshEnchantNum));
  RefreshContent();
}

void EnchantMiddleView::SetData(const Ref<EquipItemInfo>& itemInfo) {
  SCRIPTED(SetData, itemInfo);
  // Compares objects, not ids, so a new object for the same piece still gets the full redraw. The
  // costs are renewed in either case, since they depend on the number of locks. Null goes on
  // below, so that an emptied place is drawn as empty.
  if (itemInfo && itemInfo == _equipItemInfo) return RefreshCostItem();  // a lock that he has just set stays
  _equipItemInfo = itemInfo;
  // None means that there is nothing to roll. A special or perfect material stays chosen from one
  // piece to the next as long as they have lines; coming from None, it starts at Normal.
  if (!itemInfo || itemInfo->EnchantList().empty())
    _state = EnchantType::None;
  else if (_state == EnchantType::None)
    _state = EnchantType::Normal;
  RefreshContent();
}

void EnchantMiddleView::RefreshContent() {
  SCRIPTED(RefreshContent);
  constexpr int32_t kStairText = 21623;
  const auto data = ofPlayer<StrengthenData>();
  piece_->SetItemDataWithBaseItemInfo(_equipItemInfo);
  RefreshEnchantNum();
  const auto rolled = _equipItemInfo ? _equipItemInfo->EnchantList() : std::vector<Ref<PbEnchant>>();
  for (int32_t i = 0; i < ATTR_NUM; i++) {
    // Found by slot_id and not by place in the list: if only slots 1 and 3 are rolled, the second
    // view gets null and the third gets its own line.
    const auto line = std::ranges::find(rolled, uint32_t(i + 1), [](const auto& one) { return one->slot_id; });
    lines_[i]->show(i + 1, line == rolled.end() ? nullptr : *line);
    setUsable(*lines_[i]->open, bool(_equipItemInfo));
  }
  setUsable(*roll_, bool(_equipItemInfo));
  score_->text(_equipItemInfo ? toText(data->GetEnchantScore(_equipItemInfo)) +
                                    ExtensionUtil::ToLanguage(kStairText, _equipItemInfo->EnchantStair())
                              : "0");
  // Has to come after the loop, like the costs below: both count the switches that show() has just
  // set.
  RefreshToggleByLockNum();
  RefreshCostItem();
  if (_equipItemInfo) RefreshEnchantTip();
  RefreshUpgradeRequirementInfo();
}

void EnchantMiddleView::RefreshEnchantTip() { SCRIPTED(RefreshEnchantTip); }
void EnchantMiddleView::OnCancel() { SCRIPTED(OnCancel); }
void EnchantMiddleView::CancleAction() { SCRIPTED(CancleAction); }

// Takes the rolled lines by their switch on the screen, not by lock_state, so a lock counts before
// the server has answered. Without an argument value_or compares the switch with itself, which
// lets every rolled line through. The pointers belong to lines_.
std::vector<EnchantLineView*> EnchantMiddleView::lines(std::optional<bool> isLocked) const {
  std::vector<EnchantLineView*> rolled;
  for (const auto& line : lines_)
    if (line->line() && isLocked.value_or(line->lock->on()) == line->lock->on()) rolled.push_back(line.get());
  return rolled;
}

// He may lock two lines, but never all of them.
void EnchantMiddleView::RefreshToggleByLockNum() {
  SCRIPTED(RefreshToggleByLockNum);
  // One line gives 0, two give 1, three or more give 2. With no lines the unsigned subtraction
  // wraps round to a huge number, but then the loop below has nothing to visit.
  const size_t most = std::min<size_t>(lines().size(), 3) - 1;
  const bool mayLockMore = lines(true).size() < most;
  // A switch that is on stays visible even at the limit, or he couldn't take the lock off again.
  for (EnchantLineView* line : lines()) line->lock.show(mayLockMore || line->lock->on());
}

void EnchantMiddleView::OnSlotToggleValueChanged(int32_t slot, bool flag) {
  SCRIPTED(OnSlotToggleValueChanged, slot, flag);
  if (!_equipItemInfo) return;
  EnchantManager::Instance()->RequestUpdateSlotState(_equipItemInfo->SubType(), slot, flag ? 0 : 1);
  // Done at once and not on the answer, so that he can't go over the limit by switching quickly.
  RefreshToggleByLockNum();
}

void EnchantMiddleView::RefreshEnchantNum() {
  SCRIPTED(RefreshEnchantNum);
  constexpr int32_t kFreeText = 21607;
  const int32_t most = global_params_helper::GetEnchantFreeCount();
  // The player's count is of those used: with 3 allowed and 1 used, 2 are left.
  const int32_t left = most - PlayerAvatar::Player()->enchant_free_count();
  freeTimes_->text(ExtensionUtil::ToLanguage(kFreeText, left, most));
  free_.show(left >= 1 && !ofPlayer<StrengthenData>()->IsUnlockedEquipsMeetSore());
}

// The second cell takes the better material that he may add.
void EnchantMiddleView::RefreshCostItem() {
  SCRIPTED(RefreshCostItem);
  firstDot_.show(ofPlayer<StrengthenData>()->IsFirstSlotCanUnlock(_equipItemInfo));
  // The empty frame gives way when a special or perfect material takes the second cell. None shows
  // the lock marks instead of the plus.
  const bool hasBetter = _state == EnchantType::Special || _state == EnchantType::Perfect;
  frame_.show(!hasBetter);
  plus_.show(_state != EnchantType::None);
  costLock_.show(_state == EnchantType::None);
  frameLock_.show(_state == EnchantType::None);
  // Cleared before the returns below, or the costs of an earlier piece would stay.
  for (const auto& cell : costs_) cell->Clear();
  // The cost depends on the stair, on how many lines are locked and on the chosen type, so a
  // change of any of them calls for a refresh.
  const auto costs = _equipItemInfo ? GameData::enchant_cost_helper::GetCostInfoByEnchantType(
                                          _equipItemInfo->EnchantStair(), int32_t(lines(true).size()), _state)
                                    : nullptr;
  if (!costs) return;
  const int32_t materials[] = {global_params_helper::number(Id::common_enchant_item_i),
                               global_params_helper::number(Id::special_enchant_item_i),
                               global_params_helper::number(Id::perfect_enchant_item_i)};
  for (size_t i = 0; i < std::min(std::size(costs_), costs->keys.size()); i++) {
    const int32_t item = costs->keys[i];
    // Stops at the first item that isn't an enchanting material instead of passing over it: if
    // such an item comes first, no cell is filled.
    if (std::ranges::count(materials, item) == 0) return;
    costs_[i]->SetItemDataWithGrey(item, item_helper::GetMyMoneyCountByItemId(item), costs->values[i]);
  }
}

void EnchantMiddleView::UpdateEnchantItem(int32_t type) {
  SCRIPTED(UpdateEnchantItem, type);
  // Only the costs depend on the type. The lines aren't drawn again, so the switches keep their
  // places.
  _state = type;
  if (_equipItemInfo) RefreshEnchantTip();
  RefreshCostItem();
}

void EnchantMiddleView::RefreshUpgradeRequirementInfo() {
  SCRIPTED(RefreshUpgradeRequirementInfo);
  constexpr int32_t kReady = 21632, kScore = 21627, kHighest = 21628, kUpgrade = 21633, kRoll = 21634;
  const bool canUpgrade = ofPlayer<StrengthenData>()->CanEnchantUpgrade(_equipItemInfo);
  rollDot_.show(canUpgrade);
  // One button serves for both, and OnClickEnchant decides by the same CanEnchantUpgrade what a
  // click does.
  rollLabel_->text(ExtensionUtil::ToLanguage(canUpgrade ? kUpgrade : kRoll));
  // Emptied first, because the returns below leave one or both of the texts as they are.
  neededStair_->text("");
  neededScore_->text(canUpgrade ? ExtensionUtil::ToLanguage(kReady) : "");
  if (!_equipItemInfo || canUpgrade) return;
  const int32_t part = _equipItemInfo->SubType(), stair = _equipItemInfo->EnchantStair();
  const int32_t score = GameData::enchant_data_helper::GetNextLevelScore(part, stair);
  const int32_t equipStair = GameData::enchant_data_helper::GetNextLevelEquipStair(part, stair);
  // A 0 for either requirement is taken to mean that there is no higher stair.
  if (score == 0 || equipStair == 0) return neededScore_->text(ExtensionUtil::ToLanguage(kHighest));
  neededScore_->text(ExtensionUtil::ToLanguage(kScore, score));
  neededStair_->text(global_params_helper::GetStairName(equipStair) + global_params_helper::GetEquipTypeName(part));
}

// ---- What he is asked

Question::Action EnchantMiddleView::forThisPiece(void (EnchantMiddleView::*action)()) {
  // He may answer when another piece is shown or the view is gone. The id and the cell are
  // therefore copied when the question is put and compared when he answers; if either differs,
  // nothing happens. The piece is read right here, so there must be one when this is called.
  return [view = Handle(this), action, id = _equipItemInfo->Id(), cell = _equipItemInfo->GridPosition()] {
    const auto piece = view ? view->_equipItemInfo : nullptr;
    if (piece && piece->Id() == id && piece->GridPosition() == cell) (view.get()->*action)();
  };
}

void EnchantMiddleView::OnClickEnchant() {
  SCRIPTED(OnClickEnchant);
  constexpr int32_t kAskUpgrade = 21629, kUpgrade = 21640, kNoUpgrade = 21639, kStop = 21638, kGoOn = 21637;
  if (!_equipItemInfo || isStillPaying(ACTION_ENCHANT_COMMON_REQ)) return;  // he hasn't seen the new lines yet
  // A possible upgrade is offered in place of a roll, and declining it doesn't roll either. In the
  // warning the buttons are turned round: the sure one stops, and the cancel one goes on to roll.
  if (ofPlayer<StrengthenData>()->CanEnchantUpgrade(_equipItemInfo))
    ask({.text = kAskUpgrade,
         .sure = kUpgrade,
         .onSure = forThisPiece(&EnchantMiddleView::upgrade),
         .cancel = kNoUpgrade});
  else if (const int32_t warned = warning(); warned != 0)
    ask({.text = warned,
         .sure = kStop,
         .onSure = bind(this, &EnchantMiddleView::CancleAction),
         .cancel = kGoOn,
         .onCancel = forThisPiece(&EnchantMiddleView::roll)});
  else
    roll();
}

// Returns the text id of the question to put before a roll, or 0 for none. Only one is asked, and
// the stair that is too low for a sufficient score goes before the good line that isn't locked.
int32_t EnchantMiddleView::warning() const {
  constexpr int32_t kGoodLineFree = 21630, kStairTooLow = 21636;
  const auto data = ofPlayer<StrengthenData>();
  if (data->IsEnchantScoreMeet(_equipItemInfo) && !data->IsEnchantStairMeet(_equipItemInfo)) return kStairTooLow;
  return CheckHaveGoodAttr() && !ExtraFilter() ? kGoodLineFree : 0;
}

bool EnchantMiddleView::CheckHaveGoodAttr() const {
  SCRIPTED(CheckHaveGoodAttr);
  // Only free lines matter, since the warning is about good lines that he hasn't locked.
  return std::ranges::any_of(lines(false), [](const EnchantLineView* line) {
    const auto row = rowOf(line);
    return row && row->is_broadcast() == 1;
  });
}

// He has locked the two best lines.
bool EnchantMiddleView::ExtraFilter() const {
  SCRIPTED(ExtraFilter);
  const auto quality = [](const EnchantLineView* line) {
    const auto row = rowOf(line);
    return row ? row->attri_quality() : 0;
  };
  const auto locked = lines(true), free = lines(false);
  // Compares the worse of the locked lines with the best free one. Locked 5 and 4 against free 4
  // and 2 gives 4 >= 4, so no warning; locked 5 and 3 would give one if a free line is good. The
  // check for empty has to come first, because std::ranges::max must not be given an empty range.
  return locked.size() == 2 && !free.empty() &&
         quality(std::ranges::min(locked, {}, quality)) >= quality(std::ranges::max(free, {}, quality));
}

// Neither this nor upgrade() checks the piece; they are reached after the check in OnClickEnchant
// or through forThisPiece.
void EnchantMiddleView::roll() { EnchantManager::Instance()->RequestEnchant(_equipItemInfo->SubType(), _state); }
void EnchantMiddleView::upgrade() { EnchantManager::Instance()->RequestUpgradeEnchantStair(_equipItemInfo->SubType()); }

void EnchantMiddleView::ShowEnchantMessageBox(int32_t slot) {
  SCRIPTED(ShowEnchantMessageBox, slot);
  constexpr int32_t kQuestion = 21618;
  if (!_equipItemInfo) return;
  const auto cost = GameData::enchant_data_helper::GetSlotUnlockCostBySlotId(_equipItemInfo->SubType(), slot);
  // Without a known cost there is nothing to ask, and the slot can't be opened from here.
  if (!cost) return;
  // Kept in a member because forThisPiece takes only methods without arguments; OnClickUnlock
  // reads it when he agrees.
  click_slot_index = slot;
  ask({.title = LangEnum::COPY_PROMPT,
       .text = ExtensionUtil::ToLanguage(kQuestion, item_helper::GetItemName((*cost)[0]), (*cost)[1]),
       .onSure = forThisPiece(&EnchantMiddleView::OnClickUnlock),
       .onCancel = bind(this, &EnchantMiddleView::OnCancel)});
}

void EnchantMiddleView::OnClickUnlock() {
  SCRIPTED(OnClickUnlock);
  EnchantManager::Instance()->RequestUnlockSlot(_equipItemInfo->SubType(), click_slot_index);
}

void EnchantMiddleView::ShowItemList() {
  SCRIPTED(ShowItemList);
  // EnchantView hears this and opens the choice. With None there are no lines to roll, so there is
  // no material to choose.
  if (_equipItemInfo && _state != EnchantType::None)
    EventDispatcher::TriggerEvent(ForgeEvent::ForgeEvent_ShowEnchantItemList, _equipItemInfo);
}

// ---- The choice of a material

void EnchantItemView::SetData(const Ref<EquipItemInfo>& itemInfo) {
  SCRIPTED(SetData, itemInfo);
  constexpr int32_t kSpecialText = 21621, kPerfectText = 21622;
  if (!itemInfo) return;
  special_.show(*itemInfo, EnchantType::Special, global_params_helper::number(Id::special_enchant_item_i),
                kSpecialText);
  perfect_.show(*itemInfo, EnchantType::Perfect, global_params_helper::number(Id::perfect_enchant_item_i),
                kPerfectText);
}

void EnchantItemView::Material::show(const EquipItemInfo& piece, int32_t enchantType, int32_t itemId, int32_t textId) {
  const auto lines = piece.EnchantList();
  // This view has no switches, so the locks are counted from the piece itself.
  const auto locked = std::ranges::count_if(lines, [](const auto& line) { return line->lock_state == kLocked; });
  const auto costs =
      GameData::enchant_cost_helper::GetCostInfoByEnchantType(piece.EnchantStair(), int32_t(locked), enchantType);
  // If there is no cost for this stair and number of locks, the needed number is 0.
  cell->SetItemDataWithGrey(itemId, item_helper::GetMyMoneyCountByItemId(itemId),
                            costs ? costs->TryGetValue(itemId) : 0);
  name->text(item_helper::GetItemName(itemId).str());
  description->text(ExtensionUtil::ToLanguage(textId));
}

void EnchantItemView::AddSpectialItem() {
  SCRIPTED(AddSpectialItem);
  choose(EnchantType::Special);
}
void EnchantItemView::AddPerfectItem() {
  SCRIPTED(AddPerfectItem);
  choose(EnchantType::Perfect);
}
void EnchantItemView::TakeOff() {
  SCRIPTED(TakeOff);
  // Back to Normal and not to None, which stands for a piece without lines.
  choose(EnchantType::Normal);
}
void EnchantItemView::choose(int32_t enchantType) {
  // EnchantMiddleView takes the type over in UpdateEnchantItem and renews its costs.
  EventDispatcher::TriggerEvent(ForgeEvent::ForgeEvent_UpdateEnchantItem, enchantType);
  CloseView();
}
void EnchantItemView::CloseView() {
  SCRIPTED(CloseView);
  Visible(false);
}

// ---- The tab

void EnchantView::OnEnable() {
  listen(ForgeEvent::ForgeEvent_ShowEnchantItemList, &EnchantView::ShowItemList);
  // The choice starts closed whenever the tab is enabled, until the event asks for it.
  materials_->Visible(false);
}

void EnchantView::EquipmentChanged(const Ref<EquipItemInfo>& newItem) {
  SCRIPTED(EquipmentChanged, newItem);
  middle_->SetData(newItem);
}

void EnchantView::ShowItemList(const Ref<EquipItemInfo>& itemInfo) {
  SCRIPTED(ShowItemList, itemInfo);
  // Filled before it is shown, so that the numbers of an earlier piece don't appear first.
  materials_->SetData(itemInfo);
  materials_->Visible(true);
}

}  // namespace ModuleForge

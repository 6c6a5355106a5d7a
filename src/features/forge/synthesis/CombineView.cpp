/*
 * Shows one recipe and makes it: the fixed materials in the top cells, the base items, base runes
 * or chosen pieces in the bottom ones, then the product and the chance. Of item_, rune_ and
 * equip_.row at most one is set, and counting, starting anew and the buttons go by which it is.
 * For equipment the player fills the bottom cells: a cell asks for the chooser by an event, and
 * other events put pieces in or take them out. The buttons check the materials and hand the
 * recipe's id to CombineManager, whose answer sets the recipe anew.
 */
#include "features/forge/synthesis/CombineView.h"

#include "common/TessikUtils.h"
#include "core/ExtensionUtil.h"
#include "core/log/LoggerHelper.h"
#include "events/BagEvents.h"
#include "events/CombineEvents.h"
#include "features/forge/forgeRules.h"
#include "features/forge/synthesis/CombineManager.h"
#include "items/BagData.h"
#include "items/itemCreators.h"
#include "kernel/Method.h"
#include "tables/item/combine_helper.h"
#include "tables/item/item_helper.h"
#include "ui/dialogs/questions.h"
#include "ui/dialogs/RulesButton.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/ToolTipsManager.h"
#include "ui/widgets/effects/ReorderUISortingOrder.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleCombine {

using GameData::combine_helper;
using GameData::item_helper;

DESCRIBE(CombineItem, CombineView)

constexpr int32_t kTooFew = 19000;

// ---- A cell

void CombineItem::OnCreate() {
  cell_->IsClickable(false);
  plus_.show(false);
}

void CombineItem::SetItemInfo(const Ref<BaseItemInfo>& itemInfo, int32_t needCount) {
  SCRIPTED(SetItemInfo, itemInfo, needCount);
  // A cell holds either a required item or a chosen stack, so setting one drops the other. needed_
  // has to be set before ItemId() is used, which reads it.
  stack_ = nullptr;
  needed_ = itemInfo;
  const int64_t owned = combine_helper::GetMaterialCount(ItemId());
  // With 3 owned of 5 needed the last argument is 1, and the cell turns grey.
  cell_->SetItemDataWithGrey(ItemId(), owned, needCount, owned < needCount ? 1 : 0);
  plus_.show(false);
}

void CombineItem::SetBaseItemInfo(const Ref<BaseItemInfo>& info) {
  SCRIPTED(SetBaseItemInfo, info);
  needed_ = nullptr;
  stack_ = info;
  cell_->SetItemDataWithBaseItemInfo(info);
  // Null empties the cell and offers the plus, by which a piece can be chosen.
  plus_.show(!info);
}

void CombineItem::OnTakeoff(const Ref<BaseItemInfo>& equipInfo) {
  SCRIPTED(OnTakeoff, equipInfo);
  // Without the null check a null would match a cell that has no stack, also one with a required
  // item, and wipe it.
  if (equipInfo && stack_ == equipInfo) SetBaseItemInfo(nullptr);
}

int32_t CombineItem::ItemId() const {
  GETTER(ItemId);
  // 0 for a cell that is empty or holds a chosen stack.
  return needed_ ? needed_->Id() : 0;
}

void CombineItem::DecreaseHadNum() {
  SCRIPTED(DecreaseHadNum);
  cell_->DecreaseHadNum();
}

void CombineItem::Clear() {
  SCRIPTED(Clear);
  SetBaseItemInfo(nullptr);
  // SetBaseItemInfo(nullptr) has just shown the plus, and a cleared cell must not invite a choice.
  plus_.show(false);
}

void CombineItem::OnClickBtn() {
  SCRIPTED(OnClickBtn);
  const auto tip = [](const Ref<BaseItemInfo>& shown, int32_t context) {
    ToolTipsManager::Instance()->ShowItemTip(shown, context, EquipTipShowType::HaveAndCompare);
  };
  if (needed_)
    tip(needed_, 0);
  else if (stack_)
    tip(stack_, PanelName::Combine);  // with the button that takes it out
  else if (plus_)
    EventDispatcher::TriggerEvent(CombineEvents::SELECT_EQUIP, index);
}

// ---- Where the cells stand

void CombineView::OnCreate() {
  glow_->Position({19, 34, 0});
  for (eng::Node* row : {&*topRow_, &*bottomRow_}) row->getOrAdd<ReorderUISortingOrder>();
  // The cell sends this index with SELECT_EQUIP, and OnPutOn needs it again to find the cell that
  // gets the piece.
  for (size_t i = 0; i < kBottom; i++) bottom_[i]->index = int32_t(i);
  itemBar_->onClickCombine.AddListener(bind(this, &CombineView::OnClickCombineItems));
  itemBar_->onNumChange.AddListener(bind(this, &CombineView::OnNumChange));
  runeBar_->onClickCombine.AddListener(bind(this, &CombineView::OnClickCombineRune));
  equipBar_->onClickAdd.AddListener(bind(this, &CombineView::OnClickAdd));
  equipBar_->onClickCombine.AddListener(bind(this, &CombineView::OnClickCombineEquip));
}

void CombineView::OnEnable() {
  listen(CombineEvents::SELECT_EQUIP, &CombineView::OnSelectEquip);
  listen(CombineEvents::PUT_ON, &CombineView::OnPutOn);
  listen(CombineEvents::TAKE_OFF, &CombineView::OnTakeoff);
  listen(CombineEvents::COMBINE_SUCCESS, &CombineView::OnCombineSuccess);
  listen(CombineEvents::COMBINE_FAILED, &CombineView::OnCombineFailed);
  for (const auto& event : {BagEvents::ModifyItem, BagEvents::AddItem, BagEvents::DelItem})
    listen(event, &CombineView::takeOutWhatHasGone);
  keepCurrent(this, {kHisThings, "money_gold", "money_diamond", "money_bind_diamond", "cast_soul_jade"},
              &CombineView::countAnew);
}

// Shows as many cells as there are places, and of the lines only the one for that exact count: 3
// places show cells 0 to 2 and lines[2] alone.
template<size_t most> static void place(const View<CombineItem> (&cells)[most], const Child<eng::Node> (&lines)[most],
                                        std::initializer_list<Vec2> places) {
  for (size_t i = 0; i < most; i++) {
    cells[i].show(i < places.size());
    lines[i].show(i + 1 == places.size());
    if (i < places.size()) cells[i].node().localPos({places.begin()[i].x, places.begin()[i].y, 0});
  }
}

template<size_t most> static void require(const View<CombineItem> (&cells)[most], const IntIntDictionary& needs) {
  // Only cells that have a need are written; the others keep their content and rely on place()
  // having hidden them.
  for (int32_t i = 0; i < std::min<int32_t>(needs.Count(), most); i++)
    cells[i]->SetItemInfo(ItemInfoCreator::CreateItemInfo(needs.keys[i], 1), needs.values[i]);
}

// The table ends at 5 cells, so the count must lie within it; callers check or clamp theirs
// against kBottom first. All cells are emptied, so what the player had chosen is gone, and base
// items must be filled in afterwards.
void CombineView::arrangeBottom(int32_t cells) {
  static const std::initializer_list<Vec2> kPlaces[] = {{},
                                                        {{150, -70}},
                                                        {{-10, -70}, {310, -70}},
                                                        {{-10, -70}, {150, -70}, {310, -70}},
                                                        {{10, -10}, {290, -10}, {10, -150}, {290, -150}},
                                                        {{50, 0}, {250, 0}, {0, -150}, {150, -150}, {300, -150}}};
  place(bottom_, bottomLines_, kPlaces[cells]);
  for (const auto& cell : bottom_) cell->SetBaseItemInfo(nullptr);
}

bool CombineView::arrange(const GameData::LuaConfigData& row, int32_t id, const Ref<IntIntDictionary>& materials,
                          Bottom bottom) {
  static const std::initializer_list<Vec2> kPlaces[] = {
      {}, {{160, -10}}, {{60, -10}, {260, -10}}, {{0, 0}, {160, 0}, {320, 0}}};
  const auto refuse = [&](const char* column, int32_t entries) {
    LoggerHelper::Error(fmt("{0}.xml配置表ID={1}的{2}数量不正确:{3}", row.type().shortName(), id, column, entries));
    return false;
  };
  // Both counts are checked before a cell is touched, as they are used to index the tables of
  // places. The top row may be empty, the bottom one may not.
  const int32_t topCells = materials->Count();
  if (topCells > int32_t(kTop)) return refuse("__materials", topCells);
  if (bottom.cells < 1 || bottom.cells > int32_t(kBottom)) return refuse(bottom.column, bottom.entries);
  place(top_, topLines_, kPlaces[topCells]);
  require(top_, *materials);
  arrangeBottom(bottom.cells);
  return true;
}

static int32_t productOf(const Ref<IntIntDictionary>& products) {
  return products->Count() == 0 ? 0 : products->keys[0];
}

void CombineView::show(KContainer* bar, const Ref<IntIntDictionary>& products, int32_t chance) {
  // At most one bar is visible; null, as Clear passes it, hides all three and the help too.
  for (const Found<KContainer> one :
       std::initializer_list<KContainer*>{itemBar_.get(), runeBar_.get(), equipBar_.get()})
    one->Visible(one == bar);
  help_.show(bar == equipBar_.get());
  product_->SetItemData(productOf(products));
  chance_->text(fmt("{0}%", chance));
}

// ---- What it shows

void CombineView::SetCombineInfoByItem(const Ref<GameData::combine_items>& combineItem) {
  SCRIPTED(SetCombineInfoByItem, combineItem);
  SetCurrentEquipType(CombineShowEquipType::None, false);
  item_ = combineItem;
  rune_ = nullptr;
  equip_.row = nullptr;
  const Ref<IntIntDictionary> bases = item_->base_items();
  if (!arrange(*item_, item_->id(), item_->materials(), {bases->Count(), "__base_items", bases->Count()})) return;
  require(bottom_, *bases);
  show(itemBar_.get(), item_->complex(), item_->success_rate());
  itemBar_->SetInfo(item_);
}

void CombineView::SetCombineInfoByRune(const Ref<GameData::combine_rune>& combineRune) {
  SCRIPTED(SetCombineInfoByRune, combineRune);
  SetCurrentEquipType(CombineShowEquipType::None, false);
  item_ = nullptr;
  rune_ = combineRune;
  equip_.row = nullptr;
  const Ref<IntIntDictionary> bases = rune_->base_rune();
  if (!arrange(*rune_, rune_->id(), rune_->materials(), {bases->Count(), "__base_rune", bases->Count()})) return;
  require(bottom_, *bases);
  show(runeBar_.get(), rune_->complex(), rune_->success_rate());
  runeBar_->SetInfo(rune_);
}

void CombineView::SetCombineInfoByEquip(const Ref<GameData::combine_equips>& combineEquip) {
  SCRIPTED(SetCombineInfoByEquip, combineEquip);
  const auto brokenChances = GameData::combine_equips_extent_helper::GetBrokenSuccessRate(combineEquip);
  item_ = nullptr;
  rune_ = nullptr;
  // equip_ gets its row and type before mostCells() and chance() are asked, for no recipe is
  // passed to them.
  equip_.row = combineEquip;
  SetCurrentEquipType(
      brokenChances && brokenChances->Count() > 0 ? CombineShowEquipType::CommonEquip : CombineShowEquipType::None,
      false);
  if (!arrange(*combineEquip, combineEquip->id(), combineEquip->materials(),
               {equip_.mostCells(), "__equip_materials", int32_t(combineEquip->equip_materials()->size())}))
    return;
  show(equipBar_.get(), combineEquip->complex(), equip_.chance(0));
  equipBar_->SetInfo(combineEquip);
}

void CombineView::Clear() {
  SCRIPTED(Clear);
  item_ = nullptr;
  rune_ = nullptr;
  equip_.row = nullptr;
  place(top_, topLines_, {{0, 0}, {160, 0}, {320, 0}});
  arrangeBottom(kBottom);
  for (const auto& cell : top_) cell->Clear();
  for (const auto& cell : bottom_) cell->Clear();
  show(nullptr, make<IntIntDictionary>(), 0);
  chooser_->Visible(false);
}

void CombineView::OnNumChange(int64_t count) {
  SCRIPTED(OnNumChange, count);
  if (item_) product_->SetItemData(productOf(item_->complex()), count);
}

void CombineView::OnCombineSuccess(uint32_t combineId) {
  SCRIPTED(OnCombineSuccess, combineId);
  showAnew(combineId);
}
void CombineView::OnCombineFailed(uint32_t combineId) {
  SCRIPTED(OnCombineFailed, combineId);
  showAnew(combineId);
}

// What the synthesis has used, or not, shows when the recipe begins anew.
void CombineView::showAnew(uint32_t combineId) {
  const int32_t id = int32_t(combineId);
  // An id other than that of the shown recipe does nothing, so a late answer can't bring back a
  // recipe that the player has left.
  if (item_ && item_->id() == id)
    SetCombineInfoByItem(item_);
  else if (equip_.row && equip_.row->id() == id)
    SetCombineInfoByEquip(equip_.row);
  else if (rune_ && rune_->id() == id)
    SetCombineInfoByRune(rune_);
}

// The count and the pieces that he has chosen stay.
void CombineView::countAnew() {
  if (item_) {
    require(top_, *item_->materials());
    require(bottom_, *item_->base_items());
    itemBar_->countAnew();
  } else if (rune_) {
    require(top_, *rune_->materials());
    require(bottom_, *rune_->base_rune());
  } else if (equip_.row) {
    // require() writes the full owned count again, so the chosen pieces have to be taken off it
    // once more.
    require(top_, *equip_.row->materials());
    for (const auto& stack : chosenStacks()) countAsUsed(*stack);
  }
}

void CombineView::OnClickTips() {
  SCRIPTED(OnClickTips);
  const auto texts = equip_.row ? Ref<List<int32_t>>(equip_.row->tips()) : nullptr;
  if (!texts || texts->size() == 0) return;
  const auto parts = make<List<std::string>>();
  // The first id is the text itself and the others are the parts handed to it, hence the start at
  // 1.
  for (size_t i = 1; i < texts->size(); i++) parts->items.push_back(ExtensionUtil::ToLanguage((*texts)[i]));
  showRules(&help_.node(), ExtensionUtil::ToLanguage((*texts)[0], Ref<AnyList>(parts)), TipsDirection::TopLeft);
}

// ---- The pieces that he chooses

void CombineView::SetCurrentEquipType(int32_t equipType, bool needClear) {
  SCRIPTED(SetCurrentEquipType, equipType, needClear);
  equip_.type = equipType;
  chooser_->Visible(false);
  // Each button leads to the other type, so the one for the current type is hidden.
  toBroken_.show(equipType == CombineShowEquipType::CommonEquip);
  toCommon_.show(equipType == CombineShowEquipType::BrokenEquip);
  // The methods that set a recipe pass false and arrange the cells themselves. The two buttons
  // pass true, which empties the bottom cells and shows the chance for no pieces.
  if (!needClear || !equip_.row) return;
  // Clamped because arrange(), which refuses a count out of range, isn't called here.
  arrangeBottom(std::clamp<int32_t>(equip_.mostCells(), 1, kBottom));
  UpdateSuccessRate();
}

void CombineView::ChangeToCommonEquip() {
  SCRIPTED(ChangeToCommonEquip);
  SetCurrentEquipType(CombineShowEquipType::CommonEquip, true);
}
void CombineView::ChangeToBrokenEquip() {
  SCRIPTED(ChangeToBrokenEquip);
  SetCurrentEquipType(CombineShowEquipType::BrokenEquip, true);
}

Stacks CombineView::chosenStacks() const {
  Stacks stacks;
  for (const auto& cell : bottom_)
    if (cell->stack()) stacks.push_back(cell->stack());
  return stacks;
}

void CombineView::UpdateSuccessRate() {
  SCRIPTED(UpdateSuccessRate);
  chance_->text(fmt("{0}%", equip_.chance(int32_t(chosenStacks().size()))));
}

void CombineView::OnSelectEquip(int32_t index) {
  SCRIPTED(OnSelectEquip, index);
  if (equip_.row) chooser_->show(equip_, index, chosenStacks());
}

void CombineView::OnPutOn(int32_t index, const Ref<BaseItemInfo>& stack) {
  SCRIPTED(OnPutOn, index, stack);
  chooser_->Visible(false);
  if (!equip_.row) return;
  itemAt(bottom_, index)->SetBaseItemInfo(stack);
  // The stack is dereferenced here, so PUT_ON must not come without one.
  countAsUsed(*stack);
  takeOutWhatHasGone();  // it may have gone while he chose
}

void CombineView::countAsUsed(const BaseItemInfo& stack) {
  // A chosen piece can be the same item as a fixed material; it can't serve as both, so the owned
  // number in the top cell goes down.
  for (const auto& cell : top_)
    if (cell->ItemId() == stack.Id()) cell->DecreaseHadNum();
}

void CombineView::OnTakeoff(const Ref<BaseItemInfo>& stack) {
  SCRIPTED(OnTakeoff, stack);
  if (!equip_.row) return;
  for (const auto& cell : bottom_) cell->OnTakeoff(stack);
  UpdateSuccessRate();
}

// A piece that was moved, worn or sold is no longer where its cell would take it from.
void CombineView::takeOutWhatHasGone() {
  // The bag events come here whatever recipe is shown, but only equipment has chosen stacks in its
  // cells.
  if (!equip_.row) return;
  for (const auto& cell : bottom_)
    if (const auto stack = cell->stack(); stack && !isStillIn(stack->BagTypeForCombine, stack))
      cell->SetBaseItemInfo(nullptr);
  UpdateSuccessRate();
}

void CombineView::OnClickAdd() {
  SCRIPTED(OnClickAdd);
  if (!equip_.row) return;
  const Stacks found = equip_.candidates();
  if (found.empty()) TessikUtils::FloatTips(kTooFew);
  // Starts at cell 0 and overwrites earlier choices. With 4 cells and 2 candidates, cells 2 and 3
  // are emptied; without candidates all 4 are.
  for (int32_t i = 0; i < std::min<int32_t>(equip_.mostCells(), kBottom); i++)
    bottom_[i]->SetBaseItemInfo(size_t(i) < found.size() ? found[i] : nullptr);
  UpdateSuccessRate();
}

// ---- Making it

// Equal items count together.
bool CombineView::CheckCondition(const Ref<IntIntDictionary>& condition) const {
  SCRIPTED(CheckCondition, condition);
  OrderedMap<int32_t, int64_t> counts;
  // Two entries of one item, for 2 and for 3, need 5 together; checked one by one, an owned count
  // of 4 would pass both.
  for (const auto& [id, count] : *condition) counts.getOrAdd(id) += count;
  for (const auto& [id, count] : counts)
    if (combine_helper::GetMaterialCount(id) < count) return false;
  return true;
}

void CombineView::OnClickCombineItems(int32_t times) {
  SCRIPTED(OnClickCombineItems, times);
  constexpr int32_t kTitle = 33013, kUsesBound = 19899;
  if (!item_) return;
  if (!CheckCondition(item_->ext_cost()) || !CheckCondition(item_->materials())) return TessikUtils::FloatTips(kTooFew);
  // Id and count are copied, so a yes to the question still makes this recipe if another one is
  // shown by then.
  const auto combine = [id = item_->id(), times] { CombineManager::Instance()->CombineItem(id, times); };
  if (item_helper::IsSeal(productOf(item_->complex())) && needsBoundMaterial())
    askIfSure({.title = kTitle, .text = kUsesBound, .onSure = combine});
  else
    combine();
}

bool CombineView::needsBoundMaterial() const {
  const auto isAnyBound = [](const Ref<IntIntDictionary>& items, int32_t bag) {
    // One bound stack of a fitting item is enough, however many unbound ones lie beside it.
    for (const auto stacks = BagDataManager::ofPlayer(bag)->GetAllItemList(); const auto& stack : *stacks)
      if (stack->IsBind() && items->IndexOf(stack->Id()) >= 0) return true;
    return false;
  };
  return isAnyBound(item_->materials(), BagType::ItemBag) || isAnyBound(item_->base_items(), BagType::SealBag);
}

void CombineView::OnClickCombineRune() {
  SCRIPTED(OnClickCombineRune);
  constexpr int32_t kLevelTooLow = 19020;
  if (!rune_) return;
  // The level comes first, so a player whose level is too low is told that and not that materials
  // are lacking.
  if (PlayerAvatar::Player()->level() < rune_->level_need()) return TessikUtils::FloatTips(kLevelTooLow);
  if (!CheckCondition(rune_->base_rune()) || !CheckCondition(rune_->materials()))
    return TessikUtils::FloatTips(kTooFew);
  CombineManager::Instance()->CombineRune(rune_->id());
}

void CombineView::OnClickCombineEquip() {
  SCRIPTED(OnClickCombineEquip);
  constexpr int32_t kNoSuchCount = 19014;
  if (!equip_.row) return;
  const Stacks stacks = chosenStacks();
  const auto count = int32_t(stacks.size());
  // Too few pieces and a number that the recipe doesn't take get different tips: if 3 is the
  // fewest and accepts(4) is false, 2 pieces give kTooFew and 4 give kNoSuchCount.
  if (!CheckCondition(equip_.row->materials()) || count < equip_.fewestCells()) return TessikUtils::FloatTips(kTooFew);
  if (!equip_.accepts(count)) return TessikUtils::FloatTips(kNoSuchCount);
  CombineManager::Instance()->CombineBaseItem(equip_.row->id(), make<List<Ref<BaseItemInfo>>>(stacks));
}

}  // namespace ModuleCombine

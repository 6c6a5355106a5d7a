#include "features/forge/worn/WornStrip.h"

#include "events/BagEvents.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "kernel/Method.h"
#include "ui/kit/eventRows.h"
#include "ui/kit/lists/scrollSideways.h"
#include "ui/panels/PanelManager.h"
#include "ui/widgets/watchPlayer.h"

namespace ModuleForge {

DESCRIBE(WornStripItem, WornStrip)
OPEN_EVENT(WornStrip, selectedChanged);

// ---- A piece

void WornStripItem::OnCreate() { cell_->SetGridBtnEnable(false); }

void WornStripItem::keepRecord(const Value& data) {
  KListItemBase::keepRecord(data);
  piece_ = pieceOf(data);
  RefreshRedPoint();
}

void WornStripItem::RefreshRedPoint() {
  SCRIPTED(RefreshRedPoint);
  dot_.show(hasRedPoint());
}

bool WornStripItem::IsShowRedPoint() const {
  GETTER(IsShowRedPoint);
  return dot_->active();
}

void WornStripItem::showPiece(const Ref<EquipItemInfo>& inCell, const std::string& name) {
  cell_->SetItemDataWithBaseItemInfo(inCell);
  name_->text(name);
}

// ---- The strip

WornStrip::WornStrip(int32_t panel, int32_t titleId, const Type& itemType)
    : panel_(panel), itemType_(itemType), title_(scroll_, "txtbiaoti", titleId) {}

void WornStrip::OnCreate() { scrollSideways(*scroll_); }

void WornStrip::OnEnable() {
  for (const auto& event : {BagEvents::ModifyItem, BagEvents::AddItem, BagEvents::DelItem})
    listen(event, &WornStrip::onBagChanged);
  keepCurrent(this,
              {"money_gold", "money_diamond", "money_bind_diamond", "cast_soul_jade", "level", "vip_right_level"},
              &WornStrip::countAnew);
  chosen_ = nullptr;
  RefreshList();
}

void WornStrip::RefreshList() {
  SCRIPTED(RefreshList);
  const auto rows = make<List<Value>>(records());
  list_->Replace(itemType_, rows, 0);
  SelectFirstEquip();
  if (indexOf(chosen_) < 0) tell(nullptr);
}

void WornStrip::SelectFirstEquip() {
  SCRIPTED(SelectFirstEquip);
  if (!items().empty()) choose(firstChoice());
}

// The list keeps items that have no piece any more.
std::vector<WornStripItem*> WornStrip::items() const {
  auto items = list_->Items<WornStripItem>();
  items.resize(std::min(items.size(), size_t(list_->dataCount)));
  return items;
}

void WornStrip::choose(int32_t index) {
  list_->SelectedIndex(index);
  scroll_->JumpToSelectedIndex(firstVisible(index));
  OnSelectedEquipChanged(list_.get(), list_->Item(index));
}

// One that is refused leaves the mark and the view on the piece before it.
void WornStrip::OnSelectedEquipChanged(KList* list, KListItemBase* item) {
  SCRIPTED(OnSelectedEquipChanged, list, item);
  const Piece piece = static_cast<WornStripItem*>(item)->piece();
  if (piece && accepts(piece)) return tell(piece);
  if (const int32_t before = indexOf(chosen_); before >= 0) list_->SelectedIndex(before);
}

void WornStrip::tell(const Piece& piece, bool isSame) {
  chosen_ = piece;
  selectedChanged.Invoke(piece, isSame);
}

int32_t WornStrip::indexOf(const Piece& piece) const {
  const auto items = this->items();
  const auto item = std::ranges::find(items, piece, &WornStripItem::piece);
  return piece && item != items.end() ? int32_t(item - items.begin()) : -1;
}

WornStripItem* WornStrip::itemOf(int32_t cell) const {
  const auto items = this->items();
  const auto item = std::ranges::find_if(
      items, [=](const WornStripItem* one) { return one->piece() && one->piece()->GridPosition() == cell; });
  return item == items.end() ? nullptr : *item;
}

bool WornStrip::belongs(const Piece& piece) {
  const Records rows = records();
  return piece && std::ranges::find(rows, piece, &pieceOf) != rows.end();
}

// What he owns lights the dots of all pages of the forge, not only of the one that is shown.
static void checkForgeDots() {
  GameData::Function::checkNotices({FunctionIdEnum::Strengthen, FunctionIdEnum::Gem, FunctionIdEnum::Suit});
}

// What is owned decides about costs and red dots, so they follow every bag; the pieces lie in one of them. It chooses
// anew only when another piece has come or gone: the player also wears some that it doesn't list.
void WornStrip::onBagChanged(int32_t bagType, uint32_t cell) {
  if (!PanelManager::Instance()->IsPanelShowingAndCanvasEnabled(panel_)) return;
  checkForgeDots();
  WornStripItem* changed = nullptr;
  if (bagType == BagType::EquipBag) {
    const auto now = cast<EquipItemInfo>(BagDataManager::ofPlayer(bagType)->GetItemInfo(int32_t(cell)));
    changed = itemOf(int32_t(cell));
    const bool isSame = changed && now && changed->piece()->Id() == now->Id();
    if (!isSame && (changed || belongs(now))) return RefreshList();
    if (isSame) {
      if (changed->piece() == chosen_) chosen_ = now;
      changed->Data(recordOf(now));
    }
  }
  for (WornStripItem* item : items())
    if (item != changed) refreshDot(*item);
  if (chosen_) tell(chosen_, true);
}

// His level opens places. The first of them is chosen, as when the strip is shown; until then it stays where he has
// scrolled to.
void WornStrip::countAnew() {
  if (!PanelManager::Instance()->IsPanelShowingAndCanvasEnabled(panel_)) return;
  checkForgeDots();
  for (WornStripItem* item : items()) {
    item->Refresh();
    refreshDot(*item);
  }
  if (chosen_) return tell(chosen_, true);
  const auto items = this->items();
  const Piece first = items.empty() ? nullptr : items[size_t(firstChoice())]->piece();
  if (first && accepts(first)) SelectFirstEquip();
}

Value WornStrip::chosenRecord() const {
  const int32_t index = indexOf(chosen_);
  return index < 0 ? Value() : list_->Item(index)->Data();
}

}  // namespace ModuleForge

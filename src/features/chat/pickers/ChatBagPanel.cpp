/*
 * Lets the player pick one of his things to show in chat. The view lists what he wears in one grid
 * and the things of the selected tab in another, both made of the same cells. A cell draws its
 * record and, for equipment, an arrow that compares it with the worn piece. A click closes the
 * panel and sends the thing off as an item link in an event, so the picker needs to know nothing
 * of who receives it.
 */
#include "features/chat/pickers/ChatBagPanel.h"

#include "core/ExtensionUtil.h"
#include "events/ChatEvents.h"
#include "features/chat/links/chatLinks.h"
#include "features/chat/pickers/ChatEmojiPanel.h"
#include "items/BagData.h"
#include "items/itemTypes.h"
#include "items/kinds/EquipItemInfo.h"
#include "kernel/formats/digests.h"
#include "kernel/Method.h"
#include "protocol/TessikProtoUtils.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleChat {

DESCRIBE(ChatBagItemGrid, ChatBagView, ChatBagPanel)

// ---- A cell

void ChatBagItemGrid::Refresh() {
  constexpr int32_t kNoTooltip = 6;
  // An empty cell counts as no better and no worse, so both arrows are hidden.
  const int32_t better = record() ? comparedWithWorn() : 0;
  show(_gridLock, false);
  show(_increaseArrow, better > 0);
  show(_reduceArrow, better < 0);
  _itemGrid.show(true);
  _itemGrid->Context = kNoTooltip;
  _itemGrid->SetItemDataWithBaseItemInfo(record());
  _itemGrid->IsClickable(false);
}

int32_t ChatBagItemGrid::comparedWithWorn() const {
  const auto piece = cast<EquipItemInfo>(record());
  // Zero stands for no arrow: for things that aren't equipment, for forbidden pieces and for equal
  // scores.
  if (!piece || record()->Type() != BagItemType::Equip || piece->IsForbid()) return 0;
  // The worn piece is looked up by the subtype of this one. If there is none, any piece that isn't
  // forbidden counts as better. Against a worn score of 100, a piece with 120 gives 1 and one with
  // 90 gives -1.
  const auto worn = cast<EquipItemInfo>(BagDataManager::ofPlayer(BagType::EquipBag)->GetItemInfo(piece->SubType()));
  if (!worn || piece->Score() > worn->Score()) return 1;
  return piece->Score() < worn->Score() ? -1 : 0;
}

void ChatBagItemGrid::show(Mark& mark, bool isShown) {
  // A mark is made from its template when it is first shown and is then kept and switched on or
  // off. Hiding one that was never shown creates nothing. The template is searched for from the
  // cell's parent, and if it isn't found the mark is left out silently.
  if (isShown && !mark.node) {
    const auto source = node().parent()->find(mark.templatePath);
    if (!source) return;
    mark.node = eng::spawn(source, &node());
    mark.node->localPos(Vec3(mark.place.x, mark.place.y, 0));
  }
  if (mark.node) mark.node->active(isShown);
}

void ChatBagItemGrid::SetLockState() {
  SCRIPTED(SetLockState);
  // This must come first, for it hides the lock and shows the item grid, both of which are turned
  // round below.
  SetEmptyState();
  show(_gridLock, true);
  _itemGrid.show(false);
}
void ChatBagItemGrid::SetEmptyState() {
  SCRIPTED(SetEmptyState);
  for (Mark* mark : {&_gridLock, &_increaseArrow, &_reduceArrow}) show(*mark, false);
  _itemGrid.show(true);
}

void ChatBagItemGrid::OnPointerClick(eng::PointerEvent* event) {
  SCRIPTED(OnPointerClick, event);
  // The record is held in a reference of its own before the panel closes, so the link doesn't
  // depend on what closing does to the cell. A click on an empty cell closes the panel too, but
  // sends nothing.
  const Ref<BaseItemInfo> item = record();
  ExtensionUtil::Close(PanelName::ChatBag);
  if (!item) return;
  // The properties are serialized and written as base64, which turns the bytes into plain text for
  // instanceObj.
  const auto link = make<ChatItemLinkWrapper>(int32_t(ItemLinkType::Item), item->Name(), item->Id(), item->Quality(),
                                              PlayerAvatar::Player()->dbid(),
                                              toBase64(TessikProtoUtils::BuildProto(item->CellItem).view()));
  EventDispatcher::TriggerEvent(ChatEvents::CHAT_EXHIBIT_ITEM, link);
}

// ---- The picker

void ChatBagView::OnCreate() {
  constexpr int32_t kFirstTab = 12010;
  _toggleGroup->SetLabels({ExtensionUtil::ToLanguage(kFirstTab), ExtensionUtil::ToLanguage(kFirstTab + 1),
                           ExtensionUtil::ToLanguage(kFirstTab + 2), ExtensionUtil::ToLanguage(kFirstTab + 3)});
  // This height is the lower limit in listThings, so it must be measured before the background is
  // first resized there.
  _originHeight = _scrollBgRect->makeRect().height();
}

void ChatBagView::OnEnable() {
  keepCurrent(this, {kHisThings}, &ChatBagView::onThingsChanged);
  RefreshContent();
}

void ChatBagView::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  standAbove(*_bagContainer, data);
}

// Lists nothing; RefreshContent is what fills the grids.
void ChatBagView::Refresh() { SCRIPTED(Refresh); }

void ChatBagView::RefreshContent() {
  SCRIPTED(RefreshContent);
  constexpr int32_t kPerFrame = 6;
  listThings(true, kPerFrame);
}

// Fills both grids. From the top, the worn things are always laid out anew; otherwise that happens
// only when their records or the order of them differ from what the cells hold. The tab's list is
// set again in either case, and isFromTop is passed on to it.
void ChatBagView::listThings(bool isFromTop, int32_t batch) {
  constexpr int32_t kColumns = 6;
  const Stacks worn = GetBobyEquipInfo();
  // Cells that are the same stay: he may be pressing one.
  if (isFromTop || !std::ranges::equal(_gridList->Items<ChatBagItemGrid>(), worn->items, {}, &ChatBagItemGrid::record))
    _gridList->Fill<ChatBagItemGrid>(worn, batch);
  Stacks stacks;
  switch (_toggleGroup->SelectIndex()) {
    case ChatBagViewTag::BagEquip: stacks = GetBagEquipItemInfo(); break;
    case ChatBagViewTag::BagMaterial: stacks = GetBagMaterialItemInfo(); break;
    case ChatBagViewTag::Depot: stacks = GetDepotItemInfo(); break;
    default: stacks = GetBagAllItemInfo();
  }
  // The division drops the remainder and one row is added, so the count is never 0: no stacks give
  // 1 row, 13 give 3, and 12 give 3 as well, the last one empty. With cells 80 high and a gap of
  // 10, 3 rows need 270, and the background takes that unless its original height is greater.
  const auto rows = float(int32_t(stacks->size()) / kColumns + 1);
  KList& list = *_gridScrollView->List();
  _scrollBgRect->makeRect().setHeight(
      std::max((list.ItemSize().y + float(list.TopToDownGap())) * rows, _originHeight));
  _gridScrollView->SetDataList<ChatBagItemGrid>(stacks, isFromTop, batch);
}

static ChatBagView::Stacks stacksOf(int32_t bag) {
  // Makes a new list around the bag's items, so the grid isn't handed the list object of the bag
  // itself.
  return make<List<Ref<BaseItemInfo>>>(BagDataManager::ofPlayer(bag)->GetAllItemList()->items);
}
ChatBagView::Stacks ChatBagView::GetBobyEquipInfo() const {
  SCRIPTED(GetBobyEquipInfo);
  return stacksOf(BagType::EquipBag);
}
ChatBagView::Stacks ChatBagView::GetBagAllItemInfo() const {
  SCRIPTED(GetBagAllItemInfo);
  return stacksOf(BagType::ItemBag);
}
ChatBagView::Stacks ChatBagView::GetBagEquipItemInfo() const {
  SCRIPTED(GetBagEquipItemInfo);
  return BagDataManager::ofPlayer(BagType::ItemBag)->GetTypeItemInfo(BagItemType::Equip);
}
ChatBagView::Stacks ChatBagView::GetBagMaterialItemInfo() const {
  SCRIPTED(GetBagMaterialItemInfo);
  return make<List<Ref<BaseItemInfo>>>();
}
ChatBagView::Stacks ChatBagView::GetDepotItemInfo() const {
  SCRIPTED(GetDepotItemInfo);
  return stacksOf(BagType::DepotBag);
}

void ChatBagView::close() { ExtensionUtil::Close(PanelName::ChatBag); }

void ChatBagPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  // The view is placed by the data before the base class carries on with showing the panel.
  _chatBagView->SetData(data);
  BasePanel::OnShow(data);
}

}  // namespace ModuleChat

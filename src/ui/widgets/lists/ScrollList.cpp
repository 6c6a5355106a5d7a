/*
 * Shows one end of a record list in a column of pooled items. The first SetDataListByType spawns
 * the items from the template that OnCreate has hidden; each call then binds records to them,
 * hides the spare ones and lays out the rest. Padding, gap and the choice of end are read during
 * that call, so they have to be set before it.
 */
#include "ui/widgets/lists/ScrollList.h"

#include "engine/Rectangle.h"
#include "kernel/Method.h"
#include "ui/builders/ComponentBuilder.h"
#include "ui/kit/lists/RenderingAgent.h"

DESCRIBE(ScrollListItem, ScrollList)

void ScrollList::OnCreate() {
  template_.show(false);
  _centerPos = template_->makeRect().at();
}

void ScrollList::SetPadding(int32_t top, int32_t right, int32_t bottom, int32_t left) {
  SCRIPTED(SetPadding, top, right, bottom, left);
  padding_ = {top, right, bottom, left};
}

void ScrollList::SetGap(int32_t topToDownGap) {
  SCRIPTED(SetGap, topToDownGap);
  TopToDownGap = topToDownGap;
}

void ScrollList::SetType(bool isMax) {
  SCRIPTED(SetType, isMax);
  isMax_ = isMax;
}

void ScrollList::InitItemSize() {
  SCRIPTED(InitItemSize);
  _itemSize = template_->makeRect().size();
}

void ScrollList::SetDataListByType(const Type* itemType, const Ref<AnyList>& dataList) {
  SCRIPTED(SetDataListByType, itemType, dataList);
  if (ItemList.empty())
    for (int32_t i = 0; i < poolCount; i++) AddItemAt(itemType, i);
  _dataList = dataList;
  const auto count = int32_t(dataList->size());
  _currentSelectedIndex = isMax_ ? count : 1;
  // When the end of the list is shown, 20 records and 15 items start at record 5, so the last item
  // gets record 19. With 4 records the start is -11: items 0 to 10 are hidden and items 11 to 14
  // show records 0 to 3.
  int32_t record = isMax_ ? count - int32_t(ItemList.size()) : 0;
  for (const auto& item : std::vector(ItemList)) {
    const bool isFilled = record >= 0 && record < count;
    item->Visible(isFilled);
    if (isFilled) item->showOrHide(dataList->at(record));
    record++;
  }
  UpdateItemListLayout();
}

void ScrollList::AddItemAt(const Type* itemType, int32_t index) {
  SCRIPTED(AddItemAt, itemType, index);
  // An index equal to the size appends. A negative one turns into a huge size_t and is refused as
  // well.
  if (size_t(index) > ItemList.size()) throw IndexError();
  if (!itemType->is(typeOf<ScrollListItem>())) throw CastError(std::string(itemType->name) + " is no ScrollListItem");
  eng::Node* copy = eng::spawn(&*template_, &node());
  copy->name = KList::ITEM_PREFIX + toText(index);
  copy->localScale(Vec3::one);
  copy->renewed = true;
  copy->active(true);
  ComponentBuilder::GetBuilder(ComponentBuilder::TYPE_ITEM, "").Build(*copy, true);
  const auto item = static_cast<ScrollListItem*>(copy->add(*itemType));
  item->Index = index;
  ItemList.insert(ItemList.begin() + index, item);
  item->onClick.AddListener(bind(this, &ScrollList::OnItemClicked));
  if (isItemAddRenderingAgent) copy->add<RenderingAgent>()->Watch(item, node().parent());
}

void ScrollList::UpdateItemListLayout() {
  SCRIPTED(UpdateItemListLayout);
  int32_t row = 0;
  // Only visible items take a row, so hidden ones at the front leave no hole. The position counts
  // downwards while the node's y points up, hence the sign.
  for (const auto& item : std::vector(ItemList))
    if (item->Visible()) item->node().makeRect().at(CalculateItemPosition(row++, &item->node()) * Vec2(1, -1));
}

Vec2 ScrollList::CalculateItemPosition(int32_t index, eng::Node* itemRect) {
  SCRIPTED(CalculateItemPosition, index, itemRect);
  return {float(padding_.left),
          (itemRect->makeRect().height() + float(TopToDownGap)) * float(index) + float(padding_.top)};
}

void ScrollList::OnDrag(eng::PointerEvent* eventData) { SCRIPTED(OnDrag, eventData); }

void ScrollList::OnEndDrag(eng::PointerEvent* eventData) { SCRIPTED(OnEndDrag, eventData); }

void ScrollList::OnItemClicked(KListItemBase* item, int32_t index) { SCRIPTED(OnItemClicked, item, index); }

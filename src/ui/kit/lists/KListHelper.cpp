/*
 * Places the rows of a KList from the lower edge of its content upward. SetUpdateItemListLayout()
 * comes first: it stores the list that the layout reads and hooks UpdateItemListLayout() into it.
 * A layout then measures the rows with heightOfRows(), passes that height to GetItemPosition() for
 * each row, and ends by sizing the content.
 */
#include "ui/kit/lists/KListHelper.h"

#include "engine/Rectangle.h"
#include "kernel/format.h"
#include "kernel/Method.h"

DESCRIBE(KListHelper)

void KListHelper::SetUpdateItemListLayout(KList* list, float offsetY, float itemHeight) {
  SCRIPTED(SetUpdateItemListLayout, list, offsetY, itemHeight);
  _list = list;
  _offsetY = offsetY;
  _itemHeight = itemHeight;
  list->updateItemListLayout = bind(this, &KListHelper::UpdateItemListLayout);
}

std::string KListHelper::GenerateItemName(int32_t index) const {
  SCRIPTED(GenerateItemName, index);
  return KList::ITEM_PREFIX + toText(index);
}

Vec2 KListHelper::GetItemPosition(int32_t index, eng::Node* itemRect, float height) const {
  SCRIPTED(GetItemPosition, index, itemRect, height);
  const float own = itemRect->makeRect().height();
  const float step = own + float(_list->TopToDownGap());
  // With rows 51 high, a gap of -102 and a height of 204, the step is -51: index 0 gets y = 204 -
  // 51 = 153, index 3 gets 0. An _offsetY above the height moves all rows down, so that they still
  // start at the lower edge.
  return {0, std::max(_offsetY, height) + step * float(index) - (_itemHeight != 0 ? _itemHeight : own)};
}

float KListHelper::heightOfRows() const {
  const auto rows = _list->Items<KListItemBase>();
  float rowHeight = _itemHeight, visible = 0;
  for (KListItemBase* row : rows) {
    if (!row->node().activeSelf()) continue;
    visible++;
    if (_itemHeight == 0) rowHeight = row->node().makeRect().height();
  }
  // What a row and its gap exceed a plain upward stack by; at a gap of minus two rows it is 0, and
  // the height is just rows plus padding.
  const float overlap = 2 * rowHeight + float(_list->TopToDownGap());
  return rowHeight * visible + float(_list->Padding().top + _list->Padding().bottom) +
         overlap * (1 - float(rows.size()));
}

void KListHelper::UpdateItemListLayout() {
  SCRIPTED(UpdateItemListLayout);
  const KList::KListPadding padding = _list->Padding();
  const float height = heightOfRows();
  float width = 0;
  int32_t index = _list->OffsetItemCount();
  for (const Handle<KListItemBase> row : _list->Items<KListItemBase>()) {
    eng::Node& node = row->node();
    const Vec2 place = GetItemPosition(index, &node, height) - Vec2(0, float(padding.bottom));
    node.localPos({});
    node.makeRect().at({place.x, -place.y});
    // A node is renamed only when its index has changed.
    if (std::exchange(row->Index, index) != index) node.name = GenerateItemName(index);
    width = std::max(width, place.x + node.makeRect().width() + float(padding.right));
    index++;
  }
  _list->node().makeRect().size({width, std::max(height, _offsetY)});
  realHeight = height - float(padding.top);
}

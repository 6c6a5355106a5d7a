/*
 * Fills contentRoot with copies of prefabGrid and turns pages by moving moveRoot. AddList counts
 * the pages and lets the first item measure the gap; a drag on the helper made in start ends in
 * OnDragDone, which picks the neighbouring page and calls MovePage. MovePage needs that helper, so
 * it works only after start and with isMovePage set.
 */
#include "ui/widgets/lists/TessikList.h"

#include "common/nodes/rectangleOf.h"
#include "engine/Rectangle.h"
#include "engine/system/Console.h"
#include "engine/ui/ElementSize.h"
#include "engine/ui/LineLayout.h"
#include "engine/ui/ScrollArea.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/ToggleGroup.h"
#include "kernel/Method.h"

DESCRIBE(TessikList)
OPEN_METHOD(TessikList, AddList, &TessikList::AddList);
OPEN_METHOD(TessikList, MovePage, &TessikList::MovePage);

void TessikList::start() {
  if (moveRoot) posBegin = rectangleOf(*moveRoot).at();
  if (isMovePage) {
    dragHelper = node().add<TessikDraggable>();
    dragHelper->dragRoot = moveRoot;
    dragHelper->isHorizon = isHorizon;
    dragHelper->OnDragDone = dragHelper->OnDragExit = bind(this, &TessikList::OnDragDone);
    if (eng::ScrollArea* area = node().get<eng::ScrollArea>()) area->horizontal = area->vertical = false;
  }
  if (TestLoadGridNum > 0) AddList(TestLoadGridNum, nullptr);
}

void TessikList::AddList(int32_t num, const Callback<void(Handle<eng::Node>, int32_t)>& onLoaded) {
  if (num == 0) return onLoaded.callIfAlive(nullptr, 0);
  // A started page counts as a whole one: 10 items at 4 per page give 2 + 1 = 3 pages.
  if (isMovePage && numPerPage > 0) m_curentPageNum = num / numPerPage + (num % numPerPage != 0);
  for (const auto& item : std::exchange(m_goList, {})) eng::destroy(item.get());
  for (int32_t i = 0; i < num; i++) {
    const Handle<eng::Node> item = eng::spawn(&*prefabGrid);
    item->renewed = true;
    item->parent(contentRoot.get(), false);
    if (eng::Toggle* toggle = isToggleGroup ? item->get<eng::Toggle>() : nullptr)
      toggle->group(contentRoot->get<eng::ToggleGroup>());
    m_goList.push_back(item);
    onLoaded.callIfAlive(item, i);
    // The callback may have destroyed the item, so the handle is tested again.
    if (item) InitGap(item.get());
  }
}

void TessikList::InitGap(eng::Node* go) {
  if (!isMovePage || std::exchange(isInitGap, true)) return;
  const eng::LineLayout* row = isGrid ? nullptr : moveRoot->get<eng::HorizontalLayout>().get();
  const eng::LineLayout* layout = row ? row : moveRoot->get<eng::VerticalLayout>().get();
  const eng::ElementSize* size = go->get<eng::ElementSize>();
  if (!layout || !size) return eng::error("f!");
  gap = int32_t(layout->spacing() + (row ? size->natural().x : size->natural().y));
}

void TessikList::OnDragDone(Vec2 d) {
  const bool isForward = isHorizon ? d.x < 0 : d.y > 0;
  // Stops at both ends: on the last of 3 pages, index 2, a forward drag stays on 2.
  m_currentPage = std::min(std::max(m_currentPage + (isForward ? 1 : -1), 0), m_curentPageNum - 1);
  MovePage(m_currentPage);
}

void TessikList::MovePage(int32_t page) {
  // Measured from posBegin, not from where the drag left off: page 2 with 4 items per page and a
  // gap of 110 lies 880 units along.
  const float offset = float(numPerPage) * std::max(page, 0) * gap;
  dragHelper->MoveTo(posBegin + (isHorizon ? Vec2(-offset, 0) : Vec2(0, offset)));
}

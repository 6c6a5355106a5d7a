/*
 * Turns a list's settings into cell positions and a size for the list's own node. The Set methods
 * only store values, for wide and narrow canvases apart; items move when UpdateItemListLayout
 * runs. That pass prepares the template, drops ended items, fits the cells, places and numbers the
 * items, and resizes the list at the end. Cell sizes come from the template, which prepare()
 * measures once and AspectChange measures again for a new canvas. The canvas size is one value
 * shared by the lists.
 */
#include "ui/kit/lists/KList.h"
#include "engine/Rectangle.h"

namespace {
Vec2 largerSides(Vec2 a, Vec2 b) { return {std::max(a.x, b.x), std::max(a.y, b.y)}; }

struct CanvasOfLists {
  int32_t width = 720, height = 1440;
  Vec2 size() const { return {float(width), float(height)}; }
};
}  // namespace

void KList::SetCanvas(int32_t width, int32_t height) { eng::single<CanvasOfLists>() = {width, height}; }

KList::KListAspect KList::GetKListAspect() {
  const CanvasOfLists& canvas = eng::single<CanvasOfLists>();
  // Cross-multiplied to stay in whole numbers. 720 x 1440 gives 3600 < 11520, so narrow; exactly
  // 8:5, such as 1280 x 800, gives 6400 on both sides and counts as wide.
  return canvas.width * 5 < canvas.height * 8 ? LessOrEqual8To5 : GreaterOrEqual8To5;
}

// ---- Settings

void KList::LayOut(const ListLayout& layout) {
  // With neither columns nor rows given, the direction and counts stay as they were; gaps and
  // padding are overwritten in any case.
  if (layout.columns > 0)
    SetDirection(LeftToRight, layout.columns, layout.rows > 0 ? layout.rows : kUnlimited);
  else if (layout.rows > 0)
    SetRows(layout.rows);
  SetGap(layout.gapBelow, layout.gapBeside);
  SetPadding(layout.padding.top, layout.padding.right, layout.padding.bottom, layout.padding.left);
}

void KList::SetDirection(KListDirection direction, int32_t leftToRightCount, int32_t topToDownCount,
                         KListAspect aspect) {
  // Keeps columns * rows between 1 and the int32_t maximum, because CalculateItemPosition divides
  // by that product. The count along the filling direction wins and the other is cut: 3 columns
  // with unlimited rows become 715827882 rows.
  int32_t columns = std::max(leftToRightCount, 1), rows = std::max(topToDownCount, 1);
  if (direction == LeftToRight)
    rows = std::min(rows, kUnlimited / columns);
  else
    columns = std::min(columns, kUnlimited / rows);
  layout_.set({direction, columns, rows}, aspect);
}

void KList::SetDirection2(KListDirection direction, int32_t count, KListAspect aspect) {
  if (direction == LeftToRight)
    SetDirection(LeftToRight, count, kUnlimited, aspect);
  else
    SetDirection(TopToDown, kUnlimited, count, aspect);
}

void KList::SetGap(int32_t topToDownGap, int32_t leftToRightGap, KListAspect aspect) {
  gap_.set({leftToRightGap, topToDownGap}, aspect);
}

void KList::SetPadding(int32_t top, int32_t right, int32_t bottom, int32_t left, KListAspect aspect) {
  padding_.set({top, right, bottom, left}, aspect);
}

void KList::EnableGridLayoutGroup() {
  grid_ = node().getOrAdd<eng::GridLayout>();
  // Cell size and gaps are handed over as they stand now, so set the gaps before this call.
  grid_->cell(ItemSize());
  grid_->spacing({float(LeftToRightGap()), float(TopToDownGap())});
  grid_->padding({1, 0, 0, 0});
}

void KList::AspectChange(int32_t canvasWidth, int32_t canvasHeight) {
  if (!template_) return;
  // The canvas must be stored first: measureItem() and the refresh() calls below all read it.
  SetCanvas(canvasWidth, canvasHeight);
  measureItem();
  for (const auto& item : std::vector(itemList_))
    if (item && shareOfCanvas_) item->node().makeRect().size(itemSize_);
  layout_.refresh();
  gap_.refresh();
  padding_.refresh();
  if (node().activeInTree()) UpdateItemListLayout();
}

// ---- The list and its template

static void hangFromCorner(eng::Rectangle& rect) {
  // Moves anchors and pivot to the top left corner without moving the box, so the corner is worked
  // out before they change. A 200 x 100 box centred on its node at 0, 0 gets the position -100,
  // 50.
  const Rect box = rect.box();
  const Vec3 corner = rect.node().localPos() + Vec3(box.x, box.max().y);
  rect.anchors({0, 1}, {0, 1});
  rect.pivot({0, 1});
  rect.extra(box.size());
  rect.node().localPos(corner);
}

// When it wakes, or before if it is filled while it is hidden.
void KList::prepare() {
  if (template_) return;
  template_ = GetChild(KComponentUtil::ITEM_NAME);
  if (!template_) throw NullReference(node().path() + " has no child \"item\"");
  hangFromCorner(node().makeRect());
  firstSize_ = node().rect()->size();
  eng::Rectangle& item = template_->makeRect();
  // A stretching template is remembered as a share of the canvas: 360 wide on a canvas of 720 is
  // 0.5, so 640 on one of 1280. This must be read before hangFromCorner() makes the anchors
  // coincide.
  if (!item.anchorLo().same(item.anchorHi())) {
    const Vec2 canvas = eng::single<CanvasOfLists>().size();
    shareOfCanvas_ = Vec2(item.width() / canvas.x, item.height() / canvas.y);
  }
  hangFromCorner(item);
  item.at({});
  template_->active(false);
  measureItem();
}

void KList::measureItem() {
  if (shareOfCanvas_) template_->rect()->size(*shareOfCanvas_ * eng::single<CanvasOfLists>().size());
  itemSize_ = template_->rect()->size();
}

// A template that grew is empty: its parts grow on each copy. So the cells share the room that the list had at first,
// as far as it has a number of columns and rows, and are otherwise as large as the copies.
Vec2 KList::roomOfGrownCell() const {
  constexpr int32_t kMany = 100;
  // A result of 0 means no limit on that side. A list 720 wide with 3 columns and a gap of 10
  // gives 720 / 3 - 10 = 230.
  auto share = [](float room, int32_t count, int32_t gap) {
    return count < kMany ? room / float(count) - float(gap) : 0;
  };
  const bool isPaged = LeftToRightCount() < kMany && TopToDownCount() > 1;
  return {share(firstSize_.x, LeftToRightCount(), LeftToRightGap()),
          isPaged ? share(firstSize_.y, TopToDownCount(), TopToDownGap()) : 0};
}

void KList::FitGrownCells() {
  if (!TemplateGo()->grown) return;
  // Starts at 1 so that the divisions below never meet a zero size. Ended items must already be
  // gone from itemList_, since the handles are used unchecked.
  Vec2 largest(1, 1);
  for (const auto& item : itemList_) largest = largerSides(largest, item->node().makeRect().size());
  const Vec2 room = roomOfGrownCell();
  // One factor for both sides, and at most 1, so copies shrink but are not enlarged. Room 230 for
  // a copy 460 wide gives 0.5.
  const float scale = std::min({1.f, room.x > 0 ? room.x / largest.x : 1, room.y > 0 ? room.y / largest.y : 1});
  for (const auto& item : itemList_) item->node().localScale({scale, scale, 1});
  if (!itemList_.empty()) itemSize_ = largerSides(largest * scale, room);
}

Vec2 KList::ItemSize() {
  prepare();
  return itemSize_;
}

// ---- Cells

Vec2 KList::CalculateItemPosition(int32_t index) const {
  const int32_t columns = LeftToRightCount(), rows = TopToDownCount();
  // A full block sends the next one sideways when filling by rows, downward when filling by
  // columns. With 3 columns, 2 rows and LeftToRight, index 7 is in block 1 at place 1: column 1 +
  // 3 = 4, row 0. The result counts downward as positive, so callers flip y.
  const int32_t block = index / (columns * rows), inBlock = index % (columns * rows);
  const bool byRows = Direction() == LeftToRight;
  const int32_t column = byRows ? index % columns + block * columns : inBlock / rows;
  const int32_t row = byRows ? inBlock / columns : index % rows + block * rows;
  return {float(column) * (itemSize_.x + float(LeftToRightGap())) + float(Padding().left),
          float(row) * (itemSize_.y + float(TopToDownGap())) + float(Padding().top)};
}

Vec2 KList::GetItemPosition(int32_t index) {
  // A long list can answer for records that have no item at the moment. The cast turns a negative
  // index into a huge one, which fails the test.
  if (window_ && window_->followsView && size_t(index) < window_->records->size())
    return CalculateItemPosition(index) * Vec2(1, -1);
  for (const auto& item : itemList_)
    if (item && item->Index == index) return item->node().makeRect().at();
  return {};
}

// How large the list must be for something of this size in that cell.
Vec2 KList::extentOf(int32_t index, Vec2 size) const {
  return CalculateItemPosition(index) + size + Vec2(float(Padding().right), float(Padding().bottom));
}

void KList::UpdateItemListLayout() {
  if (updateItemListLayout) return updateItemListLayout();
  prepare();
  // Has to come before FitGrownCells and the loop, which use the items without checking them.
  std::erase_if(itemList_, [](const auto& item) { return !item; });
  FitGrownCells();
  const bool isPlacedByGrid = grid_ && grid_->enabled();
  int32_t index = OffsetItemCount();
  Vec2 extent;
  for (const auto& item : itemList_) {
    eng::Node& itemNode = item->node();
    // A hidden item takes no cell and no index, so later ones close up; one hidden by a fault
    // keeps its place.
    if (!itemNode.activeSelf() && !item->isHiddenByFault()) continue;
    extent = largerSides(extent, extentOf(index, template_->grown ? itemSize_ : itemNode.makeRect().size()));
    if (!isPlacedByGrid) itemNode.rect()->at(CalculateItemPosition(index) * Vec2(1, -1));
    if (std::exchange(item->Index, index) != index) itemNode.name = ITEM_PREFIX + toText(index);
    index++;
  }
  // Reserves room up to the last record, so that the player can scroll to records without an item.
  if (window_ && window_->followsView && window_->records->size() > 0)
    extent = largerSides(extent, extentOf(int32_t(window_->records->size()) - 1, itemSize_));
  resize(extent);
  CheckListEmpty();
}

void KList::resize(Vec2 extent) {
  eng::Rectangle& rect = node().makeRect();
  // Under a node with a "content" child the list does not shrink across its filling direction:
  // width is kept for LeftToRight, height for TopToDown.
  if (Content()) extent = largerSides(extent, rect.size() * (Direction() == LeftToRight ? Vec2(1, 0) : Vec2(0, 1)));
  rect.size(largerSides(extent, contentMinSize_));
}

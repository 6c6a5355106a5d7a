/*
 * Arranges entries along an arc and selects the one in its middle. Drags and the ticks of a glide
 * both go through OnItemDrag, which shifts the entries and makes the nearest one centreIndex_.
 * OnItemDragEnd settles this: it copies centreIndex_ to selectIndex_, clears the shift, lays out
 * again and, if asked, reports a change. Code that sets a selection itself writes centreIndex_
 * first and then settles without reporting.
 */
#include "ui/widgets/lists/CategoryList.h"

#include "common/nodes/TessikGameObjectHelper.h"
#include "engine/Rectangle.h"
#include "kernel/Method.h"

DESCRIBE(CategoryItemData, CategoryListItem, CategoryList)

Ref<CategoryItemData> CategoryItemData::GetCategoryItemData(const std::string& name, int32_t iconId) {
  SCRIPTED_STATIC(CategoryItemData, GetCategoryItemData, name, iconId);
  const auto data = make<CategoryItemData>();
  data->name = name;
  data->iconId = iconId;
  return data;
}

void CategoryListItem::OnCreate() {
  constexpr int32_t kMiddleLeft = 3;
  TessikGameObjectHelper::SetButtonLabelAlignment(&*selected_, kMiddleLeft);
  TessikGameObjectHelper::SetButtonLabelAlignment(&*unselected_, kMiddleLeft);
  SetPoint(false);
}

void CategoryListItem::Refresh() {
  const auto entry = cast<CategoryItemData>(Data().object());
  if (!entry) return;
  selected_->Label()->text(entry->name);
  unselected_->Label()->text(entry->name);
  icon_->SetIcon(entry->iconId);
}

void CategoryListItem::ShowSelected(bool selected) {
  selected_.show(selected);
  unselected_.show(!selected);
}

void CategoryListItem::SetPoint(bool isShow) {
  SCRIPTED(SetPoint, isShow);
  selectedDot_.show(isShow);
  unselectedDot_.show(isShow);
}

void CategoryListBuilder::Build(eng::Node& node, bool) {
  BuildChildren(node, true);
  if (eng::Node* item = node.find(KComponentUtil::ITEM_NAME)) BuildChildren(*item, true);
  node.getOrAdd<CategoryList>();
}

void CategoryListItemBuilder::Build(eng::Node& node, bool) {
  BuildChildren(node, true);
  node.getOrAdd<CategoryListItem>();
}

// ---- Entries

void CategoryList::OnCreate() {
  // A node 1440 high gives -319, one of 1000 gives -99.
  centreY_ = (1440 - node().rect()->height()) / 2 - 319;
  for (int i = 0; i < node().childCount(); i++) {
    const auto entry = node().child(i)->get<CategoryListItem>();
    if (!entry || !entry->Visible() || std::ranges::count(ItemList(), Handle<KListItemBase>(entry))) continue;
    // Negative for entries that follow downwards. The layout's visible range and the direction of
    // a glide both count on this sign.
    if (Count() > 0) gap = entry->node().localPos().y - Item(Count() - 1)->node().localPos().y;
    adopt(*entry);
  }
  OnItemDragEnd(false);
  node().getOrAdd<KButtonHitArea>();
}

void CategoryList::SetDataList(const std::vector<std::string>& labels, const std::vector<int32_t>& iconIds,
                               int32_t batch) {
  SCRIPTED(SetDataList, labels, iconIds, batch);
  // Checked before anything changes. Surplus icons are ignored.
  if (iconIds.size() < labels.size()) throw IndexError("there are fewer icons than labels");
  std::vector<Ref<CategoryItemData>> entries;
  for (size_t i = 0; i < labels.size(); i++)
    entries.push_back(CategoryItemData::GetCategoryItemData(labels[i], iconIds[i]));
  SetDataList<CategoryListItem>(entries, batch);
}

void CategoryList::SetDataList2(const Type& itemType, const Ref<AnyList>& dataList, int32_t batch) {
  // A glide or a batch still under way belongs to the old entries and would go on working on the
  // new ones.
  stopGliding();
  stopCreating();
  const auto count = int32_t(dataList->size());
  // Existing items are used again. With 5 items and 3 entries two are removed; with 3 items and 5
  // entries three are refilled, and only the last two go to the base class.
  if (Count() > count) RemoveItemRange(count, Count() - count);
  const auto more = make<List<Value>>();
  for (int32_t i = 0; i < count; i++) {
    if (i < Count())
      Handle(Item(i))->showOrHide(dataList->at(i));
    else
      more->add(dataList->at(i));
  }
  centreIndex_ = 0;
  OnItemDragEnd(false);
  KList::SetDataList2(itemType, more, batch);
  // Set last and to the whole number, because the base class was handed only the additional
  // entries.
  dataCount = count;
}

void CategoryList::SetHiddenList(const std::vector<int32_t>& indexList) {
  SCRIPTED(SetHiddenList, indexList);
  hidden_ = indexList;
  // A selection that becomes hidden moves to the first entry still shown, without an event. If all
  // are hidden it stays.
  if (const auto shown = shownIndexes(); isHidden(selectIndex_) && !shown.empty()) SelectedIndex(shown[0]);
  UpdateItemListLayout();
}

std::vector<int32_t> CategoryList::shownIndexes() const {
  std::vector<int32_t> shown;
  for (int32_t i = 0; i < Count(); i++)
    if (!isHidden(i)) shown.push_back(i);
  return shown;
}

int32_t CategoryList::stepsTo(int32_t index) const {
  int32_t steps = 0;
  // Hidden entries take no step: from 1 to 4 with 2 hidden makes 2 steps. The result is negative
  // towards the start.
  for (int32_t i = std::min(index, selectIndex_); i < std::max(index, selectIndex_); i++) steps += !isHidden(i);
  return index < selectIndex_ ? -steps : steps;
}

void CategoryList::UpdateItemListLayout() {
  for (int32_t i = 0; i < Count(); i++) {
    const Handle entry = Item(i);
    const float height = heightOf(i), share = height / SemimajorAxisLength;
    entry->Index = i;
    // With centreY_ at -319 and a gap of -100, entries up to 219 from the middle are visible.
    entry->Visible(!isHidden(i) && std::abs(height) <= gap - centreY_);
    // A share of 0 gives the full sideways reach, 0.6 gives 0.8 of it. Beyond 1 the clamp keeps
    // the root from a negative number.
    entry->node().localPos(
        {_centerPositionX + SemiminorAxisLength * std::sqrt(clamp01(1 - share * share)), centreY_ + height});
  }
  // Takes centreIndex_, not selectIndex_, so the highlight follows the middle during a drag,
  // before anything is settled.
  SelectedItem(centreIndex_);
}

// ---- The selection

int32_t CategoryList::SelectedIndex() const {
  GETTER(SelectedIndex);
  return selectIndex_;
}

void CategoryList::SelectedIndex(int32_t value) {
  SETTER(SelectedIndex, value);
  stopGliding();
  // An index out of range leaves no entry selected.
  centreIndex_ = value >= 0 && value < Count() ? value : -1;
  OnItemDragEnd(false);
}

void CategoryList::SelectedItem(int32_t index) {
  SCRIPTED(SelectedItem, index);
  for (int32_t i = 0; i < Count(); i++)
    if (const Handle entry = Item(i); entry->IsSelected() != (i == index)) entry->IsSelected(i == index);
}

// ---- Dragging

void CategoryList::drag(eng::PointerEvent& event) {
  // A finger can't disturb a running glide, whose steps are already counted.
  if (glideStepsLeft_ > 0 || event.movement.y == 0) return;
  isDragging_ = true;
  OnItemDrag(event.movement.y);
}

void CategoryList::endDrag(eng::PointerEvent&) {
  if (std::exchange(isDragging_, false) && glideStepsLeft_ == 0) OnItemDragEnd(true);
}

// Neither end may pass the middle. The entry that is nearest to it looks selected.
void CategoryList::OnItemDrag(float delta) {
  SCRIPTED(OnItemDrag, delta);
  const auto shown = shownIndexes();
  // A step too far is dropped whole, not shortened. With the last entry 30 below the middle, 40
  // upwards is refused and 20 is taken.
  if (shown.empty() || (delta > 0 ? heightOf(shown.back()) + delta > 0 : heightOf(shown.front()) + delta < 0)) return;
  dragged_ += delta;
  // Of two equally near entries the earlier one wins.
  centreIndex_ = std::ranges::min(shown, {}, [&](int32_t index) { return std::abs(heightOf(index)); });
  UpdateItemListLayout();
}

void CategoryList::OnItemDragEnd(bool dispatchEvent) {
  SCRIPTED(OnItemDragEnd, dispatchEvent);
  const int32_t before = std::exchange(selectIndex_, centreIndex_);
  dragged_ = 0;
  UpdateItemListLayout();
  if (dispatchEvent && before != selectIndex_) onSelectedIndexChanged.Invoke(this, selectIndex_);
}

// ---- Gliding

void CategoryList::OnItemClicked(KListItemBase*, int32_t index) {
  if (glideStepsLeft_ > 0 || index == selectIndex_) return;
  glideTarget_ = index;
  // One gap takes TOTAL_FRAME ticks, so three steps take three times as many. At least one round
  // is run, even if no shown entry lies between.
  glideStepsLeft_ = TOTAL_FRAME * std::max(std::abs(stepsTo(index)), 1);
  glideStep_ = (index < selectIndex_ ? gap : -gap) / TOTAL_FRAME;
  startTimer(0, 20, &CategoryList::glide);
}

void CategoryList::glide() {
  // The last tick doesn't shift but settles on the target itself, so rounding or a refused step
  // can't leave another entry selected.
  if (--glideStepsLeft_ > 0) return OnItemDrag(glideStep_);
  stopGliding();
  centreIndex_ = glideTarget_;
  OnItemDragEnd(true);
}

void CategoryList::stopGliding() {
  stopTimer(&CategoryList::glide);
  glideStepsLeft_ = 0;
}

// Turned off in mid-glide, the list takes the target as selected at once, without reporting it.
void CategoryList::OnDisable() {
  if (glideStepsLeft_ == 0) return;
  stopGliding();
  dragged_ = 0;
  selectIndex_ = centreIndex_ = glideTarget_;
}

/*
 * Creates, removes and selects the items of a list, which are copies of its template. Data comes
 * in all at once, in batches over several frames or one by one, and these ways meet in createItem,
 * which puts the item into itemList_ and listens to its clicks. A click is told to the listeners
 * first and moves the selection afterwards, if the item still stands. While there is a window_,
 * the selection and the marks are kept in it by the index of the record, and not by the item
 * alone.
 */
#include "ui/kit/lists/KList.h"

#include "engine/system/Console.h"
#include "engine/ui/EventSystem.h"
#include "kernel/format.h"
#include "script/KCompUtil.h"
#include "ui/builders/ComponentBuilder.h"
#include "ui/kit/lists/KScrollView.h"
#include "ui/kit/lists/RenderingAgent.h"

DESCRIBE(KList)

void KList::wake() {
  prepare();
  OnCreate();
}

eng::Node* KList::TemplateGo() {
  prepare();
  return template_.get();
}

void KList::BuildItem(eng::Node* itemGo) {
  ComponentBuilder::GetBuilder(ComponentBuilder::TYPE_ITEM, "").Build(*Ref(itemGo), true);
}

KListItemBase* KList::Item(int32_t index) const {
  // As a size_t a negative index is huge, so it throws like one beyond the end.
  if (size_t(index) >= itemList_.size()) throwIndexError(index, itemList_.size());
  return &*itemList_[index];
}

// ---- Adding

void KList::Replace(const Type& itemType, const Ref<AnyList>& dataList, int32_t batch) {
  RemoveAll();
  SetDataList2(itemType, dataList, batch);
}

void KList::ReplaceRecords(const Type& itemType, const Ref<AnyList>& dataList, int32_t batch) {
  // Items are filled again in place only when their number fits and neither a window nor a batch
  // is at work: 5 records for 5 items create no node, but 6 records rebuild the list.
  const bool isWhole = !window_ && !IsExecutingBatch();
  if (!isWhole || size_t(Count()) != dataList->size()) return Replace(itemType, dataList, batch);
  for (int32_t i = 0; i < Count(); i++) Item(i)->showOrHide(dataList->at(size_t(i)));
}

void KList::SetDataListByLua(const std::string& itemTypeName, const Ref<AnyList>& dataList, int32_t batch) {
  const Type* itemType = KCompUtil::GetType(itemTypeName);
  if (!itemType) return eng::error(fmt("{0}: there is no class of items {1}", node().path(), itemTypeName));
  SetDataList2(*itemType, dataList, batch);
}

void KList::SetDataList2(const Type& itemType, const Ref<AnyList>& dataList, int32_t batch) {
  dataCount = int32_t(dataList->size());
  if (batch > 0) return createInBatches(itemType, dataList, batch);
  for (size_t i = 0; i < dataList->size(); i++) addOneOfMany(itemType, dataList->at(i));
  UpdateItemListLayout();
}

void KList::createInBatches(const Type& itemType, const Ref<AnyList>& dataList, int32_t batch) {
  if (node().activeInTree()) {
    // Routines that have ended are dropped here, or creating_ would grow with each call.
    std::erase_if(creating_, [](const auto& routine) { return !routine.running(); });
    eng::RoutineHandle routine = run(CreateItem(itemType, dataList, size_t(batch)));
    return creating_.push_back(std::move(routine));
  }
  for (size_t i = 0; i < dataList->size(); i++) addOneOfMany(itemType, dataList->at(i));  // no routine runs here
  UpdateItemListLayout();
  InvokeBatchEnd();
  InvokeAllItemCreated();
}

eng::Routine KList::CreateItem(const Type& itemType, Ref<AnyList> dataList, size_t batch) {
  {
    // The block ends before the events are raised, so `filling` is gone when their listeners run.
    const Filling filling(batchesRunning_);
    for (size_t next = 0; next < dataList->size();) {
      // With 5 records and a batch of 2, the frames add 2, 2 and 1. The size is read anew each
      // time, as the data may change while the routine waits.
      for (const size_t end = next + batch; next < std::min(end, dataList->size()); next++)
        addOneOfMany(itemType, dataList->at(next));
      UpdateItemListLayout();
      co_await eng::nextFrame();
    }
  }
  InvokeBatchEnd();
  InvokeAllItemCreated();
}

void KList::stopCreating() {
  for (const auto& routine : std::exchange(creating_, {})) stop(routine);
}

KListItemBase* KList::AddItem2(const Type& itemType, const Value& data, bool layoutImmediately) {
  return AddItemAt(itemType, data, Count(), layoutImmediately);
}

KListItemBase* KList::AddItemAt(const Type& itemType, const Value& data, int32_t index, bool layoutImmediately) {
  // Held by a Handle, since Data may run code that ends the item; the caller then gets null.
  const Handle item = createItem(itemType, index);
  if (!item) return nullptr;
  item->Data(data);
  if (layoutImmediately) UpdateItemListLayout();
  return item.get();
}

KListItemBase* KList::addOneOfMany(const Type& itemType, const Value& data) {
  const Handle item = createItem(itemType, Count());
  if (item) item->showOrHide(data);
  return item.get();
}

void KList::Reserve(const Type& itemType, int32_t count) {
  while (Count() < count) {
    KListItemBase* item = createItem(itemType, Count());
    // Without this return the loop would never end, because a failed item leaves Count() as it
    // was.
    if (!item) return;
    item->Visible(false);
  }
}

void KList::adopt(KListItemBase& item) {
  item.Index = Count();
  item.ShowSelected(false);
  itemList_.push_back(&item);
  item.onClick.AddListener(bind(this, &KList::OnItemClicked));
}

KListItemBase* KList::createItem(const Type& itemType, int32_t index) {
  // An index equal to Count() is allowed and appends.
  if (index < 0 || index > Count() || !itemType.is(KListItemBase::classType())) {
    eng::error(fmt("{0}: no item of the class {1} can be added at {2}", node().path(), itemType.name, index));
    return nullptr;
  }
  eng::Node* copy = eng::spawn(TemplateGo(), &node());
  if (copy->grown) node().rect()->setWidth(roomOfGrownCell().x);  // its parts flow within the width of the list
  copy->localScale(Vec3::one);
  copy->renewed = true;
  copy->active(true);
  const Handle item = static_cast<KListItemBase*>(copy->add(itemType));
  item->RegisterLua(ScriptName, copy);
  // With an OffsetItemCount() of 20, the item at position 3 gets the Index 23, and its name ends
  // in 23.
  item->Index = OffsetItemCount() + index;
  copy->name = ITEM_PREFIX + toText(item->Index);
  // The index was checked at the top, but it is bounded again, since code of the item that ran in
  // between may have shortened the list.
  itemList_.insert(itemList_.begin() + std::min(index, Count()), item);  // first, so that a failing item can be removed
  item->onClick.AddListener(bind(this, &KList::OnItemClicked));
  if (isItemAddRenderingAgent) copy->add<RenderingAgent>()->Watch(item.get(), node().parent());
  item->ShowSelected(false);
  return item.get();
}

// ---- Removing

void KList::RemoveItemRange(int32_t start, int32_t count) {
  // The test subtracts, because start + count could overflow; start is known not to be negative by
  // then.
  if (start < 0 || count < 0 || count > Count() - start)
    return eng::error(fmt("{0}: there are no {1} items from {2} on", node().path(), count, start));
  const auto first = itemList_.begin() + start;
  const std::vector removed(first, first + count);
  // The items leave the list before they are discarded, so that code running at their end no
  // longer finds them in it. The copy in `removed` keeps track of them until then.
  itemList_.erase(first, first + count);
  for (size_t i = removed.size(); i-- > 0;)
    if (removed[i]) discard(*removed[i]);
  UpdateItemListLayout();
}

void KList::RemoveAll() {
  // Comes first, or a batch still under way would go on adding old records to the emptied list.
  stopCreating();
  window_.reset();
  RemoveItemRange(0, Count());
}

// Its node stays until the end of the frame, under a name that no path finds in place of its successor.
void KList::discard(KListItemBase& item) {
  if (selectedItem_ == &item) selectedItem_ = nullptr;
  item.onClick.RemoveAllListeners();
  item.node().name = "removed";
  item.node().active(false);
  eng::destroy(&item.node());
  item.disposeOnce();
}

// The next ones move up in the next frame, unless the whole list has ended by then. In a window each keeps its record.
void KList::forget(const KListItemBase& ended) {
  // An item that RemoveItemRange took out is no longer found here and so asks for no further
  // layout.
  if (std::erase(itemList_, &ended) > 0 && !window_) delay(&KList::DoLayout, 0);
}

// ---- Selection

int32_t KList::SelectedIndex() const {
  if (window_) return window_->selectedIndex;
  return selectedItem_ ? selectedItem_->Index : -1;
}

void KList::SelectedIndex(int32_t value) {
  if (selectedItem_) selectedItem_->IsSelected(false);
  if (window_) {
    // The old mark must go while selectedIndex still names it.
    window_->marked.remove(window_->selectedIndex);
    // A value of -1 fails this test as a huge size_t, and the selection is cleared.
    const bool exists = size_t(value) < window_->records->size();
    rememberMarks();
    window_->selectedIndex = exists ? value : -1;
    if (exists) window_->marked.add(value);
    return restoreMarks();
  }
  selectedItem_ = value >= 0 && value < Count() ? itemList_[value] : nullptr;
  if (selectedItem_) selectedItem_->IsSelected(true);
}

void KList::OnItemClicked(KListItemBase* item, int32_t index) {
  // Noted before the listeners run: if one of them selects another item, SelectedIndex() differs
  // afterwards and that choice stands, unless canClickSameItem is set.
  const int32_t previous = SelectedIndex();
  const Handle clicked = item;
  if (EnableAudio) KComponentAudioCollective::PlayClickAudio(node());
  onItemClicked.Invoke(this, item);
  onItemClickedByLua.Invoke(make<List<Value>>(std::vector<Value>{this, item}));
  if (!clicked || clicked->isDisposed_) return;  // a listener has filled the list anew
  // With EnableMultiSelect a second click on an item is never the same one, so it reaches choose,
  // which takes the mark off again.
  const bool isSame = selectedItem_ == item && item->Index == index && !EnableMultiSelect;
  if (!canClickSameItem && (isSame || SelectedIndex() != previous)) return;
  choose(*item);
  // Once the scripts have asked for onSelectedIndexChangedByLua, it is raised in place of
  // onSelectedIndexChanged.
  if (selectionByLua_)
    selectionByLua_->Invoke(make<List<Value>>(std::vector<Value>{this, index}));
  else
    onSelectedIndexChanged.Invoke(this, index);
}

void KList::choose(KListItemBase& item) {
  if (selectedItem_ && !EnableMultiSelect) selectedItem_->IsSelected(false);
  if (window_ && !EnableMultiSelect) window_->marked.remove(window_->selectedIndex);
  if (window_) window_->selectedIndex = item.Index;
  selectedItem_ = &item;
  item.IsSelected(!EnableMultiSelect || !item.IsSelected());
}

void KList::react(Callback<void(KList*, int32_t)> onSelected) { onSelectedIndexChanged.AddListener(onSelected); }

KComponentEventByLua& KList::onSelectedIndexChangedByLua() {
  return selectionByLua_ ? *selectionByLua_ : selectionByLua_.emplace();
}

// What is pressed hears its click as usual, unless his finger has slipped off it.
void KList::OnDragFaild(eng::PointerEvent* event, KScrollRect* scrollRect) {
  const auto clicked = [](const Handle<eng::Node>& node) { return eng::handlerOf(node.get(), eng::kPointerClick); };
  // The click handlers are compared and not the nodes, so a finger that moves between two parts of
  // one button has not slipped off.
  const bool hasSlippedOff = event->clickable && clicked(event->pressed) != clicked(event->hit);
  if (event->down && !hasSlippedOff) return;
  // Walks a copy, as an item may change the list in its answer; the first item that returns true
  // ends the search.
  for (const auto& item : std::vector(itemList_))
    if (item && item->OnDragFaild(event, scrollRect)) return;
}

// ---- The text of an empty list

static eng::Node* findEmptyNote(const eng::Node& list) {
  // The note belongs to the scroll view two levels up; without that view or its label there is
  // none, and CheckListEmpty looks again next time.
  eng::Node* view = list.parent() ? list.parent()->parent() : nullptr;
  const eng::Node* label = view && view->get<KScrollView>() ? view->find("neirong/Label_txtneirong") : nullptr;
  eng::Text* text = label ? label->get<eng::Text>() : nullptr;
  if (!text) return nullptr;
  text->wrap(false);
  text->cut(false);
  text->text(KList::emptyStr);
  return label->parent();
}

void KList::CheckListEmpty() {
  if (!_emptyGo) _emptyGo = findEmptyNote(node());
  // In a window the records decide, since the items in the list need not stand for all of them.
  if (_emptyGo) _emptyGo->active(window_ ? window_->records->size() == 0 : itemList_.empty());
}

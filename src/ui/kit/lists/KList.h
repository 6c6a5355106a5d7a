#pragma once
#include "engine/ui/GridLayout.h"
#include "ui/kit/lists/KListItemBase.h"

// A list or grid: a copy of its hidden child "item" for each record, with a view of the given class on it.
//   Child<KList> ranks_{this, "ScrollView_ranks/mask/content", {.columns = 1}, &RankPanel::OnPick};
//   ranks_->Fill<RankItem>(data->ranks);
// The items lie in equal cells, measured from the template; the list takes the size that holds them.
class KList : public KContainer {
  CLASS(KList, KContainer);
  using KListItemBase = ::KListItemBase;
  static constexpr std::string_view kRole = "List";
  static constexpr const char* ITEM_PREFIX = "item_";
  static constexpr int32_t kUnlimited = 2147483647;

  // ---- Filling. Records are any range, or a Ref to a list.
  // These replace what was there, and the selection with it. FillLong is for hundreds of records and more in a scroll
  // view: only the items within the window exist, and they get other records while the player scrolls.
  template<class Item, class Records> void Fill(const Records& records, int32_t batch = 0) {
    Replace(Item::classType(), boxRecords(records), batch);
  }
  template<class Item, class Records> void FillLong(const Records& records) {
    ReplaceLong(Item::classType(), boxRecords(records));
  }
  virtual void Replace(const Type& itemType, const Ref<AnyList>& dataList, int32_t batch);
  void ReplaceLong(const Type& itemType, const Ref<AnyList>& dataList);
  // Gives the items that are there new records: the selection stays, and so does his finger on one; an effect plays on.
  // A list of another length is filled anew.
  template<class Item, class Records> void Refill(const Records& records, int32_t batch = 0) {
    ReplaceRecords(Item::classType(), boxRecords(records), batch);
  }
  void ReplaceRecords(const Type& itemType, const Ref<AnyList>& dataList, int32_t batch);

  // For widgets that decide by themselves which records have an item. The selection stays with its record.
  void ShowWindow(const Type& itemType, const Ref<AnyList>& dataList, int32_t first, int32_t count);
  void MoveWindow(int32_t first, int32_t count);
  // For widgets that hand out the records by themselves.
  void Reserve(const Type& itemType, int32_t count);  // hidden items without a record, until there are so many
  void RotateItems(int32_t steps);                    // the first ones go to the end; below 0, the last to the front

  // These append. With a `batch` above 0 so many items are made in each frame, and the two events tell of the end.
  template<class Item, class Records> void SetDataList(const Records& dataList, int32_t batch = 0) {
    SetDataList2(Item::classType(), boxRecords(dataList), batch);
  }
  virtual void SetDataList2(const Type& itemType, const Ref<AnyList>& dataList, int32_t batch);
  void SetDataListByLua(const std::string& itemTypeName, const Ref<AnyList>& dataList, int32_t batch);
  template<class Item, class Record> Item* AddItem(const Record& data, bool layoutImmediately = true) {
    return static_cast<Item*>(AddItem2(Item::classType(), boxRecord(data), layoutImmediately));
  }
  template<class Item, class Record>
  Item* AddItemAt2(const Record& data, int32_t index, bool layoutImmediately = true) {
    return static_cast<Item*>(AddItemAt(Item::classType(), boxRecord(data), index, layoutImmediately));
  }
  KListItemBase* AddItem2(const Type& itemType, const Value& data, bool layoutImmediately);
  virtual KListItemBase* AddItemAt(const Type& itemType, const Value& data, int32_t index, bool layoutImmediately);
  bool IsExecutingBatch() const { return batchesRunning_ > 0; }
  KComponentEvent<> onBatchEnd, onAllItemCreated;
  void InvokeBatchEnd() { onBatchEnd.Invoke(); }
  void InvokeAllItemCreated() { onAllItemCreated.Invoke(); }

  // A bad position costs an error line and changes nothing.
  void RemoveItemAt(int32_t index) { RemoveItemRange(index, 1); }
  void RemoveItemRange(int32_t start, int32_t count);
  void RemoveAll();  // also those that are still to come

  // ---- The items
  const std::vector<Handle<KListItemBase>>& ItemList() const { return itemList_; }
  template<class T> std::vector<T*> Items() const {
    std::vector<T*> items;
    for (const auto& item : itemList_)
      if (auto one = cast<T>(item.get())) items.push_back(one);
    return items;
  }
  int32_t Count() const { return int32_t(itemList_.size()); }
  KListItemBase* Item(int32_t index) const;  // a bad position throws, and so does an item that has ended
  eng::Node* TemplateGo();
  Found<eng::Node> Content() const { return node().find("content"); }
  void BuildItem(eng::Node* itemGo);  // makes widgets of its children
  FIELD(0, int32_t, dataCount);       // of the list that was handed in last
  FIELD(0, std::string, ScriptName);  // the class of the scripts behind its KLuaListItemBase items
  FIELD(0, bool, isItemAddRenderingAgent);

  // ---- Selection. A click fires onItemClicked, then the change of the selection; code fires nothing.
  int32_t SelectedIndex() const;      // -1: none
  void SelectedIndex(int32_t value);  // one that is out of range selects nothing
  KComponentEvent<KList*, KListItemBase*> onItemClicked;
  KComponentEvent<KList*, int32_t> onSelectedIndexChanged;
  void react(Callback<void(KList*, int32_t index)> onSelected);
  KComponentEventByLua onItemClickedByLua;
  KComponentEventByLua& onSelectedIndexChangedByLua();  // once asked for, it fires in place of the other
  FIELD(0, bool, EnableAudio);
  FIELD(0, bool, EnableMultiSelect);  // clicks turn items on and off
  FIELD(0, bool, canClickSameItem);   // a click on the selected item selects it again
  virtual void OnDragFaild(eng::PointerEvent* event, KScrollRect* scrollRect);

  // ---- Layout. At first the items stand in one row. Most lists say it where they are declared (ListLayout.h).
  // Settings may differ between wide and narrow screens.
  NESTED_ENUM(KListDirection, int32_t, TopToDown = 0, LeftToRight = 1);  // fills a column, or a row, then the next
  NESTED_ENUM(KListAspect, int32_t, GreaterOrEqual8To5 = 1, LessOrEqual8To5 = 2, ApplyAll = 3);
  using enum KListDirection;
  using enum KListAspect;
  struct KListPadding {
    int32_t top = 0, right = 0, bottom = 0, left = 0;
  };
  struct KListGap {
    int32_t leftToRightGap = 0, topToDownGap = 0;
  };
  struct KListLayout {  // the two counts make a block; further blocks lie beside it, or below it
    KListDirection direction = TopToDown;
    int32_t leftToRightCount = kUnlimited, topToDownCount = 1;
  };
  void LayOut(const ListLayout& layout);
  void SetColumns(int32_t count) { SetDirection2(LeftToRight, count); }  // it grows downward
  void SetRows(int32_t count) { SetDirection2(TopToDown, count); }       // it grows to the right
  void SetDirection(KListDirection direction, int32_t leftToRightCount, int32_t topToDownCount,
                    KListAspect aspect = ApplyAll);
  void SetDirection2(KListDirection direction, int32_t count, KListAspect aspect = ApplyAll);
  void SetGap(int32_t topToDownGap, int32_t leftToRightGap, KListAspect aspect = ApplyAll);
  void SetPadding(int32_t top, int32_t right, int32_t bottom, int32_t left, KListAspect aspect = ApplyAll);
  void SetContentMinSize(Vec2 minSize) { contentMinSize_ = minSize; }
  void EnableGridLayoutGroup();  // from now on a grid of the engine places the items

  KListDirection Direction() const { return layout_.now.direction; }
  int32_t LeftToRightCount() const { return layout_.now.leftToRightCount; }
  int32_t TopToDownCount() const { return layout_.now.topToDownCount; }
  int32_t LeftToRightGap() const { return gap_.now.leftToRightGap; }
  int32_t TopToDownGap() const { return gap_.now.topToDownGap; }
  const KListPadding& Padding() const { return padding_.now; }
  Found<eng::GridLayout> GridLayoutGroup() const { return grid_.get(); }
  Vec2 ItemSize();
  Vec2 GetItemPosition(int32_t index);  // of the item with this Index; 0, 0 when there is none

  virtual void UpdateItemListLayout();
  void FitGrownCells();  // a step of the layout, for those that replace it
  void DoLayout() { UpdateItemListLayout(); }
  Callback<void()> updateItemListLayout;                                    // runs in place of the whole layout
  virtual Vec2 CalculateItemPosition(int32_t index) const;                  // of its cell: to the right and down
  int32_t OffsetItemCount() const { return window_ ? window_->first : 0; }  // the Index of the first item
  void FollowView();  // after FillLong: brings the items to where the window is now

  static void SetCanvas(int32_t width, int32_t height);
  static KListAspect GetKListAspect();
  void AspectChange(int32_t canvasWidth, int32_t canvasHeight);

  // ---- While it has no items it shows the child "neirong" of its scroll view, with this text.
  STATIC_FIELD(std::string, emptyStr);
  FIELD(0, Handle<eng::Node>, _emptyGo);
  void CheckListEmpty();

  void wake() final;
  void late() override { FollowView(); }

 protected:
  // Items for only a part of the records. The selection then belongs to the records.
  struct Window {
    const Type* itemType;
    Ref<AnyList> records;
    bool followsView = false;
    int32_t first = 0, count = 0;
    int32_t selectedIndex = -1;
    OrderedSet<int32_t> marked{};  // the records whose items look selected
  };
  void moveWindow(int32_t first, int32_t count, bool refreshAll);
  void createInBatches(const Type& itemType, const Ref<AnyList>& dataList, int32_t batch);
  void stopCreating();
  void adopt(KListItemBase& item);  // one that the template holds ready becomes the last
  void dropSelection();             // of all records
  virtual void OnItemClicked(KListItemBase* item, int32_t index);
  std::optional<Window> window_;

 private:
  friend KListItemBase;
  template<class Setting> struct PerAspect {
    void set(const Setting& setting, KListAspect aspect) {
      if (int32_t(aspect) & int32_t(GreaterOrEqual8To5)) wide = setting;
      if (int32_t(aspect) & int32_t(LessOrEqual8To5)) narrow = setting;
      refresh();
    }
    void refresh() { now = (GetKListAspect() == GreaterOrEqual8To5 ? wide : narrow).value_or(now); }
    Setting now;
    std::optional<Setting> wide, narrow;
  };

  // Counts a routine for as long as it lives, however it ends.
  struct Filling {
    explicit Filling(int32_t& count) : count(count) { count++; }
    ~Filling() { count--; }
    int32_t& count;
  };

  void prepare();
  void measureItem();
  Vec2 roomOfGrownCell() const;
  KListItemBase* createItem(const Type& itemType, int32_t index);
  KListItemBase* addOneOfMany(const Type& itemType, const Value& data);
  void resize(Vec2 extent);
  Vec2 extentOf(int32_t index, Vec2 size) const;
  eng::Routine CreateItem(const Type& itemType, Ref<AnyList> dataList, size_t batch);
  void discard(KListItemBase& item);
  void forget(const KListItemBase& ended);  // somebody else has destroyed it
  void choose(KListItemBase& item);
  void rebind(KListItemBase& item, int32_t index);
  std::pair<int32_t, int32_t> recordsInView() const;
  void rememberMarks();
  void restoreMarks();

  Handle<eng::Node> template_;
  std::vector<Handle<KListItemBase>> itemList_;
  Handle<KListItemBase> selectedItem_;
  int32_t batchesRunning_ = 0;
  std::vector<eng::RoutineHandle> creating_;
  std::optional<KComponentEventByLua> selectionByLua_;

  PerAspect<KListLayout> layout_;
  PerAspect<KListGap> gap_;
  PerAspect<KListPadding> padding_;
  Vec2 itemSize_, firstSize_, contentMinSize_;
  std::optional<Vec2> shareOfCanvas_;  // of a template that stretches
  Handle<eng::GridLayout> grid_;
};

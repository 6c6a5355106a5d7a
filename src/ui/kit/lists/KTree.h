#pragma once
#include "ui/kit/KContainer.h"
#include "ui/kit/lists/records.h"

// What the two kinds of items of a KTree share.
class KTreeItem : public KContainer {
  CLASS(KTreeItem, KContainer);
  FIELD(0, int32_t, Index);
  FIELD(0, int32_t, ID, -1);
  FIELD(0, float, offset);  // moves it up, and all that is below it

  Value Data() const;
  void Data(const Value& data);
  bool IsSelected() const { return isSelected_; }
  void IsSelected(bool selected);

  // The steps of an item, beside those of every view.
  virtual void Refresh() {}  // shows Data()
  virtual void ShowSelected(bool /*selected*/) {}
  virtual void Show();
  virtual void Hide();
  virtual void Dispose();  // once, when it is removed or destroyed

  void enable() final;
  void disable() final;
  void destroy() final;

 private:
  friend class KTree;
  void disposeOnce();

  Value data_;
  bool isSelected_ = false, isDisposed_ = false;
};

class KTreeMenuItem : public KTreeItem {
  CLASS(KTreeMenuItem, KTreeItem);
  KComponentEvent<KTreeMenuItem*, int32_t> onClick;
  void pointerClick(eng::PointerEvent&) override { onClick.Invoke(this, Index); }
};

class KTreeDetailItem : public KTreeItem {
  CLASS(KTreeDetailItem, KTreeItem);
  FIELD(0, int32_t, MenuIndex);
  KComponentEvent<KTreeDetailItem*, int32_t, int32_t> onClick;  // with MenuIndex and Index
  void pointerClick(eng::PointerEvent&) override { onClick.Invoke(this, MenuIndex, Index); }
};

// A column of menus, each of which can unfold its details below it: copies of the hidden children "menu" and "detail".
// One item of either kind is selected. With a `batch` above 0 so many items are made in each frame.
//   tree_->SetMenuList(typeOf<KindItem>(), boxRecords(kinds), 0, true);
class KTree : public KContainer {
  CLASS(KTree, KContainer);
  static constexpr std::string_view kRole = "Tree";
  CONSTANT(int32_t, DEFAULT_GAP, 3);
  TEXT_CONSTANT(MENU_PREFIX, "menu_{0}");
  TEXT_CONSTANT(DETAIL_PREFIX, "detail_{0}_{1}");
  using Details = std::vector<Handle<KTreeDetailItem>>;
  struct KTreePadding {
    int32_t top = 0, right = 0, bottom = 0, left = 0;
  };
  KComponentEvent<KTree*, KTreeMenuItem*> onSelectedMenuIndexChanged;
  KComponentEvent<KTree*, KTreeDetailItem*> onSelectedDetailIndexChanged;

  // Replaces everything.
  void SetMenuList(const Type& itemType, const Ref<AnyList>& dataList, int32_t batch, bool layoutImmediately);
  // The first call for a menu makes its details; each later one folds or unfolds them.
  void SetDetailList(const Type& itemType, int32_t menuIndex, const Ref<AnyList>& dataList, int32_t batch,
                     bool layoutImmediately);
  void CreateDetailList(const Type& itemType, int32_t menuIndex, const Ref<AnyList>& dataList, int32_t batch,
                        bool layoutImmediately);
  // These lay nothing out.
  void AddMenuItem(const Type& itemType, const Value& data);
  void AddMenuItemAt(const Type& itemType, const Value& data, int32_t index);
  void AddDetailItem(const Type& itemType, const Value& data, int32_t menuIndex);
  void AddDetailItemAt(const Type& itemType, const Value& data, int32_t menuIndex, int32_t index);

  void RemoveAll();  // also those that are still to come
  void RemoveMenuItemRange(int32_t start, int32_t count);
  void RemoveAllDetailItem(bool layoutImmediately);
  void RemoveDetailItemIndex(int32_t menuIndex, bool layoutImmediately);

  void AddHiddenItem(int32_t menuId) { fold(menuId, true); }
  void RemoveHiddenItem(int32_t menuId) { fold(menuId, false); }
  bool IsHidden(int32_t menuId) const { return hiddenSet_.has(menuId); }

  void SelectedItem(KTreeItem* item);
  void SetSelectItem(int32_t menuIndex, int32_t detailIndex);         // this and the next fire the event
  void SetSelectItemByValue(int32_t menuIndex, int32_t detailValue);  // by the detail's ID

  const std::vector<Handle<KTreeMenuItem>>& ItemList() const { return itemList_; }
  const OrderedMap<int32_t, Details>& DetailDict() const { return detailDict_; }
  void SetPadding(int32_t top, int32_t right, int32_t bottom, int32_t left) { padding_ = {top, right, bottom, left}; }
  void SetGap(int32_t menuTopToDownGap, int32_t itemTopToDownGap);
  void UpdateItemListLayout();

  void wake() final;

 private:
  static constexpr int32_t kMenus = -1;  // in place of a menu's index
  using Adder = std::function<void(const Value&)>;
  void addAll(int32_t menuIndex, const Ref<AnyList>& dataList, int32_t batch, bool layoutImmediately, Adder add);
  eng::Routine addInBatches(Ref<AnyList> dataList, size_t batch, bool layoutImmediately, Adder add);
  void stopCreating(int32_t menuIndex);
  KTreeItem* makeItem(const Type& itemType, const Type& kind, eng::Node& model, int32_t index, size_t count);
  void discard(KTreeItem* item);
  void fold(int32_t menuIndex, bool folded);
  void selectDetail(KTreeDetailItem* item);
  void onMenuClicked(KTreeMenuItem* item, int32_t);
  void onDetailClicked(KTreeDetailItem* item, int32_t, int32_t);

  Child<eng::Node> menu_{this, "menu"};
  Child<eng::Node> detail_{this, "detail"};
  std::vector<Handle<KTreeMenuItem>> itemList_;
  OrderedMap<int32_t, Details> detailDict_;
  OrderedSet<int32_t> hiddenSet_;
  Handle<KTreeItem> selectedItem_;
  OrderedMap<int32_t, std::vector<eng::RoutineHandle>> creating_;  // by menu
  int32_t menuGap_ = DEFAULT_GAP, detailGap_ = DEFAULT_GAP;
  KTreePadding padding_;
};

#pragma once
#include "engine/ui/PointerEvent.h"
#include "ui/kit/KContainer.h"
#include "ui/kit/lists/records.h"

class KScrollRect;

// One row or cell of a KList. Most derive from ItemOf, below.
class KListItemBase : public KContainer {
  CLASS_AS("KList.KListItemBase", KListItemBase, KContainer);
  FIELD(0, int32_t, Index);  // of its record
  FIELD(0, bool, IsDataDirty);
  FIELD(0, float, Gap);  // this and the next two are free for the item's class
  FIELD(0, Handle<eng::Component>, BtnMask);
  FIELD(0, int32_t, ID);
  KComponentEvent<KListItemBase*, int32_t> onClick;

  virtual Value Data() const { return data_; }
  virtual void Data(const Value& data) { data_ = data; }
  bool IsSelected() const { return isSelected_; }
  void IsSelected(bool selected);
  void Click() { onClick.Invoke(this, Index); }  // also for a button that stands for the whole item

  // The steps of an item, beside those of every view.
  virtual void ShowSelected(bool /*selected*/) {}  // at first with false, before it has its record
  virtual void Show() {}     // it has become active
  virtual void Hide() {}     // it has become inactive
  virtual void Dispose() {}  // once, when it is removed or destroyed
  // In a scroll view: after SetDataDirty, as soon as the item is within the window.
  virtual void DoRefreshData() {}
  void SetDataDirty() { IsDataDirty = true; }
  virtual void RegisterLua(const std::string& /*itemName*/, eng::Node* /*go*/) {}

  // Makes a click of a press on it that slipped a little; false when the press was elsewhere.
  virtual bool OnDragFaild(eng::PointerEvent* event, KScrollRect* scrollRect);

  void enable() final;
  void disable() final;
  void destroy() final;
  void pointerDown(eng::PointerEvent& event) override;
  void pointerClick(eng::PointerEvent&) override { Click(); }

 private:
  friend class KList;
  void disposeOnce();

  Value data_;
  bool isSelected_ = false, isDisposed_ = false;
};

// An item that shows one record:
//   class RankItem : public ItemOf<Ref<PbRankInfo>> {
//     CLASS(RankItem, KListItemBase);
//     void Refresh() override { name_->text(record()->name); }
//     void ShowSelected(bool selected) override { frame_.show(selected); }
//     Child<eng::Text> name_{this, "Label_txtName"};
//     Child<eng::Image> frame_{this, "Image_selected"};
//   };
// A record is a Ref, a number, a text, or any struct that can be copied.
template<class Record> class ItemOf : public KListItemBase {
 public:
  const Record& record() const { return record_; }
  virtual void Refresh() = 0;  // shows the record; the item may have shown another one before

  using KListItemBase::Data;
  void Data(const Value& data) override {
    record_ = unboxRecord<Record>(data);
    KListItemBase::Data(data);
    Refresh();
  }

 private:
  Record record_{};
};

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

  // Its record; setting it also shows it. Scripts may replace these three for any class of items, so no class overrides
  // them: it shows its record in Refresh().
  Value Data() const;
  void Data(const Value& data);
  void DoRefreshData();  // shows it anew
  // Sets one record of many: a fault in it is logged and hides only this item, whatever its list shows. Its place stays
  // empty, and it comes back as soon as it can be shown.
  void showOrHide(const Value& data);
  bool isHiddenByFault() const { return hasFault_ && isWanted_; }
  using KContainer::Visible;
  void Visible(bool visible) override;
  bool IsSelected() const { return isSelected_; }
  void IsSelected(bool selected);
  void Click() { onClick.Invoke(this, Index); }  // also for a button that stands for the whole item

  // The steps of an item, beside those of every view.
  virtual void ShowSelected(bool /*selected*/) {}         // at first with false, before it has its record
  virtual void Refresh() {}                               // shows the record; it may have shown another one before
  virtual void Show();                                    // it has become active
  virtual void Hide();                                    // it has become inactive
  virtual void Dispose();                                 // once, when it is removed or destroyed
  virtual void OnPointerClick(eng::PointerEvent* event);  // a tap, which clicks it
  void SetDataDirty() { IsDataDirty = true; }             // shows it anew as soon as the item lies within the window
  virtual void RegisterLua(const std::string& /*itemName*/, eng::Node* /*go*/) {}

  // Makes a click of a press on it that slipped a little; false when the press was elsewhere.
  virtual bool OnDragFaild(eng::PointerEvent* event, KScrollRect* scrollRect);

  void enable() final;
  void disable() final;
  void destroy() final;
  void pointerDown(eng::PointerEvent& event) override;
  void pointerClick(eng::PointerEvent& event) final { OnPointerClick(&event); }

 protected:
  // What a class may do in its own way with a new record.
  virtual void keepRecord(const Value& data) { data_ = data; }
  virtual Value keptRecord() const { return data_; }
  virtual bool waitsToBeSeen() const { return false; }  // does it show a new record only within the window?

 private:
  friend class KList;
  void disposeOnce();
  void setFault(bool hasFault);

  Value data_;
  bool isSelected_ = false, isDisposed_ = false;
  bool isWanted_ = true, hasFault_ = false;
};

// An item that shows one record:
//   class RankItem : public ItemOf<Ref<PbRankInfo>> {
//     CLASS(RankItem, KListItemBase);
//     void Refresh() override { place_->text(toText(record()->ranking)); }
//     void ShowSelected(bool selected) override { frame_.show(selected); }
//     Child<eng::Text> place_{this, "Label_txtPlace"};
//     Child<eng::Image> frame_{this, "Image_selected"};
//   };
// A record is a Ref, a number, a text, or any struct that can be copied.
template<class Record> class ItemOf : public KListItemBase {
 public:
  const Record& record() const { return record_; }
  void Refresh() override = 0;

 protected:
  void keepRecord(const Value& data) override {
    record_ = unboxRecord<Record>(data);
    KListItemBase::keepRecord(data);
  }

 private:
  Record record_{};
};

#pragma once
#include "features/forge/worn/wornPieces.h"
#include "ui/widgets/widgets.h"

namespace ModuleForge {

// One piece of a strip. Its record is the piece, or one of wornPieces.h.
class WornStripItem : public KListItemBase {
  CLASS(WornStripItem, KListItemBase);
  void OnCreate() override;
  void ShowSelected(bool selected) override { mark_.show(selected); }

  const Ref<EquipItemInfo>& piece() const { return piece_; }
  void Refresh() override = 0;
  void RefreshRedPoint();
  bool IsShowRedPoint() const;

 protected:
  void keepRecord(const Value& data) override;
  virtual bool hasRedPoint() const = 0;
  void showPiece(const Ref<EquipItemInfo>& inCell, const std::string& name);

 private:
  Child<eng::Image> mark_{this, "ScaleImage_sharedwupinliebiaodixuanzhong"};
  View<ItemGrid> cell_{this, "Container_wupin"};
  Child<eng::Text> name_{this, "Label_txtshizhuangmingzi"};
  Child<eng::Image> dot_{this, "Image_sharedtishi"};
  Ref<EquipItemInfo> piece_;
};

// The worn pieces along the lower edge of a feature of the forge. When it is shown it chooses one by itself.
class WornStrip : public KContainer {
  CLASS(WornStrip, KContainer);
  using Piece = Ref<EquipItemInfo>;
  using Records = std::vector<Value>;
  void OnCreate() override;
  void OnEnable() override;
  virtual void RefreshList();
  void SelectFirstEquip();                     // the one that it chooses by itself
  void OnSelectedEquipChanged(KList* list, KListItemBase* item);  // it was tapped

  // Tells of the piece to work on: when one is chosen, and none when it has gone. `isSame`: it, or what the player owns
  // for the work, has changed.
  KComponentEvent<Piece, bool /*isSame*/> selectedChanged;
  void react(const Callback<void(Piece, bool)>& onPiece) { selectedChanged.AddListener(onPiece); }
  const Piece& chosen() const { return chosen_; }
  Value chosenRecord() const;

 protected:
  WornStrip(int32_t panel, int32_t titleId, const Type& itemType);  // the panel around it
  virtual Records records() = 0;  // in their order
  virtual int32_t firstChoice() = 0;
  virtual bool accepts(const Piece&) const { return true; }  // may it be chosen?
  virtual Value recordOf(const Piece& piece) const { return piece; }
  virtual void refreshDot(WornStripItem& item) { item.RefreshRedPoint(); }
  virtual int32_t firstVisible(int32_t chosen) const { return chosen; }
  std::vector<WornStripItem*> items() const;
  template<class Test> int32_t firstItem(Test test) const {  // 0 when none passes
    const auto items = this->items();
    const auto item = std::ranges::find_if(items, test);
    return item == items.end() ? 0 : int32_t(item - items.begin());
  }
  void choose(int32_t index);

 private:
  void onBagChanged(int32_t bagType, uint32_t cell);
  void countAnew();
  int32_t indexOf(const Piece& piece) const;
  WornStripItem* itemOf(int32_t cell) const;  // none where the strip lists nothing of that cell
  bool belongs(const Piece& piece);           // does the strip list it, once it is filled anew?
  void tell(const Piece& piece, bool isSame = false);

  const int32_t panel_;
  const Type& itemType_;
  Child<KScrollView> scroll_{this, "ScrollView_zhuangbei"};
  Caption title_;
  Piece chosen_;  // the last one that was accepted

 protected:
  Child<KPageableList> list_{scroll_, "mask/content", {.rows = 1, .gapBeside = 3},
                             [this](KList* list, int32_t index) { OnSelectedEquipChanged(list, list->Item(index)); }};
};

}  // namespace ModuleForge

#pragma once
#include "tables/item/combineTables.h"
#include "ui/kit/kit.h"
#include "ui/kit/lists/KListItemBase.h"

// The rows of the three levels of tabs in the synthesis.
namespace ModuleCombine {

std::string nameOfProduct(const IntIntDictionary& products);  // of the first; empty without any

// What they share: one look while the row is selected and one while it is not.
class CombineTabItem : public KListItemBase {
  CLASS(CombineTabItem, KListItemBase);
  void ShowSelected(bool selected) override;

 protected:
  Child<eng::Node> selectedLook_{this, "Container_checkmark"};
  Child<eng::Node> usualLook_{this, "Container_image"};
};

// The row's name, which stands in both of its looks.
struct TabName {
  TabName(const eng::AnyChild& selected, const eng::AnyChild& usual)
      : labels{{selected, "Label_label"}, {usual, "Label_label"}} {}
  void show(const std::string& name);
  void centre();
  Child<eng::Text> labels[2];
};

// Its data is a row of `combine_tabs`. The red dot says that something below the tab can be made.
class CombineFirstTabItem : public CombineTabItem {
  CLASS(CombineFirstTabItem, CombineTabItem);
  void Refresh() override;
  void OnCreate() override;
  void Show() override;

  void UpdateTips();       // of a tab for items or runes
  void UpdateEquipTips();  // of a tab for equipment

 private:
  void showDot(bool shown);

  TabName name_{selectedLook_, usualLook_};
  Child<eng::Image> dots_[2]{{selectedLook_, "Image_sharedtishi"}, {usualLook_, "Image_sharedtishi"}};
  void keepRecord(const Value& data) override;
  Ref<GameData::combine_tabs> tab_;
};

// Its data is a row of `combine_rune`.
class CombineSecondTabItem : public CombineTabItem {
  CLASS(CombineSecondTabItem, CombineTabItem);
  void Refresh() override;
  void wake() override;  // no class of the scripts backs this one
  void Show() override;

  std::string GetItemName(const Ref<GameData::combine_rune>& item) const;
  void UpdateTips();

 private:
  TabName name_{selectedLook_, usualLook_};
  Child<eng::Image> dot_{this, "Image_sharedtishi"};
  void keepRecord(const Value& data) override;
  Ref<GameData::combine_rune> recipe_;
};

// Its data is a row of `combine_tabs` or of `combine_items`; without any it hides. No built-in panel lists it.
class CombineThirdTabItem : public CombineTabItem {
  CLASS(CombineThirdTabItem, CombineTabItem);
  void Refresh() override;
  void OnCreate() override;

  std::string GetItemName(const Ref<GameData::combine_items>& item) const;

 private:
  TabName name_{selectedLook_, usualLook_};
  Child<eng::Image> hasChildren_{this, "Image_menu"};
  Child<eng::Image> arrow_{selectedLook_, "Image_xiaojiantou"};
};

}  // namespace ModuleCombine

#pragma once
#include "features/forge/synthesis/combineTabItems.h"
#include "features/forge/synthesis/CombineTree.h"
#include "features/forge/synthesis/CombineView.h"
#include "ui/dialogs/CommonPanel.h"
#include "ui/kit/lists/KListHelper.h"

namespace ModuleCombine {

// A row below a first-level tab: a tab, or the recipe of an item.
class CombineOtherItem : public CombineTabItem {
  CLASS(CombineOtherItem, CombineTabItem);
  void OnCreate() override;
  void Refresh() override;
  void Show() override;
  void UpdateTips();       // the red dot of items
  void UpdateEquipTips();  // that of equipment
  std::string GetItemName(const Ref<GameData::combine_items>& item) const;

 private:
  void showDot(bool shown);
  struct Look {
    explicit Look(const eng::AnyChild& root)
        : menu{root, "Container_menu"}, detail{root, "Container_itemDetail"}, dot{root, "Image_sharedtishi"} {}
    Child<eng::Node> menu, detail;
    Child<eng::Image> dot;
    Child<eng::Text> names[2]{{menu, "Label_label"}, {detail, "Label_label"}};
  };
  Look looks_[2]{Look(selectedLook_), Look(usualLook_)};
};

// The synthesis: three levels of tabs, which lead to one recipe. It is opened as a function, whose `tab` says what can
// be made; its first argument may be an item whose recipe is shown.
class CombinePanel : public ModuleCommonUI::CommonPanel {
  CLASS(CombinePanel, ModuleCommonUI::CommonPanel);
  void OnCreate() override;
  void OnEnable() override;
  void SetData(const Value& data) override;
  void OnFirstTabSelectedIndexChanged(KList* list, int32_t index);
  void OnSecondTabSelectedIndexChanged(KList* list, int32_t index);  // a rune
  void OnSelectedChange(KList* list, int32_t index);                 // a row of the tree
  void SetSubTab(int32_t indx, int32_t child);          // opens a tab of the tree; child 0: with its first one
  void OnSelectEquipPart(int32_t equipsId);
  ItemStacks GetRangOrBraceletList() const;

 private:
  // The tabs that lead to a recipe, from the first level on.
  struct Target {
    Tabs path;
    int32_t recipe = 0;  // of equipment the last tab, for the player still chooses the part
    int32_t positionIn(const Tabs& tabs, size_t level) const;  // 0 when it isn't there
  };
  std::optional<Target> targetOf(const std::vector<std::string>& arguments) const;
  void openPage(int32_t page, const Target& target);
  void showNothing(bool isEquipment);
  void openFirst(int32_t index, const Target& target);
  void openRunes(int32_t tabId, int32_t recipe);
  void markRows(int32_t row);
  void chooseChild(int32_t child);
  void showParts(const Ref<GameData::combine_tabs>& tab);  // none: those of the tab before
  bool filtersRings() const;

  Child<KButton> close_{this, "Container_top/Button_gunbi", &CombinePanel::OnCloseBtnClick};
  Child<KScrollView> barView_{this, "ScrollView_zhuangbeimingzi"};
  Child<KPageableList> bar_{
      barView_, "mask/content", {.rows = 1, .gapBeside = 2}, &CombinePanel::OnFirstTabSelectedIndexChanged};
  Child<KScrollView> runesView_{this, "Container_thirdTab/ScrollView_jiepin"};
  Child<KPageableList> runes_{
      runesView_, "mask/content", {.columns = 1, .gapBelow = -134}, &CombinePanel::OnSecondTabSelectedIndexChanged};
  Child<KScrollView> treeView_{this, "ScrollView_jiepinerjiliebiao"};
  Child<KPageableList> rows_{
      treeView_, "mask/content", {.columns = 1, .gapBelow = -136}, &CombinePanel::OnSelectedChange};
  View<CombineSelectPartView> parts_{this, "Container_xuanzhebuwei"};
  View<CombineView> recipe_{this, "Container_hechengjiemian"};
  Child<eng::Node> npc_{this, "Container_npc"};
  View<IconContainer> npcIcon_{npc_, "Container_icon"};
  Caption npcText_{npc_, "Container_tips/Label_txtmiaoshu", 19003};
  const Ref<KListHelper> runesLayout_ = make<KListHelper>(), treeLayout_ = make<KListHelper>();

  Tabs resultList;  // the first level
  GameData::RowList<GameData::combine_rune> runeList_;
  CombineTree tree_;
};

}  // namespace ModuleCombine

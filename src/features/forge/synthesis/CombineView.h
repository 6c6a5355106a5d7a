#pragma once
#include "features/forge/synthesis/combineBars.h"
#include "features/forge/synthesis/combineChoosers.h"

namespace ModuleCombine {

// A cell of a recipe: for something that it needs, or for a stack that the player puts in.
class CombineItem : public KContainer {
  CLASS(CombineItem, KContainer);
  void OnCreate() override;
  void SetItemInfo(const Ref<BaseItemInfo>& itemInfo, int32_t needCount);  // that the recipe needs
  void SetBaseItemInfo(const Ref<BaseItemInfo>& info);                     // that is put in; none: it waits for one
  void OnTakeoff(const Ref<BaseItemInfo>& equipInfo);
  void Clear();
  const Ref<BaseItemInfo>& stack() const { return stack_; }  // that was put in
  int32_t ItemId() const;                                    // of what the recipe needs
  void DecreaseHadNum();
  void OnClickBtn();
  int32_t index = 0;

 private:
  View<ItemGrid> cell_{this, "Container_wupin"};
  Child<eng::Image> plus_{this, "Container_hechengwupinkuangdi/Image_sharedjiaicon", kOptional};
  View<KDummyButton> button_{this, "", &CombineItem::OnClickBtn};
  Ref<BaseItemInfo> needed_, stack_;
};

// One recipe: what it needs above, and below what it is made of. For equipment the player chooses the latter.
class CombineView : public KContainer {
  CLASS(CombineView, KContainer);
  void OnCreate() override;
  void OnEnable() override;
  void SetCombineInfoByItem(const Ref<GameData::combine_items>& combineItem);
  void SetCombineInfoByRune(const Ref<GameData::combine_rune>& combineRune);
  void SetCombineInfoByEquip(const Ref<GameData::combine_equips>& combineEquip);
  void Clear();

  void SetCurrentEquipType(int32_t equipType, bool needClear);  // a CombineShowEquipType
  void ChangeToCommonEquip();
  void ChangeToBrokenEquip();
  void OnSelectEquip(int32_t index);
  void OnPutOn(int32_t index, const Ref<BaseItemInfo>& stack);
  void OnTakeoff(const Ref<BaseItemInfo>& stack);
  void OnClickAdd();  // fills the cells
  void OnClickCombineItems(int32_t times);
  void OnClickCombineRune();
  void OnClickCombineEquip();
  void OnNumChange(int64_t count);
  void OnCombineSuccess(uint32_t combineId);
  void OnCombineFailed(uint32_t combineId);
  bool CheckCondition(const Ref<IntIntDictionary>& condition) const;  // does the player own these?
  void takeOutWhatHasGone();
  void countAnew();
  void OnClickTips();

 private:
  static constexpr size_t kTop = 3, kBottom = 5;
  // The column that says how many cells a recipe has below, and how many entries it has.
  struct Bottom {
    int32_t cells = 0;
    const char* column = "";
    int32_t entries = 0;
  };
  // False, with an error line, when a row has more cells than fit.
  bool arrange(const GameData::LuaConfigData& row, int32_t id, const Ref<IntIntDictionary>& materials, Bottom bottom);
  void arrangeBottom(int32_t cells);
  void showAnew(uint32_t combineId);
  void show(KContainer* bar, const Ref<IntIntDictionary>& products, int32_t chance);
  void countAsUsed(const BaseItemInfo& stack);
  void UpdateSuccessRate();
  Stacks chosenStacks() const;
  bool needsBoundMaterial() const;

  View<KParticle> glow_{this, "fx_ui_hecheng_zhu"};
  View<CombineItemView> itemBar_{this, "Container_combineItem"};
  View<CombineEquipView> equipBar_{this, "Container_combineEquip"};
  View<CombineRuneView> runeBar_{this, "Container_fuwenhecheng"};
  View<CombineSelectEquipView> chooser_{this, "Container_tips"};
  View<ItemGrid> product_{this, "Container_wupin"};
  Child<eng::Text> chance_{this, "Container_chenggonglv/Label_txtbaifenbi"};
  Child<KButton> toCommon_{this, "Button_putongzhuangbei", &CombineView::ChangeToCommonEquip};
  Child<KButton> toBroken_{this, "Button_canquezhuangbei", &CombineView::ChangeToBrokenEquip};
  Child<KButton> help_{this, "Button_sharedwenhao", &CombineView::OnClickTips};
  Child<eng::Node> topRow_{this, "Container_gezishang"};
  Child<eng::Node> bottomRow_{this, "Container_gezixia"};
  View<CombineItem> top_[kTop]{
      {topRow_, "Container_xiagezi0"}, {topRow_, "Container_xiagezi1"}, {topRow_, "Container_xiagezi2"}};
  View<CombineItem> bottom_[kBottom]{{bottomRow_, "Container_xiagezi0"},
                                     {bottomRow_, "Container_xiagezi1"},
                                     {bottomRow_, "Container_xiagezi2"},
                                     {bottomRow_, "Container_xiagezi3"},
                                     {bottomRow_, "Container_xiagezi4"}};
  // The lines that lead from so many cells to the product.
  Child<eng::Node> topLines_[kTop]{
      {this, "Container_topyige"}, {this, "Container_toperge"}, {this, "Container_topsange"}};
  Child<eng::Node> bottomLines_[kBottom]{{this, "Container_xiage1"},
                                         {this, "Container_xiage2"},
                                         {this, "Container_xiage3"},
                                         {this, "Container_xiage4"},
                                         {this, "Container_xiage5"}};

  // At most one of them is shown.
  Ref<GameData::combine_items> item_;
  Ref<GameData::combine_rune> rune_;
  EquipRecipe equip_;
};

}  // namespace ModuleCombine

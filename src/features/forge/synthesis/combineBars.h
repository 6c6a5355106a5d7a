/*
 * Declares three bars, one for each kind of recipe: items, runes and equipment. Each takes its
 * recipe through SetInfo and reports a click on its combine button through an event, leaving the
 * synthesis itself to whoever listens. Only the item bar keeps a count, which it limits by what
 * the player owns.
 */
#pragma once
#include "tables/item/combineTables.h"
#include "ui/widgets/widgets.h"

// The lower edge of the synthesis: how many to make, what that costs, and the button.
namespace ModuleCombine {

class CombineItemView : public KContainer {
  CLASS(CombineItemView, KContainer);
  KComponentEvent<int64_t> onNumChange;  // the count that is chosen
  // Carries the chosen count, which is at least 1; a click at 0 gives a tip instead.
  KComponentEvent<int32_t> onClickCombine;
  void SetInfo(const Ref<GameData::combine_items>& combineItem);
  void countAnew();  // what he has; the chosen count stays
  int64_t GetMaxCount() const;
  void OnClickMinus();
  void OnClickAdd();
  void OnClickMax();
  void OnClickCombine();
  void OnClickNumInputBtn();
  // Called while the keypad is in use; ConfirmInputValue is what changes the count.
  void UpdateInputValue(double inputValue);
  void ConfirmInputValue(double inputValue);

 private:
  // The one place that sets count_, so that buttons, field, cost and listeners stay in step with
  // it.
  void choose(int64_t count);
  void UpdateCost();

  Child<KButton> combine_{this, "Button_hecheng", &CombineItemView::OnClickCombine};
  Caption combineLabel_{combine_, "label", 19004};
  Child<KButton> minus_{this, "Button_jian", &CombineItemView::OnClickMinus};
  Child<KButton> plus_{this, "Button_jia", &CombineItemView::OnClickAdd};
  Child<KButton> most_{this, "Button_max", &CombineItemView::OnClickMax};
  Child<KInputField> input_{this, "Input_input"};
  View<KDummyButton> pad_{input_, "Label_txtshuliang", &CombineItemView::OnClickNumInputBtn};
  Caption costTitle_{this, "Label_txtxiaohao", 19007};
  View<IconContainer> costIcon_{this, "Container_icon"};
  Child<eng::Text> cost_{this, "Label_txtshuzhi"};

  // Null until SetInfo; UpdateCost copes with that, but GetMaxCount and countAnew do not.
  Ref<GameData::combine_items> items;
  // choose() keeps count_ between 0 and maxCount_. The limit is only as fresh as the last SetInfo
  // or countAnew.
  int64_t count_ = 0, maxCount_ = 0;
};

class CombineRuneView : public KContainer {
  CLASS(CombineRuneView, KContainer);
  KComponentEvent<> onClickCombine;
  void OnCreate() override;
  void OnEnable() override;
  void SetInfo(const Ref<GameData::combine_rune>& combineRune);
  void UpdateLevel();
  void OnClickCombine();

 private:
  Caption title_{this, "Label_txtxuyaodengji", 19018};
  Child<eng::Text> level_{this, "Label_txtshuliang"};
  Child<eng::Text> towerHint_{this, "Label_txttishi"};
  Child<KButton> combine_{this, "Button_hecheng", &CombineRuneView::OnClickCombine};
  Caption combineLabel_{combine_, "label", 19004};
  // Filled in OnCreate, which must run before UpdateLevel places the labels.
  Vec3 titleAt_, levelAt_;  // above the hint
  Ref<GameData::combine_rune> rune;
};

class CombineEquipView : public KContainer {
  CLASS(CombineEquipView, KContainer);
  // Both are raised straight from the buttons, with no check of the cells or the recipe.
  KComponentEvent<> onClickAdd, onClickCombine;
  void SetInfo(const Ref<GameData::combine_equips>& equips);  // for the scripts

 private:
  Child<KButton> fill_{this, "Button_yijiantianjia", [this] { onClickAdd.Invoke(); }};
  Caption fillLabel_{fill_, "label", 19011};
  Child<KButton> combine_{this, "Button_hecheng", [this] { onClickCombine.Invoke(); }};
  Caption combineLabel_{combine_, "label", 19004};
};

}  // namespace ModuleCombine

#pragma once
#include "kernel/List.h"
#include "ui/dialogs/PopupView.h"
#include "ui/kit/kit.h"

namespace ModuleBag {

// A bonus that all worn pieces earn together: the step that is reached, and the next one.
class BagAttriTipsWrapper : public Object {
  CLASS(BagAttriTipsWrapper, Object);
  FIELD(0, std::string, title);
  FIELD(0, std::string, levelText);     // the reached step
  FIELD(0, std::string, curLevelText);  // the player's total
  FIELD(0, std::string, nextLevelText);
  FIELD(0, std::vector<std::string>, curAttriList);
  FIELD(0, std::vector<std::string>, nextAttriList);
};

// The buttons for the bonuses of gems, stars and strengthening. Each asks for its tip by BagEvents::ShowAttri.
class BagEquipFunctionView : public KContainer {
  CLASS(BagEquipFunctionView, KContainer);
  using Tip = Ref<BagAttriTipsWrapper>;
  void OnShowGemAttri();
  void OnShowStarAttri();
  void OnShowStrenthenAttri();
  // False when the total lies below the first step.
  bool GenerateGemAttributeInfo(const Tip& wrapper);
  bool GenerateEquipStarAttributeInfo(const Tip& wrapper);
  bool GenerateStrengthenAttributeInfo(const Tip& wrapper);
  void GenerateCurrentAttributeDesc(int32_t effectId, const Tip& wrapper);
  void GenerateNextAttributeDesc(int32_t effectId, const Tip& wrapper);
  int32_t CountGemLevel() const;
  int32_t CountStarLevel() const;

  void OnCreate() override;

 private:
  struct Texts {
    int32_t title, step, total, lastStep;
  };
  bool describe(const Tip& tip, int32_t total, const Ref<ById<int32_t>>& effectsByStep, Texts texts);
  void show(bool (BagEquipFunctionView::*generate)(const Tip&));

  Child<KButton> gems_{this, "Button_baoshi", &BagEquipFunctionView::OnShowGemAttri};
  Child<KButton> stars_{this, "Button_xingji", &BagEquipFunctionView::OnShowStarAttri};
  Child<KButton> strengthening_{this, "Button_qianghua", &BagEquipFunctionView::OnShowStrenthenAttri};
};

// That tip, with three lines for each of the two steps.
class BagAttriTips : public PopupView {
  CLASS(BagAttriTips, PopupView);
  void Show(const Ref<BagAttriTipsWrapper>& wrapper);
  void OnCloseTips();

 private:
  void showLines(const std::string& block, const std::vector<std::string>& lines);

  View<KDummyButton> back_{this, "Container_bg", &BagAttriTips::OnCloseTips};
  Child<eng::Text> title_{this, "Label_txtbiaoti"};
  Child<KButton> close_{this, "Button_gunbitanchuang", &BagAttriTips::OnCloseTips};
  Child<eng::Text> step_{this, "Container_dangqian/Label_txtquanshengdengji"};
  Child<eng::Text> total_{this, "Container_dangqian/Label_txtdangqiandengji"};
  Caption nextCaption_{this, "Container_xiaji/Label_txtxiajimubiao", 200008};
  Child<eng::Text> nextStep_{this, "Container_xiaji/Label_txtquanshengdengji"};
};

}  // namespace ModuleBag

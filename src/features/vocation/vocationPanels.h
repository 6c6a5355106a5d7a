#pragma once
#include "ui/dialogs/CommonPanel.h"
#include "ui/widgets/items/ItemGrid.h"

// Replacing the character's vocation: one panel to choose, one to ask whether he really means it.
namespace ModuleMainUI {

class VocationItem : public ItemOf<int32_t> {
  CLASS(VocationItem, KListItemBase);
  void Refresh() override { RefreshInfo(); }
  void Show() override;
  void ShowSelected(bool selected) override;
  void RefreshInfo();

 private:
  View<IconContainer> normal_{this, "Container_normalImg"};
  View<IconContainer> selected_{this, "Container_selectImg"};
};

// The other vocations, and the cost. Whether the player can pay is for the server to say.
class ReplaceVocationPanel : public ModuleCommonUI::CommonPanel {
  CLASS(ReplaceVocationPanel, ModuleCommonUI::CommonPanel);
  void OnCreate() override;
  void OnEnable() override;
  void SetData(const Value& data) override;
  void RefreshData();
  void RefereshBigIcon();
  void OnSelectedIndexChanged(KList* list, int32_t index);
  void OnSure();

 private:
  std::optional<int32_t> chosenVocation() const;
  void showCost();
  Child<eng::Node> body_{this, "Container_middleCenter"};
  Caption title_{body_, "Container_title/Label_txtTitle", 42201};
  Child<KButton> close_{body_, "Button_close", &BasePanel::ClosePanel};
  View<IconContainer> picture_{body_, "Container_zhiyeyuanhua"};
  Caption hint_{body_, "Label_txtContent", 42203};
  Child<KScrollView> scrollView_{body_, "ScrollView_rewardList"};
  Child<KList> vocations_{scrollView_, "mask/content", &ReplaceVocationPanel::OnSelectedIndexChanged};
  Caption costCaption_{body_, "Label_txtxiaohao", 42204};
  View<ItemGrid> costItem_{body_, "Container_wupin"};
  Child<eng::Text> cost_{body_, "Label_txtshuliang"};
  Child<KButton> confirm_{body_, "Button_queding", &ReplaceVocationPanel::OnSure};
  Caption confirmLabel_{confirm_, "label", 62};
};

// Takes the list [step, vocation], and writes each next step into it. Without data it stays where it was.
class ReplaceVocationTipsPanel : public ModuleCommonUI::CommonPanel {
  CLASS(ReplaceVocationTipsPanel, ModuleCommonUI::CommonPanel);
  CONSTANT(int32_t, Tips1, 1);  // he must leave the instance first
  CONSTANT(int32_t, Tips2, 2);  // what becomes of his things
  CONSTANT(int32_t, Tips3, 3);  // is it this vocation?
  CONSTANT(int32_t, Tips4, 4);  // the last question
  FIELD(0, int32_t, currentTips);
  void SetData(const Value& data) override;
  void RefreshData();
  void ChangeVisible(bool b1, bool b2, bool b3, bool b4);
  void OnSure();
  void OnCancle();

 private:
  Child<eng::Node> body_{this, "Container_middleCenter"};
  Caption title_{body_, "Container_title/Label_txtTitle", 42201};
  Child<KButton> close_{body_, "Button_close", &BasePanel::ClosePanel};
  Child<eng::Node> blocks_[4] = {{body_, "Container_content0"},
                                 {body_, "Container_content1"},
                                 {body_, "Container_content2"},
                                 {body_, "Container_content3"}};
  Caption fixedTexts_[5] = {{blocks_[0], "Label_txtContent", 42202},
                            {blocks_[1], "Label_txtContent", 42207},
                            {blocks_[1], "Label_txtzhuangbei", 42208},
                            {blocks_[1], "Label_txtduanzhao", 42209},
                            {blocks_[3], "Label_txtContent", 42211}};
  Child<eng::Text> question_{blocks_[2], "Label_txtContent"};
  Child<KButton> cancel_{body_, "Button_quxiao", &ReplaceVocationTipsPanel::OnCancle};
  Caption cancelLabel_{cancel_, "label", 63};
  Child<KButton> confirm_{body_, "Button_queding", &ReplaceVocationTipsPanel::OnSure};
  Caption confirmLabel_{confirm_, "label", 62};
  Ref<AnyList> request_;
  int32_t vocation_ = 1;
};

}  // namespace ModuleMainUI

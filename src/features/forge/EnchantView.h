/*
 * Declares the screen on which the lines of a piece of equipment are rolled. EnchantView joins
 * three parts: a strip of pieces that reports the chosen one to EquipmentChanged, the middle view
 * that draws that piece and starts rolls, and a popup in which a better material is picked. The
 * piece passes between them as a Ref<EquipItemInfo>, and the picked material as an EnchantType
 * number, which the middle view keeps for the next roll.
 */
#pragma once
#include "features/forge/worn/partStrips.h"
#include "items/bag/EquipBagGrid.h"
#include "ui/dialogs/PopupView.h"
#include "ui/dialogs/questions.h"
#include "ui/dialogs/RulesButton.h"

// Enchanting: a piece has up to four lines, which are rolled anew, except for those that are locked.
namespace ModuleForge {

// The place of one line. Without a line it can be opened.
class EnchantLineView : public KContainer {
  CLASS(EnchantLineView, KContainer);
  void show(int32_t slot, const Ref<PbEnchant>& line);
  const Ref<PbEnchant>& line() const { return line_; }

  // Public, so that the view which owns the lines can reach the toggle and the button. Both stand
  // before lockLabel_ and openLabel_, which take them as parents and are built after them.
  Child<KToggle> lock{this, "Toggle_quanxuan"};
  Child<KButton> open{this, "Button_kaiqi"};

 private:
  Child<eng::Text> text_{this, "Label_txtshuxing"};
  Child<eng::Text> range_{this, "Label_txtshuxingshuliang"};
  Caption lockLabel_{lock, "txtsuoding", 200050};
  Caption openLabel_{open, "label", 21603};
  Ref<PbEnchant> line_;
};

class EnchantMiddleView : public KContainer {
  CLASS(EnchantMiddleView, KContainer);
  // The size of lines_, whose initialisers name one container for each place. Raising it to 5
  // calls for a fifth initialiser there and a fifth container in the layout.
  CONSTANT(int32_t, ATTR_NUM, 4);
  void OnCreate() override;
  void OnEnable() override;
  // The piece is let go through SetData, so null is an ordinary argument there and has to be
  // handled like a change of piece.
  void OnDisable() override { SetData(nullptr); }
  void SetData(const Ref<EquipItemInfo>& itemInfo);
  void RefreshContent();
  void UpdateEnchantItem(int32_t type);                    // an EnchantType: with which material he rolls
  void ShowEnchantMessageBox(int32_t slot);                // asks whether to open it
  void OnSlotToggleValueChanged(int32_t slot, bool flag);  // locks the line or frees it
  void ShowItemList();
  void OnClickEnchant();
  // For the scripts. The last two are told of a box that was answered without a roll.
  void RefreshEnchantTip();
  void OnCancel();
  void CancleAction();

 private:
  void RefreshEnchantNum();
  void RefreshCostItem();
  void RefreshUpgradeRequirementInfo();
  void RefreshToggleByLockNum();
  // The filter is optional: left empty it takes locked and free lines alike, while true or false
  // narrows the result to one kind.
  std::vector<EnchantLineView*> lines(std::optional<bool> isLocked = {}) const;  // that have been rolled
  int32_t warning() const;                                                       // before a roll; 0: none
  bool CheckHaveGoodAttr() const;                                                // that the roll would take
  bool ExtraFilter() const;
  // Ties an answer to the piece that was on show when the question was asked. Without this, a late
  // yes could roll or upgrade a different piece from the one the player was asked about.
  Question::Action forThisPiece(void (EnchantMiddleView::*action)());  // nothing once another one is shown
  void roll();
  void upgrade();
  void OnClickUnlock();

  View<ModuleBag::EquipBagGrid> piece_{this, "Container_wupin"};
  // The parent of the score, the lines and the captions that follow. Members are built in the
  // order of their declaration, so moving it below them would hand them a parent that is not built
  // yet; the same holds for needs_, frame_ and roll_.
  Child<eng::Node> attributes_{this, "Container_fumoshuxing"};
  Child<eng::Text> score_{attributes_, "Label_txtpingfeng"};
  // The order here sets the index: lines_[2] is the place drawn in Container_shuxing2.
  View<EnchantLineView> lines_[ATTR_NUM]{{attributes_, "Container_shuxing0"},
                                         {attributes_, "Container_shuxing1"},
                                         {attributes_, "Container_shuxing2"},
                                         {attributes_, "Container_shuxing3"}};
  // Lies inside the open button of lines_[0]. It is reached by its full path from attributes_, as
  // EnchantLineView has no member for it.
  Child<eng::Image> firstDot_{attributes_, "Container_shuxing0/Button_kaiqi/sharedtishi"};
  Caption explanation_{attributes_, "Label_txtfumoshuoming", 21635};
  Caption scoreCaption_{attributes_, "Label_txtfumopingfen", 200051};
  Caption openCaption_{attributes_, "Label_txtmorenjiesuo", 21601};
  Child<eng::Node> needs_{attributes_, "Container_jinjiexuyao"};
  Caption needsCaption_{needs_, "Label_txtjinjiexuyao", 21624};
  Child<eng::Text> neededScore_{needs_, "Container_tiaojian/Label_txtxuqiupingfen"};
  Child<eng::Text> neededStair_{needs_, "Container_tiaojian/Label_txtxuqiujieduan"};

  // The second cell shares Container_xiagezi1 with frame_ and material_, so a press there leads to
  // ShowItemList; the first cell has a lock mark but no handler.
  View<ItemGrid> costs_[2]{{this, "Container_xiagezi0/Container_wupin"}, {this, "Container_xiagezi1/Container_wupin"}};
  Child<eng::Image> costLock_{this, "Container_xiagezi0/Image_sharedxiaosuo"};
  Child<eng::Node> frame_{this, "Container_xiagezi1/Container_hechengwupinkuangdi"};
  Child<eng::Image> plus_{frame_, "Image_sharedjiaicon"};
  Child<eng::Image> frameLock_{frame_, "Image_sharedxiaosuo"};
  View<KDummyButton> material_{this, "Container_xiagezi1/Image_maskbg", &EnchantMiddleView::ShowItemList};

  Child<KButton> roll_{this, "Button_fumo", &EnchantMiddleView::OnClickEnchant};
  Child<eng::Text> rollLabel_{roll_, "label"};
  Child<eng::Image> rollDot_{roll_, "sharedtishi"};
  Child<eng::Text> freeTimes_{this, "Label_txtfumocishu"};
  Child<eng::Image> free_{this, "Image_free"};
  RulesButton rules_{this, "Button_sharedwenhao", 21606, TipsDirection::TopRight};
  Child<eng::Node> unused_[3]{
      {this, "Toggle_quanxuan", kOptional}, {this, "Label_txthuafei", kOptional}, {this, "Container_tips", kOptional}};

  Ref<EquipItemInfo> _equipItemInfo;
  int32_t _state = 0;  // an EnchantType
  int32_t click_slot_index = 0;
};

// The choice of a better material.
class EnchantItemView : public PopupView {
  CLASS(EnchantItemView, PopupView);
  void SetData(const Ref<EquipItemInfo>& itemInfo);
  void AddSpectialItem();
  void AddPerfectItem();
  void TakeOff();
  void CloseView();

 private:
  struct Material {
    // The paths are put together from the row: with Container_jineng the cell is sought at
    // Container_jineng/Container_wupin. The press area is passed in by name because the two rows
    // name theirs differently. Inside the initialisers, button means the parameter and not the
    // member.
    Material(EnchantItemView* view, const std::string& row, std::string_view button, void (EnchantItemView::*choose)())
        : cell{view, row + "/Container_wupin"},
          name{view, row + "/Label_txtwupinmingzi"},
          description{view, row + "/Label_txtwupinxinxi"},
          button{view, row + "/" + std::string(button), choose} {}
    void show(const EquipItemInfo& piece, int32_t enchantType, int32_t itemId, int32_t textId);
    View<ItemGrid> cell;
    Child<eng::Text> name, description;
    View<KDummyButton> button;
  };
  void choose(int32_t enchantType);

  Material special_{this, "Container_jineng", "ScaleImage_wupinliebiaodbger", &EnchantItemView::AddSpectialItem};
  Material perfect_{this, "Container_jineng2", "ScaleImage_wupinliebiaodbg", &EnchantItemView::AddPerfectItem};
  Child<KButton> takeOff_{this, "Button_xiexia", &EnchantItemView::TakeOff};
  Caption takeOffLabel_{takeOff_, "label", 1096};
  Child<KButton> close_{this, "Button_gunbitanchuang", &EnchantItemView::CloseView};
  // Runs the same handler as close_, so a press on either ends in CloseView.
  View<KDummyButton> shade_{this, "ScaleImage_sharedZhezhao", &EnchantItemView::CloseView};
  Caption title_{this, "Label_txtjichushuxing", 200064};
};

class EnchantView : public KContainer {
  CLASS(EnchantView, KContainer);
  void OnEnable() override;
  void EquipmentChanged(const Ref<EquipItemInfo>& newItem);
  void ShowItemList(const Ref<EquipItemInfo>& itemInfo);

 private:
  View<EnchantMiddleView> middle_{this, "Container_middle"};
  // The strip is given the handler when it is built, so EquipmentChanged has to keep the parameter
  // that the strip passes, the newly chosen piece.
  View<EnchantListView> pieces_{this, "Container_strengthenbottom", &EnchantView::EquipmentChanged};
  View<EnchantItemView> materials_{this, "Container_tianjiafumocailiao"};
};

}  // namespace ModuleForge

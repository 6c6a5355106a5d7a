/*
 * Declares the dialog that confirms taking a synthesised item apart, and the row that draws one
 * reward in its list. The item comes in through SetData, which derives the rewards from its
 * recipe, and is held until the confirm button leads to OnConfirm.
 */
#pragma once
#include "items/kinds/EquipItemInfo.h"
#include "tables/item/combineTables.h"
#include "ui/dialogs/CommonPanel.h"
#include "ui/widgets/widgets.h"

namespace ModuleCombine {

class DisassembleEquipRewardItem : public ItemOf<Ref<BaseItemInfo>> {
  CLASS(DisassembleEquipRewardItem, KListItemBase);
  void OnCreate() override;
  void Refresh() override;

 private:
  View<ItemGrid> cell_{this, "Container_wupin"};
  Caption anyPiece_{cell_, "Label_txtsuiji", 11318};  // which one comes back is left to chance
};

// Asks whether to take a synthesised piece apart, and shows what comes back.
class DisassembleEquipPanel : public ModuleCommonUI::CommonPanel {
  CLASS(DisassembleEquipPanel, ModuleCommonUI::CommonPanel);
  void OnCreate() override;
  void SetData(const Value& data) override;
  static ItemStacks GetDisassembleRewardList(const Ref<GameData::combine_equips>& config);
  void OnConfirm();

 private:
  View<KDummyButton> backdrop_{this, "Container_bg"};
  // Must stay above the buttons and captions: members are constructed in the order of their
  // declaration, and those take this one as their parent.
  Child<eng::Node> body_{this, "Container_middle"};
  Child<KButton> confirm_{body_, "Button_queren", &DisassembleEquipPanel::OnConfirm};
  Caption confirmLabel_{confirm_, "label", 17797};
  Child<KButton> cancel_{body_, "Button_quxiao", &BasePanel::ClosePanel};
  Caption cancelLabel_{cancel_, "label", 17798};
  Child<KButton> close_{body_, "Button_gunbitanchuang", &BasePanel::OnCloseBtnClick};
  Caption question_{body_, "Label_txtquerencaozuo", 19022};
  Caption rewardCaption_{body_, "Label_txtpiliangshiyong", 19075};
  Child<KList> rewards_{body_, "List_huode"};
  // Set by SetData; OnConfirm takes the id and grid position for the request from it.
  Ref<BaseItemInfo> disassembleEquipInfo;
};

}  // namespace ModuleCombine

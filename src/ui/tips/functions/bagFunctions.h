/*
 * Declares tooltip buttons that share one pattern: ButtonVisible judges the stack in the tip,
 * ClickHandler acts on it. A class that doesn't override ButtonVisible leaves the answer to
 * ToolTipsFunction. As one object serves all tooltips, a field set by a press holds only the
 * latest stack, and the callbacks that read it must run after ClickHandler.
 */
#pragma once
#include "items/BaseItemInfo.h"
#include "ui/tips/functions/ToolTipsFunction.h"

namespace ModuleCommonUI {

// The buttons that act on any stack of the player's bags.

class ToolTipsSellFunction : public ToolTipsFunction {
  CLASS(ToolTipsSellFunction, ToolTipsFunction);
  // The stack being sold, from the press until the last answer.
  FIELD(0, Ref<BaseItemInfo>, _sellItemInfo);
  bool ButtonVisible(const Tip& tip) override;
  void ClickHandler(const Tip& tip) override;
  // Runs on the first yes and may ask once more; SecondSellOK is the step that sends the request.
  void SellOK();
  void SecondSellOK();
};

class ToolTipsSplitFunction : public ToolTipsFunction {
  CLASS(ToolTipsSplitFunction, ToolTipsFunction);
  bool ButtonVisible(const Tip& tip) override;
  void ClickHandler(const Tip& tip) override;
  // `part` carries the chosen count together with the position and id of the original stack.
  void Split(Ref<BaseItemInfo> part);
};

class ToolTipsUseFunction : public ToolTipsFunction {
  CLASS(ToolTipsUseFunction, ToolTipsFunction);
  // Set at the start of each press; UseItem must not be called before that.
  FIELD(0, Tip, _itemInfo);
  bool ButtonVisible(const Tip& tip) override;
  void ClickHandler(const Tip& tip) override;
  void UseItem(Ref<BaseItemInfo> part);

 private:
  // Handles items whose effect is to open a function; it works from ids alone and keeps nothing.
  static void openFunction(int32_t functionId, int32_t itemId);
};

class ToolTipsTakeOutFunction : public ToolTipsFunction {
  CLASS(ToolTipsTakeOutFunction, ToolTipsFunction);
  // Depends on the tip's Context, which selects the depot to take from.
  void ClickHandler(const Tip& tip) override;
};

class ToolTipsPutInFunction : public ToolTipsFunction {
  CLASS(ToolTipsPutInFunction, ToolTipsFunction);
  void ClickHandler(const Tip& tip) override;
};

class ToolTipsInlayFunction : public ToolTipsFunction {
  CLASS(ToolTipsInlayFunction, ToolTipsFunction);
  bool ButtonVisible(const Tip& tip) override;
  void ClickHandler(const Tip& tip) override;
};

class ToolTipsCombineFunction : public ToolTipsFunction {
  CLASS(ToolTipsCombineFunction, ToolTipsFunction);
  // Refuses equipment, although ClickHandler has a branch for it.
  bool ButtonVisible(const Tip& tip) override;
  void ClickHandler(const Tip& tip) override;
};

class ToolTipsCombineEquipFunction : public ToolTipsFunction {
  CLASS(ToolTipsCombineEquipFunction, ToolTipsFunction);
  void ClickHandler(const Tip& tip) override;
};

class ToolTipsRechargeFunction : public ToolTipsFunction {
  CLASS(ToolTipsRechargeFunction, ToolTipsFunction);
  // Shown for equipment that has run out; the press leads to the mall.
  bool ButtonVisible(const Tip& tip) override;
  void ClickHandler(const Tip& tip) override;
};

class ToolTipsDisassembleFunction : public ToolTipsFunction {
  CLASS(ToolTipsDisassembleFunction, ToolTipsFunction);
  bool ButtonVisible(const Tip& tip) override;
  void ClickHandler(const Tip& tip) override;
};

class ToolTipPreviewFunction : public ToolTipsFunction {
  CLASS(ToolTipPreviewFunction, ToolTipsFunction);
  bool ButtonVisible(const Tip& tip) override;
  void ClickHandler(const Tip& tip) override;
};

bool hasExpired(const BaseItemInfo& stack);
// Lets such a piece have a use button, which other equipment lacks.
bool isSpareHeartLock(const Ref<BaseItemInfo>& stack);  // the player wears one already

}  // namespace ModuleCommonUI

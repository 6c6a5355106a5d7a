#pragma once
#include "items/kinds/EquipItemInfo.h"
#include "ui/tips/functions/ToolTipsFunction.h"

namespace ModuleCommonUI {

// The buttons that put something on or take it off. What pets and mounts wear, and ornaments, the scripts manage.

class ToolTipsWearFunction : public ToolTipsFunction {
  CLASS(ToolTipsWearFunction, ToolTipsFunction);
  FIELD(0, Ref<EquipItemInfo>, equipInfo);
  bool ButtonVisible(const Tip& tip) override;
  void ClickHandler(const Tip& tip) override;
  bool CheckInheritSuit() const;
  void OnSureWear();
  void OnCancel();
};

class ToolTipsUndressFunction : public ToolTipsFunction {
  CLASS(ToolTipsUndressFunction, ToolTipsFunction);
  bool ButtonVisible(const Tip& tip) override;
  void ClickHandler(const Tip& tip) override;
};

class ToolTipsMythWearFunction : public ToolTipsFunction {
  CLASS(ToolTipsMythWearFunction, ToolTipsFunction);
  bool ButtonVisible(const Tip& tip) override;
  void ClickHandler(const Tip& tip) override;
};

class ToolTipsCastPutOnFunction : public ToolTipsFunction {
  CLASS(ToolTipsCastPutOnFunction, ToolTipsFunction);
  bool ButtonVisible(const Tip& tip) override;
  void ClickHandler(const Tip& tip) override;
};

class ToolTipsCastTakeOutFunction : public ToolTipsFunction {
  CLASS(ToolTipsCastTakeOutFunction, ToolTipsFunction);
  bool ButtonVisible(const Tip& tip) override;
  void ClickHandler(const Tip& tip) override;
};

class ToolTipsReplaceFunction : public ToolTipsFunction {
  CLASS(ToolTipsReplaceFunction, ToolTipsFunction);
  bool ButtonVisible(const Tip& tip) override;
  void ClickHandler(const Tip& tip) override;
};

// Takes a seal off.
class ToolTipsDischargeFunction : public ToolTipsFunction {
  CLASS(ToolTipsDischargeFunction, ToolTipsFunction);
  bool ButtonVisible(const Tip& tip) override;
  void ClickHandler(const Tip& tip) override;
};

// Says that a strengthened seal stays on.
class ToolTipsEquipedFunction : public ToolTipsFunction {
  CLASS(ToolTipsEquipedFunction, ToolTipsFunction);
  bool ButtonVisible(const Tip& tip) override;
  void ClickHandler(const Tip& tip) override;
};

// Does the place keep the suit of the worn piece, if it has one, when this piece is put on?
bool keepsSuit(const EquipItemInfo& piece, const Ref<EquipItemInfo>& worn);
Ref<EquipItemInfo> wornInPlaceOf(const EquipItemInfo& piece);

}  // namespace ModuleCommonUI

#pragma once
#include "engine/Node.h"
#include "ui/tips/columns/sections.h"
#include "ui/tips/functions/ToolTipsFunctionContainer.h"
#include "ui/tips/toolTipsData.h"

namespace ModuleCommonUI {

// A tooltip: sections below one another on a background that grows with them, and its buttons at the lower edge.
// A kind of tooltip declares its sections as members, and lists them.
class ToolTipColumn : public BasePropertyContainer {
  CLASS(ToolTipColumn, BasePropertyContainer);
  CONSTANT(float, PROPERTY_GAP, 15);
  float height() const { return _height; }
  explicit ToolTipColumn(float topPadding, float bottomPadding);
  void Show(const Ref<ItemToolTipsDataWrapper>& data);
  void Refresh();
  void fill() override;
  void RecalculatePropertySize() override;
  void CloseEquipToolTip();

 protected:
  virtual TipSections sections() const = 0;
  Child<eng::Node> background_{this, "Image_bg"};
  Child<KButton> close_{this, "Button_gunbitanchuang", &ToolTipColumn::CloseEquipToolTip};
  View<ToolTipsFunctionContainer> buttons_{this, "Container_button"};
  bool hasButtons_ = true;  // the column of the worn piece has none
  const float topPadding_, bottomPadding_;
  float _height = 0;
};

}  // namespace ModuleCommonUI

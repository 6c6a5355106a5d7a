/*
 * Fills the sections of a tooltip and lays them out from top to bottom. Show stores the data, then
 * Refresh fills the sections and buttons before RecalculatePropertySize measures them, since the
 * heights depend on the contents. The same Refresh serves the expiry timer and sections whose
 * contents have changed.
 */
#include "ui/tips/columns/ToolTipColumn.h"

#include "core/Global.h"
#include "kernel/Method.h"
#include "ui/panels/BasePanel.h"

namespace ModuleCommonUI {

DESCRIBE(ToolTipColumn)

ToolTipColumn::ToolTipColumn(float topPadding, float bottomPadding)
    : topPadding_(topPadding), bottomPadding_(bottomPadding) {}

// It is filled again in the second in which the stack expires.
void ToolTipColumn::Show(const Ref<ItemToolTipsDataWrapper>& data) {
  SCRIPTED(Show, data);
  Visible(true);
  _data = data;
  Refresh();
  // Without this the timer of the stack shown before would still run.
  stopTimer(&ToolTipColumn::Refresh);
  const uint32_t expiry = stack()->OutDateTimeStamp(), now = Global::serverTimeStampSecond();
  // The delay is in milliseconds in 32 bits, so a rest of 4294967 seconds or more, nearly 50 days,
  // gets no timer instead of an overflowing one. An expiry of 0 or in the past fails the first
  // test.
  if (expiry > now && expiry - now < UINT32_MAX / 1000) startTimer((expiry - now) * 1000, 0, &ToolTipColumn::Refresh);
}

void ToolTipColumn::Refresh() {
  SCRIPTED(Refresh);
  FillContent(_data);
  RecalculatePropertySize();
}

void ToolTipColumn::fill() {
  for (const Handle<BasePropertyContainer> section : sections()) section->FillContent(_data);
  close_.show(hasButtons_);
  buttons_.show(hasButtons_);
  if (hasButtons_) buttons_->FillContent(_data);
}

void ToolTipColumn::RecalculatePropertySize() {
  SCRIPTED(RecalculatePropertySize);
  const float top = background_->localPos().y;
  _height = topPadding_ - top;
  for (const Handle<BasePropertyContainer> section : sections()) {
    section->Locater(-_height);
    // The section has to settle its own size before RectSize is read. A hidden one is placed too
    // but adds neither height nor gap.
    section->RecalculatePropertySize();
    if (section->Visible()) _height += section->RectSize().y + PROPERTY_GAP;
  }

  // Takes back the gap after the last section. With a top padding of 20, the background at y -10
  // and sections of 100 and 50, _height goes 30, 145, 210; a bottom padding of 20 makes it 215,
  // and the background gets 205.
  _height += bottomPadding_ - PROPERTY_GAP;
  background_->rect()->setHeight(_height + top);
  buttons_->RecalculatePropertySize();
  buttons_->Locater(buttons_->RectSize().y - _height);
}

void ToolTipColumn::CloseEquipToolTip() {
  SCRIPTED(CloseEquipToolTip);
  Ref(node().above<BasePanel>())->ClosePanel();
}

}  // namespace ModuleCommonUI

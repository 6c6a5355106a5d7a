/*
 * Builds a number from digit keys on the screen or on the keyboard, which both end in `type`. The
 * digits are kept as text in `_input`; after each one the number is capped and told to the
 * callback, while the lower bound waits for the confirm or the hiding. Hiding also drops the
 * callback, so the host has to call `SetInfo` for each showing.
 */
#include "ui/widgets/input/MarketNumberInputView.h"

#include "core/ExtensionUtil.h"
#include "events/MainUIEvents.h"
#include "events/MarketEvents.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "tables/system/global_params_helper.h"
#include "ui/dialogs/numberPanels.h"
#include "ui/dialogs/PopupView.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"

namespace ModuleMarket {

DESCRIBE(MarketNumberInputView)

void MarketNumberInputView::OnCreate() {
  constexpr int32_t kBoundsParam = 1087, kZeroText = 19810;
  // The parameter holds the lower and the upper bound, separated by a comma. They replace whatever
  // the fields held, so a host's own bounds must be set after this has run.
  const auto bounds = split(GameData::global_params_helper::GetGlobalParam(kBoundsParam), ",");
  minValue = parse<int32_t>(bounds.at(0));
  maxValue = parse<int32_t>(bounds.at(1));
  for (int32_t digit = 0; digit <= 9; digit++) {
    const auto key = GetChildComponent<KButton>(fmt("Container_content/Button_shuzi{0}", digit));
    // The ten digit texts have consecutive ids: the key 7 takes text 19817.
    key->Label()->text(ExtensionUtil::ToLanguageNew(kZeroText + digit));
    key->react(bind(this, &MarketNumberInputView::type).with(digit));
  }
}

void MarketNumberInputView::SetInfo(const OnNumber& callback) {
  SCRIPTED(SetInfo, callback);
  _callback = callback;
  _input.clear();
}

void MarketNumberInputView::OnEnable() {
  _input.clear();
  answerBackKey(*this);
  listen(MainUIEvents::INPUT_KET_CODE, &MarketNumberInputView::OnKeyBoardKeyDown);
}

void MarketNumberInputView::OnDisable() {
  _callback = nullptr;
  EventDispatcher::TriggerEvent(MarketEvents::NUMBER_COMFIRM, _input.empty() ? -1 : clamped());
}

void MarketNumberInputView::type(int32_t digit) {
  _input += toText(digit);
  CheckValue();
}

void MarketNumberInputView::CheckValue() {
  SCRIPTED(CheckValue);
  // With a `maxValue` of 100, typing 2, 5 and 0 gives 2, 25 and then 100. Writing the number back
  // also removes leading zeros, so 0 followed by 5 becomes "5".
  const int32_t value = std::min(number(), maxValue);
  _input = toText(value);
  OnNumber(_callback).callIfAlive(value);
}

// A number too large for an int32_t can't be parsed and counts as `maxValue`.
int32_t MarketNumberInputView::number() const { return _input.empty() ? 0 : tryParse<int32_t>(_input).value_or(maxValue); }
// With bounds of 2 and 100, 1 becomes 2 and 250 becomes 100. `CheckValue` doesn't raise the 1,
// since it may be the beginning of 15.
int32_t MarketNumberInputView::clamped() const { return number() < minValue ? minValue : std::min(number(), maxValue); }

void MarketNumberInputView::OnClickClear() {
  SCRIPTED(OnClickClear);
  _input.clear();
  // This tells the host 0 and leaves "0" in `_input`, which is no longer empty; a confirm that
  // follows therefore sends the clamped 0.
  CheckValue();
}

void MarketNumberInputView::OnClickConfirm() {
  SCRIPTED(OnClickConfirm);
  if (_input.empty()) return Visible(false);  // the host's number stays
  const int32_t value = clamped();
  _input = toText(value);
  OnNumber(_callback).callIfAlive(value);
  Visible(false);
}

void MarketNumberInputView::OnClose() {
  SCRIPTED(OnClose);
  Visible(false);
}

void MarketNumberInputView::OnKeyBoardKeyDown(int32_t keyCode) {
  SCRIPTED(OnKeyBoardKeyDown, keyCode);
  if (PanelManager::Instance()->IsPanelShowing(PanelName::NumberInput)) return;  // the keypad above this one takes them
  const int32_t key = padKeyOf(keyCode);
  if (key == kPadClear) OnClickClear();
  if (key == kPadConfirm) OnClickConfirm();
  if (key >= 0) type(key);
}

}  // namespace ModuleMarket

/*
 * Collects six digits from a keypad and hands them as text to the callback that came with the
 * question. The panel unpacks callback and prompt from its data; the input view gathers the digits
 * in _input, shows asterisks for them and, on confirmation, runs the callback and closes the
 * panel.
 */
#include "features/market/MarketPasswordPanel.h"

#include "common/TessikUtils.h"
#include "core/ExtensionUtil.h"
#include "features/market/marketRecords.h"
#include "kernel/Method.h"
#include "ui/panels/PanelName.h"

namespace ModuleMarket {

DESCRIBE(MarketPasswordInputView, MarketPasswordPanel)

constexpr size_t kDigits = 6;
constexpr int32_t kEnterText = 20025;

void MarketPasswordInputView::OnCreate() {
  for (int32_t digit = 0; digit < 10; digit++)
    Ref(GetChildComponent<KButton>(fmt("Button_shuzi{0}", digit)))
        ->react(bind(this, &MarketPasswordInputView::type).with(digit));
}

void MarketPasswordInputView::OnDisable() {
  // A closed keypad keeps neither the digits nor the callback of an old question.
  _callback = nullptr;
  _input.clear();
}

void MarketPasswordInputView::SetInfo(const OnPassword& callback, const std::string& content) {
  SCRIPTED(SetInfo, callback, content);
  _callback = callback;
  _input.clear();
  _tipsTxt->text(content);
  _passwordTxt->text(ExtensionUtil::ToLanguage(kEnterText));
}

void MarketPasswordInputView::type(int32_t digit) {
  // A seventh digit is ignored.
  if (_input.size() == kDigits) return;
  _input += toText(digit);
  UpdatePassword();
}

void MarketPasswordInputView::OnClickClear() {
  if (!_input.empty()) _input.pop_back();
  UpdatePassword();
}

void MarketPasswordInputView::OnClickConfirm() {
  if (_input.size() < kDigits) return TessikUtils::FloatTips(kEnterText);
  // Callback and digits are taken out of the members first, because OnDisable clears both and the
  // callback may lead to it.
  const OnPassword callback = std::exchange(_callback, nullptr);
  const std::string password = _input;
  callback.callIfAlive(password);
  ExtensionUtil::Close(PanelName::MarketPassword);
}

// Three digits give "***"; deleting the last one leaves the text empty and doesn't bring the
// prompt back.
void MarketPasswordInputView::UpdatePassword() { _passwordTxt->text(std::string(_input.size(), '*')); }

// ---- The panel

void MarketPasswordPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void MarketPasswordPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  const auto question = data.to<Ref<MarketPasswordData>>();
  if (!question) return;
  _passwordInputView->SetInfo(question->action, question->content);
  BasePanel::SetData(data);
}

}  // namespace ModuleMarket

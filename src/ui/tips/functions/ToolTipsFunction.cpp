/*
 * Lets scripts stand behind a tooltip button: the three virtual methods pass the tip to a function
 * of the script table and turn its number into an answer.
 */
#include "ui/tips/functions/ToolTipsFunction.h"

#include "kernel/Method.h"

namespace ModuleCommonUI {

DESCRIBE(ToolTipsFunction, ToolTipsFunctionManager, ToolTipsFunctionGroupManager)

std::optional<int32_t> ToolTipsFunction::askScript(const char* function, const Tip& tip) const {
  const Callback<int32_t(Tip)> ask(luaScritp ? luaScritp->function(function) : nullptr);
  return ask ? std::optional(ask(tip)) : std::nullopt;
}

bool ToolTipsFunction::ButtonVisible(const Tip& tip) {
  SCRIPTED(ButtonVisible, tip);
  // Without a script function the button is shown; with one, only the answer 1 shows it.
  return askScript("S_ButtonVisible", tip).value_or(1) == 1;
}

// Does the button have a red dot?
bool ToolTipsFunction::TipsVisible(const Tip& tip) {
  SCRIPTED(TipsVisible, tip);
  // A missing function gives an empty optional, which is unequal to 1, so there is no dot.
  return askScript("S_TipsVisible", tip) == 1;
}

void ToolTipsFunction::ClickHandler(const Tip& tip) {
  SCRIPTED(ClickHandler, tip);
  askScript("S_ClickHandler", tip);
}

}  // namespace ModuleCommonUI

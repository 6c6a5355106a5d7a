/*
 * Stores the console's commands in the order they were added, and numbers its answers.
 */
#include "devtools/GMPanel.h"

#include "kernel/Method.h"
#include "kernel/text.h"

DESCRIBE(GMPanel)

void GMPanel::AddGMItem(const std::string& menuPath, const Action& executeFunc, const std::string& defaultInput,
                        const Action& guiFunc) {
  SCRIPTED(AddGMItem, menuPath, executeFunc, defaultInput, guiFunc);
  items.push_back({menuPath, executeFunc, defaultInput, guiFunc});
}

void GMPanel::SetCurResult(const std::string& text) {
  SCRIPTED(SetCurResult, text);
  // A third answer "ok" becomes "3# ok"; beyond 30 UTF-16 units the text starts on its own line.
  // Clearing uses up no number.
  curResult = text.empty() ? "" : toText(++results_) + "# " + (u16len(text) > 30 ? "\n" : "") + text;
}

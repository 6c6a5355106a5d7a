/*
 * Opens the tips panel with a rules text beside a node.
 */
#include "ui/dialogs/RulesButton.h"

#include "core/ExtensionUtil.h"
#include "ui/panels/PanelName.h"

// The click handler captures `this`, so the object must stay at its address.
RulesButton::RulesButton(ChildOrigin from, std::string_view path, int32_t languageId, int32_t direction)
    : languageId_(languageId), direction_(direction), button_(from, path, [this] { open(); }) {}

// The text is looked up at each press, so setText takes effect from the next one.
void RulesButton::open() const {
  showRules(&button_.node(), ExtensionUtil::ToLanguage(languageId_), direction_);
}

void showRules(const Handle<eng::Node>& beside, const std::string& text, int32_t direction) {
  ExtensionUtil::Show(PanelName::Tips, make<TipsWrapper>(text, beside, direction));
}

#include "ui/dialogs/RulesButton.h"

#include "core/ExtensionUtil.h"
#include "ui/panels/PanelName.h"

RulesButton::RulesButton(ChildOrigin from, std::string_view path, int32_t languageId, int32_t direction)
    : languageId_(languageId), direction_(direction), button_(from, path, [this] { open(); }) {}

void RulesButton::open() const {
  const auto rules = make<TipsWrapper>(ExtensionUtil::ToLanguage(languageId_), &button_.node(), direction_);
  ExtensionUtil::Show(PanelName::Tips, rules);
}

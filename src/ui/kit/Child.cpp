/*
 * Puts off a caption's language look-up until its label is found; until then it holds just the id.
 */
#include "ui/kit/Child.h"

#include "core/ExtensionUtil.h"

Caption::Caption(ChildOrigin from, std::string_view path, int32_t languageId, eng::ChildNeed need)
    : Child(from, path, need) {
  whenFound_ = [languageId](Object& label) {
    static_cast<eng::Text&>(label).text(ExtensionUtil::ToLanguage(languageId));
  };
}

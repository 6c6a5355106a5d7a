#include "render/UIUtils.h"

#include "core/ExtensionUtil.h"
#include "kernel/Method.h"

DESCRIBE(UIUtils)

Text UIUtils::AdjustName(const Text& name) {
  SCRIPTED_STATIC(UIUtils, AdjustName, name);
  constexpr int32_t kMysteriousName = 5361, kHiddenName = 334001;
  if (name.isEmpty()) return name;
  auto shown = name.view().substr(0, name.view().find('^'));
  auto mysterious = core::services().globalParam(kMysteriousName);
  if (mysterious && shown == *mysterious) return ExtensionUtil::ToLanguageNew(kHiddenName);
  return shown;
}

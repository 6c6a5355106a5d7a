/*
 * Prepares a player's name for display by cutting it at the first "^" and replacing one configured
 * name with a language text.
 */
#include "render/UIUtils.h"

#include "core/ExtensionUtil.h"
#include "kernel/Method.h"
#include "tables/system/global_params_helper.h"

DESCRIBE(UIUtils)

Text UIUtils::AdjustName(const Text& name) {
  SCRIPTED_STATIC(UIUtils, AdjustName, name);
  constexpr int32_t kHiddenName = 334001;
  if (name.isEmpty()) return name;
  // Without a "^" the whole name stays; "Ann^7" becomes "Ann".
  auto shown = name.view().substr(0, name.view().find('^'));
  if (shown == GameData::global_params_helper::GetMysteriousName()) return ExtensionUtil::ToLanguageNew(kHiddenName);
  return shown;
}

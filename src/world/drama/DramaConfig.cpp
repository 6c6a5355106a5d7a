/*
 * Tells marks and internal keywords apart and reads a record's fields by name, so that argument 3
 * is looked up as "a3".
 */
#include "world/drama/DramaConfig.h"

#include "kernel/Method.h"

DESCRIBE(DramaConfig)

bool DramaConfig::IsMark(const std::string& name) {
  SCRIPTED_STATIC(DramaConfig, IsMark, name);
  return name.starts_with("__");
}
bool DramaConfig::IsInternalKeyWord(const std::string& name) {
  SCRIPTED_STATIC(DramaConfig, IsInternalKeyWord, name);
  // "_ON_END" has a single leading underscore, so IsMark does not accept it.
  return name == MARK_ON_END;
}

std::string keywordOf(const DramaAction& action) { return action->entries[std::string(DramaConfig::TAG_ACTION)]; }
std::string argumentOf(const DramaAction& action, int number) {
  return action->entries[DramaConfig::TAG_ARG + toText(number)];
}

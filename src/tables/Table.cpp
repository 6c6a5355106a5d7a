/*
 * Deals with rows that typed tables can't deliver: a lookup that finds nothing throws or writes a
 * line and gives none, and a row that a walk had to skip is logged.
 */
#include "tables/Table.h"

#include "core/log/LoggerHelper.h"
#include "kernel/format.h"

namespace GameData {

Ref<LuaConfigData> AnyTable::find(int32_t id, Complaint how, std::string_view message) const {
  if (const auto found = (*this)->GetValue(id)) return found;
  const std::string line = fmt(message, id);
  if (how == Complaint::Throw) throw MissingKey(line);
  how == Complaint::Log ? LoggerHelper::Error(line) : eng::error(line);
  return nullptr;
}

void AnyTable::leaveOut(int32_t id, const Error& why) const {
  LoggerHelper::Error(fmt("the row {0} of the table {1} is left out: {2}", id, row.shortName(), why.message()));
}

}  // namespace GameData

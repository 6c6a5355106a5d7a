/*
 * Tells whether a line can be entered, judging by the last list received; with no list or no
 * matching row it can.
 */
#include "features/dungeon/FieldCopyData.h"

#include "kernel/Method.h"

namespace Modules::Data {

DESCRIBE(FieldCopyData)

bool FieldCopyData::IsLineCanEnter(int32_t line_num) const {
  SCRIPTED(IsLineCanEnter, line_num);
  constexpr uint32_t kFull = 3;
  if (!currentLineData) return true;
  for (const auto& line : currentLineData->lines_state)
    if (int32_t(line->line_num) == line_num) return line->state != kFull;
  return true;
}

}  // namespace Modules::Data

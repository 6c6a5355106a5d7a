#pragma once
#include "protocol/dungeons.h"

namespace Modules::Data {

// The lines of a field: its copies, among which the players are shared out.
class FieldCopyData : public Object {
  CLASS(FieldCopyData, Object);
  FIELD(0, Ref<PbMapLinesState>, currentLineData);  // none before the first answer
  bool IsLineCanEnter(int32_t line_num) const;      // unless it is known to be full
};

}  // namespace Modules::Data

using Modules::Data::FieldCopyData;

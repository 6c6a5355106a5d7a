#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// The state of the dungeons in the field.
class FieldCopyData : public Object {
  CLASS(FieldCopyData, Object);
};

}  // namespace Modules::Data

using Modules::Data::FieldCopyData;

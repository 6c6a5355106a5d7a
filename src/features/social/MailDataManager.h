#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// The player's letters.
class MailDataManager : public Object {
  CLASS(MailDataManager, Object);
  FIELD(0, int32_t, NewMailCount);
};

}  // namespace Modules::Data

using Modules::Data::MailDataManager;

/*
 * Gives an empty Ref as its data, so callers must check it.
 */
#include "features/chat/CustomerServiceData.h"

#include "kernel/notYet.h"

namespace Modules::Data {

DESCRIBE(CustomerServiceData)

Ref<PbGskfData> CustomerServiceData::GetGskfData() const {
  NOT_YET();
  return {};
}

}  // namespace Modules::Data

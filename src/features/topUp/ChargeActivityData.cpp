/*
 * Stores how far the first top-up reward is and tells the interface of changes.
 */
#include "features/topUp/ChargeActivityData.h"

#include "events/EventDispatcher.h"
#include "events/MainUIEvents.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "kernel/Method.h"

namespace Modules::Data {

DESCRIBE(ChargeActivityData)

void ChargeActivityData::FirstChargeStatus(int32_t value) {
  SETTER(FirstChargeStatus, value);
  // The exchange stores the new value and returns the old one, so a repeated status raises no
  // notices or event.
  if (std::exchange(FirstChargeStatus_, value) == value) return;
  GameData::Function::CheckNotice(FunctionIdEnum::FirstCharge);
  GameData::Function::CheckNotice(FunctionIdEnum::ChargeEntry);
  if (value == kFirstChargeTaken) EventDispatcher::TriggerEvent(MainUIEvents::NEW_FUNCTION_OPEN);
}

}  // namespace Modules::Data

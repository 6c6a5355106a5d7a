/*
 * Decides whether top-ups are open by the limit check of the Charge function, where a result of 0
 * means that no limit applies.
 */
#include "features/market/ChargeDataManager.h"

#include "kernel/Method.h"
#include "tables/function/function_helper.h"
#include "tables/function/FunctionIdEnum.h"

namespace Modules::Data {

DESCRIBE(ChargeDataManager)

bool ChargeDataManager::CheckChargeOpen(bool isTip) {
  SCRIPTED(CheckChargeOpen, isTip);
  using GameData::function_helper;
  return function_helper::CheckFunctionLimit(function_helper::GetFunction(FunctionIdEnum::Charge), isTip) == 0;
}

}  // namespace Modules::Data

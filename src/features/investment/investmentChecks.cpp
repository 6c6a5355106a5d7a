/*
 * Decides for one kind of investment whether its red dot shows and whether its function is open.
 * Both checks first rule out an investment of another season, and both compare the level up to
 * which a return was drawn with the investment's own level. The open check also writes: when it
 * finds returns left, it passes that on to InvestmentDataManager.
 */
#include "features/investment/investmentChecks.h"

#include "features/functions/function_helper.h"
#include "features/investment/InvestmentDataManager.h"
#include "kernel/Method.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace Modules::Data {

DESCRIBE(InvestmentCheckNotice, InvestmentCheckOpen)

bool InvestmentCheckNotice::OnCheckNotice() {
  SCRIPTED(OnCheckNotice);
  constexpr int32_t kScriptsPanel = 2187, kToBeDrawn = 2;
  if (!investment->isOfThisSeason()) return false;
  if (investment->IsNotice()) return true;
  const auto function = GameData::function_helper::GetFunction(investment->InvestmentTypeFunctionId());
  const bool isOfScripts = function && function->panel() == kScriptsPanel;
  // One return is enough. Drawn up to level 1 of an investment at level 3, it counts if its status
  // is 2; at 3 of 3 it doesn't.
  return std::ranges::any_of(*investment->InvestmentDataList, [&](const Ref<InvestmentData>& one) {
    return (isOfScripts && one->InvestmentIndex > 0 && one->isFree()) ||
           (one->Status() == kToBeDrawn && one->DrawInvestmentLevel() < investment->InvestmentLevel());
  });
}

bool InvestmentCheckOpen::OnCheckOpen(bool isTip) {
  SCRIPTED(OnCheckOpen, isTip);
  if (!investment->isOfThisSeason()) return false;
  const bool mayInvest = PlayerAvatar::Player()->CheckLimitWithIntIntDictionary(investment->Condition(), isTip) == 0;
  if (mayInvest && investment->hasHigherPlan()) return true;
  const int32_t function = investment->InvestmentTypeFunctionId();
  InvestmentDataManager& data = *ofPlayer<InvestmentDataManager>();
  // Being in the dictionary is enough; the stored value isn't looked at.
  if (data.InvestmentOnlineOpenDict && data.InvestmentOnlineOpenDict->entries.has(function)) return true;
  const bool hasReturns = std::ranges::any_of(*investment->InvestmentDataList, [this](const Ref<InvestmentData>& one) {
    return one->DrawInvestmentLevel() < investment->InvestmentLevel();
  });
  if (hasReturns) data.SetOnlineOpenState(function, true);
  return hasReturns;
}

}  // namespace Modules::Data

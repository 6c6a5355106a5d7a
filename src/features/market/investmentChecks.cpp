/*
 * Gives false as the answer of both native checks; for the opening check, isTip makes no
 * difference to that.
 */
#include "features/market/investmentChecks.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Data {

DESCRIBE(InvestmentCheckNotice, InvestmentCheckOpen)

bool InvestmentCheckNotice::OnCheckNotice() {
  SCRIPTED(OnCheckNotice);
  NOT_YET();
  return false;
}

bool InvestmentCheckOpen::OnCheckOpen(bool isTip) {
  SCRIPTED(OnCheckOpen, isTip);
  NOT_YET();
  return false;
}

}  // namespace Modules::Data

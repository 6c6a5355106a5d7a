#pragma once
#include "features/functions/Function.h"
#include "features/investment/Investment.h"

// When the function of a kind of investment shows its red dot, and when it is open.
namespace Modules::Data {

class InvestmentCheckNotice : public GameData::ICheckNotice {
  CLASS(InvestmentCheckNotice, GameData::ICheckNotice);
  FIELD(0, Ref<Investment>, investment);
  explicit InvestmentCheckNotice(const Ref<Investment>& of) { investment = of; }
  bool OnCheckNotice() override;
};

class InvestmentCheckOpen : public GameData::ICheckOpen {
  CLASS(InvestmentCheckOpen, GameData::ICheckOpen);
  FIELD(0, Ref<Investment>, investment);
  explicit InvestmentCheckOpen(const Ref<Investment>& of) { investment = of; }
  bool OnCheckOpen(bool isTip) override;
};

}  // namespace Modules::Data

using Modules::Data::InvestmentCheckNotice;
using Modules::Data::InvestmentCheckOpen;

/*
 * Declares tooltip buttons that turn a click into a request to the mall, market, guild or activity
 * managers. A class overrides ButtonVisible where it has its own rule for showing; the others rely
 * on ToolTipsFunction for that.
 */
#pragma once
#include "protocol/market.h"
#include "ui/tips/functions/ToolTipsFunction.h"

namespace ModuleCommonUI {

// The buttons of market, mall, guild and festival. A listing of the market comes as the tooltip's Param.

// Never shown, unless the scripts replace it.
class ToolTipsOnSaleFunction : public ToolTipsFunction {
  CLASS(ToolTipsOnSaleFunction, ToolTipsFunction);
  bool ButtonVisible(const Tip& tip) override;
  void ClickHandler(const Tip& tip) override;
};

class ToolTipsBuyFunction : public ToolTipsFunction {
  CLASS(ToolTipsBuyFunction, ToolTipsFunction);
  bool ButtonVisible(const Tip& tip) override;
  void ClickHandler(const Tip& tip) override;
};

class ToolTipMarketSellFunction : public ToolTipsFunction {
  CLASS(ToolTipMarketSellFunction, ToolTipsFunction);
  bool ButtonVisible(const Tip& tip) override;
  // Separate from ButtonVisible, so a script can replace the selling rule alone.
  bool IsItemCanSell(const Tip& tip) const;
  void ClickHandler(const Tip& tip) override;
};

class ToolTipMarketBuyFunction : public ToolTipsFunction {
  CLASS(ToolTipMarketBuyFunction, ToolTipsFunction);
  void ClickHandler(const Tip& tip) override;
  // ClickHandler calls this directly for a listing without a password, or through the password
  // dialog with what was typed. It does not repeat the checks on owner and balance.
  void MarketBuy(const Ref<PbTradeBuyInfo>& info, const std::string& password);
};

class ToolTipMarketOutOfStockFunction : public ToolTipsFunction {
  CLASS(ToolTipMarketOutOfStockFunction, ToolTipsFunction);
  void ClickHandler(const Tip& tip) override;
};

class ToolTipExchangeFunction : public ToolTipsFunction {
  CLASS(ToolTipExchangeFunction, ToolTipsFunction);
  void ClickHandler(const Tip& tip) override;
};

class ToolTipDonateFunction : public ToolTipsFunction {
  CLASS(ToolTipDonateFunction, ToolTipsFunction);
  void ClickHandler(const Tip& tip) override;
};

class ToolTipLimitExchangeFunction : public ToolTipsFunction {
  CLASS(ToolTipLimitExchangeFunction, ToolTipsFunction);
  void ClickHandler(const Tip& tip) override;
};

}  // namespace ModuleCommonUI

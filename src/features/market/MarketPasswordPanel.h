#pragma once
#include "core/ExtensionUtil.h"
#include "ui/kit/kit.h"
#include "ui/panels/BasePanel.h"
#include "ui/panels/PanelName.h"

namespace ModuleMarket {

// A keypad for the six digits of a trade password. They are never shown.
class MarketPasswordInputView : public KContainer {
  CLASS(MarketPasswordInputView, KContainer);
  using OnPassword = Callback<void(std::string)>;
  void SetInfo(const OnPassword& callback, const std::string& content);
  void OnCreate() override;
  void OnDisable() override;

 private:
  void type(int32_t digit);
  void OnClickClear();
  void OnClickConfirm();
  void UpdatePassword();
  Child<KButton> _clearBtn{this, "Button_qingchu", &MarketPasswordInputView::OnClickClear};
  Caption clearLabel_{_clearBtn, "label", 20026};
  Child<KButton> _confirmBtn{this, "Button_queding", &MarketPasswordInputView::OnClickConfirm};
  Caption confirmLabel_{_confirmBtn, "label", 20027};
  Child<KButton> _closeBtn{this, "Button_close", [] { ExtensionUtil::Close(PanelName::MarketPassword); }};
  Child<eng::Text> _passwordTxt{this, "Label_txtshurumima"};
  Child<eng::Text> _tipsTxt{this, "Label_txttishi"};
  std::string _input;
  OnPassword _callback;
};

// Asks for a trade password:
//   ExtensionUtil::Show(PanelName::MarketPassword, make<MarketPasswordData>(onPassword, question));
// The server checks it. Who asks for one looks first whether the player has to wait after wrong ones.
class MarketPasswordPanel : public BasePanel {
  CLASS(MarketPasswordPanel, BasePanel);
  void SetData(const Value& data) override;
  void OnShow(const Value& data) override;

 private:
  View<MarketPasswordInputView> _passwordInputView{this, "Container_shuzhijianshezhimima"};
};

}  // namespace ModuleMarket

#pragma once
#include "ui/hud/hudBasics.h"
#include "ui/widgets/items/CurrencyItem.h"

namespace ModuleMainUI {

// The quality of the connection: one to three bars and the latency, or a red mark.
class WifiState : public KContainer {
  CLASS(WifiState, KContainer);
  void SetState(int32_t bars);
  void RefreshContent();
  void OnCreate() override { SetState(3); }
  void update() override { RefreshContent(); }

 private:
  static constexpr int32_t kNotConnected = -1;
  Child<eng::Image> bars_[3]{{this, "Image_wifilv1"}, {this, "Image_wifilv2"}, {this, "Image_wifilv3"}};
  Child<eng::Image> failed_{this, "Image_wifihong"};
  Child<eng::Text> latency_{this, "Label_txtwangshu"};
  int32_t shownMs_ = kNotConnected;
};

// Clock, battery and connection.
class DeviceInfoView : public KContainer {
  CLASS(DeviceInfoView, KContainer);
  void GetBattery();
  void GetTime();
  void onBatteryStatusChangeHandler(bool charging);
  void OnCreate() override;
  void OnEnable() override;

 private:
  Child<eng::Text> clock_{this, "Label_txtshijian"};
  Child<eng::Image> battery_{this, "ScaleImage_dianci"};
  Child<eng::Image> charging_{this, "Image_shandianicon"};
  View<WifiState> wifi_{this, "Container_wifi"};
  bool isChargingReported_ = false;  // by the platform, which then knows better than the battery's text
  bool showsServerTime_ = false;
  int32_t shownMinute_ = -1;  // of the day
};

// Gold, bound diamonds and diamonds.
class PlayerCurrencyView : public KContainer {
  CLASS(PlayerCurrencyView, KContainer);
  void RefreshContent();

 private:
  View<AutoUpdateCurrencyItem> gold_{this, "Container_buyBtn0"};
  View<AutoUpdateCurrencyItem> boundDiamonds_{this, "Container_buyBtn1"};
  View<AutoUpdateCurrencyItem> diamonds_{this, "Container_buyBtn2"};
};

}  // namespace ModuleMainUI

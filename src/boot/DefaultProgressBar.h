#pragma once
#include "loading/LoadingBar.h"

// The loading screen of the first start-up stage. It makes the nodes and measures them; the loader's bar takes both
// over. Its picture is a downloaded one, else a shipped one.
class DefaultProgressBar : public LoadingBar {
  CLASS(DefaultProgressBar, LoadingBar);
  void made() override;

  void Show();
  void UpdateProgress(float progress);
  void UpdateTip(const std::string& tip);
  void UpdateFloatTip(std::vector<std::string> list);  // shown in turn, 2 seconds each
  void Close();
  void UpdateSkin(eng::Node* newSkin);
  void Dispose();  // the nodes stay
  void OnUpdate();

 private:
  void SetSkin();
  void fitBackground();
  void pickBackground();
  void tryBackground();
  void onBackgroundRead(const std::string& url, const Bytes& bytes);

  std::vector<std::string> floatTipList_;
  int32_t index_ = -1, beginTime_ = 0;
  bool isUpdate_ = true;
  std::vector<std::string> backgrounds_;  // addresses that are still to be tried
};

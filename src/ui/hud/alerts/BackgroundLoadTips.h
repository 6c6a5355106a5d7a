#pragma once
#include "ui/panels/BasePanel.h"

namespace ModuleMainUI {

// How far the download in the background has come. The player may pause it; closing the panel doesn't.
class BackgroundLoadTips : public BasePanel {
  CLASS(BackgroundLoadTips, BasePanel);
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void OnLoadExternalProgressChange(int32_t current, int32_t total, const std::string& currentLoadName);
  void OnPause();
  void OnMin();

 private:
  void labelPauseButton();

  Child<eng::Node> body_{this, "Container_content"};
  Caption explanation_{body_, "Label_txtjichushuxing", 2066};
  Child<eng::Text> progress_{body_, "Label_txtjindu"};
  Child<KButton> pause_{body_, "Button_zanting", &BackgroundLoadTips::OnPause};
  Child<eng::Text> pauseLabel_{pause_, "label"};
  Child<KButton> goOn_{body_, "Button_zhidaole", &BackgroundLoadTips::OnMin};
  Caption goOnLabel_{goOn_, "label", 2068};
  Child<KButton> close_{body_, "Button_gunbitanchuang", &BasePanel::OnCloseBtnClick};
};

}  // namespace ModuleMainUI

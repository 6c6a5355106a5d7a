#pragma once
#include "ui/panels/BasePanel.h"

namespace ModuleCopy {

// The base of the panels that lie over the world within an instance: a block that can be folded away, with a name and
// a button for the instance's help. It is unfolded whenever the panel opens.
class InstanceOverlay : public BasePanel {
  CLASS(InstanceOverlay, BasePanel);
  void OnShow(const Value& data) override;
  virtual void RefreshInfo() = 0;
  void ShowInfoView();
  void HideInfoView();
  void ShowInstanceDes();

 protected:
  explicit InstanceOverlay(std::string_view framePath) : frame_(this, framePath) {}
  virtual int32_t helpTitle() const { return 8034; }
  static int32_t instanceId();
  static std::string wavesIn(int32_t languageId);  // a text that takes the wave reached, and how many there are

  Child<eng::Node> frame_;
  Child<eng::Node> block_{frame_, "Container_cengcineirong"};
  Child<eng::Text> name_{block_, "Label_txtdangqianchengci"};

 private:
  void unfold(bool isUnfolded);

  Child<KButton> fold_{frame_, "Button_suoanniu", &InstanceOverlay::HideInfoView};
  Child<KButton> unfold_{frame_, "Button_shenanniu", &InstanceOverlay::ShowInfoView};
  Child<KButton> help_{block_, "Button_sharedwenhao", &InstanceOverlay::ShowInstanceDes, kOptional};
};

}  // namespace ModuleCopy

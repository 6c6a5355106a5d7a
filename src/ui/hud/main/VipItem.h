#pragma once
#include "ui/widgets/artisticNumbers.h"

namespace ModuleMainUI {

// A VIP level in two picture digits; a single one stands in the middle.
//   View<VipItem> vip_{this, "Container_vip"};
//   vip_->Init("Container_vipshuzi", "Image_vip");           in OnCreate
class VipItem : public KContainer {
  CLASS(VipItem, KContainer);
  void Init(const std::string& artName, const std::string& itemName);
  void Refresh(int32_t value, bool padZero = false);

 private:
  Handle<ArtisticNumber> first_, second_;
  Vec3 firstPlace_, middle_;
};

}  // namespace ModuleMainUI

#pragma once
#include "engine/Component.h"

// On an instance that the pool has lent: gives its reference back when it is destroyed, also if it never was active. A
// copy of the instance does the same and needs a reference of its own.
class AssetAutoReleaser : public eng::Component {
  CLASS(AssetAutoReleaser, eng::Component);
  FIELD(0, std::string, path);
  void made() override;

 private:
  void release(eng::Node*);
};

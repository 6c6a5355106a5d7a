#pragma once
#include "assets/Loan.h"
#include "ui/kit/KContainer.h"

// A place in a template whose content is a template of its own, loaded when it is asked for.
class KDeferredLoadComponent : public KContainer {
  CLASS(KDeferredLoadComponent, KContainer);
  FIELD(0, std::string, childPrefabPath);                            // below the folder of the interface
  void LoadChildPrefab(const Callback<void(eng::Node*)>& callback);  // not told when the content can't be had

 private:
  Loan<eng::Node> content_;
};

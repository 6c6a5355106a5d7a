#pragma once
#include "loading/StartBox.h"

// The confirm box of the first start-up stage. It makes the node that the loader's box takes over.
class DefaultConfirmBox : public StartBox {
  CLASS(DefaultConfirmBox, StartBox);
  DefaultConfirmBox() : StartBox(kConfirmParts, "DefaultConfirmBox") {}
  void made() override;

  void Hide() { hide(); }
  void Close();             // and forgets the question
  void Dispose() override;  // the node stays
};

// The confirm box of the loader, for the rest of the run.
class ConfirmBox : public StartBox {
  CLASS(ConfirmBox, StartBox);
  STATIC_FIELD(Ref<ConfirmBox>, Instance);
  explicit ConfirmBox(eng::Node* skin) : ConfirmBox(skin, kConfirmParts) {}
  void made() override;

  void Close();
  void Dispose() override;  // with its node

 protected:
  ConfirmBox(eng::Node* node, const Parts& parts) : StartBox(parts, "ConfirmBox") { skin = node; }
};

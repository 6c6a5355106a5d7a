#pragma once
#include "ui/widgets/lists/PageableScrollView.h"

// A long list that turns like a drum. After a drag it glides onto a whole row, and selects the second one from the top:
// a fixed mark lies over that row. Its template has no gap between the rows, and a window of whole rows.
class ChallengeTowerScrollView : public PageableScrollView {
  CLASS(ChallengeTowerScrollView, PageableScrollView);
  KComponentEvent<KList*, int32_t> onSelectedIndexChanged;
  void react(Callback<void(KList*, int32_t index)> onSelected) { onSelectedIndexChanged.AddListener(onSelected); }
  void SetSelectedIndex(int32_t row);  // and tells the listeners
  void SetContentY(float y);
  void OnBeginDrag();
  void OnEndDrag();

  void OnCreate() override;
  void OnDisable() override { motion_ = Motion::AtRest; }
  void update() override;

 private:
  enum class Motion : uint8_t { AtRest, Dragged, Gliding };
  void glide();

  Motion motion_ = Motion::AtRest;
  float lastY_ = 0;  // of the content, when it was last seen to move
};

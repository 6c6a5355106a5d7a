#pragma once
#include "kernel/Callback.h"

// For a question that comes by itself: it doesn't take the place of the one that the player is about to answer. When it
// comes again before his answer, he is asked only once. It is a member of its manager:
//   WhenFree callToFight_;
//   callToFight_.ask(PanelName::MessageBox, [] { tell({.text = kComeText, .onSure = go}); });
class WhenFree {
 public:
  void ask(int32_t panelId, const Callback<void()>& show);

 private:
  uint32_t request_ = 0;  // which has shown it last
  uint32_t timer_ = 0;    // of the newest, while it waits
};

#pragma once
#include "assets/Loan.h"
#include "ui/kit/KContainer.h"

// The place where a title is seen, as its moving effect. The newest one wins, and it goes with the holder.
//   View<TitleHolder> title_{this, "Container_chenghao"};
//   title_->Show(member->title_id);
class TitleHolder : public KContainer {
  CLASS(TitleHolder, KContainer);
  FIELD(0, bool, isClipped);                        // in a list: the effect is hidden beside the list's window
  void Show(int32_t titleId);                       // 0 and an unknown one: none
  void ShowEffect(const std::string& effectName);   // `fx_prefab` of a title; empty: none

 private:
  void attach(eng::Node* effect);
  std::string shown_;
  Loan<eng::Node> effect_;
};

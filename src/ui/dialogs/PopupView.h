#pragma once
#include "ui/kit/KContainer.h"

// A view that lies over the panel that it belongs to, above its effects and models, until the player closes it:
//   class DivineSoulView : public PopupView {
//     CLASS(DivineSoulView, PopupView);
//     Child<KButton> close_{this, "Button_gunbitanchuang", &PopupView::OnClickCloseBtn};
//     View<KDummyButton> mask_{this, "ScaleImage_sharedZhezhao", &PopupView::OnClickCloseBtn};
// The template has it hidden; its panel shows it by Visible(true). The back key hides it before the panel.
class PopupView : public KContainer {
  CLASS(PopupView, KContainer);
  void OnClickCloseBtn();
  void made() override;
  void enable() override;
};

// The same key for a view of another kind that lies open, such as an unfolded list.
void answerBackKey(KContainer& open);

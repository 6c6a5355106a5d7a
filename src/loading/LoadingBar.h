#pragma once
#include "engine/Node.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

// The loading screen: a picture, a bar that widens with the progress, a spark at its end, and three texts. The stages
// of the start-up drive the same nodes one after the other.
class LoadingBar : public Object {
  CLASS(LoadingBar, Object);
  static std::string GetIpadImgSuffix();  // of pictures: "_ipad" on such a device, else ""

  Handle<eng::Node> skin;
  float fxInitX = 0;       // where the spark is at progress 0
  float maskMaxWidth = 0;  // how wide the bar is at progress 1

  void UpdateBg(const Ref<eng::Texture>& bg);
  void AdjustPosition(eng::Node* transform);  // to the place of the bar

 protected:
  LoadingBar() = default;
  void bindSkin();
  void draw(float progress, int32_t percent);
  static void outline(eng::Text& label, Color color);

  Handle<eng::Canvas> canvas_;
  Handle<eng::Image> imageBg_;
  Handle<eng::Node> anchor_, mask_, fx_;
  Handle<eng::Text> labTip_, labFloatTip_, labProgress_;
};

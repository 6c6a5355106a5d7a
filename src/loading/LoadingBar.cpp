/*
 * Finds the parts of the loading screen below skin and draws progress on them. bindSkin() has to
 * run before draw() and AdjustPosition(), which use the found handles unchecked.
 */
#include "loading/LoadingBar.h"

#include "engine/Rectangle.h"
#include "engine/system/application.h"
#include "engine/ui/Outline.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "loading/skins.h"

DESCRIBE(LoadingBar)

std::string LoadingBar::GetIpadImgSuffix() { return contains(lower(eng::deviceFact("model")), "ipad") ? "_ipad" : ""; }

void LoadingBar::bindSkin() {
  const auto canvases = skin->below<eng::Canvas>(true);
  if (canvases.empty()) failPart(*skin, "canvas");
  canvas_ = canvases[0];
  eng::Node* bg = canvas_->node().find("Image_bg");
  // Without an "Image_bg" the canvas's own node has to carry the picture. It may have no image, so
  // UpdateBg checks for one.
  imageBg_ = (bg ? bg : &canvas_->node())->get<eng::Image>();
  anchor_ = &partOf(*skin, "Canvas/Pivot");
  labTip_ = &partOf<eng::Text>(*anchor_, "labTip");
  labFloatTip_ = &partOf<eng::Text>(*anchor_, "labFloatTip");
  labProgress_ = &partOf<eng::Text>(*anchor_, "Label");
  mask_ = &partOf(*anchor_, "LoadBar_mask");
  fx_ = &partOf(*mask_, "LoadBar_fx");
}

void LoadingBar::outline(eng::Text& label, Color color) {
  // The same nodes pass from stage to stage, and a second outline would be added on top.
  if (label.node().get<eng::Outline>()) return;
  auto outline = label.node().add<eng::Outline>();
  outline->color(color);
  outline->distance({1, -1});
}

void LoadingBar::draw(float progress, int32_t percent) {
  // With maskMaxWidth 600, progress 0.5 gives a width of 300 and puts the spark at 300 + fxInitX.
  const float width = std::clamp(progress, 0.f, 1.f) * maskMaxWidth;
  mask_->rect()->setWidth(width);
  const Vec3 place = fx_->localPos();
  fx_->localPos({width + fxInitX, place.y, place.z});
  labProgress_->text(fmt("{0}%", std::clamp(percent, 0, 100)));
}

void LoadingBar::UpdateBg(const Ref<eng::Texture>& bg) {
  SCRIPTED(UpdateBg, bg);
  if (!bg || !imageBg_) return;
  auto sprite = eng::Sprite::of(bg);
  sprite->pivot = {0, 0};
  imageBg_->sprite(sprite);
}

void LoadingBar::AdjustPosition(eng::Node* transform) {
  SCRIPTED(AdjustPosition, transform);
  if (!transform) return;
  const Vec2 canvas = canvas_->node().rect()->size();
  eng::Rectangle& place = *transform->rect();
  // Centred across: on a canvas of 1280 x 720, a node 400 wide is put at x 440, y -604.
  place.at({canvas.x / 2 - place.width() / 2, 116 - canvas.y});
}

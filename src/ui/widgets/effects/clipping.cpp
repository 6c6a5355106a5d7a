/*
 * Keeps what lies in a mask from showing outside it, in two ways. UIMaskHideController compares
 * its box with the mask's on every fourth update and hides texts and images, or the whole node,
 * once enough sticks out; it hides nothing until Reset has found and measured a mask. UIEffectClip
 * leaves the cutting to the shader: Clip collects the materials and gives them the visible area,
 * and ResetClipArea alone renews that area after the mask has moved.
 */
#include "ui/widgets/effects/clipping.h"

#include "common/nodes/rectangleOf.h"
#include "engine/ui/Image.h"
#include "engine/ui/Mask.h"
#include "engine/ui/Text.h"
#include "engine/world/Renderer.h"
#include "kernel/Method.h"

DESCRIBE(UIMaskHideController, UIEffectClip)

// A box of this size in the world, where the node's pivot puts it.
static Rect worldBoxOf(const eng::Node& node, Vec2 size) {
  // A size of 4 by 2 with its pivot in the middle at (10, 5) starts at (8, 4).
  return {node.pos().xy() - rectangleOf(node).pivot() * size, size};
}

static eng::Node* maskAround(const eng::Node& node) {
  const auto mask = node.above<eng::Mask>();
  return mask ? &mask->node() : nullptr;
}

void UIMaskHideController::Reset() {
  SCRIPTED(Reset);
  size_ = node().makeRect().size() * node().worldScale().xy();
  // Hidden graphics are disabled and would be passed over below, so the old list has to stay until
  // they are shown again.
  if (isShown_) graphics_.clear();  // else they are those that it has hidden
  for (eng::Graphic* graphic : node().below<eng::Graphic>())
    if (graphic->enabled() && (cast<eng::Image>(graphic) || cast<eng::Text>(graphic))) graphics_.push_back(graphic);
  if (!m_mask) m_mask = maskAround(node());
  // Measured only here: a mask that moves or changes size needs another Reset.
  if (m_mask) window_ = worldBoxOf(*m_mask, rectangleOf(*m_mask).size() * m_mask->worldScale().x);
}

void UIMaskHideController::SetMode(int32_t mode, float factor, bool forceHide) {
  SCRIPTED(SetMode, mode, factor, forceHide);
  _mode = mode;
  if (factor > 0) _modeFactor = factor;
  _forceHide = forceHide;
}

void UIMaskHideController::update() {
  // With _forceHide the node itself is switched off and could not bring itself back, so DoUpdate
  // has to be called from outside.
  if (!_forceHide) DoUpdate();
}

void UIMaskHideController::DoUpdate() {
  SCRIPTED(DoUpdate);
  tick_ = (tick_ + 1) % 4;
  if (tick_ != 0 || !window_) return;
  const Rect own = worldBoxOf(node(), size_);
  const bool isShown = !isHiddenAlong(&Vec2::x, own) && !isHiddenAlong(&Vec2::y, own);
  if (std::exchange(isShown_, isShown) == isShown) return;
  if (_forceHide) return node().active(isShown);
  for (const auto& graphic : graphics_)
    if (graphic) graphic->enabled(isShown);
}

// What is larger than the mask on both sides does not stick out.
bool UIMaskHideController::isHiddenAlong(float Vec2::*axis, Rect own) const {
  const float low = (window_->min() - own.min()).*axis, high = (window_->max() - own.max()).*axis;
  // A mask from 0 to 100 and a box from -30 to 10 give low 30 and high 90, so 30 sticks out. Mode
  // 1 hides it beyond half its size, 20; mode 2 with a factor of 0.8 only beyond 32; from mode 3
  // on, whatever sticks out at all is hidden.
  const float outside = low > 0 && high > 0 ? low : low < 0 && high < 0 ? -high : 0;
  return outside > size_.*axis * (_mode <= 1 ? 0.5f : _mode == 2 ? _modeFactor : 0);
}

// ----

void UIEffectClip::Clip(bool ResetMaterial, bool autoFindMask) {
  SCRIPTED(Clip, ResetMaterial, autoFindMask);
  if (autoFindMask && maskAround(node())) m_rectTrans = maskAround(node());
  if (!m_rectTrans || (hasMaterials_ && !ResetMaterial)) return;
  hasMaterials_ = true;
  GetClipRenderers();
  ResetClipArea();
  for (const auto& material : materials_) {
    material->set("_AreaMask", 1.f);
    material->keyword("__Area_Mask__", true);
  }
}

void UIEffectClip::GetClipRenderers() {
  SCRIPTED(GetClipRenderers);
  materials_.clear();
  for (eng::Renderer* renderer : node().below<eng::Renderer>(true)) {
    const bool canClip = cast<eng::ParticleRenderer>(renderer) || cast<eng::MeshRenderer>(renderer) ||
                         cast<eng::SkinnedRenderer>(renderer);
    if (canClip && renderer->own()) materials_.push_back(renderer->own());
  }
}

void UIEffectClip::ResetClipArea() {
  SCRIPTED(ResetClipArea);
  if (!m_rectTrans) return;
  const float scale = m_rectTrans->worldScale().x;
  const Rect first = worldBoxOf(*m_rectTrans, rectangleOf(*m_rectTrans).size() * Vec2(scaleX, scaleY) * scale);
  const Rect second =
      m_rectTrans2 ? worldBoxOf(*m_rectTrans2, rectangleOf(*m_rectTrans2).size() * Vec2(scaleX2, scaleY2) * scale)
                   : first;
  // The overlap of both boxes, as the lower x and y and then the upper ones: 0 to 10 and 4 to 14
  // leave 4 to 10.
  const Vec4 area(std::max(first.x, second.x), std::max(first.y, second.y), std::min(first.max().x, second.max().x),
                  std::min(first.max().y, second.max().y));
  for (const auto& material : materials_) material->set("_Area", area);
}

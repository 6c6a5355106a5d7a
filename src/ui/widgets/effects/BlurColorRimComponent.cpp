/*
 * Takes a still of the camera's view at a quarter of its width and height, blurs it in two passes,
 * colours the rim and puts the result into the node's picture.
 */
#include "ui/widgets/effects/BlurColorRimComponent.h"

#include "assets/ObjectPool.h"
#include "engine/world/draws.h"
#include "engine/world/RenderTexture.h"
#include "kernel/Method.h"
#include "world/cameras/CameraManager.h"

DESCRIBE(BlurColorRimComponent)

// The rim is drawn into the picture once, so that showing it needs no material.
void BlurColorRimComponent::Execute(int32_t panelId) {
  SCRIPTED(Execute, panelId);
  const auto camera = CameraManager::GetInstance()->Camera();
  if (camera) node().getOrAdd<eng::RawImage>()->texture(snapshotOf(*camera));
}

Ref<eng::Texture> BlurColorRimComponent::snapshotOf(eng::Camera& camera) const {
  const Vec2 pixels = camera.pixels().size();
  const int width = int(pixels.x) / 4, height = int(pixels.y) / 4;
  const auto first = eng::RenderTexture::borrow(width, height, 8), second = eng::RenderTexture::borrow(width, height);
  const auto target = std::exchange(camera.target, first);
  eng::drawView(camera);
  camera.target = target;

  const auto blur = eng::Material::of(ObjectPool::Instance()->GetShader(BLUR_SHADER_PATH));
  // The step across is scaled by height over width, so that both passes reach equally far: at 1920
  // by 1080 about 0.0020 across and 0.0036 down.
  blur->set(OFFSET, Vec4(blurRange / 7 / pixels.x * pixels.y, 0, 0, 0));
  eng::drawImage(first, second, blur.get());
  blur->set(OFFSET, Vec4(0, blurRange / 7, 0, 0));
  // The second pass writes back into first, which the rim pass then reads.
  eng::drawImage(second, first, blur.get());

  const auto rim = eng::Material::of(ObjectPool::Instance()->GetShader(COLOR_RIM_PATH));
  rim->set(RIM_COLOR, rimColor);
  rim->set(RIM_VARY, Vec4(centerCtrl - rimCtrl, rimCtrl, shape, darkAdd));
  // Created and not borrowed, since it is still shown after both helpers have been given back.
  const auto result = eng::RenderTexture::create(width, height);
  eng::drawImage(first, result, rim.get());
  eng::RenderTexture::giveBack(first);
  eng::RenderTexture::giveBack(second);
  return result;
}

/*
 * Mixes the camera's picture with a blurred copy of it, guided by a depth picture. For each image,
 * a second camera draws the depth, the source is shrunk to a third and blurred, and the last
 * material combines all three. If a material, the shader or the camera is lacking, the picture
 * passes through unchanged.
 */
#include "render/camera/TESSIK2_DepthOfField.h"

#include "assets/ShaderRuntime.h"
#include "engine/layers.h"
#include "render/camera/imageSteps.h"

DESCRIBE(TESSIK2_DepthOfField)

void TESSIK2_DepthOfField::start() {
  _DownsampleMtrl = drawableMaterial("TESSIK2/PostProcess/Downsample4x");
  _BlurMtrl = drawableMaterial("TESSIK2/PostProcess/Blur");
  _DofMtrl = drawableMaterial("TESSIK2/PostProcess/DepthOfField");
  _DepthShader = ShaderRuntime::Find("TESSIK2/PostProcess/RenderDepth");
  eng::Node* holder = eng::create("_DepthCam", &node());
  // The holder stays inactive; its camera is used through the explicit drawView in drawDepth.
  holder->active(false);
  _DepthCam = holder->add<eng::Camera>();
  if (!canDraw()) enabled(false);
}

bool TESSIK2_DepthOfField::canDraw() const {
  return _DownsampleMtrl && _BlurMtrl && _DofMtrl && _DepthShader && _DepthShader->supported() && _DepthCam;
}

void TESSIK2_DepthOfField::image(eng::RenderTexture& source, eng::Texture* target) {
  if (!canDraw()) return eng::drawImage(&source, target);
  const eng::Camera& camera = *node().get<eng::Camera>();
  const float z = camera.view().point((_FocusObj ? *_FocusObj : node()).pos()).z;
  // Without _FocusObj the point is the camera itself, so z is 0 and the defaults give (2, -0.05).
  eng::globalShaderValues().set("_DofParam", Vec4(_FocusOffset - z, -1 / _VaryDistance, 0, 0));

  const int width = source.width(), height = source.height();
  const Borrowed depth(width, height, 16), small(width / 3, height / 3);
  drawDepth(camera, depth);
  source.filter = eng::RenderTexture::Filter::Bilinear;
  drawSpread(&source, small, *_DownsampleMtrl, {0.75f / width, 0.75f / height});
  // The y offset is scaled by width / height to reach equally far both ways: with small at 640 x
  // 360, both come to 3.2 pixels.
  blurBothWays(small, *_BlurMtrl, {_BlurRange, _BlurRange / small->height() * small->width()});

  source.filter = depth->filter = eng::RenderTexture::Filter::Point;
  _DofMtrl->set("_BlurTex", small);
  _DofMtrl->set("_DofFactor", depth);
  eng::drawImage(&source, target, _DofMtrl.get());
}

void TESSIK2_DepthOfField::drawDepth(const eng::Camera& camera, const Ref<eng::Texture>& target) {
  // Comes first, since it overwrites all settings of the depth camera, including those changed
  // below.
  aimLike(camera, *_DepthCam, target);
  _DepthCam->background = Color::white;
  _DepthCam->clear = eng::Camera::Clear::Color;
  _DepthCam->layers &= ~eng::maskOf({"NoDofDepth"});
  eng::drawView(*_DepthCam, _DepthShader);
  // The target is borrowed by image and goes back to the pool there, so the camera must not keep
  // it.
  _DepthCam->target = nullptr;
}

/*
 * Draws two camera effects, a plain grey and a blur that can be greyed afterwards. Gray gets its
 * material from Init(), while BlurGray fetches four in start() and switches itself off if one is
 * missing. The blur works on a small copy, which is then combined with the full picture.
 */
#include "render/camera/Gray.h"

#include "kernel/Method.h"
#include "render/camera/imageSteps.h"

DESCRIBE(Gray, BlurGray)
OPEN_METHOD(Gray, Init, &Gray::Init);

bool Gray::Init() {
  _GrayMtrl = drawableMaterial("TESSIK2/PostProcess/Gray");
  return bool(_GrayMtrl);
}

void Gray::image(eng::RenderTexture& source, eng::Texture* target) {
  source.filter = eng::RenderTexture::Filter::Point;
  if (_GrayMtrl) _GrayMtrl->set("_Gray", _Gray);
  eng::drawImage(&source, target, _GrayMtrl.get());
}

void BlurGray::start() {
  _Downsample4x = drawableMaterial("TESSIK2/PostProcess/Downsample4x");
  _GaussBlur = drawableMaterial("TESSIK2/PostProcess/GaussBlur5");
  _CombineBlur = drawableMaterial("-TESSIK2/PostProcess/CombineBlur");
  _Gray = drawableMaterial("TESSIK2/PostProcess/Gray");
  if (!IsSupported()) enabled(false);
}

void BlurGray::image(eng::RenderTexture& source, eng::Texture* target) {
  if (!IsSupported()) return eng::drawImage(&source, target);
  const int width = source.width(), height = source.height();
  // A quarter each way: 1920 by 1080 becomes 480 by 270, a sixteenth of the pixels to blur.
  const Borrowed small(width / 4, height / 4);
  source.filter = eng::RenderTexture::Filter::Bilinear;
  drawSpread(&source, small, *_Downsample4x, quarterOffset(*small));
  // The range is a share of the height, so the sideways part is scaled by height over width to
  // reach equally far. At 1920 by 1080, 0.045 gives 0.009 upwards and about 0.0051 sideways, both
  // some 9.7 pixels.
  blurBothWays(small, *_GaussBlur, {_SpreadRange / 5 / width * height, _SpreadRange / 5});

  source.filter = eng::RenderTexture::Filter::Point;
  _CombineBlur->set("_Blur", small);
  _CombineBlur->set("_BlurScale", _BlurScale);
  if (!_GrayEnable) return eng::drawImage(&source, target, _CombineBlur.get());
  const Borrowed combined(width, height);
  eng::drawImage(&source, combined, _CombineBlur.get());
  combined->filter = eng::RenderTexture::Filter::Point;
  _Gray->set("_GrayScale", _GrayScale);
  eng::drawImage(combined, target, _Gray.get());
}

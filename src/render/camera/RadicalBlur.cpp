/*
 * Smears a camera's picture away from a centre. IsSupported() fetches the three materials, and
 * image() passes the picture through unchanged until all are there. After that it shrinks the
 * source, smears the small copy and combines it with the full picture.
 */
#include "render/camera/RadicalBlur.h"

#include "render/camera/imageSteps.h"

DESCRIBE(RadicalBlur)

bool RadicalBlur::IsSupported() {
  // Later calls stop here once all three are found; otherwise all are fetched again.
  if (hasMaterials()) return true;
  _DownsampleMax4x = drawableMaterial("TESSIK2/PostProcess/DownsampleMax4x");
  _RadicalBlur = drawableMaterial("TESSIK2/PostProcess/RadicalBlur");
  _Combine = drawableMaterial("TESSIK2/PostProcess/RadicalCombine");
  return hasMaterials();
}

void RadicalBlur::image(eng::RenderTexture& source, eng::Texture* target) {
  if (!hasMaterials()) return eng::drawImage(&source, target);
  const Borrowed small(source.width() / 4, source.height() / 4), smeared(source.width() / 4, source.width() / 4);
  source.filter = eng::RenderTexture::Filter::Bilinear;
  drawSpread(&source, small, *_DownsampleMax4x, quarterOffset(*small));

  for (const Found<eng::Material> material : {_RadicalBlur.get(), _Combine.get()}) {
    material->set("_Center", Vec4(_Center.x, _Center.y, 0, 0));
    material->set("_WidthScale", float(source.width()) / source.height() / _WidthScale);
  }
  _RadicalBlur->set("_Step", _Step);
  eng::drawImage(small, smeared, _RadicalBlur.get());

  source.filter = eng::RenderTexture::Filter::Point;
  _Combine->set("_Blur", smeared);
  // Factor and offset of a ramp that is 0 at _Start and 1 at _End. For 0.15 and 0.4 they are 4 and
  // -0.6, so a distance of 0.275 gives 0.5. The two distances must differ, as their difference is
  // the divisor.
  _Combine->set("_Vary", Vec4(1 / (_End - _Start), -_Start / (_End - _Start), 0, 0));
  eng::drawImage(&source, target, _Combine.get());
}

/*
 * Builds the single quad of two kinds of images. UVImage draws from the box and uv that
 * UpdateImage stored last, whereas UVScaleImage works out its part of the sprite at each build,
 * against the size noted in wake.
 */
#include "ui/kit/images/UVImage.h"

#include "engine/Node.h"
#include "engine/Rectangle.h"
#include "kernel/Method.h"

DESCRIBE(UVImage, UVScaleImage, NotRenderingImageWrapper, ParticleSystemWrapper, SpriteHolder)
OPEN_METHOD(UVImage, UpdateImage, &UVImage::UpdateImage);
OPEN_METHOD(UVImage, CalculateUV, &UVImage::CalculateUV);
OPEN_METHOD(UVScaleImage, GetScale, &UVScaleImage::GetScale);
OPEN_METHOD(UVScaleImage, CalculateUV, &UVScaleImage::CalculateUV);

void UVImage::UpdateImage() {
  box_ = drawnBox(keepAspect());
  uv_ = uv();
  changeMesh();
}

void UVImage::buildMesh(eng::UiMesh& mesh) {
  if (!shown()) return Image::buildMesh(mesh);
  kind_ = Kind::Simple;
  // Half of the scaled size is taken off the centre below: a box 100 wide at scale 2 reaches 50
  // further on either side.
  const Vec2 size = box_.size() * scale();
  mesh.addQuad({box_.centre() + position() - size / 2, size}, uv_, Color32(color().withAlpha(alphaUV())));
}

void UVScaleImage::wake() { originalSize_ = node().makeRect().size(); }

Vec2 UVScaleImage::GetScale() const {
  const Vec2 size = node().makeRect().extra();
  // An axis that had no size in wake counts as unscaled, which avoids a division by 0.
  return {originalSize_.x == 0 ? 1 : size.x / originalSize_.x, originalSize_.y == 0 ? 1 : size.y / originalSize_.y};
}

Rect UVScaleImage::CalculateUV() const {
  // With a uv from 0 to 1 and a scale of 0.5 across, Forward shows 0 to 0.5 and Backward 0.5 to 1.
  const Vec2 part = uv().size() * GetScale();
  if (Direction() == UVScaleDirection::Forward) return {uv().min(), part};
  return Direction() == UVScaleDirection::Backward ? Rect(uv().max() - part, part) : uv();
}

void UVScaleImage::buildMesh(eng::UiMesh& mesh) {
  if (!shown()) return Image::buildMesh(mesh);
  kind_ = Kind::Simple;
  mesh.addQuad(drawnBox(keepAspect()), CalculateUV(), Color32(color()));
}

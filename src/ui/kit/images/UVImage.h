#pragma once
#include "engine/ui/Image.h"

// Draws its sprite moved, scaled about its middle and with an alpha of its own, in the box that UpdateImage noted.
class UVImage : public eng::Image {
  CLASS(UVImage, eng::Image);
  PROPERTY(Vec2, position, changeMesh);
  PROPERTY(Vec2, scale, changeMesh, 1, 1);
  PROPERTY(float, alphaUV, changeMesh, 1);
  void UpdateImage();  // after each change of its sprite or its rectangle
  Rect CalculateUV() const { return uv(); }

 protected:
  void buildMesh(eng::UiMesh& mesh) override;

 private:
  Rect box_, uv_;
};

ENUM(UVScaleDirection, int32_t, Backward = 0, Forward = 1);  // which part stays: the upper right, or the lower left

// A bar that shows a part of its sprite when it is smaller than at first, and doesn't squeeze it.
class UVScaleImage : public eng::Image {
  CLASS(UVScaleImage, eng::Image);
  PROPERTY(UVScaleDirection, Direction, changeMesh);
  Vec2 GetScale() const;
  Rect CalculateUV() const;
  void wake() override;

 protected:
  void buildMesh(eng::UiMesh& mesh) override;

 private:
  Vec2 originalSize_;
};

// An image that takes hits and is never drawn.
class NotRenderingImageWrapper : public eng::Image {
  CLASS(NotRenderingImageWrapper, eng::Image);
  void changeAll() override {}
  void changeSize() override {}
  void changeMesh() override {}

 protected:
  void buildMesh(eng::UiMesh&) override {}
};

// Marks the root of an effect inside a template.
class ParticleSystemWrapper : public eng::Component {
  CLASS(ParticleSystemWrapper, eng::Component);
  FIELD(0, float, lifeTime);  // seconds
};

// Sprites that a template holds ready for the scripts.
class SpriteHolder : public eng::Component {
  CLASS(SpriteHolder, eng::Component);
  FIELD(0, std::vector<Ref<eng::Sprite>>, Sprites);
};

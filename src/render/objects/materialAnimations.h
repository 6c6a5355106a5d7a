#pragma once
#include "engine/Component.h"
#include "engine/templates/curveText.h"

// Scrolls the texture "_Layer1Tex".
class UVAnim : public eng::Component {
  CLASS(UVAnim, eng::Component);
  FIELD(0, Vec2, Direction);
  FIELD(0, float, speed);

  void update() override;

 private:
  Vec2 dir;  // how far it has come
};

// Sweeps a gleam over everything that shares its material.
class LogoFlash : public eng::Component {
  CLASS(LogoFlash, eng::Component);
  FIELD(0, bool, _IsLimit);
  FIELD(0, int32_t, _LimitCount, 5);  // sweeps that are left
  FIELD(0, float, _Interval);         // seconds between two
  FIELD(0, float, _StartOffset);
  FIELD(0, float, _Speed, 0.5f);

  void update() override;

 private:
  void sweep();
  float _Offset = 0, _Wait = 0;
};

// Shows more and more of its surface.
class GrowingBranch : public eng::Component {
  CLASS(GrowingBranch, eng::Component);
  FIELD(0, float, m_growSpeed, 0.1f);
  FIELD(0, float, m_visualRange);  // 0 to 1

  void start() override { m_visualRange = 0; }
  void update() override;
};

// Flashes over all meshes that are there when it is switched on.
class Lightning : public eng::Component {
  CLASS(Lightning, eng::Component);
  FIELD(0, Color, color, Color::white);
  FIELD(0, Curve, intensity);
  FIELD(0, float, durationScale, 1);  // seconds for one unit of the curve's time
  FIELD(0, float, intensityScale, 1);
  FIELD(0, float, lightningDirX);
  FIELD(0, float, lightningDirY, 1);
  FIELD(0, float, lightningDirZ);

  void update() override;
  void disable() override;

 private:
  void switchKeyword(bool on);
  bool enableLightningForAll = false;
};

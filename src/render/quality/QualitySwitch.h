#pragma once
#include "engine/world/Animator.h"
#include "engine/world/Renderer.h"
#include "render/quality/GameProfiler.h"

// A developer puts it into a test scene: buttons switch parts of the picture off and on, and the frame rate is
// measured.
class QualitySwitch : public eng::Component {
  CLASS(QualitySwitch, eng::Component);
  FIELD(0, int32_t, Quality, 3);  // only kept
  FIELD(0, bool, FPSProfile, true);
  FIELD(0, bool, MemoryProfile);
  FIELD(0, int32_t, shadowEnable);  // 0 to 3; the even ones have shadows
  FIELD(0, bool, shaderEnable, true);
  FIELD(0, int32_t, terrainEnable, 1);    // 0 hides it, 1 shows it
  FIELD(0, int32_t, characterEnable, 1);  // 0 hides them
  FIELD(0, int32_t, animationEnable);     // 1 without root motion, 2 off
  FIELD(0, bool, alphaTestEnable, true);
  FIELD(0, bool, alphaBlendEnable, true);
  FIELD(0, int32_t, textureQuality);  // 0 to 2 finer filtering, 3 small textures
  FIELD(0, float, shadowDistance, 12);
  FIELD(0, bool, testObjectEnable, true);  // those tagged "TestObject"
  FIELD(0, bool, showUI, true);
  // These have buttons, but no effect.
  FIELD(0, bool, particleEnable, true);
  FIELD(0, bool, desaturateEnable);
  FIELD(0, bool, distortionEnable);
  FIELD(0, int32_t, bloomEnable);

  // Each applies its member.
  void EnableShadow();
  void EnableShader();
  void EnableTerrain();
  void EnableCharacter();
  void EnableAnimation();
  void EnableTexQuality();
  void EnableAlphaTest() { showQueues(2450, 2999, alphaTestEnable); }
  void EnableAlphaBlend() { showQueues(3000, INT32_MAX, alphaBlendEnable); }
  void EnableTestObject();

  void start() override;
  void update() override { profiler_->Update(); }
  void destroy() override;

 private:
  template<class T> std::vector<T*> inScene() const { return node().root()->below<T>(true); }
  void showQueues(int32_t from, int32_t to, bool on);
  void addButtons();
  void addButton(eng::Node& parent, const std::string& label, Vec2 place, Callback<void()> action);
  void shortenShadows();

  Handle<eng::Node> panel_;
  std::optional<GameProfiler> profiler_;
};

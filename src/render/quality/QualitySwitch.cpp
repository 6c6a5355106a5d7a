/*
 * Switches parts of the picture by buttons and collects statistics meanwhile. At the start the
 * present values of the members are applied to the scene, then the panel with its buttons is
 * spawned and the profiler begins. A click moves a member to its next value and, where a method
 * goes with it, that method carries the value over to the lights, renderers, animators or quality
 * settings. At the end the profiler prints its result and the panel is destroyed.
 */
#include "render/quality/QualitySwitch.h"

#include "engine/system/application.h"
#include "engine/templates/Template.h"
#include "engine/ui/Button.h"
#include "engine/world/lighting.h"
#include "kernel/format.h"

DESCRIBE(QualitySwitch)

static constexpr std::string_view kSwitchPanel = R"(node 1
QualitySwitch 1920x1080 +eng.Canvas order=30000 +eng.Scaler reference=1920,1080 +eng.HitTester
  buttons fill
  FPSCounter 600x30 @1000,-380 "" fs=20
)";

void QualitySwitch::start() {
  eng::application().quality["pixelLightCount"] = 0;
  for (const auto apply :
       {&Self::EnableShadow, &Self::EnableShader, &Self::EnableTerrain, &Self::EnableCharacter, &Self::EnableAnimation,
        &Self::EnableTexQuality, &Self::EnableAlphaBlend, &Self::EnableTestObject})
    (this->*apply)();
  // The panel has to exist first: addButtons and FPSStatistics both take nodes from it.
  panel_ = eng::spawn(eng::Template::read("QualitySwitch", kSwitchPanel));
  addButtons();
  profiler_.emplace(node().root()->name);
  if (FPSProfile) profiler_->RegisterStatistics(make<FPSStatistics>(*panel_->find("FPSCounter")->get<eng::Text>()));
  if (MemoryProfile) profiler_->RegisterStatistics(make<MemoryStatistics>());
  profiler_->Start();
}

void QualitySwitch::destroy() {
  // An empty profiler_ means that start has not got that far, so there is nothing to end or print.
  if (!profiler_) return;
  profiler_->End();
  profiler_->Print();
  eng::destroy(panel_.get());
}

void QualitySwitch::addButton(eng::Node& parent, const std::string& label, Vec2 place, Callback<void()> action) {
  // The template gets y negated: "Shadow" at {100, 200} becomes "Button_Shadow" at @100,-200.
  const std::string lines =
      fmt("node 1\n\"Button_{0}\" 200x60 @{1},-{2}\n  label fill \"{0}\" fs=28 al=4\n", label, place.x, place.y);
  eng::spawn(eng::Template::read(label, lines), &parent)->getOrAdd<eng::Button>()->clicked.add(action);
  // This counts on the new node being the parent's last child.
  parent.child(parent.childCount() - 1)->name = label;
}

void QualitySwitch::addButtons() {
  eng::Node& buttons = *panel_->find("buttons");
  // The click refers to the member itself, so the component must outlive its buttons. The
  // remainder wraps the value: with a count of 4, 3 becomes (3 + 1) % 4 = 0, and a bool with 2
  // goes from true to (1 + 1) % 2 = 0, false.
  const auto cycle = [&]<class T>(const char* label, Vec2 place, T& mode, int count, void (Self::*apply)() = nullptr) {
    addButton(buttons, label, place, [this, &mode, count, apply] {
      mode = T((mode + 1) % count);
      if (apply) (this->*apply)();
    });
  };
  cycle("Shadow", {100, 200}, shadowEnable, 4, &Self::EnableShadow);
  cycle("Bloom", {100, 320}, bloomEnable, 3);
  cycle("Shader", {100, 440}, shaderEnable, 2, &Self::EnableShader);
  cycle("Terrain", {100, 560}, terrainEnable, 4, &Self::EnableTerrain);
  cycle("Character", {100, 680}, characterEnable, 6, &Self::EnableCharacter);
  cycle("Animation", {400, 200}, animationEnable, 3, &Self::EnableAnimation);
  cycle("AlphaTest", {400, 320}, alphaTestEnable, 2, &Self::EnableAlphaTest);
  cycle("TexQuality", {400, 440}, textureQuality, 4, &Self::EnableTexQuality);
  cycle("Desaturate", {400, 560}, desaturateEnable, 2);
  addButton(buttons, "ShadowDist", {400, 680}, bind(this, &Self::shortenShadows));
  cycle("Particles", {700, 200}, particleEnable, 2);
  cycle("Distortion", {700, 320}, distortionEnable, 2);
  cycle("Alpha Blend", {700, 440}, alphaBlendEnable, 2, &Self::EnableAlphaBlend);
  cycle("Test Objects", {700, 560}, testObjectEnable, 2, &Self::EnableTestObject);
  // It hangs on the panel and not on the buttons node, or it would vanish with the others and
  // could not bring them back.
  addButton(*panel_, "ShowUI", {1000, 560}, [this, &buttons] { buttons.active(showUI = !showUI); });
  buttons.active(showUI);
}

void QualitySwitch::shortenShadows() {
  // From 12 the clicks give 10, 8, 6, 4 and then 12 again.
  shadowDistance = shadowDistance > 4 ? shadowDistance - 2 : 12;
  eng::application().quality["shadowDistance"] = shadowDistance;
}

void QualitySwitch::EnableShadow() {
  for (eng::Light* light : eng::lighting().lights)
    if (light->form == eng::Light::Form::Directional) light->castsShadows = shadowEnable % 2 == 0;
}

void QualitySwitch::EnableShader() { eng::application().quality["shaderDetail"] = shaderEnable ? 300 : 100; }

void QualitySwitch::EnableTerrain() {
  const auto terrains = inScene<eng::Terrain>();
  // Only the first terrain is switched, and the values 2 and 3 leave it as it was.
  if (!terrains.empty() && terrainEnable <= 1) terrains[0]->node().active(terrainEnable == 1);
}

void QualitySwitch::EnableCharacter() {
  for (eng::SkinnedRenderer* skin : inScene<eng::SkinnedRenderer>()) skin->enabled(characterEnable > 0);
}

void QualitySwitch::EnableAnimation() {
  for (eng::Animator* animator : inScene<eng::Animator>()) {
    animator->rootMotion = animationEnable != 1;
    animator->enabled(animationEnable != 2);
  }
}

void QualitySwitch::EnableTexQuality() {
  // 3 leaves the filtering at its last value; 0 to 2 lift the limit again and set the filtering.
  eng::application().quality["textureLimit"] = textureQuality == 3 ? 3 : 0;
  if (textureQuality != 3) eng::application().quality["anisotropicFiltering"] = textureQuality;
}

// Both ends belong to the range, and renderers without a shared material stay as they are.
void QualitySwitch::showQueues(int32_t from, int32_t to, bool on) {
  for (eng::Renderer* renderer : inScene<eng::Renderer>())
    if (const auto& material = renderer->shared(); material && material->queue >= from && material->queue <= to)
      renderer->enabled(on);
}

void QualitySwitch::EnableTestObject() {
  // Collected first, so that no node is switched while the walk over the tree is still going on.
  std::vector<eng::Node*> tagged;
  node().root()->each([&](eng::Node& one) {
    if (one.tag == "TestObject") tagged.push_back(&one);
  });
  for (eng::Node* one : tagged) one->active(testObjectEnable);
}

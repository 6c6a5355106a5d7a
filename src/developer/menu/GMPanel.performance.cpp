/*
 * Lets a tester switch cameras, renderers, animation and interface parts off and on while the game
 * runs, and times physics queries. The switches look up their objects at each call and give the
 * whole set one common state, taken from a single member, so that a mixed set becomes uniform at
 * the first press. Handlers with arguments read them from the command line by position and stop
 * before touching anything if one is missing or unreadable. SplitCanvas and RestoreCanvas are a
 * pair, joined by the list mCanvasesAdded.
 */
#include "developer/menu/GMPanel.h"
#include "engine/Camera.h"
#include "engine/fixedStep.h"
#include "engine/time.h"
#include "engine/ui/Graphic.h"
#include "engine/world/Animator.h"
#include "engine/world/physics.h"
#include "engine/world/Renderer.h"

// The group "性能": switches parts of the game off, to see what they cost.

static constexpr const char* kMainCamera = "MainCamera";

void GMPanel::AddGMItems_Performance() {
  using namespace kinds;
  addOwn({{"性能/镜头开关/UI 镜头", &GMPanel::ToggleUICameras},
          {std::string("性能/镜头开关/") + kMainCamera, &GMPanel::ToggleMainCamera},
          {"性能/镜头开关/RT 镜头", &GMPanel::ToggleRenterTextureCameras}});
  addForKinds("性能/3D 渲染开关/", {&kRenderer, &kMeshRenderer, &kSkinnedRenderer, &kParticleRenderer},
              &GMPanel::ToggleObjects);
  // One handler serves all the ranges, because the bounds travel in the command line. The last
  // range ends at the largest int32_t, so it is open at the top.
  const Function byQueue = &GMPanel::ToggleMeshRendererByQueue;
  addOwn({{"性能/3D 渲染开关/MeshQueue/Background", byQueue, "Queue 0 1000"},
          {"性能/3D 渲染开关/MeshQueue/Geometry", byQueue, "Queue 2000 2449"},
          {"性能/3D 渲染开关/MeshQueue/AlphaTest", byQueue, "Queue 2450 2500"},
          {"性能/3D 渲染开关/MeshQueue/Transparent", byQueue, "Queue 3000 3999"},
          {"性能/3D 渲染开关/MeshQueue/Overlay", byQueue, "Queue 4000 2147483647"}});
  addForKinds("性能/动作/", {&kAnimator, &kAnimation}, &GMPanel::ToggleObjects, " 开关");
  addOwn({{"性能/动作/蒙皮离屏更新开关", &GMPanel::ToggleSkinnedMeshRendererUpdateWhenOffScreen},
          {"性能/动作/设置 BlendWeights Bones", &GMPanel::SetBlendWeightsBones, "SetBlendWeightsBones 1"},
          {std::string("性能/动作/设置 ") + kAnimator.name + " 裁剪模式", &GMPanel::SetAnimatorCullMode,
           "SetAnimatorCullMode 0"},
          {"性能/UI/拆分 Canvas", &GMPanel::SplitCanvas},
          {"性能/UI/恢复 Canvas", &GMPanel::RestoreCanvas}});
  addForKinds("性能/UI/", {&kText, &kHitTester}, &GMPanel::ToggleObjects, " 开关");
  addOwn({{"性能/UI/RaycastTarget 开关", &GMPanel::ToggleRaycastTarget},
          {"性能/物理/设置物理更新时间", &GMPanel::SetFixedDeltaTime, "SetFixedDeltaTime 0.02"},
          {"性能/物理/测量 Raycast 消耗", &GMPanel::MeasureRaycastCost, "Raycast 100 1000 All=0"},
          {"性能/物理/测量 Sphereast 消耗", &GMPanel::MeasureSphereastCost, "Sphereast 100 0.25 1000 All=0"},
          {"性能/物理/测量 OverlapSphere 消耗", &GMPanel::MeasureOverlapSphereCost, "OverlapSphere 100 1"},
          {"性能/其它/遮挡剔除开关", &GMPanel::ToggleOcclusionCulling}});
  addForKinds("性能/其它/", {&kSound}, &GMPanel::ToggleObjects);
}

// ---- Any kind

// All get the opposite of what the first one has. None without one.
std::optional<bool> GMPanel::toggle(const std::vector<Handle<eng::Component>>& all, const ObjectKind& kind) {
  // The first element decides the new state, so an empty list must leave before it is read. The
  // error is written here already; callers report only when they get a value back.
  if (all.empty()) {
    SetCurResult(std::string("错误，没找到 ") + kind.fullName);
    return std::nullopt;
  }
  // States of on, off, off all end up off; the next call then turns all three on.
  const bool on = !all[0]->enabled();
  for (const auto& one : all)
    if (one) one->enabled(on);
  return on;
}
void GMPanel::ToggleObjects(const ObjectKind& kind) {
  const auto all = kind.components();
  if (const auto on = toggle(all, kind)) SetCurResult(fmt("当前 {0}，总计 {1}个", *on, int32_t(all.size())));
}
void GMPanel::ToggleBehaviours(const ObjectKind& kind) {
  if (const auto on = toggle(kind.components(), kind)) SetCurResult(fmt("当前：{0}", *on));
}

// ---- Cameras. Those of the interface are orthographic and draw to the screen.

static std::vector<eng::Camera*> camerasWhere(bool (*isMeant)(const eng::Camera&)) {
  std::vector<eng::Camera*> cameras = activeOf<eng::Camera>();
  std::erase_if(cameras, [&](const eng::Camera* camera) { return !isMeant(*camera); });
  return cameras;
}
static bool switchAll(const std::vector<eng::Camera*>& cameras) {
  // The test for an empty list protects the access to the first camera. Without cameras the answer
  // is true and nothing is switched, so a caller that wants an error must check beforehand, as the
  // one for cameras with a target does.
  const bool on = cameras.empty() || !cameras[0]->enabled();
  for (eng::Camera* camera : cameras) camera->enabled(on);
  return on;
}

void GMPanel::ToggleUICameras() {
  const auto isOfInterface = [](const eng::Camera& camera) { return camera.orthographic && !camera.target; };
  SetCurResult(fmt("当前：{0}", switchAll(camerasWhere(isOfInterface))));
}
void GMPanel::ToggleMainCamera() {
  eng::Node* node = eng::findTag(kMainCamera);
  eng::Camera* camera = node ? node->get<eng::Camera>() : nullptr;
  // Covers both a missing tag and a tagged node that carries no camera.
  if (!camera) return SetCurResult(std::string("错误，找不到 ") + kMainCamera);
  camera->enabled(!camera->enabled());
  SetCurResult(fmt("当前，{0},{1}", std::string(node->name), camera->enabled()));
}
void GMPanel::ToggleRenterTextureCameras() {
  const auto cameras = camerasWhere([](const eng::Camera& camera) { return bool(camera.target); });
  if (cameras.empty()) return SetCurResult("错误，没找到 RT Camera");
  SetCurResult(fmt("当前：{0}", switchAll(cameras)));
}
void GMPanel::ToggleOcclusionCulling() { SetCurResult("错误，引擎没有遮挡剔除"); }

// ---- Meshes and animations

void GMPanel::ToggleMeshRendererByQueue() {
  const auto low = number<int32_t>(1);
  // The second bound is read only once the first is there, so the one test of high below covers
  // both.
  const auto high = low ? number<int32_t>(2) : std::nullopt;
  if (!high) return;
  std::vector<eng::MeshRenderer*> meant = activeOf<eng::MeshRenderer>();
  std::erase_if(meant, [&](const eng::MeshRenderer* renderer) {
    const auto& material = renderer->shared();
    // Both bounds belong to the range: for 2450 to 2500 a queue of 2450 or 2500 stays and 2449 is
    // dropped. A renderer without a material has no queue to compare and is left alone.
    return !material || material->queue < *low || material->queue > *high;
  });
  const bool on = meant.empty() || !meant[0]->enabled();
  for (eng::MeshRenderer* renderer : meant) renderer->enabled(on);
  SetCurResult(fmt("Q[{0}, {1}] {2} 个，当前 {3}", *low, *high, int32_t(meant.size()), on));
}

void GMPanel::ToggleSkinnedMeshRendererUpdateWhenOffScreen() {
  const auto all = activeOf<eng::SkinnedRenderer>();
  // Here the last renderer decides for all of them, not the first.
  const bool on = all.empty() || !all.back()->updateWhenOffscreen;
  for (eng::SkinnedRenderer* one : all) one->updateWhenOffscreen = on;
  SetCurResult(fmt("当前：{0}", on));
}

void GMPanel::SetBlendWeightsBones() {
  const auto bones = number<int32_t>(1);
  if (!bones) return;
  // Only chooses between two messages: no setting changes for any number, since a vertex of this
  // engine follows a single bone.
  const bool isAllowed = *bones == 1 || *bones == 2 || *bones == 4;
  SetCurResult(isAllowed ? "错误，引擎的顶点只跟随一根骨骼" : "错误输入值，只允许 1，2，4");
}

void GMPanel::SetAnimatorCullMode() {
  const auto mode = number<int32_t>(1);
  if (!mode) return;
  // Numbers outside 0 to 2 become 1, so neither -1 nor 5 reaches the animators as a mode that does
  // not exist.
  const auto culling = eng::Animator::Culling(*mode >= 0 && *mode <= 2 ? *mode : 1);
  for (eng::Animator* animator : activeOf<eng::Animator>()) animator->culling = culling;
  SetCurResult(fmt("设置完毕，当前：{0}", culling));
}

// ---- The interface

// A canvas with many parts is drawn anew when one of them changes. Here each of its children gets a canvas of its own.
void GMPanel::SplitCanvas() {
  // The limit itself is still fine: a canvas with 50 graphics stays whole, one with 51 is split.
  constexpr size_t kMany = 50;
  for (const Handle<eng::Canvas> root : activeOf<eng::Canvas>()) {
    // Work starts at root canvases only; nested ones are reached through the search below their
    // root.
    if (!root || !root->isRoot()) continue;
    for (eng::Canvas* canvas : root->node().below<eng::Canvas>(true)) {
      if (canvas->node().below<eng::Graphic>().size() <= kMany) continue;
      for (int i = 0; i < canvas->node().childCount(); i++) {
        eng::Node& child = *canvas->node().child(i);
        // Children that already have a canvas are passed over. This makes a second run harmless,
        // as the canvases of the first are found here, and it keeps the game's own out of the list
        // that RestoreCanvas destroys.
        if (child.get<eng::Canvas>()) continue;
        mCanvasesAdded.push_back(child.add<eng::Canvas>());
        child.layer = root->node().layer;
      }
    }
  }
}
void GMPanel::RestoreCanvas() {
  // The list is emptied in the same step that hands over its contents, so a second call finds
  // nothing to destroy and a later split starts anew.
  for (const auto& canvas : std::exchange(mCanvasesAdded, {})) eng::destroy(canvas.get());
}

void GMPanel::ToggleRaycastTarget() {
  const auto all = activeOf<eng::Graphic>();
  if (all.empty()) return SetCurResult(std::string("没找到任何 ") + kinds::kGraphic.name);
  // The first graphic decides for all, so graphics that ignored hits before the first press do not
  // get their own setting back at the second.
  const bool on = !all[0]->hit;
  for (eng::Graphic* graphic : all) graphic->hit = on;
  SetCurResult(fmt("当前 {0}，共 {1} 个", on, int32_t(all.size())));
}

// ---- Physics

void GMPanel::SetFixedDeltaTime() {
  const auto seconds = number<double>(1);
  if (!seconds) return;
  // The engine judges the value and answers false when it refuses it; only then is a result
  // written.
  if (!eng::fixedStep(*seconds)) SetCurResult("错误，物理更新时间必须大于 0");
}

// How long so many questions take; each says whether it has met something.
static std::string measure(const char* word, int32_t count, const std::function<bool()>& ask) {
  constexpr int32_t kMost = 1'000'000;
  // The loop runs through without a pause, so the cap limits how long the client can stand still:
  // 1,000,000 rounds are accepted, one more is refused. Zero or a negative count asks nothing and
  // reports no hits.
  if (count > kMost) return fmt("错误，最多 {0} 次", kMost);
  int32_t hits = 0;
  const auto begun = std::chrono::steady_clock::now();
  // Each answer adds 0 or 1, so hits is the number of questions that met something, not of the
  // objects met. The time is in seconds, from a clock that does not jump when the system time is
  // set.
  for (int32_t i = 0; i < count; i++) hits += ask();
  const std::chrono::duration<double> taken = std::chrono::steady_clock::now() - begun;
  return fmt("测量完毕，{0} {1}，用时：{2}", word, hits, taken.count());
}

void GMPanel::MeasureRaycastCost() {
  // Four words, the command itself included, must be there before index 3 is read below.
  if (!CheckArgsLen(4)) return;
  const auto count = number<int32_t>(1);
  const auto distance = count ? number<int32_t>(2) : std::nullopt;
  if (!distance) return;
  const auto first = [&] { return bool(eng::ray({}, {}, float(*distance), 0)); };
  const auto all = [&] { return !eng::rayAll({}, {}, float(*distance), 0).empty(); };
  // Any 1 in the last word chooses the query that collects all hits; All=0 stays with the one that
  // returns a single hit.
  SetCurResult(contains(mCurArgs[3], "1") ? measure("射中", *count, all) : measure("射中", *count, first));
}
void GMPanel::MeasureSphereastCost() {
  if (!CheckArgsLen(5)) return;
  const auto count = number<int32_t>(1);
  // The radius may be a fraction, such as 0.25, while count and distance are whole numbers. Each
  // value is read only if the one before it was there, so testing the last is enough.
  const auto radius = count ? number<float>(2) : std::nullopt;
  const auto distance = radius ? number<int32_t>(3) : std::nullopt;
  if (!distance) return;
  const auto first = [&] { return bool(eng::sphereCast({}, *radius, {}, float(*distance), 0)); };
  const auto all = [&] { return !eng::sphereCastAll({}, *radius, {}, float(*distance), 0).empty(); };
  SetCurResult(contains(mCurArgs[4], "1") ? measure("射中", *count, all) : measure("射中", *count, first));
}
void GMPanel::MeasureOverlapSphereCost() {
  const auto count = number<int32_t>(1);
  const auto radius = count ? number<int32_t>(2) : std::nullopt;
  if (!radius) return;
  // There is no switch for all hits here, as this query returns a list in any case; a round counts
  // when the list is not empty.
  SetCurResult(measure("相交", *count, [&] { return !eng::overlapSphere({}, float(*radius), 0).empty(); }));
}

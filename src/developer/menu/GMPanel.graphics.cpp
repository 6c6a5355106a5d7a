/*
 * Supplies the panel commands that change how the scene is drawn, so that the cost of materials,
 * meshes, lights and resolution can be compared. AddGMItems_Graphics registers them; each then
 * reads its words from mCurArgs, mostly through number(), and answers through SetCurResult. A
 * command that returns without an answer gets the default one from PostExecute. The changes act
 * directly on live objects, and apart from the light maps no earlier state is stored for putting
 * back.
 */
#include "developer/menu/GMPanel.h"
#include "developer/menu/screenScale.h"
#include "engine/assets/AssetLibrary.h"
#include "engine/Camera.h"
#include "engine/system/application.h"
#include "engine/system/Console.h"
#include "engine/ui/Graphic.h"
#include "engine/world/lighting.h"
#include "engine/world/Renderer.h"

// The group "图形": cheaper ways to draw the same scene.

static constexpr const char *kUnlit = "Unlit/Texture", *kDiffuse = "Mobile/Diffuse";

void GMPanel::AddGMItems_Graphics() {
  // An entry with a third field waits for its input to be confirmed; one without runs on the
  // click. The first word of such an input, as in "SetAALv 4", is a label that the functions here
  // don't read: arguments start at word 1.
  addOwn({{"图形/UI/切换 UIShader 到 UnlitTex", &GMPanel::SetUIShader_Texture},
          {"图形/场景/统一材质（看 Batches 消耗）", &GMPanel::UnifySceneMaterials},
          {"图形/场景/简化模型（看三角片消耗）", &GMPanel::SimplifySceneMeshs},
          {"图形/场景/Shader/切换到指定 Shader", &GMPanel::SetMeshShader},
          {"图形/场景/Shader/切换到 UnlitTex", &GMPanel::SetMeshShader_Texture},
          {"图形/场景/Shader/切换到 Diffuse", &GMPanel::SetMeshShader_Diffuse},
          {"图形/场景/Shader/打印使用到的 Shader", &GMPanel::PrintMeshShaders},
          {"图形/场景/光效/设置雾效", &GMPanel::SetFog, "SetFog 1 0 100"},
          {"图形/场景/光效/打开或关闭 Lightmap", &GMPanel::ToggleLightmaps},
          {"图形/场景/光效/是否有 LightmapDatas?", &GMPanel::HasLightmapDatas},
          {"图形/场景/光效/光源开关", &GMPanel::toggleLights},
          {"图形/场景/光效/阴影开关", &GMPanel::ToggleShadow},
          {"图形/场景/设置镜头远截面", &GMPanel::SetMainCameraFarPlane, "SetFarPlane 150"},
          {"图形/GPU/分辨率 x", &GMPanel::SetResolution, "SetResolution 0.5"},
          {"图形/GPU/反锯齿质量", &GMPanel::SetAALv, "SetAALv 4"},
          {"图形/GPU/贴图质量", &GMPanel::SetMasterTextureLv, "SetMasterTextureLv 0"},
          {"图形/GPU/切换垂直同步", &GMPanel::SwitchVSync},
          {"图形/其它/深度贴图开关", &GMPanel::ToggleDepthTexture}});
}

void GMPanel::answerMissingCamera() { SetCurResult("错误，找不到 eng::mainCamera()"); }

// ---- Materials and meshes

void GMPanel::SetUIShader_Texture() {
  const Ref<eng::Shader> unlit = eng::shader(kUnlit);
  // Sets the shader on the material itself, so whatever else uses that material changes along with
  // it.
  for (eng::Graphic* graphic : activeOf<eng::Graphic>())
    if (graphic->material()) graphic->material()->shader = unlit;
  SetCurResult(std::string("设置完毕，") + kUnlit);
}

void GMPanel::UnifySceneMaterials() {
  // One material for all renderers, not a copy for each, since draws can be batched together only
  // when they share it.
  const auto plain = make<eng::Material>();
  plain->shader = eng::shader(kDiffuse);
  plain->set("_MainTex", eng::Texture::create(1024, 1024));
  for (eng::MeshRenderer* renderer : activeOf<eng::MeshRenderer>()) renderer->shared(plain);
}

// Every large mesh becomes a box of its size.
void GMPanel::SimplifySceneMeshs() {
  constexpr size_t kLarge = 100;
  const Ref<eng::Mesh> cube = eng::primitive("cube")->get<eng::MeshRenderer>()->mesh;
  for (eng::MeshRenderer* renderer : activeOf<eng::MeshRenderer>()) {
    if (!renderer->mesh || renderer->mesh->vertices.size() <= kLarge) continue;
    // Taken as a copy before the node moves and the mesh is swapped, as both would alter the
    // bounds. A mesh with exactly 100 vertices is left alone; one with 101 is replaced.
    const eng::Bounds bounds = renderer->bounds();
    renderer->node().localPos(bounds.centre);
    renderer->node().localRot({});
    renderer->node().localScale(bounds.size);
    renderer->mesh = cube;
  }
}

void GMPanel::paintMeshesBy(const std::string& shaderName) {
  const Ref<eng::Shader> shader = eng::shader(shaderName);
  // Renderers that share a material set the same shader on it again, which changes nothing
  // further.
  for (eng::MeshRenderer* renderer : activeOf<eng::MeshRenderer>())
    if (renderer->shared()) renderer->shared()->shader = shader;
  SetCurResult("设置完毕，" + shaderName);
}
void GMPanel::SetMeshShader() { SetCurResult("待做，支持检索游戏 Shader，可以随意切换 Shader"); }
void GMPanel::SetMeshShader_Texture() { paintMeshesBy(kUnlit); }
void GMPanel::SetMeshShader_Diffuse() { paintMeshesBy(kDiffuse); }

void GMPanel::PrintMeshShaders() {
  std::vector<const eng::Material*> printed;
  for (const eng::Renderer* renderer : activeOf<eng::Renderer>()) {
    const eng::Material* material = renderer->shared().get();
    // Filters by material, not by shader: two materials with one shader give two lines. Renderers
    // without a material or shader are passed over.
    if (!material || !material->shader || std::ranges::count(printed, material)) continue;
    printed.push_back(material);
    eng::error(fmt("Mat: {0}, Shader: {1}", material->name, material->shader->name));
  }
}

// ---- Light

void GMPanel::SetFog() {
  if (!CheckArgsLen(4)) return;
  // The end is parsed only once the start is valid, so the answer names the first bad word.
  // "SetFog 1 0 100" yields start 0 and end 100.
  const auto start = number<float>(2), end = start ? number<float>(3) : std::nullopt;
  if (!end) return;
  eng::Fog& fog = eng::lighting().fog;
  // Any word other than "1" turns the fog off; the distances are still set.
  fog.on = mCurArgs[1] == "1";
  fog.mode = eng::Fog::Mode::Linear;
  fog.start = *start;
  fog.end = *end;
  SetCurResult(fmt("设置完毕，当前：{0}, {1}, {2}", fog.on, fog.start, fog.end));
}

void GMPanel::ToggleLightmaps() {
  auto& shown = eng::lighting().lightMaps;
  const bool wasOn = !shown.empty();
  // Empties the store first, so the swap leaves the lighting without maps and the store with the
  // current ones. The next call finds the lighting empty and swaps them back. wasOn has to be read
  // before the swap.
  if (wasOn) mLightmapDatas.clear();
  shown.swap(mLightmapDatas);
  SetCurResult(wasOn ? "Lightmap 已关闭" : "Lightmap 已打开");
}
void GMPanel::HasLightmapDatas() {
  SetCurResult(eng::lighting().lightMaps.empty() ? "没有 LightmapDatas" : "有 LightmapDatas");
}
void GMPanel::toggleLights() { ToggleBehaviours(kinds::kLight); }

void GMPanel::ToggleShadow() {
  const auto lights = activeOf<eng::Light>();
  if (lights.empty()) return SetCurResult(std::string("错误，没找到 ") + kinds::kLight.name + " 组件");
  // The first light decides for all of them, so a mixed set becomes uniform: with the first on and
  // the second off, both end up off.
  const bool on = !lights[0]->castsShadows;
  for (eng::Light* light : lights) light->castsShadows = on;
  SetCurResult(fmt("设置完毕，当前：{0}", on));
}

// ---- Camera and screen

void GMPanel::SetMainCameraFarPlane() {
  eng::Camera* camera = eng::mainCamera();
  if (!camera) return answerMissingCamera();
  const auto distance = number<float>(1);
  if (!distance) return;
  // Written as a negated "greater than" so that NaN, which fails any comparison, is refused too.
  if (!(*distance > camera->near)) return SetCurResult("错误，远截面必须大于近截面");
  camera->far = *distance;
  SetCurResult(fmt("当前：{0}", camera->far));
}
void GMPanel::ToggleDepthTexture() { SetCurResult("错误，引擎没有深度贴图"); }

void GMPanel::SetResolution() {
  const auto factor = number<float>(1);
  if (!factor) return;
  // Scales the default size and not the current one, so repeating 0.5 stays at half instead of
  // shrinking further. Fractions are cut to whole pixels: 0.5 of 1125 gives 562.
  const Vec2 size(std::trunc(*factor * float(ScreenUtil::DefaultWidth())),
                  std::trunc(*factor * float(ScreenUtil::DefaultHeight())));
  if (!ScreenUtil::resize(size)) SetCurResult("错误，屏幕不能是 " + mCurArgs[1] + " 倍");
}

int32_t GMPanel::setQuality(const std::string& name, int32_t value) {
  // A reference into the settings map, so the assignment stores the value there; the answer is
  // read back from the stored one.
  Value& kept = eng::application().quality[name];
  kept = value;
  return kept.to<int32_t>();
}
void GMPanel::SetAALv() {
  if (const auto samples = number<int32_t>(1))
    SetCurResult(fmt("设置完毕，当前：{0}", setQuality("antiAliasing", *samples)));
}
void GMPanel::SetMasterTextureLv() {
  if (const auto levels = number<int32_t>(1))
    SetCurResult(fmt("设置完毕，当前：{0}", setQuality("masterTextureLimit", *levels)));
}
void GMPanel::SwitchVSync() {
  const auto count = eng::application().quality["vSyncCount"].to<int32_t>();
  // Steps through 0, 1 and 2 and back to 0: from 2, (2 + 1) % 3 = 0.
  SetCurResult(fmt("当前 vSyncCount：{0}", setQuality("vSyncCount", (count + 1) % 3)));
}

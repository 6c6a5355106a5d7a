/*
 * Writes what a frame draws into a list of views and images, in the order of the calls. drawView
 * and drawImage add single entries; drawCameras adds the active cameras with their hooks and then
 * closes the list, so that draws() shows a whole step while the next one grows. One shared
 * DrawRecord holds both lists, the camera at work and the picture it draws into.
 */
#include "engine/world/draws.h"

#include "engine/Engine.h"
#include "engine/Stage.h"
#include "engine/time.h"
#include "engine/world/RenderTexture.h"

namespace eng {

namespace {
struct DrawRecord {
  std::vector<Draw> growing, complete;
  std::vector<std::pair<Handle<Camera>, int32_t>> byHand;  // each with its frame
  Handle<Camera> drawing;
  Ref<Texture> picture;
};

ViewDraw viewOf(Camera& c) {
  return {&c, c.target, c.pixels(), c.view(), c.projection(), c.layers, c.clear, c.background};
}

void tellActive(Camera& camera, Hook hook, const char* name, void (Component::*call)()) {
  // Asked again before each call, since an earlier hook may have switched this component off.
  for (auto& component : camera.node().activeWith(hook))
    if (component->active()) guarded(*component, name, [&] { (*component.*call)(); });
}

// A step that fails passes its picture on as it is.
void drawStep(Component& step, const Ref<RenderTexture>& source, const Ref<Texture>& target) {
  try {
    step.image(*source, target.get());
  } catch (...) {
    printHookError(step, "image");
    drawImage(source, target);
  }
}

void drawCamera(Camera& camera) {
  auto& record = single<DrawRecord>();
  record.drawing = &camera;
  cameraCalls().preCull.run();
  tellActive(camera, kPreCull, "preCull", &Component::preCull);
  const auto steps = camera.node().activeWith(kImage);
  // Taken after the preCull hooks, so that their changes to the camera still count.
  ViewDraw view = viewOf(camera);
  auto borrow = [&](int depthBits) {
    return RenderTexture::borrow(int(view.pixels.width), int(view.pixels.height), depthBits);
  };
  Ref<RenderTexture> picture = steps.empty() ? nullptr : borrow(24);
  if (picture) {
    // The borrowed picture has the size of the camera's rectangle, so the view starts at its
    // corner.
    view.target = picture;
    view.pixels = {{}, view.pixels.size()};
  }
  record.growing.push_back(view);
  record.picture = view.target;
  tellActive(camera, kPostDraw, "postDraw", &Component::postDraw);
  for (auto& step : steps) {
    // Three steps use three borrowed pictures: one for the view and two between steps. The last
    // step draws to the camera's target.
    const Ref<RenderTexture> next = step == steps.back() ? nullptr : borrow(0);
    drawStep(*step, picture, next ? Ref<Texture>(next) : camera.target);
    RenderTexture::giveBack(std::exchange(picture, next));
  }
  cameraCalls().postDraw.run();
}
}  // namespace

CameraCalls& cameraCalls() { return single<CameraCalls>(); }

void drawView(Camera& camera, Ref<Shader> replacement, std::vector<Handle<Node>> apart) {
  ViewDraw view = viewOf(camera);
  view.replacement = std::move(replacement);
  view.apart = std::move(apart);
  single<DrawRecord>().growing.push_back(std::move(view));
  single<DrawRecord>().byHand.emplace_back(&camera, frame());
}

void drawImage(Ref<Texture> source, Ref<Texture> target, const Material* material, int pass, Ref<Mesh> grid) {
  // A copy keeps later changes to the material out of the record. It gets the source before that
  // is moved away below.
  const Ref<Material> copy = material ? make<Material>(*material) : nullptr;
  if (copy && source) copy->set("_MainTex", source);
  single<DrawRecord>().growing.push_back(ImageDraw{std::move(source), std::move(target), copy, pass, std::move(grid)});
}

void drawCameras() {
  const std::vector<Camera*> active = activeCameras();
  // Handles, because a hook may destroy or disable a camera whose turn is still to come.
  for (auto& camera : std::vector<Handle<Camera>>(active.begin(), active.end()))
    if (camera && camera->active()) drawCamera(*camera);
  auto& record = single<DrawRecord>();
  record.complete.swap(record.growing);
  record.growing.clear();
  record.drawing = nullptr;
  record.picture = nullptr;
  // Entries of this frame stay until the next step, so camerasDrawnByHand still finds them then.
  std::erase_if(record.byHand, [](auto& drawn) { return drawn.second != frame(); });
}

Camera* drawingCamera() { return single<DrawRecord>().drawing.get(); }

Ref<Texture> drawnPicture() { return single<DrawRecord>().picture; }

std::vector<Camera*> camerasDrawnByHand() {
  std::vector<Camera*> cameras;
  for (auto& [camera, frame] : single<DrawRecord>().byHand)
    if (camera && !std::ranges::count(cameras, camera.get())) cameras.push_back(camera.get());
  return cameras;
}

const std::vector<Draw>& draws() { return single<DrawRecord>().complete; }

}  // namespace eng

/*
 * Shows a picture on a plane behind the models and switches the camera for it. show keeps the path
 * and callback until the texture reaches onLoaded, which puts it on the plane and tells the
 * caller.
 */
#include "ui/models/ModelBackdrop.h"

#include "assets/ShaderRuntime.h"
#include "engine/world/Renderer.h"
#include "ui/models/modelCameras.h"

void ModelBackdrop::show(const std::string& path, const Callback<void()>& onShown) {
  UIModelBgCamera::Init();
  UIModelBgCamera::Enable();
  // Asked before makePlane and the new path: a plane made anew has no picture yet, so even the
  // same path must load again.
  const bool isSame = plane_ && path == path_;
  if (!plane_) makePlane();
  plane_->active(true);
  path_ = path;
  onShown_ = onShown;
  if (!isSame)
    picture_.load(path, [this](eng::Texture* picture) { onLoaded(picture); });
  else if (!picture_.loading())
    onShown.callIfAlive();
}

void ModelBackdrop::hide() {
  if (plane_) plane_->active(false);
  UIModelBgCamera::Disable();
  picture_.cancel();
  path_.clear();
}

// Upright, one unit in front of its camera, in the shape of a wide screen.
void ModelBackdrop::makePlane() {
  plane_ = eng::primitive("plane");
  plane_->name = "ModelBg";
  plane_->localScale({1.28f, 1, 0.72f});
  plane_->pos({-1000, -1000, -1000});
  plane_->euler({90, 180, 0});
}

void ModelBackdrop::onLoaded(eng::Texture* picture) {
  if (plane_) {
    const Ref<eng::Material> material = plane_->get<eng::Renderer>()->own();
    material->set("_MainTex", Ref(picture));
    material->shader = ShaderRuntime::Find("TESSIK2/Environment/BackImage");
  }
  // Emptied before the call, so a callback that calls show again doesn't lose the new one.
  std::exchange(onShown_, nullptr).callIfAlive();
}

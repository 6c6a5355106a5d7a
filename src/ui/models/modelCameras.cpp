/*
 * Holds the cameras that models and their backdrop are seen through. The two model cameras each
 * live in a rig, which loads its prefab once in the background and remembers position, viewport,
 * height and on/off state until the camera arrives; setUp then applies them. The static functions
 * only pass their values to one of the two rigs, and InitCamera must be called for a camera to
 * appear at all. The backdrop camera is built directly in Init and remembers nothing beforehand.
 */
#include "ui/models/modelCameras.h"

#include "assets/Loan.h"
#include "assets/ObjectPool.h"
#include "kernel/Method.h"

DESCRIBE(UIModelCamera, UIModelBeforeUICamera, UIModelBgCamera)

namespace {

// Its setters may be called before the camera is there. Position and distance work as a pair:
// position first, then backOff.
class ModelCameraRig {
 public:
  explicit ModelCameraRig(bool isBeforeUi) : isBeforeUi_(isBeforeUi) {}

  void load(const std::string& path) {
    // Neither a camera that is present nor a load under way is started again.
    if (camera_ || loan_.loading()) return;
    ObjectPool::Instance()->GetGameObjectAsync(path, loan_.expect([this](eng::Node* node) {
      // Taken out of the loan, so that from now on the rig holds the camera only through its
      // handle.
      if (node) setUp(*loan_.take());
    }));
  }
  void position(Vec3 value) {
    position_ = value;
    if (camera_) camera_->node().pos(value);
  }
  void viewport(Rect value) {
    viewport_ = value;
    if (camera_) camera_->viewport = value;
  }
  void backOff(float height) {
    height_ = height;
    if (!camera_) return;
    // With a field of view of 60 degrees, half is 0.524 in radians and its arctangent 0.482, so a
    // height of 1.35 gives a distance of about 2.8. The tangent would give about 2.34 and bring
    // each model closer.
    const float distance = height / std::atan(camera_->fieldOfView / 2 * kToRadians);  // the tables are tuned to this
    // Cuts off what lies more than 1 behind the model's position.
    if (isBeforeUi_) camera_->far = distance + 1;
    // Relative to the current place and along the world's forward axis, not the camera's own.
    camera_->node().pos(camera_->node().pos() - Vec3::forward * distance);
  }
  void aspect(float value) {
    // Not remembered: an aspect set before the camera arrives is lost.
    if (camera_) camera_->fixedAspect = value;
  }
  void enabled(bool on) {
    isEnabled_ = on;
    if (camera_) camera_->enabled(on);
  }
  Vec3 forward() const { return camera_ ? camera_->node().forward() : Vec3::forward; }

 private:
  void setUp(eng::Node& node) {
    node.keep();
    camera_ = node.getOrAdd<eng::Camera>();
    // A camera that nobody has enabled yet must not start drawing when it arrives.
    if (!isEnabled_) enabled(false);
    if (isBeforeUi_) {
      node.name = "UIModelBeforeUICamera";
      camera_->order = 30;
    }
    // The same order as in a live call, since backOff moves the camera away from this position.
    position(position_);
    viewport(viewport_);
    backOff(height_);
  }

  const bool isBeforeUi_;
  Loan<eng::Node> loan_;
  Handle<eng::Camera> camera_;
  // The place before stepping back, so that setUp does not count the distance twice.
  Vec3 position_;
  Rect viewport_;
  float height_ = 0;
  bool isEnabled_ = false;
};

struct ModelCameraRigs {
  ModelCameraRig usual{false}, beforeUi{true};
};
ModelCameraRig& usualRig() { return eng::single<ModelCameraRigs>().usual; }
ModelCameraRig& beforeUiRig() { return eng::single<ModelCameraRigs>().beforeUi; }

}  // namespace

void UIModelCamera::InitCamera() {
  SCRIPTED_STATIC(UIModelCamera, InitCamera);
  usualRig().load(UI_MODEL_CAMERA_PREFAB);
}

void UIModelCamera::SetPosition(Vec3 position) {
  SCRIPTED_STATIC(UIModelCamera, SetPosition, position);
  usualRig().position(position);
}

void UIModelCamera::SetViewPort(float x, float y, float w, float h) {
  SCRIPTED_STATIC(UIModelCamera, SetViewPort, x, y, w, h);
  usualRig().viewport({x, y, w, h});
}

void UIModelCamera::SetDistance(float height) {
  SCRIPTED_STATIC(UIModelCamera, SetDistance, height);
  usualRig().backOff(height);
}

void UIModelCamera::SetAspect(float aspect) {
  SCRIPTED_STATIC(UIModelCamera, SetAspect, aspect);
  usualRig().aspect(aspect);
}

void UIModelCamera::Enable() {
  SCRIPTED_STATIC(UIModelCamera, Enable);
  usualRig().enabled(true);
}

void UIModelCamera::Disable() {
  SCRIPTED_STATIC(UIModelCamera, Disable);
  usualRig().enabled(false);
}

Vec3 UIModelCamera::GetForward() {
  SCRIPTED_STATIC(UIModelCamera, GetForward);
  // The world's forward axis until the camera has arrived.
  return usualRig().forward();
}

void UIModelBeforeUICamera::InitCamera() {
  SCRIPTED_STATIC(UIModelBeforeUICamera, InitCamera);
  // The same prefab as the usual camera; setUp gives this copy its own name and order.
  beforeUiRig().load(UI_MODEL_CAMERA_PREFAB);
}

void UIModelBeforeUICamera::SetPosition(Vec3 position) {
  SCRIPTED_STATIC(UIModelBeforeUICamera, SetPosition, position);
  beforeUiRig().position(position);
}

void UIModelBeforeUICamera::SetViewPort(float x, float y, float w, float h) {
  SCRIPTED_STATIC(UIModelBeforeUICamera, SetViewPort, x, y, w, h);
  beforeUiRig().viewport({x, y, w, h});
}

void UIModelBeforeUICamera::SetDistance(float height) {
  SCRIPTED_STATIC(UIModelBeforeUICamera, SetDistance, height);
  beforeUiRig().backOff(height);
}

void UIModelBeforeUICamera::SetAspect(float aspect) {
  SCRIPTED_STATIC(UIModelBeforeUICamera, SetAspect, aspect);
  beforeUiRig().aspect(aspect);
}

void UIModelBeforeUICamera::Enable() {
  SCRIPTED_STATIC(UIModelBeforeUICamera, Enable);
  beforeUiRig().enabled(true);
}

void UIModelBeforeUICamera::Disable() {
  SCRIPTED_STATIC(UIModelBeforeUICamera, Disable);
  beforeUiRig().enabled(false);
}

void UIModelBgCamera::Init() {
  SCRIPTED_STATIC(UIModelBgCamera, Init);
  // Repeated calls keep the camera that exists.
  if (_modelBgCamera) return;
  _modelBgCamera = eng::create("UIModelBgCamera")->add<eng::Camera>();
  _modelBgCamera->clear = eng::Camera::Clear::Depth;
  _modelBgCamera->orthographic = true;
  _modelBgCamera->size = 3.6f;
  _modelBgCamera->near = 0.3f;
  _modelBgCamera->far = 4;
  // Unturned, with near 0.3 and far 4, it sees only z from -1000.7 to -997.
  _modelBgCamera->node().pos({-1000, -1000, -1001});
}

void UIModelBgCamera::Enable() {
  SCRIPTED_STATIC(UIModelBgCamera, Enable);
  // Before Init this has no effect, and the wish is not kept for later.
  if (_modelBgCamera) _modelBgCamera->enabled(true);
}

void UIModelBgCamera::Disable() {
  SCRIPTED_STATIC(UIModelBgCamera, Disable);
  if (_modelBgCamera) _modelBgCamera->enabled(false);
}

/*
 * Clears the view behind a full-screen panel and saves frames while the player is idle. OnShow
 * notes the frame rate, then opens the main framework on a horizontal screen, or else moves the
 * main layer away and hides the main camera. OnClose takes this back, and in between update counts
 * the idle seconds.
 */
#include "ui/hud/backdrops.h"

#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "engine/Input.h"
#include "engine/time.h"
#include "kernel/Method.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"
#include "ui/panels/UILayerManager.h"
#include "ui/panels/UIManager.h"
#include "world/cameras/CameraManager.h"

namespace ModuleMainUI {

DESCRIBE(BlurPanel, MainUIBackgroundPanel)

void BlurPanel::OnCreate() {
  fullFrameRate_ = eng::frameRate();
  CreateMask();
}

void BlurPanel::CreateMask() {
  SCRIPTED(CreateMask);
  eng::Node* mask = eng::create("mask", &node());
  mask->makeRect().pivot({0.5f, 0.5f});
  mask->makeRect().size({4000, 4000});
  mask->add<eng::Image>()->color({0, 0, 0, Global::IsHorizontalUI() ? 100 / 255.f : 0});
}

void BlurPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  fullFrameRate_ = eng::frameRate();
  idleSeconds_ = 0;
  if (UIManager::Instance()->IsHorizontalScreen()) {
    ExtensionUtil::Show(PanelName::MainFramework);
  } else {
    eng::Node* mainLayer = UILayerManager::GetUILayerTransform(TessikUILayer::LayerUIMain);
    // The place is stored only while none is held, so a second OnShow cannot take the shifted
    // position for the home one.
    if (Optimized && mainLayer && !mainLayerPlace_) {
      mainLayerPlace_ = mainLayer->localPos();
      mainLayer->localPos({100000, 0, 0});
    }
    CameraManager::Instance()->HideMainCamera();
  }
  BasePanel::OnShow(data);
}

void BlurPanel::OnClose() {
  SCRIPTED(OnClose);
  // Emptied as it is read, so the layer is put back once and the next OnShow can store its place
  // anew.
  if (const auto place = std::exchange(mainLayerPlace_, {}))
    UILayerManager::GetUILayerTransform(TessikUILayer::LayerUIMain)->localPos(*place);
  if (SaveMode) ResetSaveMode();
  CameraManager::Instance()->ShowMainCamera();
  if (UIManager::Instance()->IsHorizontalScreen()) ExtensionUtil::Close(PanelName::MainFramework);
  BasePanel::OnClose();
}

void BlurPanel::update() {
  constexpr float kSecondsForAStep = 60;
  if (!SaveMode) return;
  const eng::Input& input = eng::input();
  if (!input.touches().empty() || input.anyKey() || input.wheel() != 0) return ResetSaveMode();
  if (eng::frameRate() <= SaveModeMinFrameRate) return;
  idleSeconds_ += eng::delta();
  if (idleSeconds_ <= kSecondsForAStep) return;
  idleSeconds_ = 0;
  // From 30 frames with a floor of 12, eighteen idle minutes lead down to 12, where the check
  // above stops the count.
  eng::frameRate(eng::frameRate() - 1);
}

void BlurPanel::focus(bool) {
  if (SaveMode) ResetSaveMode();
}

void BlurPanel::ResetSaveMode() {
  SCRIPTED(ResetSaveMode);
  idleSeconds_ = 0;
  eng::frameRate(fullFrameRate_);
}

}  // namespace ModuleMainUI

#pragma once
#include "ui/hud/buttons/FunctionOpenTips.h"
#include "ui/hud/main/movementViews.h"

namespace eng {
struct Touch;
}

namespace ModuleMainUI {

// What the main panel does in every frame. Above all it is the one way from a press on the world into the game: to the
// stick, to a target, to a drop, or to a point of the ground.
class MainUIUpdate : public Object {
  CLASS(MainUIUpdate, Object);
  // Parts of the panel. Only one of the first two exists.
  FIELD(0, Handle<ControlStickView>, _stickView);
  FIELD(0, Handle<ControlClickView>, _ctrlClickView);
  FIELD(0, Handle<KButton>, _backGroundLoadbtn);
  FIELD(0, Handle<eng::Text>, _backGroundLoadTxt);
  FIELD(0, Handle<FunctionOpenTips>, _functionTips);
  FIELD(0, Callback<void()>, ShowProposeBtn);

  FIELD(0, bool, _isCheckClick);  // the guide of this function waits for the next press
  FIELD(0, int32_t, _functionGuideId);
  FIELD(0, float, _lastOperationTime);  // in real time
  FIELD(0, bool, _autoFixTask, true);   // a beginner who idles goes on with his hunt

  void made() override;
  void Update();
  void AutoFixTaskLevel();
  void UpdateCheckClickScreenEvent();
  bool IsPointerOverGameObject() const;
  void RegisterUpdate();
  void UnRegisterUpdate();

 private:
  void reportStatistics();
  void startDownloadWhenDue();
  void closeFunctionTips() const;
  void follow(const eng::Touch& finger);
  void press(const eng::Touch& finger);
  void pressWorld(const eng::Touch& finger) const;
  bool isOverUi(int32_t finger) const;

  float madeAt_ = 0, reportedAt_ = 0;
  bool isDownloadDue_ = false;
  int32_t autoFixBelowLevel_ = 0, autoFixSeconds_ = 0;
};

}  // namespace ModuleMainUI

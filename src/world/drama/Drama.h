#pragma once
#include <optional>

#include "engine/Node.h"
#include "world/drama/DramaData.h"
#include "world/drama/DramaLoader.h"

class EntityCreature;

CONSTANTS(DramaState, IDLE = 0, LOADING = 1, RUNNING = 2);

// One playing of a script. It runs one record a frame; marks and "Judge" take no time. The records between "End",
// "_ON_END" and the next mark are its closing section, which also runs when it is skipped. A record that fails is
// logged and passed over. A new keyword is a method here and a row in Drama.cpp.
class Drama : public Object {
  CLASS(Drama, Object);
  FIELD(0, int32_t, id);  // of the trigger that started it
  FIELD(0, std::string, name);
  FIELD(0, std::string, markName);  // where it was entered; empty: at the first record
  FIELD(0, std::string, dramaKey);  // name and mark
  FIELD(0, int32_t, runningPos);    // the record that ran last
  FIELD(0, std::string, runningActionName);
  FIELD(0, bool, isShowingSkip);  // the scripts set these two; they are taken down at its end
  FIELD(0, bool, isShowingBlackEdge);
  FIELD(0, uint32_t, cacheGuideVisualFXID);

  Drama(int32_t id, const std::string& dramaName);
  void RecordCameraInfo();  // the view that "RecoverCamera" returns to
  void Start(const Ref<DramaLoader>& loader, const Text& mark);
  void Stop();
  void Clear();  // as Stop, but nobody is told, and it also ends one that is loading
  void SkipDrama();
  bool running() const;
  bool CanRemove() const;
  void AddWaitEvent(const std::string& eventName, const std::string& eventValue);
  void TriggerWaitEvent(const std::string& eventName, const std::string& eventValue);
  void HideCGDialog();
  void OnUpdate();
  void ExecuteAction(const DramaAction& action);
  bool ExecuteConditions(const std::string& text);  // "Name:value;!Other": do all hold?

  // ---- Keywords of the flow
  void Sleep(const DramaAction& action);
  void WaitingEvent(const DramaAction& action);
  void Goto(const DramaAction& action);
  void Judge(const DramaAction& action);
  void End(const DramaAction& action);
  void PreloadAssets(const DramaAction& action);

  // ---- Keywords for the cast (Drama.cast.cpp)
  void CreateEntity(const DramaAction& action);
  void DestroyEntity(const DramaAction& action);
  void DestroyEntities(const DramaAction& action);
  void TeleportEntity(const DramaAction& action);
  void RotateEntity(const DramaAction& action);
  void SetAttr(const DramaAction& action);
  void MoveTo(const DramaAction& action);
  void MoveToAndForward(const DramaAction& action);
  void PlaySkill(const DramaAction& action);
  void PlayAction(const DramaAction& action);
  void PlayTalk(const DramaAction& action);
  void AddBuff(const DramaAction& action);
  void RemoveBuff(const DramaAction& action);

  // ---- Keywords for camera, scenery, sound and panels (Drama.stage.cpp)
  void ShakeCamera(const DramaAction& action);
  void RotateCamera(const DramaAction& action);
  void MoveCamera(const DramaAction& action);
  void CameraLookAt(const DramaAction& action);
  void ChangeCameraFov(const DramaAction& action);
  void PlayCameraAnimation(const DramaAction& action);
  void RecoverCamera(const DramaAction& action);
  void ChangeMainCameraFarClipPlane(const DramaAction& action);
  void OpenOrCloseSceneFog(const DramaAction& action);
  void ChangeSceneFogEffect(const DramaAction& action);
  void ShowPanel(const DramaAction& action);
  void PlayVisualFX(const DramaAction& action);
  void PlaySound(const DramaAction& action);
  void PlayMusic(const DramaAction& action);
  void HideBossIntroduce(const DramaAction& action);
  void ExAction(const DramaAction& action);
  static Handle<eng::Node> GetTransform(const Ref<EntityCreature>& creature, const std::string& slotName);
  static Vec3 GetVector3(const std::string& text);  // "0" tells the camera to keep what it has
  void DestroyCameraAnimationObj();

 private:
  struct Wait {
    std::string eventName, eventValue;
    float waitingTime;  // when it gives up, by the drama's clock
  };
  void Reset();
  void SetCurActionPos(const std::string& mark);
  int32_t GetNextEndPos() const;  // 0 when there is none
  bool isAt(int32_t position, std::string_view keyword) const;
  bool isHeldBack();
  int32_t length() const { return int32_t(_actions->size()); }
  void OnDramaLoaded();
  void takeCameraAnimation(eng::Node* animation);
  void onCameraAnimationEvent(const std::string& text);

  DramaActions _actions;
  Ref<DramaData::Marks> _marks;
  Ref<DramaLoader> _loader;
  int32_t _state = DramaState::IDLE;
  int32_t _curActionPos = 0;  // the next record
  bool _onEnd = false;        // the closing section runs
  float _pastTime = 0, _sleepEndTime = 0;
  std::optional<Wait> _waitingEvent;
  Handle<eng::Node> _cameraAnimationObj;
  Vec3 _localEulerAngles;
  float _distance = 0;
};

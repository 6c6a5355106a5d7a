#pragma once
#include "engine/Component.h"
#include "script/lua/handles.h"

// A component that a class of the scripts takes part in: that of DropBehaviour is LuaDropBehaviour. Classes that derive
// from it get their own frames at a slower pace.
class BehaviourForLua : public eng::Component {
 public:
  CLASS(BehaviourForLua, eng::Component);
  STATIC_FIELD(bool, Optimized, true);         // false: PeriodUpdate in every frame
  FIELD(0, int32_t, _updateFrame, 2);          // FrameUpdate in every so many frames
  FIELD(0, float, _updatePeriod);              // when that is 0: PeriodUpdate after more than so many seconds
  FIELD(0, float, _frameUpdateDeltaTime);      // s since the last FrameUpdate
  FIELD(0, float, _periodUpdateDeltaTime);     // s that this PeriodUpdate stands for
  FIELD(0, Ref<script::ScriptTable>, luaScritp);  // none without such a class

  virtual void ClearLuaEnv();
  virtual void UpdateEveryFrame();
  virtual void FrameUpdate();
  virtual void PeriodUpdate();

  void made() override;
  void wake() override;
  void start() override;
  void update() override;
  void late() override;
  void destroy() override;

 protected:
  script::LuaBehaviourSetEvent _setEventFunc;  // a code and what goes with it

 private:
  void CreateLuaEnv();

  int32_t _updateFrameCounter = 0;
  float _updatePeriodTimer = 0;
  script::LuaBehaviourAssign _assginFunc, _awakeFunc, _startFunc;
  script::LuaFuncNoParam _updateFunc, _lateUpdateFunc, _destroyFunc;
};

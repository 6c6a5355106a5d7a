/*
 * Passes a component's life on to an object of the scripts and paces the slower updates of derived
 * classes. The object is created in made, where its functions are looked up once; later stages
 * call those that were found. After the script's own update and UpdateEveryFrame, update runs at
 * most one of FrameUpdate and PeriodUpdate.
 */
#include "script/BehaviourForLua.h"

#include <cmath>

#include "engine/time.h"
#include "kernel/Method.h"
#include "script/callOn.h"

DESCRIBE(BehaviourForLua)

void BehaviourForLua::made() { CreateLuaEnv(); }

void BehaviourForLua::CreateLuaEnv() {
  SCRIPTED(CreateLuaEnv);
  luaScritp = newScriptObject("Lua" + std::string(type().shortName()));
  if (!luaScritp) return;
  _assginFunc = luaScritp->function("S_Assign");
  _setEventFunc = luaScritp->function("S_SetEvent");
  _awakeFunc = luaScritp->function("S_Awake");
  _startFunc = luaScritp->function("S_Start");
  _updateFunc = luaScritp->function("S_Update");
  _lateUpdateFunc = luaScritp->function("S_LateUpdate");
  _destroyFunc = luaScritp->function("S_OnDestroy");
  if (_assginFunc) _assginFunc(this);
}

void BehaviourForLua::ClearLuaEnv() {
  SCRIPTED(ClearLuaEnv);
  luaScritp = nullptr;
  _assginFunc = _awakeFunc = _startFunc = nullptr;
  _setEventFunc = nullptr;
  _updateFunc = nullptr;
}

void BehaviourForLua::wake() {
  SCRIPTED(wake);
  if (_awakeFunc) _awakeFunc(this);
}
void BehaviourForLua::start() {
  SCRIPTED(start);
  if (_startFunc) _startFunc(this);
}
void BehaviourForLua::late() {
  SCRIPTED(late);
  if (_lateUpdateFunc) _lateUpdateFunc();
}
void BehaviourForLua::destroy() {
  SCRIPTED(destroy);
  // The script hears of the end first, because ClearLuaEnv lets go of its object.
  if (_destroyFunc) _destroyFunc();
  ClearLuaEnv();
}

void BehaviourForLua::update() {
  SCRIPTED(update);
  if (_updateFunc) _updateFunc();
  UpdateEveryFrame();
  const float delta = eng::delta();
  if (!Optimized) {
    _periodUpdateDeltaTime = delta;
    PeriodUpdate();
  } else if (_updateFrame > 0) {
    _frameUpdateDeltaTime += delta;
    // With _updateFrame 2 and frames of 0.016 s, the first returns here and the second runs
    // FrameUpdate with 0.032 s. The sum is cleared only afterwards, so it must be read inside
    // FrameUpdate.
    if (++_updateFrameCounter < _updateFrame) return;
    _updateFrameCounter %= _updateFrame;
    FrameUpdate();
    _frameUpdateDeltaTime = 0;
  } else if (_updatePeriod > 0) {
    _updatePeriodTimer += delta;
    if (_updatePeriodTimer <= _updatePeriod) return;
    _periodUpdateDeltaTime = _updatePeriodTimer;
    // The rest counts towards the next period. With a period of 1, a timer of 2.5 gives a single
    // PeriodUpdate and leaves 0.5.
    _updatePeriodTimer = std::fmod(_updatePeriodTimer, _updatePeriod);
    PeriodUpdate();
  }
}

void BehaviourForLua::UpdateEveryFrame() { SCRIPTED(UpdateEveryFrame); }
void BehaviourForLua::FrameUpdate() { SCRIPTED(FrameUpdate); }
void BehaviourForLua::PeriodUpdate() { SCRIPTED(PeriodUpdate); }

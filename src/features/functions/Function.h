#pragma once
#include "kernel/Callback.h"
#include "tables/system/functionTables.h"

namespace GameData {

// How a feature says when its red dot is due and when it is open.
class ICheckNotice : public Object {
  CLASS(ICheckNotice, Object);
  virtual bool OnCheckNotice() = 0;
};
class ICheckOpen : public Object {
  CLASS(ICheckOpen, Object);
  virtual bool OnCheckOpen(bool isTip) = 0;
};

// What a feature of the game does at run time: its red dot, the particle of its entry, its own rule for being open.
// Each is answered by a script object, by an adapter, by a class of the feature's own, or from the feature's tabs.
//   Function::CheckNotice(FunctionIdEnum::Gem);    the data changed: looks again soon, one function a frame
class Function : public Object {
  CLASS(Function, Object);
  FIELD(0, Ref<GameData::function>, function);  // none for an id without a row
  FIELD(0, bool, runLua);
  FIELD(0, Ref<AnyMap>, luaScritp);
  FIELD(0, bool, isListener);          // changes of the red dot are announced
  FIELD(0, bool, isParticleListener);  // and those of the particle
  FIELD(0, bool, particleVisible);
  FIELD(0, bool, isOneFrameExcuteOnce);

  // With `runLua` its script object comes from the global `name`.New.
  explicit Function(const Ref<GameData::function>& func, bool runLua = false, const std::string& name = "");
  void made() override;

  virtual bool IsOpen(bool isTip);
  virtual void DoActivity(bool isNotice);
  virtual bool OnCheckNotice();
  virtual void OnClickHandler();
  virtual bool OnCheckParticleVisible();

  void SetCheckNotice(const Ref<ICheckNotice>& checkNotice);
  void SetCheckOpen(const Ref<ICheckOpen>& checkOpen);
  bool isDue();  // what its rule says now, while the dot may still wait for its check
  void CheckNotice();
  void CloseNotice();
  bool IsNotice();
  void CheckParticleVisible();
  void CloseParticleVisible();
  bool ParticleVisible();
  bool HasExctute();
  void ClearExcuteState();

  // The same by id.
  static Ref<Function> GetFunction(int32_t functionId);
  static bool IsOpen(int32_t functionId, bool isTip);
  static void CheckNotice(int32_t functionId);  // soon, or at once where the configuration says so
  static void checkNotices(std::initializer_list<int32_t> functionIds);
  static void CheckNoticeImmediately(int32_t functionId);
  static void DelayCheckNotice(int32_t functionId);
  static void Update();  // one check of those that wait
  static bool areChecksWaiting();
  static void ResetAllFunction();
  static void CloseNotice(int32_t functionId);
  static bool IsNotice(int32_t functionId);
  static bool ParticleVisible(int32_t functionId);
  static void CheckParticleVisible(int32_t functionId);
  static void ClickHandler(int32_t functionId);
  static void DoActivity(int32_t functionId, bool isNotice);
  static void AddListener(int32_t functionId);
  static void RemoveListener(int32_t functionId);
  static void AddParticleListener(int32_t functionId);
  static void RemoveParticleListener(int32_t functionId);

  // Who answers for an id: the first one stays, and one of the scripts goes before all others.
  static void AddSpecialFunction(int32_t functionId, const Ref<Function>& function);
  static void RegisterSpecialFunction(int32_t functionId, const std::string& name);
  static void RegisterByLua(int32_t functionId);
  static bool IsSpecialFunction(int32_t functionId);
  static void AddActivityFunction();
  static void AddInvestmentFunction();
  static void OnPlayerData();  // PlayerDataManager made its data objects anew: no dot of the last character stays

 protected:
  virtual bool startsWithNotice() const { return false; }
  void addTabs(const std::function<void(Function& tab)>& giveRules);  // each answers for its own id
  bool _isNotice = false;

 private:
  struct Registry;
  static Registry& registry();
  static void AddFeatureFunctions();
  void showParticle(bool isVisible);

  std::string name_;
  // What the script object answers; the empty ones are left to the client.
  Callback<void(int32_t)> _doActivity;
  Callback<void()> _checkNoticeFunc, _closeNoticeFunc, _clickHandlerFunc, _checkParticleVisibleFunc;
  Callback<int32_t()> _isNoticeFunc, _onCheckNoticeFunc;
  Callback<int32_t(int32_t)> _isOpenFunc;

  Ref<ICheckNotice> _checkNotice;
  Ref<ICheckOpen> _checkOpen;
  bool _isCurrentFrameExcuted = false;
  int32_t _frameCount = 0;
};

}  // namespace GameData

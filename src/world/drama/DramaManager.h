#pragma once
#include "core/Singleton.h"
#include "world/drama/Drama.h"
#include "world/drama/DramaDriver.h"

class EntityAI;

CONSTANTS(DramaType, CG = 0, GUIDE = 1);

// Plays cut-scenes and guides. An event starts those that the trigger tables list for it, and wakes those that wait
// for it: DramaManager::GetInstance()->Trigger("PLAY_CG", "1001"). Dramas of different name or mark play side by side.
class DramaManager : public Object, public Singleton<DramaManager> {
  CLASS(DramaManager, Object);
  using Dramas = Map<std::string, Ref<Drama>>;  // by name and mark
  FIELD(0, bool, isBlockingUpdate, true);       // no drama moves until the server has sent the trigger counts
  FIELD(0, bool, currentShowOtherEntities, true);
  FIELD(0, std::string, _curTriggerEventName);
  FIELD(0, std::string, _curTriggerEventValue);
  static DramaManager* GetInstance();
  void made() override;
  void DriverOnDestroy();

  bool Trigger(const std::string& eventName, const std::string& eventValue);  // do the tables list any?
  void TriggerWaitEvent(const std::string& eventName, const std::string& eventValue);
  void RunDrama(int32_t id, const std::string& dramaName, const std::string& dramaMark);
  void PauseAutoFight();  // only scripts give it a body
  void SkipDrama(const std::string& dramaKey);
  void StopAll();      // without the events of an end
  void ClearDramas();  // forgets those that no longer play
  void DramaOnEnd(Drama* drama);
  bool IsRunning() const;
  bool IsRunning(const std::string& drama, const std::string& mark) const;
  bool IsInViewingMode() const;
  Ref<Dramas> GetDramas() const;

  // ---- The player doesn't fight by himself while a drama pauses that, whatever mode of fighting begins meanwhile
  void pausePlayersAI(bool on);
  void holdBack(EntityAI& next) const;  // his new AI

  // ---- How often the character has had each trigger
  void OnPlayerEnterWorld(uint64_t character);
  void GetTriggerCountDict();  // asks the server
  void OnDramaResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  int32_t GetTriggerCount(int32_t triggerId);
  void AddTiggerCount(int32_t triggerId);
  void StoreTriggerCount(int32_t triggerId);  // counts, and tells the server

 private:
  std::vector<Ref<Drama>> newestFirst() const;
  void forget(const Drama& drama);

  const Ref<Dramas> _dramas = make<Dramas>();
  std::vector<std::string> _dramasNameList;  // the same keys, in the order of their starts
  const Ref<DramaLoader> _loader = make<DramaLoader>();
  Handle<DramaDriver> _driver;
  OrderedMap<int32_t, int32_t> _triggerCountDict;
  uint64_t countedCharacter_ = 0;
  int32_t pausesOfAI_ = 0;
};

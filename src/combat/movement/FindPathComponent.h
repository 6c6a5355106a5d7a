#pragma once
#include "assets/Loan.h"
#include "net/Listeners.h"

class EntityCreature;

// The two effects that go along with the player's model: the one of finding a path, and the one of a new level.
class FindPathComponent : public Object {
  CLASS(FindPathComponent, Object);
  explicit FindPathComponent(EntityCreature* owner);
  void made() override;
  void Release();
  void AddEventListeners();
  void RemoveEventListeners();

  void Create();  // when his model has come
  void LoadLevelUpFx();
  void Destroy();  // when it goes
  void Update();

  void SetFindPathFxActive(bool active);
  void ResetParent();  // shows the path's effect where it belongs
  bool InCity() const;
  void ResetRotation(Handle<eng::Node> object) const;  // to the yaw of the camera
  void OnDefaultCameraParamsChanged();
  void LevelChange();
  // How long the particles below a node may last, but at least `lifeTime`.
  static float GetParticleLifeTime(eng::Node* object, float lifeTime);

 private:
  bool attach(Loan<eng::Node>& effect, bool turnsAlong);

  Handle<EntityCreature> _owner;
  Loan<eng::Node> _findPathFx, _levelUp;
  double _levelUpTime = 0;  // in real time
  int32_t _currentLevel = 0;
  Listeners listeners_;
};

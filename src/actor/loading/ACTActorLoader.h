#pragma once
#include <deque>

#include "actor/ACTActor.h"

// A wish for an actor.
struct ACTActorData {
  int32_t actorID;  // of its ACTDataEquipment
  Callback<void(ACTActor*)> callback;
  bool isNormalQuality;
  bool isSelectRole;  // with the detailed model for the choice of the character
};

// Loads the model of an actor and makes the actor on it. The callback is told none when that fails.
class ACTActorLoader : public Object {
  CLASS(ACTActorLoader, Object);
  using OnActor = Callback<void(ACTActor*)>;
  void made() override;
  void Release();

  void LoadActor(int32_t actorID, const OnActor& cb, bool isNormalQuality, bool isSelectRole);
  // In turn: at most one in a frame, and none while any other loads.
  void LoadActorNotImmediately(int32_t actorID, const OnActor& cb, bool isNormalQuality, bool isSelectRole);
  void Update();

  std::string transformPath(const std::string& srcPath) const;
  std::vector<std::string> transformPaths(const std::vector<std::string>& srcPaths) const;

 private:
  void arrived(const ACTActorData& wish, const std::string& path, eng::Node* model);

  std::deque<ACTActorData> _actorIDList;
  FIELD(0, int32_t, _loadingMax, 1);
  FIELD(0, int32_t, _loadingCount);
};

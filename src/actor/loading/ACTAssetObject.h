#pragma once
#include "engine/Node.h"

// One pooled instance of an effect, with the switch for everything that plays on it.
class ACTAssetObject : public Object {
  CLASS(ACTAssetObject, Object);
  FIELD(0, std::string, path);
  FIELD(0, Handle<eng::Node>, gameObject);
  FIELD(0, bool, isUsed);

  void Play();  // particles, animations, the game's own components and meshes
  void Stop();
  void OnDestroy();  // forgets the instance

 private:
  struct Part {
    Handle<eng::Component> component;
    void (*setPlaying)(eng::Component&, bool on);
  };
  void setPlaying(bool on);
  std::optional<std::vector<Part>> parts_;  // gathered once
};

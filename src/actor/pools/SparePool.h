#pragma once
#include <deque>
#include <map>

#include "engine/Node.h"
#include "net/TessikWorld.h"

// What the pools of actors, bullets and drops share: spare models by a key, parked below one node, and requests that
// are served one in each frame.
class SparePool : public Object {
  CLASS(SparePool, Object);
  void Update();
  virtual void Clear();  // destroys the spares; models in use and waiting requests stay
  void Release();        // no more requests are served

 protected:
  using Key = std::pair<int32_t, std::string>;  // an id, and what tells the variants of its model apart

  SparePool(eng::Node& root, const std::string& name)
      : _poolObj(eng::create(name, &root)), updateName_(name + ".Update") {}
  template<class UpdateDelegate> void updateAs() {
    TessikWorld::RegisterUpdate<UpdateDelegate>(updateName_, bind(this, &SparePool::Update));
  }
  void serveLater(Callback<void()> request) { _delayCreateCallbacks.push_back(std::move(request)); }
  eng::Node* takeSpare(const Key& key);         // the oldest one; none
  bool mayPark(Handle<eng::Node> model) const;  // neither destroyed nor here already
  void park(const Key& key, eng::Node& model);
  void clearExcept(const std::vector<int32_t>& keptIds);

  Handle<eng::Node> _poolObj;

 private:
  const std::string updateName_;
  std::map<Key, std::deque<Handle<eng::Node>>> _typeIdGameObjectMap;
  std::deque<Callback<void()>> _delayCreateCallbacks;
};

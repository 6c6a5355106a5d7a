#pragma once
#include "frame/UpdateDelegateBase.h"
#include "core/Singleton.h"
#include "engine/Node.h"
#include "kernel/OrderedMap.h"

// Actions for every frame, by the name of who needs them; each name has one component for the rest of the run. An
// action that is registered twice runs twice.
class UpdateRegister : public Object, public Singleton<UpdateRegister> {
  CLASS(UpdateRegister, Object);
  static UpdateRegister* GetInstance() { return Instance(); }
  UpdateRegister();

  using Action = Callback<void()>;
  template<class T> void RegisterUpdate(const std::string& name, const Action& func) {
    static_assert(std::is_base_of_v<UpdateDelegateBase, T>);
    RegisterUpdate(typeOf<T>(), name, func);
  }
  template<class T> void RegisterLateUpdate(const std::string& name, const Action& func) {
    static_assert(std::is_base_of_v<LateUpdateDelegate, T>);
    RegisterLateUpdate(typeOf<T>(), name, func);
  }
  // The class counts for the first action of a name.
  void RegisterUpdate(const Type& type, const std::string& name, const Action& func);
  void UnregisterUpdate(const std::string& name, const Action& func);  // once; an unknown one is ignored
  void RegisterLateUpdate(const Type& type, const std::string& name, const Action& func);
  void UnregisterLateUpdate(const std::string& name, const Action& func);

  const OrderedMap<std::string, Handle<UpdateDelegateBase>>& updates() const { return _updateDelegates; }

 private:
  OrderedMap<std::string, Handle<UpdateDelegateBase>> _updateDelegates;
  OrderedMap<std::string, Handle<LateUpdateDelegate>> _updateLateDelegates;
  Handle<eng::Node> _delegateObj;
};

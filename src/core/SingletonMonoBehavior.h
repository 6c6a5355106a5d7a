#pragma once
#include "engine/Node.h"
#include "kernel/Error.h"

// The base of a component that exists once. It makes nothing: whoever wakes first is the one, until it is destroyed.
template<class T> class SingletonMonoBehavior : public eng::Component {
 public:
  using Base = eng::Component;
  const Type& ownType() const override { return classType(); }
  static const Type& classType() { return ::declared::type<SingletonMonoBehavior>; }

  static T* Instance() { return instance_.get(); }  // none before it woke and after its end
  bool Exists() const { return instance_ == this; }
  bool Active() const { return Exists() && node().activeSelf(); }
  eng::Node& CachedTransform() const { return node(); }
  void DestroyImmediate() {
    if (Exists()) instance_ = nullptr;
    eng::destroy(&node());
  }

  void wake() override {
    if (instance_ && !Exists())
      throw Error("there can't be two instances of the singleton component " + std::string(typeOf<T>().name) + ".");
    instance_ = static_cast<T*>(this);
  }
  void destroy() override {
    if (Exists()) instance_ = nullptr;
  }

 protected:
  template<class TC> TC* GetComponent(std::string_view path) const {
    eng::Node* child = node().find(path);
    return child ? child->get<TC>() : nullptr;
  }
  template<class TC> TC* AddComponent() const { return node().template getOrAdd<TC>(); }

 private:
  static inline Handle<T> instance_;
};

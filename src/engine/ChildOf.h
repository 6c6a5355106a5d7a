#pragma once
#include <functional>

#include "engine/Node.h"

namespace eng {

// A view declares the parts below its node once, as members:
//   ChildOf<Button> close{this, "Button_close"};
//   ChildOf<Text> hint{this, "Container_hint/Label_txt", kOptional};
// They are found before the view's `wake` hook, or when one of them is used earlier. In a tree that grew in place of
// missing content, missing ones are made. Elsewhere a missing one is none, with a warning unless it is optional.
// A path begins at the view's own node, or at another of its parts.
class AnyChild;
struct ChildOrigin {
  ChildOrigin(Component* view) : view(view) {}
  ChildOrigin(const AnyChild& part);
  Component* view;
  const AnyChild* part = nullptr;
};

enum ChildNeed : uint8_t { kRequired, kOptional, kAdded };  // kAdded: the node is required, the component is put on it

class AnyChild {
 public:
  AnyChild(const AnyChild&) = delete;
  AnyChild& operator=(const AnyChild&) = delete;
  Component* view() const { return view_; }
  const std::string& path() const { return path_; }

 protected:
  AnyChild(ChildOrigin from, std::string_view path, const Type& type, ChildNeed need, std::string_view role);
  ~AnyChild();
  Object* found() const {
    if (!bound_) [[unlikely]]
      bindChildren(*view_);
    return target_.get();
  }
  std::function<void(Object&)> whenFound_;  // runs once, if the part is there

 private:
  friend void bindChildren(Component& view);
  Component* view_;
  AnyChild* next_ = nullptr;  // of the same view
  const std::string path_;
  const Type& type_;  // a component class, or Node
  const ChildNeed need_;
  const std::string_view role_;
  bool bound_ = false;
  Handle<Object> target_;
};
void bindChildren(Component& view);
inline ChildOrigin::ChildOrigin(const AnyChild& part) : view(part.view()), part(&part) {}

// What a node that grows for a T is, whatever its name says: a widget states it as kRole, "List:pageable".
template<class T> constexpr std::string_view roleOf() {
  if constexpr (requires { T::kRole; })
    return T::kRole;
  else
    return {};
}

template<class T> class ChildOf : public AnyChild {
 public:
  ChildOf(ChildOrigin from, std::string_view path, ChildNeed need = kRequired)
      : AnyChild(from, path, T::classType(), need, roleOf<T>()) {}
  Found<T> get() const { return static_cast<T*>(found()); }
  operator T*() const { return get(); }
  T& operator*() const { return *get(); }
  T* operator->() const { return get().operator->(); }
};

// A grown node gets the size and the children of a built-in template, as far as it lacks them; any other stays as it
// is. For widgets whose parts are optional, or must lie on top of one another. Call it before the members are found.
void furnishGrown(Node& node, const std::string& templateName);

// For paths that are joined at run time: below grown nodes a missing node or component is made, elsewhere it is none.
Found<Node> findOrGrow(Node& from, std::string_view path);
Found<Component> findOrGrow(Node& from, std::string_view path, const Type& kind, std::string_view role = {});
template<class T> Found<T> findOrGrow(Node& from, std::string_view path) {
  return static_cast<T*>(findOrGrow(from, path, T::classType(), roleOf<T>()).get());
}

}  // namespace eng

#pragma once
#include "ui/kit/KComponentUtil.h"

// What all widgets and views can be asked for: the nodes below them, and whether they are seen. Parts whose path is
// known beforehand are Child members; these calls are for paths that are joined at run time.
class IKContainer {
 public:
  Found<eng::Node> GetChild(std::string_view childPath) const { return KComponentUtil::GetChild(ownNode(), childPath); }
  template<class T> Found<T> GetChildComponent(std::string_view childPath) const {
    return static_cast<T*>(
        KComponentUtil::GetChildComponent(ownNode(), childPath, T::classType(), eng::roleOf<T>()).get());
  }
  template<class T> Found<T> AddChildComponent(std::string_view childPath) const {  // always a new one
    return static_cast<T*>(KComponentUtil::AddChildComponent(ownNode(), childPath, T::classType()).get());
  }

  bool Visible() const { return ownNode().activeSelf(); }  // true also below a hidden node
  virtual void Visible(bool visible) { ownNode().active(visible); }

 protected:
  virtual ~IKContainer() = default;

 private:
  eng::Node& ownNode() const { return dynamic_cast<const eng::Component&>(*this).node(); }
};

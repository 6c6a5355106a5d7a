#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/Component.h"
#include "kernel/maths.h"

namespace eng {

class Rectangle;
class Scene;

// The name or tag of a node: a text like any other, except that find and findTag hear of a new value.
class NodeLabel : public std::string {
 public:
  NodeLabel(const char* text) : std::string(text) {}
  NodeLabel(const NodeLabel& other) : std::string(other) {}
  NodeLabel& operator=(const NodeLabel& other) { return set(other); }
  template<class T> NodeLabel& operator=(const T& text) { return set(text); }
  NodeLabel& operator+=(std::string_view more) { return set(*this + std::string(more)); }

 private:
  friend class Node;
  NodeLabel(Node& node, std::string text) : std::string(std::move(text)), node_(&node) {}
  NodeLabel& set(std::string_view text);
  Node* node_ = nullptr;  // none in a copy
};

// A scene object with its place in space. It may gain a rectangle (Rectangle.h) without changing its identity.
// Nodes belong to the engine: hold them by Handle.
class Node : public Object {
  CLASS(Node, Object);
  explicit Node(std::string name = "");
  ~Node() override;

  NodeLabel name;
  NodeLabel tag;  // "Untagged" at first
  int layer = 0;
  std::string role;      // "List:pageable": what the node is for the interface kit, where its name doesn't tell
  bool grown = false;    // made by the engine in place of missing content: children that are asked for grow too
  bool implied = false;  // made by the import step, which would make it again
  bool renewed = false;  // for the eye it has been there before, as the rows of a list that is filled anew
  bool isIcon = false;   // its picture says what a tap does, as words would: he has to see it first (Presses.h)
  bool isFinal = false;  // a tap on it may cost him a thing, which it sells or marks to be fed
  // What the layout of grown panels does with it: nothing, give it the size of its parts, or place it as well.
  enum class Placing : uint8_t { ByHand, Fits, Flows } placing = Placing::ByHand;

  int64_t id() const { return id_; }
  int32_t serial() const { return int32_t(id_); }
  Scene& scene() const;

  // Activation. Hooks run inside the call.
  void active(bool on);
  bool activeSelf() const { return active_; }
  bool activeInTree() const { return activeInTree_; }
  double activeSince() const { return activeSince_; }  // by lookingTimeD
  void layerAll(int layer);  // the whole subtree
  void keep();               // survives the end of its scene, with its subtree

  // The tree. Sibling order is drawing order in the interface.
  Found<Node> parent() const { return parent_; }
  void parent(Node* parent, bool keepWorld = true);  // none: the root of the scene; a new child is the last one
  int childCount() const { return int(children_.size()); }
  Node* child(int i) const;  // a bad index throws
  int index() const;
  void index(int i);
  void first() { index(0); }
  void last();
  void after(const Node* sibling);
  void swap(Node* sibling);
  Node* root();
  bool isBelow(const Node* other) const;  // true for itself
  std::string path() const;               // names joined by "/"
  Found<Node> find(std::string_view path);  // one level per part, inactive ones included; none when missing
  template<class F> void each(F&& visit) {  // the subtree, parents first; the visitor must not change it
    visit(*this);
    for (auto& c : children_) c->each(visit);
  }

  // Components. Looking for a class finds derived ones and interfaces too.
  template<class T> T* add() {
    static_assert(std::is_same_v<decltype(&T::ownType), const Type& (T::*)() const>, "this component lacks its CLASS line");
    return static_cast<T*>(add(T::classType()));
  }
  Component* add(const Type& type);
  Component* add(std::string_view className);  // an unknown name throws
  template<class T> Found<T> get() const {
    for (auto& c : components_)
      if (auto found = dynamic_cast<T*>(c.get()); found && !c->ended_) return found;
    return nullptr;
  }
  Found<Component> get(const Type& type) const;
  template<class T> T* getOrAdd() {
    T* found = get<T>();
    return found ? found : add<T>();
  }
  template<class T> std::vector<T*> all() const {
    std::vector<T*> found;
    for (auto& c : components_)
      if (auto one = dynamic_cast<T*>(c.get()); one && !c->ended_) found.push_back(one);
    return found;
  }
  // In the subtree, depth first, this node first.
  template<class T> std::vector<T*> below(bool inactiveToo = false) const {
    std::vector<T*> found;
    collectBelow(found, inactiveToo);
    return found;
  }
  template<class T> Found<T> above() const {  // the nearest on this node or its parents
    for (const Node* n = this; n; n = n->parent_)
      if (Found<T> found = n->get<T>()) return found;
    return nullptr;
  }
  const std::vector<Ref<Component>>& components() const { return components_; }
  bool hears(Hook hook) const;                              // does one of them override it?
  std::vector<Ref<Component>> activeWith(Hook hook) const;  // the active ones that do

  // The place, relative to the parent and in the world.
  Vec3 localPos() const;
  void localPos(Vec3 p);
  Quat localRot() const { return localRot_; }
  void localRot(Quat q) {
    localRot_ = q;
    moved |= reports_;
  }
  Vec3 localEuler() const { return localRot_.euler(); }
  void localEuler(Vec3 degrees) { localRot(Quat::euler(degrees)); }
  Vec3 localScale() const { return localScale_; }
  void localScale(Vec3 s) {
    localScale_ = s;
    moved |= reports_;
  }
  Vec3 pos() const;
  void pos(Vec3 p);
  Quat rot() const;
  void rot(Quat q);
  Vec3 euler() const { return rot().euler(); }
  void euler(Vec3 degrees) { rot(Quat::euler(degrees)); }
  Vec3 worldScale() const;
  Vec3 right() const { return rot() * Vec3::right; }
  Vec3 up() const { return rot() * Vec3::up; }
  Vec3 forward() const { return rot() * Vec3::forward; }
  void forward(Vec3 direction);  // a zero direction changes nothing
  void lookAt(Vec3 point);       // the own position changes nothing
  void lookAt(const Node& other) { lookAt(other.pos()); }
  void turn(Vec3 degrees);       // about the own axes
  void turnAround(Vec3 point, Vec3 axis, float degrees);
  void moveOwn(Vec3 offset);  // along the own axes
  Vec3 toWorld(Vec3 point) const;
  Vec3 toLocal(Vec3 point) const;
  Vec3 directionToWorld(Vec3 direction) const { return rot() * direction; }
  Vec3 directionToLocal(Vec3 direction) const { return rot().inverse() * direction; }
  Mat4 matrix() const;
  // Sets these bits in `moved`, now and whenever this node or one above it moves. Who has caught up clears them there.
  void reportMoves(uint64_t bits);
  static inline uint64_t moved = 0;

  Found<Rectangle> rect() const { return rect_.get(); }  // none on a plain node
  Rectangle& makeRect();

  // Told when the node ends, also when it never was active. Any number.
  CallbackList<Node*> onGone;

 private:
  friend class Stage;
  friend class Copier;
  friend class TemplateReader;
  Component& attach(const Type& type);  // without its hooks
  template<class T> void collectBelow(std::vector<T*>& found, bool inactiveToo) const {
    if (!inactiveToo && !activeInTree_) return;
    for (auto& c : components_)
      if (auto one = dynamic_cast<T*>(c.get()); one && !c->ended_) found.push_back(one);
    for (auto& c : children_) c->collectBelow(found, inactiveToo);
  }
  std::vector<Ref<Node>>& siblings() const;
  Ref<Node> detach();
  Vec3 anchorPoint() const;

  int64_t id_;
  double activeSince_ = 0;
  uint64_t reports_ = 0;
  // What a place is made of stands together: thousands are read in a frame.
  Node* parent_ = nullptr;
  std::unique_ptr<Rectangle> rect_;
  Vec3 localPos_, localScale_ = Vec3::one;
  Quat localRot_;
  Scene* scene_ = nullptr;  // of a root
  std::vector<Ref<Node>> children_;
  std::vector<Ref<Component>> components_;
  bool active_ = true, activeInTree_ = false, ending_ = false, closed_ = false, kept_ = false;
};

Node* create(std::string name, Node* parent = nullptr);
// A deep copy of a template or a living node, named "... (Clone)"; its wake hooks have run when it returns.
Node* spawn(const Node* source, Node* parent = nullptr);
Ref<Node> copyTree(const Node& source);  // the same outside of every scene, under the same name
// At the end of the frame; until then the node is still there.
void destroy(Node* node);
void destroy(Component* component);
// At once: hooks have run and handles read as none when it returns.
void destroyNow(Node* node);
void destroyNow(Component* component);

// Active nodes of all scenes, by name or path from a root, oldest first.
Found<Node> find(std::string_view nameOrPath);
Found<Node> findTag(std::string_view tag);

}  // namespace eng

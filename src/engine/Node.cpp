/*
 * Keeps the tree of nodes, their places in space, their components and their copies. A parent owns
 * its children by Ref, while the way up is a bare pointer and only a root knows its scene. Changes
 * to the tree go through detach() and parent(), which count up Rectangle::changes and let the
 * stage refresh what is active. Copier builds a whole tree outside of any scene, and spawn() then
 * hangs it in.
 */
#include "engine/Node.h"

#include <unordered_map>

#include "engine/Rectangle.h"
#include "engine/Stage.h"
#include "kernel/Error.h"
#include "kernel/List.h"

DESCRIBE(eng::Node, eng::Scene)

namespace eng {

NodeLabel& NodeLabel::set(std::string_view text) {
  assign(text);
  // A label without a node, as in a copy, is plain text and tells nobody.
  if (node_) stage().index.note(*node_);
  return *this;
}

Node::Node(std::string name) : name(*this, std::move(name)), tag(*this, "Untagged"), id_(stage().nextId++) {}
Node::~Node() = default;

Scene& Node::scene() const {
  const Node* top = this;
  while (top->parent_) top = top->parent_;
  if (!top->scene_) throw NullReference("the node " + path() + " is in no scene");
  return *top->scene_;
}

void Node::active(bool on) {
  if (active_ == on) return;
  active_ = on;
  Rectangle::changes++;
  // Only the node's own switch is set here; what follows from it for the subtree is left to the
  // stage.
  stage().refresh(*this);
}

void Node::layerAll(int number) {
  each([&](Node& n) { n.layer = number; });
}

// The mark goes on the root as it is now, so a node that moves to another tree later leaves it
// behind.
void Node::keep() { root()->kept_ = true; }

// The living list, not a copy. A node fresh from its constructor or from copyTree() has none yet.
std::vector<Ref<Node>>& Node::siblings() const {
  if (parent_) return parent_->children_;
  if (scene_) return scene_->roots;
  throw NullReference("the node " + name + " hangs nowhere");
}

Ref<Node> Node::detach() {
  // The list may hold the last reference; without this one, erasing the entry could delete the
  // node in the middle of the call.
  Ref<Node> self = this;
  Rectangle::changes++;
  if (parent_ || scene_) std::erase_if(siblings(), [&](const Ref<Node>& n) { return n.get() == this; });
  parent_ = nullptr;
  scene_ = nullptr;
  return self;
}

void Node::parent(Node* parent, bool keepWorld) {
  // A node without parent and scene passes with none as its parent: that is how a new one gets
  // into the scene.
  if (parent == parent_ && (parent || scene_)) return;
  if (gone() || (parent && parent->gone())) throw NullReference("a node that has ended has no place in a tree");
  if (parent && parent->isBelow(this)) throw Error("the node " + path() + " can't hang below itself");
  constexpr size_t kMostChildren = 100'000;  // a wrong count ends as an error, not with all memory
  if (parent && parent->children_.size() >= kMostChildren) throw Overflow(parent->path() + " has too many children");
  // Read before the node is detached, while its old parents still count.
  Vec3 place = pos(), size = worldScale();
  Quat turned = rot();
  // Over a copy, since a hook may add or remove components. They still see the old parent.
  for (auto& c : std::vector(components_)) guarded(*c, "parentChanging", [&] { c->parentChanging(); });
  Ref<Node> self = detach();
  if (parent) {
    parent->children_.push_back(self);
    parent_ = parent;
  } else {
    scene_ = &stage().startScene();
    scene_->roots.push_back(self);
  }
  // The new parents have to report their moves for this node, too.
  if (reports_) reportMoves(reports_);
  if (keepWorld) {
    Vec3 outer = parent ? parent->worldScale() : Vec3::one;
    auto fraction = [](float a, float b) { return b == 0 ? 0 : a / b; };
    // A world scale of 2 under a parent of scale 4 becomes 0.5. Under a scale of 0 no value would
    // fit, and 0 avoids the division.
    localScale_ = {fraction(size.x, outer.x), fraction(size.y, outer.y), fraction(size.z, outer.z)};
    rot(turned);
    pos(place);
  }
  for (auto& c : std::vector(components_)) guarded(*c, "parentChanged", [&] { c->parentChanged(); });
  stage().refresh(*this);
}

Node* Node::child(int i) const {
  if (i < 0 || size_t(i) >= children_.size()) throwIndexError(size_t(i), children_.size());
  return children_[i].get();
}

int Node::index() const {
  auto& all = siblings();
  return int(std::find(all.begin(), all.end(), this) - all.begin());
}

void Node::index(int i) {
  auto& all = siblings();
  int from = index(), to = std::clamp(i, 0, int(all.size()) - 1);
  Rectangle::changes++;
  // Moving A to 2 in A B C D turns the first three by one: B C A D. The others keep their order.
  if (from < to) std::rotate(all.begin() + from, all.begin() + from + 1, all.begin() + to + 1);
  else std::rotate(all.begin() + to, all.begin() + from, all.begin() + from + 1);
}

void Node::last() { index(int(siblings().size()) - 1); }
// A node that comes from before its sibling moves it down by one, so the sibling's own index is
// the right one: in A B C D, A after C goes to 2. One from behind needs one more: D after A goes
// to 1.
void Node::after(const Node* sibling) { index(sibling->index() + (index() > sibling->index())); }
void Node::swap(Node* sibling) {
  if (parent_ != sibling->parent_) throw Error("only siblings can swap their places");
  std::swap(siblings()[index()], siblings()[sibling->index()]);
  Rectangle::changes++;
}

Node* Node::root() {
  Node* top = this;
  while (top->parent_) top = top->parent_;
  return top;
}

bool Node::isBelow(const Node* other) const {
  for (const Node* n = this; n; n = n->parent_)
    if (n == other) return true;
  return false;
}

std::string Node::path() const { return parent_ ? parent_->path() + "/" + name : std::string(name); }

Found<Node> Node::find(std::string_view path) {
  if (path.empty()) return this;
  size_t slash = path.find('/');
  std::string_view first = path.substr(0, slash);
  for (auto& c : children_)
    if (c->name == first) {
      if (slash == path.npos) return c.get();
      // A dead end isn't final: of two children named Row, the second may have the rest of the
      // path.
      if (Node* found = c->find(path.substr(slash + 1))) return found;
    }
  return nullptr;
}

Component& Node::attach(const Type& type) {
  if (!type.construct || !type.is(Component::classType())) throw CastError(std::string(type.name) + " can't be added to a node");
  if (gone()) throw NullReference("a component was added to a node that has ended");
  components_.push_back(static_cast<Component*>(type.construct()));
  // Set before any hook runs, so that made() can already use the node.
  components_.back()->node_ = this;
  return *components_.back();
}

Component* Node::add(const Type& type) {
  // Held here, as the hooks called below may remove the component again.
  Ref<Component> component = &attach(type);
  component->made();
  stage().added(*component);
  return component.get();
}

Component* Node::add(std::string_view className) {
  const Type* type = Type::find(className);
  if (!type) throw MissingKey("there is no component class " + std::string(className));
  return add(*type);
}

Found<Component> Node::get(const Type& type) const {
  for (auto& c : components_)
    if (!c->ended_ && c->type().is(type)) return c.get();
  return nullptr;
}

bool Node::hears(Hook hook) const {
  return std::ranges::any_of(components_, [&](auto& c) { return c->type().traits & hook; });
}

// The references keep the components alive while the caller runs hooks that may change the list.
std::vector<Ref<Component>> Node::activeWith(Hook hook) const {
  std::vector<Ref<Component>> found;
  for (auto& c : components_)
    if (c->type().traits & hook && c->active()) found.push_back(c);
  return found;
}

Rectangle& Node::makeRect() {
  if (!rect_) rect_ = std::make_unique<Rectangle>(*this);
  return *rect_;
}

// Place. World values are computed from the parents on every read: nothing can be stale.
Vec3 Node::localPos() const { return rect_ ? Vec3(rect_->anchorPoint() + rect_->at(), localPos_.z) : localPos_; }
// With a rectangle, x and y are kept as the distance from its anchor point: 130 with the anchor at
// 100 is stored as 30, and localPos() adds the 100 again. Only z is read from localPos_ then.
void Node::localPos(Vec3 p) {
  localPos_ = p;
  moved |= reports_;
  if (rect_) rect_->at(p.xy() - rect_->anchorPoint());
}
// Scaled, turned, then shifted, on each level up to the root. Unturned, with scale 2 at x = 10,
// the point x = 1 comes to 12.
Vec3 Node::toWorld(Vec3 point) const {
  for (const Node* n = this; n; n = n->parent_) point = n->localRot_ * (n->localScale_ * point) + n->localPos();
  return point;
}
// The way back, from the root down: 12 - 10 = 2, and divided by scale 2 it is 1 again. An axis of
// scale 0 gives 0.
Vec3 Node::toLocal(Vec3 point) const {
  if (parent_) point = parent_->toLocal(point);
  Vec3 p = localRot_.inverse() * (point - localPos());
  auto fraction = [](float a, float b) { return b == 0 ? 0 : a / b; };
  return {fraction(p.x, localScale_.x), fraction(p.y, localScale_.y), fraction(p.z, localScale_.z)};
}
Vec3 Node::pos() const { return parent_ ? parent_->toWorld(localPos()) : localPos(); }
void Node::pos(Vec3 p) { localPos(parent_ ? parent_->toLocal(p) : p); }
Quat Node::rot() const { return parent_ ? parent_->rot() * localRot_ : localRot_; }
// The world rotation is the parent's times the own one, so the parent's is undone on the left.
void Node::rot(Quat q) { localRot(parent_ ? parent_->rot().inverse() * q : q); }
// Multiplied axis by axis, without regard to rotations; matrix() does include them.
Vec3 Node::worldScale() const { return parent_ ? parent_->worldScale() * localScale_ : localScale_; }
void Node::forward(Vec3 direction) {
  // Too short a vector has no direction to look in.
  if (direction.lengthSquared() >= kNearSquared) rot(lookRotation(direction));
}
void Node::lookAt(Vec3 point) { forward(point - pos()); }
// What turns in every frame, for days, would lose its shape by the rounding.
void Node::turn(Vec3 degrees) { localRot(normalise(localRot_ * Quat::euler(degrees))); }
// The point and axis are in the world, hence the turn is multiplied from the left, where turn()
// does it from the right. Half a turn about the upward axis at the origin brings a node from x = 1
// to x = -1.
void Node::turnAround(Vec3 point, Vec3 axis, float degrees) {
  Quat q = Quat::about(axis, degrees);
  pos(point + q * (pos() - point));
  rot(q * rot());
}
// The offset is in world lengths: no scale is applied to it.
void Node::moveOwn(Vec3 offset) { pos(pos() + rot() * offset); }
Mat4 Node::matrix() const {
  Mat4 own = Mat4::pose(localPos(), localRot_, localScale_);
  return parent_ ? parent_->matrix() * own : own;
}

void Node::reportMoves(uint64_t bits) {
  // A move of any node above shifts this one as well, so each of them carries the bits and sets
  // them in its own setters.
  for (Node* n = this; n; n = n->parent_) n->reports_ |= bits;
  moved |= bits;
}

Node* create(std::string name, Node* parent) {
  auto node = make<Node>(std::move(name));
  node->parent(parent, false);
  return node.get();
}

// Copies a tree of nodes, then the members of its components: what refers into the tree comes to refer into the copy.
class Copier {
 public:
  // In three passes: all nodes and components first, since a field may refer to any of them, then
  // the fields, and made() only when every component has its values.
  Ref<Node> copy(const Node& source) {
    Ref<Node> top = copyNode(source);
    for (auto& [from, to] : components_)
      for (const Type* t = &from->type(); t; t = t->base())
        for (const Field& f : t->fields) copyField(f, *from, *to);
    for (auto& [from, to] : components_) to->made();
    return top;
  }

 private:
  // Callbacks in onGone, the mark of keep() and the bits of reportMoves() stay with the source.
  // The copy has an id of its own.
  Ref<Node> copyNode(const Node& source) {
    Ref<Node> node = new Node(source.name);
    node->tag = source.tag;
    node->layer = source.layer;
    node->role = source.role;
    node->grown = source.grown;
    node->implied = source.implied;
    node->placing = source.placing;
    node->active_ = source.active_;
    node->localPos_ = source.localPos_;
    node->localRot_ = source.localRot_;
    node->localScale_ = source.localScale_;
    if (source.rect_) node->rect_ = std::make_unique<Rectangle>(*node, *source.rect_);
    nodes_.emplace_back(&source, node.get());
    node->components_.reserve(source.components_.size());
    for (auto& c : source.components_) {
      if (c->ended_) continue;
      Ref<Component> component = static_cast<Component*>(c->type().construct());
      component->enabled_ = c->enabled_;
      component->implied = c->implied;
      component->node_ = node.get();
      components_.emplace_back(c.get(), component.get());
      node->components_.push_back(std::move(component));
    }
    node->children_.reserve(source.children_.size());
    for (auto& child : source.children_) {
      if (child->ending_) continue;
      node->children_.push_back(copyNode(*child));
      // Set by hand: parent() would run hooks on a tree that is only half built.
      node->children_.back()->parent_ = node.get();
    }
    return node;
  }

  void copyField(const Field& f, const Component& from, Component& to) {
    // This copies references as they are, still pointing into the source; the lines below turn
    // them.
    f.copy(to, from);
    if (f.kind != Kind::Object || f.address) return;
    if (!f.list) return turnInside(f, f.at(to));
    for (size_t i = 0; i < f.list->size(f.at(to)); i++) turnInside(f, f.list->at(f.at(to), i));
  }

  void turnInside(const Field& f, void* place) {
    Object* meant = f.read(place).object();
    if (!meant) return;
    if (copies_.empty()) {
      for (auto& [from, to] : nodes_) copies_.emplace(from, to);
      for (auto& [from, to] : components_) copies_.emplace(from, to);
    }
    // A reference to a child of the source now means the child's copy. What lies outside the tree
    // isn't found and stays shared.
    if (auto found = copies_.find(meant); found != copies_.end()) f.write(place, found->second);
  }

  std::vector<std::pair<const Node*, Node*>> nodes_;
  std::vector<std::pair<const Component*, Component*>> components_;
  std::unordered_map<const Object*, Object*> copies_;  // filled when the first reference is met
};

Ref<Node> copyTree(const Node& source) { return Copier().copy(source); }

Node* spawn(const Node* source, Node* parent) {
  if (!source) throw NullReference("nothing to spawn");
  Ref<Node> copy = copyTree(*source);
  copy->name += "(Clone)";
  // Named before it is hung in, so hooks that run now see the final name. The local place is kept,
  // relative to the new parent.
  copy->parent(parent, false);
  return copy.get();
}

void destroy(Node* node) { stage().queueEnd(node); }
void destroy(Component* component) { stage().queueEnd(component); }
void destroyNow(Node* node) {
  if (node) stage().endNow(*node);
}
void destroyNow(Component* component) {
  if (component) stage().endNow(*component);
}

Found<Node> find(std::string_view nameOrPath) {
  if (!nameOrPath.empty() && nameOrPath.front() == '/') nameOrPath.remove_prefix(1);
  size_t slash = nameOrPath.rfind('/');
  std::string_view name = slash == nameOrPath.npos ? nameOrPath : nameOrPath.substr(slash + 1);
  // The index knows only single names, so "/Canvas/Panel" looks up Panel and then compares each
  // path with "Canvas/Panel".
  for (const Handle<Node>& node : stage().index.named(name))
    if (slash == nameOrPath.npos || node->path() == nameOrPath) return node.get();
  return nullptr;
}

Found<Node> findTag(std::string_view tag) {
  const NodeIndex::Nodes& nodes = stage().index.tagged(tag);
  return nodes.empty() ? nullptr : nodes.front().get();
}

}  // namespace eng

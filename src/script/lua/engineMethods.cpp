// What the scripts use of the engine beyond its described members: a name for each method, nothing else.
#include "engine/Camera.h"
#include "engine/Engine.h"
#include "engine/Node.h"
#include "engine/Rectangle.h"
#include "engine/system/Console.h"
#include "engine/system/preferences.h"
#include "engine/time.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "engine/ui/ScrollArea.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/ValueBar.h"
#include "engine/world/Material.h"
#include "kernel/Date.h"
#include "kernel/Method.h"
#include "kernel/typeNamed.h"
#include "script/EngineEvent.h"
#include "script/lua/LuaClasses.h"
#include "script/lua/methodRows.h"

namespace script {

using eng::Component;
using eng::Node;

// The functions of the engine: client.eng.realTime().
class EngineFunctions : public Object {
  // Carries the name under which function<E, ...> lists its rows below; those functions take no
  // object of this class.
  CLASS_AS("eng", EngineFunctions, Object);
};
class PreferenceFunctions : public Object {
  CLASS_AS("eng.preferences", PreferenceFunctions, Object);
};
// The flat side of a node, which is no object of its own.
class NodeRectangle : public Object {
  CLASS_AS("eng.Rectangle", NodeRectangle, Object);
  explicit NodeRectangle(Node& node) : node(&node) {}
  // The node is held, not its rectangle, which is asked for anew at each access.
  const Handle<Node> node;
};
DESCRIBE(EngineFunctions, PreferenceFunctions, NodeRectangle, EngineEvent)

namespace {

// Both halves of a property that is written as two methods of one name.
#define PROPERTY_OF(C, type, name)                                                                       \
  entry<scripted::Pointed<static_cast<type (C::*)() const>(&C::name)>, C>(#name, MethodForm::Getter, 0), \
      entry<scripted::Pointed<static_cast<void (C::*)(type)>(&C::name)>, C>(#name, MethodForm::Setter, 0)
// The cast picks the const overload without parameters out of the methods of one name. With no
// setter row the property can only be read, unless one is listed apart, as for parent.
#define READ_ONLY(C, type, name) \
  entry<scripted::Pointed<static_cast<type (C::*)() const>(&C::name)>, C>(#name, MethodForm::Getter, 0)

// M points to a data member, so one pair of templates serves both name and tag. A data member has
// no methods to list, hence these small functions.
template<auto M> std::string getLabel(const Node& node) { return node.*M; }
template<auto M> void setLabel(Node& node, const std::string& text) { node.*M = text; }
int layer(const Node& node) { return node.layer; }
void setLayer(Node& node, int layer) { node.layer = layer; }

// The parameters of the list are deduced here, so each list gets the EngineEventOf that matches
// them. The list is a member of the owner, hence both are passed on.
template<class... A> Ref<EngineEvent> eventOf(Object& owner, CallbackList<A...>& list) {
  return make<EngineEventOf<A...>>(owner, list);
}
// Makes a new EngineEvent at each read: two reads of button.clicked give two objects over the same
// list.
template<auto M> Ref<EngineEvent> event(Owner<M>& object) { return eventOf(object, object.*M); }
// Listed as a getter, so the scripts read the event like a field and then call add or remove on
// it.
#define LISTENERS(C, name) beside<&event<&C::name>>(#name, MethodForm::Getter)

// Makes the rectangle when the node has none, so even reading a side through a NodeRectangle can
// give the node one.
eng::Rectangle& rectangle(const NodeRectangle& r) {
  eng::Rectangle* rectangle = r.node->rect();
  return rectangle ? *rectangle : r.node->makeRect();
}
// The type of F decides between the overloads of one name: this template takes the half that
// returns a Vec2, setSide the half that accepts one.
template<Vec2 (eng::Rectangle::*F)() const> Vec2 getSide(const NodeRectangle& r) { return (rectangle(r).*F)(); }
template<void (eng::Rectangle::*F)(Vec2)> void setSide(NodeRectangle& r, Vec2 value) { (rectangle(r).*F)(value); }
// SIDE(pivot) gives two rows named pivot, a getter and a setter.
#define SIDE(name)                                                    \
  beside<&getSide<&eng::Rectangle::name>>(#name, MethodForm::Getter), \
      beside<&setSide<&eng::Rectangle::name>>(#name, MethodForm::Setter)
// Width and height are single numbers whose setters have names of their own, so SIDE does not fit
// them.
float width(const NodeRectangle& r) { return rectangle(r).width(); }
float height(const NodeRectangle& r) { return rectangle(r).height(); }
void setWidth(NodeRectangle& r, float value) { rectangle(r).setWidth(value); }
void setHeight(NodeRectangle& r, float value) { rectangle(r).setHeight(value); }

// Null when the node has no rectangle: reading node.rect does not make one, unlike makeRect.
Ref<NodeRectangle> rect(Node& node) { return node.rect() ? make<NodeRectangle>(node) : nullptr; }
Ref<NodeRectangle> makeRect(Node& node) {
  node.makeRect();
  return make<NodeRectangle>(node);
}
// PROPERTY_OF needs one type for both halves, but parent is read as Found<Node> and set from a
// Handle<Node>.
void setParent(Node& node, Handle<Node> parent) { node.parent(parent.get()); }
// Listed as lookAt next to the row that takes a Vec3, so a script may pass a node or a position.
void lookAtNode(Node& node, const Ref<Node>& other) { node.lookAt(*other); }
// Components by the names of their classes.
Component* get(Node& node, const std::string& className) { return node.get(typeNamed(className)); }
// Searches first, so a component that is already there is returned and not doubled.
Component* getOrAdd(Node& node, const std::string& className) {
  Component* found = get(node, className);
  return found ? found : node.add(className);
}
// The class is known only by its name at run time, so the walk goes over components of every class
// and compares each one's type with the type found for that name.
std::vector<Ref<Component>> below(Node& node, const std::string& className, bool inactiveToo) {
  const Type& type = typeNamed(className);
  std::vector<Ref<Component>> found;
  for (Component* c : node.below<Component>(inactiveToo))
    if (c->type().is(type)) found.push_back(c);
  return found;
}
Node* nodeOf(const Component& component) { return &component.node(); }

Node* create(const std::string& name) { return eng::create(name); }
// This and spawnBelow are both listed as spawn; the second argument, the parent, tells them apart.
Node* spawn(const Node& source) { return eng::spawn(&source); }
Node* spawnBelow(const Node& source, Handle<Node> parent) { return eng::spawn(&source, parent.get()); }
// Both destroy functions are listed as destroy, and the type of the argument chooses between them.
void destroyNode(const Ref<Node>& node) { eng::destroy(node.get()); }
void destroyComponent(const Ref<Component>& component) { eng::destroy(component.get()); }

// preferences() returns an object, while function<P> lists functions that take none; these
// wrappers bridge that and put the type of the value in the name.
int32_t getInt(const std::string& key, int32_t otherwise) { return eng::preferences().getInt(key, otherwise); }
float getFloat(const std::string& key, float otherwise) { return eng::preferences().getFloat(key, otherwise); }
std::string getText(const std::string& key, const std::string& otherwise) {
  return eng::preferences().getText(key, otherwise);
}
void setInt(const std::string& key, int32_t value) { eng::preferences().setInt(key, value); }
void setFloat(const std::string& key, float value) { eng::preferences().setFloat(key, value); }
void setText(const std::string& key, const std::string& value) { eng::preferences().setText(key, value); }
bool has(const std::string& key) { return eng::preferences().has(key); }
void remove(const std::string& key) { eng::preferences().remove(key); }

// Lists count from 1 for the scripts.
void addItem(AnyList& list, const Value& value) {
  // Comes before the list is touched, as in removeItem.
  LuaClasses::prepareChange(list);
  list.add(value);
}
void removeItem(AnyList& list, int32_t i) {
  LuaClasses::prepareChange(list);
  // The scripts' 1 is index 0 here, and their 3 is index 2.
  list.removeAt(size_t(i) - 1);
}

using E = EngineFunctions;
using P = PreferenceFunctions;

// A call row is a method of the class, a beside row a free function that takes the object first,
// and a function row takes no object and is filed under the class given before it. Rows of one
// class and name are overloads: timeScale() reads the scale and timeScale(0.5) sets it. constinit
// has the whole array ready before any initialiser runs at start-up, so enlist cannot meet
// half-made rows.
constinit Method methods[]{
    beside<&getLabel<&Node::name>>("name", MethodForm::Getter),
    beside<&setLabel<&Node::name>>("name", MethodForm::Setter),
    beside<&getLabel<&Node::tag>>("tag", MethodForm::Getter),
    beside<&setLabel<&Node::tag>>("tag", MethodForm::Setter),
    beside<&layer>("layer", MethodForm::Getter),
    beside<&setLayer>("layer", MethodForm::Setter),
    READ_ONLY(Node, int64_t, id),
    READ_ONLY(Node, bool, activeSelf),
    READ_ONLY(Node, bool, activeInTree),
    READ_ONLY(Node, int, childCount),
    READ_ONLY(Node, std::string, path),
    READ_ONLY(Node, Found<Node>, parent),
    PROPERTY_OF(Node, int, index),
    PROPERTY_OF(Node, Vec3, localPos),
    PROPERTY_OF(Node, Quat, localRot),
    PROPERTY_OF(Node, Vec3, localEuler),
    PROPERTY_OF(Node, Vec3, localScale),
    PROPERTY_OF(Node, Vec3, pos),
    PROPERTY_OF(Node, Quat, rot),
    PROPERTY_OF(Node, Vec3, euler),
    PROPERTY_OF(Node, Vec3, forward),
    READ_ONLY(Node, Vec3, worldScale),
    READ_ONLY(Node, Vec3, right),
    READ_ONLY(Node, Vec3, up),
    beside<&rect>("rect", MethodForm::Getter),
    beside<&makeRect>("makeRect"),
    beside<&setParent>("parent", MethodForm::Setter),
    call<&Node::active>("active"),
    call<&Node::layerAll>("layerAll"),
    call<&Node::keep>("keep"),
    call<&Node::child>("child"),
    call<&Node::first>("first"),
    call<&Node::last>("last"),
    call<&Node::root>("root"),
    call<&Node::isBelow>("isBelow"),
    call<&Node::find>("find"),
    call<static_cast<void (Node::*)(Vec3)>(&Node::lookAt)>("lookAt"),
    beside<&lookAtNode>("lookAt"),
    call<&Node::turn>("turn"),
    call<&Node::turnAround>("turnAround"),
    call<&Node::moveOwn>("moveOwn"),
    call<&Node::toWorld>("toWorld"),
    call<&Node::toLocal>("toLocal"),
    call<static_cast<Component* (Node::*)(std::string_view)>(&Node::add)>("add"),
    beside<&get>("get"),
    beside<&getOrAdd>("getOrAdd"),
    beside<&below>("below"),
    LISTENERS(Node, onGone),

    beside<&nodeOf>("node", MethodForm::Getter),
    PROPERTY_OF(Component, bool, enabled),
    READ_ONLY(Component, bool, active),

    SIDE(anchorLo),
    SIDE(anchorHi),
    SIDE(pivot),
    SIDE(at),
    SIDE(extra),
    SIDE(cornerLo),
    SIDE(cornerHi),
    SIDE(size),
    beside<&width>("width", MethodForm::Getter),
    beside<&setWidth>("width", MethodForm::Setter),
    beside<&height>("height", MethodForm::Getter),
    beside<&setHeight>("height", MethodForm::Setter),

    call<&eng::Camera::toScreen>("toScreen"),

    LISTENERS(eng::Button, clicked),
    LISTENERS(eng::Toggle, changed),
    call<&eng::Toggle::setQuietly>("setQuietly"),
    LISTENERS(eng::InputField, changed),
    LISTENERS(eng::InputField, submitted),
    LISTENERS(eng::InputField, ended),
    LISTENERS(eng::ScrollArea, changed),
    LISTENERS(eng::ValueBar, changed),
    READ_ONLY(eng::Text, float, naturalWidth),
    READ_ONLY(eng::Text, float, naturalHeight),
    READ_ONLY(eng::Text, int, lineCount),
    call<&EngineEvent::add>("add"),
    call<&EngineEvent::remove>("remove"),

    function<E, &create>("create"),
    function<E, &spawn>("spawn"),
    function<E, &spawnBelow>("spawn"),
    function<E, &destroyNode>("destroy"),
    function<E, &destroyComponent>("destroy"),
    function<E, &eng::find>("find"),
    function<E, &eng::findTag>("findTag"),
    function<E, &eng::shaderValueNumber>("shaderValueNumber"),
    function<E, &eng::realTimeD>("realTime"),
    function<E, &eng::frameRealTimeD>("frameRealTime"),
    function<E, &eng::gameTimeD>("gameTime"),
    function<E, &eng::delta>("delta"),
    function<E, &eng::rawDelta>("rawDelta"),
    function<E, &eng::frame>("frame"),
    function<E, &eng::tickMs>("tickMs"),
    function<E, static_cast<float (*)()>(&eng::timeScale)>("timeScale"),
    function<E, static_cast<void (*)(float)>(&eng::timeScale)>("timeScale"),
    function<E, &eng::utcNow>("utcNow"),
    function<E, &eng::localNow>("localNow"),
    function<E, &eng::print>("print"),
    function<E, &eng::warn>("warn"),
    function<E, &eng::error>("error"),

    function<P, &has>("has"),
    function<P, &remove>("remove"),
    function<P, &getInt>("getInt"),
    function<P, &getFloat>("getFloat"),
    function<P, &getText>("getText"),
    function<P, &setInt>("setInt"),
    function<P, &setFloat>("setFloat"),
    function<P, &setText>("setText"),

    beside<&addItem>("add"),
    beside<&removeItem>("removeAt"),
};
// The value itself is of no use: its initialiser puts the rows on the list as the program starts,
// and without this line the scripts would find none of them.
[[maybe_unused]] const bool listed = enlist({methods});

}  // namespace
}  // namespace script

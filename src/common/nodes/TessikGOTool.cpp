/*
 * Does the basic work on the node tree for scripts: making, copying, placing, switching and ending
 * nodes, and searching for them and their components. The methods hand their name and arguments to
 * SCRIPTED_STATIC before anything else, which is where a script's replacement comes in. Nodes made
 * by AddChild and SimpleClone pass through placedBelow, and so through SetDefaultTransform, while
 * CopyGo goes its own way. Lookups by class name end in componentNamed, which accepts the empty
 * result of a node search, so that searches can be chained without checks in between.
 */
#include "common/nodes/TessikGOTool.h"

#include "common/nodes/ExtendTools.h"
#include "engine/system/Console.h"
#include "kernel/format.h"
#include "kernel/List.h"
#include "kernel/Method.h"

DESCRIBE(PropertyBlock, Common::Utils::TessikGOTool)

namespace Common::Utils {

// Without a parent the node stays as it was made, with its own place, scale and layer. With one,
// only the node itself takes the parent's layer; nodes below it keep theirs.
static eng::Node* placedBelow(eng::Node* node, Handle<eng::Node> parent) {
  if (!parent) return node;
  TessikGOTool::SetDefaultTransform(node, parent);
  node->layer = parent->layer;
  return node;
}

// Searches depth first, so a match deep below the first child wins over the second child itself.
// The start node is compared without asking whether it is active, but an inactive child is skipped
// along with everything below it.
static eng::Node* activeNodeNamed(eng::Node* node, const std::string& name) {
  if (node->name == name) return node;
  for (int i = 0; i < node->childCount(); i++)
    if (eng::Node* found = node->child(i)->activeInTree() ? activeNodeNamed(node->child(i), name) : nullptr)
      return found;
  return nullptr;
}

// By the full or the short name of its class, or of a base of that.
static eng::Component* componentNamed(const eng::Node* node, const std::string& typeName) {
  // Callers pass the result of a node search straight in, so a node that wasn't found ends here as
  // a component that wasn't found.
  if (!node) return nullptr;
  // The order of the components decides, not the closeness of the match: a component that only
  // derives from the wanted class is returned before a later one of exactly that class. Within one
  // component the walk goes from its own type up through the bases.
  for (auto& component : node->components())
    for (const Type* type = &component->ownType(); type; type = type->base())
      if (!component->gone() && (type->name == typeName || type->shortName() == typeName)) return component.get();
  return nullptr;
}

bool TessikGOTool::IsNil(const Value& value) {
  SCRIPTED_STATIC(TessikGOTool, IsNil, value);
  // A value can still hold an object whose life has ended, and that counts as nil too.
  return value.isNone() || (value.object() && value.object()->gone());
}

void TessikGOTool::Destroy(Handle<Object> thing) {
  SCRIPTED_STATIC(TessikGOTool, Destroy, thing);
  // A thing of another kind fails these casts and is left alone.
  if (auto node = cast<eng::Node>(thing.get())) eng::destroy(node);
  if (auto component = cast<eng::Component>(thing.get())) eng::destroy(component);
  if (auto asset = cast<eng::Asset>(thing.get())) eng::destroy(asset);
}

void TessikGOTool::SetActive(Handle<eng::Node> go, int32_t isShow) {
  SCRIPTED_STATIC(TessikGOTool, SetActive, go, isShow);
  // Just 1 switches on; 0, but also 2 or -1, switches off.
  if (go) go->active(isShow == 1);
}

bool TessikGOTool::GetActive(Handle<eng::Component> mb) {
  SCRIPTED_STATIC(TessikGOTool, GetActive, mb);
  return mb && mb->active();
}

Found<eng::Node> TessikGOTool::GetTransform(eng::Node* go) {
  SCRIPTED_STATIC(TessikGOTool, GetTransform, go);
  return go;
}

int32_t TessikGOTool::GetChildCount(eng::Node* go) {
  SCRIPTED_STATIC(TessikGOTool, GetChildCount, go);
  return go->childCount();
}

Found<eng::Node> TessikGOTool::GetParent(eng::Node* go) {
  SCRIPTED_STATIC(TessikGOTool, GetParent, go);
  // Dereferencing a Handle that holds nothing is what makes a root throw here, where the plain
  // pointer would have come back as none.
  return &*Handle<eng::Node>(go->parent());
}

Found<eng::Node> TessikGOTool::GetRoot(eng::Node* go) {
  SCRIPTED_STATIC(TessikGOTool, GetRoot, go);
  return go->root();
}

bool TessikGOTool::IsChild(Handle<eng::Node> parent, Handle<eng::Node> child) {
  SCRIPTED_STATIC(TessikGOTool, IsChild, parent, child);
  return parent && child && child->isBelow(parent.get());
}

void TessikGOTool::SetParent(eng::Node* go, eng::Node* parent, bool worldPositionStays) {
  SCRIPTED_STATIC(TessikGOTool, SetParent, go, parent, worldPositionStays);
  go->parent(parent, worldPositionStays);
}

void TessikGOTool::SetLayer(eng::Node* go, int32_t layer, bool includeChildren) {
  SCRIPTED_STATIC(TessikGOTool, SetLayer, go, layer, includeChildren);
  if (includeChildren)
    go->layerAll(layer);
  else
    go->layer = layer;
}

void TessikGOTool::SetDefaultTransform(eng::Node* tf, Handle<eng::Node> parent) {
  SCRIPTED_STATIC(TessikGOTool, SetDefaultTransform, tf, parent);
  // The parent comes first, so that the scale of one set at the end is relative to the new parent.
  // Without a parent the node keeps the one it has and is still reset.
  if (parent) tf->parent(parent.get());
  ExtendTools::ExtendTools::ResetPositionAngles(tf);
  tf->localScale(Vec3::one);
}

void TessikGOTool::SetDefaultTransformByGo(eng::Node* go, Handle<eng::Node> parent) {
  SCRIPTED_STATIC(TessikGOTool, SetDefaultTransformByGo, go, parent);
  SetDefaultTransform(go, parent);
}

Found<eng::Node> TessikGOTool::AddChild(Handle<eng::Node> parent) {
  SCRIPTED_STATIC(TessikGOTool, AddChild, parent);
  return placedBelow(eng::create("New Game Object"), parent);
}

Found<eng::Node> TessikGOTool::AddChild(Handle<eng::Node> parent, eng::Node* source) {
  SCRIPTED_STATIC(TessikGOTool, AddChild, parent, source);
  return placedBelow(eng::spawn(source), parent);
}

Found<eng::Node> TessikGOTool::SimpleClone(eng::Node* source) {
  SCRIPTED_STATIC(TessikGOTool, SimpleClone, source);
  // AddChild resets the place and scale of the clone and gives it the parent's layer, whereas
  // CopyGo does neither. The clone of a root has no parent to go to and stays as it was spawned.
  return AddChild(source->parent(), source);
}

Found<eng::Node> TessikGOTool::CopyGo(eng::Node* origin, int32_t siblingIndex) {
  SCRIPTED_STATIC(TessikGOTool, CopyGo, origin, siblingIndex);
  // Spawned right under the parent of the origin, without SetDefaultTransform, so that the copy
  // isn't moved to the parent's origin.
  eng::Node* copy = eng::spawn(origin, origin->parent());
  if (siblingIndex >= 0) copy->index(siblingIndex);
  return copy;
}

void TessikGOTool::CleanChild(eng::Node* go, int32_t lastOffset) {
  SCRIPTED_STATIC(TessikGOTool, CleanChild, go, lastOffset);
  // A negative lastOffset counts as 0, so that the bound can't go past the last child.
  for (int i = 0; i < go->childCount() - std::max(lastOffset, 0); i++) eng::destroy(go->child(i));
}

Found<eng::Node> TessikGOTool::FindTransformChild(eng::Node* transform, const std::string& childName) {
  SCRIPTED_STATIC(TessikGOTool, FindTransformChild, transform, childName);
  return ExtendTools::ExtendTools::FindChildByName(transform, childName);
}

Found<eng::Node> TessikGOTool::FindChildByName(Handle<eng::Node> host, const std::string& childName) {
  SCRIPTED_STATIC(TessikGOTool, FindChildByName, host, childName);
  return host ? activeNodeNamed(host.get(), childName) : nullptr;
}

Found<eng::Node> TessikGOTool::FindChild(Handle<eng::Node> parent, const std::string& path) {
  SCRIPTED_STATIC(TessikGOTool, FindChild, parent, path);
  // A missing parent is logged with the path, to show which lookup failed, and the answer is still
  // none. IsExistChild asks the same without logging.
  if (!parent) eng::error(fmt("TessikGOTool.FindChild parent is null ({0})", path));
  return parent ? parent->find(path) : nullptr;
}

bool TessikGOTool::IsExistChild(Handle<eng::Node> parent, const std::string& path) {
  SCRIPTED_STATIC(TessikGOTool, IsExistChild, parent, path);
  return parent && parent->find(path);
}

Found<eng::Component> TessikGOTool::GetComponent(eng::Node* go, const std::string& compType) {
  SCRIPTED_STATIC(TessikGOTool, GetComponent, go, compType);
  return componentNamed(go, compType);
}

Found<eng::Component> TessikGOTool::FindInChild(const std::string& componentTypeName, eng::Node* parent,
                                                const std::string& path) {
  SCRIPTED_STATIC(TessikGOTool, FindInChild, componentTypeName, parent, path);
  return componentNamed(parent->find(path), componentTypeName);
}

Found<eng::Component> TessikGOTool::GetChildComponentByName(const std::string& componentTypeName,
                                                            const std::string& name, Handle<eng::Node> p) {
  SCRIPTED_STATIC(TessikGOTool, GetChildComponentByName, componentTypeName, name, p);
  return componentNamed(FindChildByName(p, name), componentTypeName);
}

Found<eng::Component> TessikGOTool::GetComponentFromParents(Handle<eng::Node> go, const std::string& componentTypeName,
                                                            int32_t maxLayerCount) {
  SCRIPTED_STATIC(TessikGOTool, GetComponentFromParents, go, componentTypeName, maxLayerCount);
  const eng::Node* node = go.get();
  // The node itself is the first layer: with a maxLayerCount of 1 only go is looked at, with 2 its
  // parent as well, and with 0 or less nothing. The walk also ends above the root.
  for (int32_t i = 0; node && i < maxLayerCount; i++, node = node->parent())
    if (eng::Component* found = componentNamed(node, componentTypeName)) return found;
  return nullptr;
}

Found<eng::Component> TessikGOTool::GetParticalSystemRenderer(eng::Node* go) {
  SCRIPTED_STATIC(TessikGOTool, GetParticalSystemRenderer, go);
  return go->get<eng::ParticleRenderer>();
}

}  // namespace Common::Utils

/*
 * Turns trees of nodes into interface components by choosing a builder for each node and running
 * it. A node with a role is matched by the type in that role and its own name, one without by its
 * full name. ContainerBuilder hands its children back to buildChild, and so the work moves down
 * the tree. The builders sit in one registry for the whole program, next to a cache by full name
 * that has to be emptied when a specific builder joins.
 */
#include "ui/builders/ComponentBuilder.h"

#include "engine/assets/AssetLibrary.h"
#include "engine/Engine.h"
#include "engine/Rectangle.h"
#include "kernel/formats/Regex.h"
#include "kernel/text.h"
#include "ui/builders/builders.h"
#include "ui/kit/KContainer.h"

DESCRIBE(KExtendComponentHelper)

namespace {
struct BuilderRegistry {
  using Builders = OrderedMap<std::string, std::shared_ptr<ComponentBuilder>>;
  BuilderRegistry() {
    for (auto& builder : buildersOfTheKit()) add(builder->Name().empty() ? byType : byName, std::move(builder));
  }
  void add(Builders& builders, std::shared_ptr<ComponentBuilder> builder) {
    // The address tells which of the two maps was passed, and with it whether the type or the name
    // is the key.
    builders.add(&builders == &byType ? builder->Type() : builder->Name(), builder);
  }

  Builders byType, byName;
  // These pointers own nothing: they are good only while the builder stays in one of the maps
  // above.
  OrderedMap<std::string, ComponentBuilder*> byFullName;
  bool isLuaTemplate = false;
};
BuilderRegistry& builderRegistry() { return eng::single<BuilderRegistry>(); }

// "close" of "Button_close_2"; a name without "_" as it is.
std::string_view ownNameOf(std::string_view fullName) {
  // Without "_", find gives npos, and npos + 1 wraps to 0, so nothing is removed; the second find
  // then keeps the whole name.
  fullName.remove_prefix(fullName.find('_') + 1);
  return fullName.substr(0, fullName.find('_'));
}

void buildChild(eng::Node& child, bool interactable) {
  if (!child.role.empty()) {
    const std::string_view type = std::string_view(child.role).substr(0, child.role.find(':'));
    ComponentBuilder& builder = ComponentBuilder::GetBuilder(type, ownNameOf(child.name));
    const bool isDeferred = ComponentBuilder::GetParam(child) == ComponentBuilder::JSON_DEFERRED;
    // The deferred component applies to container builders alone. It is put on the node before
    // Build runs and takes along the flag for its children.
    if (isDeferred && cast<ContainerBuilder>(&builder))
      child.getOrAdd<KDeferredContainer>()->childInteractable = interactable;
    builder.Build(child, interactable);
  } else if (ComponentBuilder* builder = ComponentBuilder::GetBuilder2(child.name)) {
    builder->Build(child, interactable);
  } else if (child.grown) {  // no designer has given it a record
    // The node itself gets no component, but its children are still visited.
    ContainerBuilder::BuildChildren(child, interactable);
  }
}
}  // namespace

void ComponentBuilder::BuildTemplatesOnImport() {
  eng::assets().importStep = [](eng::Node& root) {
    // Work starts at the children, so the root gets no component of its own; a root without a
    // rectangle is left as it is.
    if (root.rect()) ContainerBuilder::BuildChildren(root, true);
  };
}

bool& ComponentBuilder::IsLuaTemplate() { return builderRegistry().isLuaTemplate; }

void ComponentBuilder::AddTypeBuilder(std::unique_ptr<ComponentBuilder> builder) {
  builderRegistry().add(builderRegistry().byType, std::move(builder));
}

void ComponentBuilder::AddSpecificBuilder(std::unique_ptr<ComponentBuilder> builder) {
  builderRegistry().add(builderRegistry().byName, std::move(builder));
  // A full name may already be tied to the general builder of its type, and would keep it if the
  // cache were not emptied.
  ClearChildBuilder();
}

ComponentBuilder& ComponentBuilder::GetBuilder(std::string_view type, std::string_view name) {
  const BuilderRegistry& all = builderRegistry();
  // A specific builder counts only when its type agrees too: one named "close" for buttons is not
  // used for a "close" of another type.
  if (const auto specific = all.byName.tryGet(name); specific && (*specific)->Type() == type) return **specific;
  const auto general = all.byType.tryGet(type);
  // An unknown type is treated as a container, so the builder for TYPE_CONTAINER must be
  // registered.
  return general ? **general : *all.byType[TYPE_CONTAINER];
}

ComponentBuilder* ComponentBuilder::GetBuilder2(const std::string& fullName) {
  static const Regex COMPONENT_NAME_TESTER(R"([A-Z]\w+?_\w+(?!\W))");
  auto& known = builderRegistry().byFullName;
  if (const auto builder = known.tryGet(fullName)) return *builder;
  // "Button_close" leads to type "Button" and name "close", while plain "close" gives none. Only
  // names that pass are cached; the others are tested again on each call.
  if (!COMPONENT_NAME_TESTER.matches(fullName)) return nullptr;
  return known.add(fullName, &GetBuilder(fullName.substr(0, fullName.find('_')), ownNameOf(fullName)));
}

void ComponentBuilder::ClearChildBuilder() { builderRegistry().byFullName.clear(); }

std::string_view ComponentBuilder::GetParam(const eng::Node& node) {
  const size_t colon = node.role.find(':');
  // For a role "a:b" this is "b". The view points into node.role, so it must not outlive the node
  // or a change of that text.
  return colon == node.role.npos ? std::string_view() : std::string_view(node.role).substr(colon + 1);
}

eng::Node& ComponentBuilder::CreateNode(eng::Node& parent, const std::string& name, Vec2 at, Vec2 size) {
  eng::Node& node = *eng::create(name, &parent);
  node.layer = parent.layer;
  node.makeRect().at(at);
  // makeRect has to come first, since the size is set on the rectangle it creates.
  node.rect()->extra(size);
  return node;
}

void ContainerBuilder::Build(eng::Node& node, bool interactable) {
  BuildChildren(node, interactable);
  // The children are already built when the container component joins the node.
  node.getOrAdd<KContainer>();
}

void ContainerBuilder::BuildChildren(eng::Node& parent, bool childInteractable) {
  // The count is read anew each round, so a child that a builder appends to this parent is built
  // as well.
  for (int i = 0; i < parent.childCount(); i++) buildChild(*parent.child(i), childInteractable);
}

KExtendComponentHelper::Attach& KExtendComponentHelper::onCreatedFunc() {
  // The local type gives this callback a slot of its own in eng::single, apart from others of the
  // type Attach.
  struct Installed : Attach {};
  return eng::single<Installed>();
}

void KExtendComponentHelper::wake() {
  // With no callback installed, waking does nothing.
  if (!onCreatedFunc().dead()) onCreatedFunc()(componentType, param, &node());
}

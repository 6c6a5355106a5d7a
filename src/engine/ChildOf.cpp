/*
 * Finds the nodes and components that a view names by path, and below grown nodes makes the
 * missing ones. Binding a view first collects its missing paths and merges them into one tree for
 * each deepest node that is already there. Such a tree is built on a separate bed, arranged and
 * imported there, and then copied below the real node. After that the paths are looked up as they
 * are anywhere else.
 */
#include "engine/ChildOf.h"

#include "engine/assets/AssetLibrary.h"
#include "engine/Rectangle.h"
#include "engine/system/Console.h"
#include "engine/templates/Template.h"
#include "engine/templates/TemplateReader.h"
#include "engine/ui/GrownPanel.h"
#include "engine/ui/Image.h"
#include "kernel/Error.h"
#include "kernel/format.h"

namespace eng {

namespace {
struct MissingPart {
  std::string_view path, role;
};

// What has to grow below one node: the paths, merged, so that each part is made once and with all that is below it.
struct Wanted {
  std::string_view name;
  std::vector<Wanted> children;
  std::string_view role{};

  // Takes one step of the path and leaves the rest to the child: "A/B" and "A/C" end as one A with
  // the children B and C. The names are views into the paths, whose strings have to outlive this
  // tree.
  void add(std::string_view path, std::string_view itsRole) {
    if (path.empty()) {
      // A role that the name already implies is left out, so makeWanted() goes by the name.
      if (!itsRole.empty() && itsRole != kindOf(name)) role = itsRole;
      return;
    }
    std::string_view first = path.substr(0, path.find('/'));
    auto same = std::find_if(children.begin(), children.end(), [&](auto& c) { return c.name == first; });
    if (same == children.end()) same = children.insert(same, Wanted{first, {}});
    // The last part has no slash behind it. For "B" the min gives 1 instead of 2, so substr
    // returns an empty path and does not throw.
    same->add(path.substr(std::min(path.size(), first.size() + 1)), itsRole);
  }
};

// A part brings its required children; only what is asked for beyond them is made here.
void makeWanted(Node& parent, const Wanted& wanted) {
  for (const Wanted& child : wanted.children) {
    if (!parent.find(child.name)) {
      const std::string_view role = child.role;
      // The rule is found by what stands before the colon, "List" for "List:pageable", while the
      // line below carries the whole role.
      const NameRule& rule = ruleOf(role.empty() ? kindOf(child.name) : role.substr(0, role.find(':')));
      const std::string line =
          fmt("\n{0} {1} {2}{3}", asWord(child.name), rule.whenGrown, role.empty() ? "" : "=", role);
      TemplateReader(parent.path(), line).readInto(parent);
      parent.find(child.name)->placing = Node::Placing::Flows;
    }
    Node& part = *parent.find(child.name);
    if (!child.role.empty()) part.role = child.role;
    makeWanted(part, child);
  }
}

// Made like a template and copied like one, so that the import step and all hooks come in their usual order.
void grow(Node& parent, const Wanted& wanted) {
  // Stands in for the parent, with its name, layer and size, while the parts are made. The parent
  // itself receives finished copies.
  auto bed = make<Node>(parent.name);
  bed->layer = parent.layer;
  if (parent.rect()) bed->makeRect().extra(parent.rect()->size());
  makeWanted(*bed, wanted);
  bed->each([](Node& n) {
    // Lets later searches that start at these parts grow what they miss as well.
    n.grown = true;
    if (ruleOf(kindOf(n.name)).off) {
      n.placing = Node::Placing::Fits;  // its list places the copies
      n.active(false);
      if (n.rect()) n.getOrAdd<Image>()->sprite(assets().find<Sprite>("card"));
    }
  });
  if (bed->rect()) arrangeGrownParts(*bed);
  assets().import(*bed);
  for (int i = 0; i < bed->childCount(); i++) {
    Ref<Node> part = copyTree(*bed->child(i));
    part->parent(&parent, false);
  }
  arrangeGrown(parent);
}

void growMissing(Node& from, const std::vector<MissingPart>& parts) {
  std::vector<std::pair<Node*, Wanted>> places;  // the last nodes that are there
  for (auto [path, role] : parts) {
    Node* last = &from;
    while (!path.empty()) {
      std::string_view part = path.substr(0, path.find('/'));
      // Goes down as far as nodes exist, so that `path` keeps just the part to be made. Paths that
      // stop at the same node share one entry and grow together.
      Node* next = last->find(part);
      if (!next) break;
      last = next;
      path.remove_prefix(std::min(path.size(), part.size() + 1));
    }
    auto place = std::find_if(places.begin(), places.end(), [&](auto& p) { return p.first == last; });
    if (place == places.end()) place = places.insert(place, {last, Wanted{}});
    place->second.add(path, role);
  }
  for (auto& [parent, wanted] : places) grow(*parent, wanted);
}

Component* componentOf(Node& node, const Type& kind, ChildNeed need) {
  // A component that is there is used as it is. Otherwise kAdded puts one on any node, kRequired
  // on grown nodes alone, and kOptional none.
  if (Component* component = node.get(kind)) return component;
  return need == kAdded || (need == kRequired && node.grown) ? node.add(kind) : nullptr;
}

Node* nodeOf(Node& from, MissingPart part) {
  Node* found = from.find(part.path);
  if (found || !from.grown) return found;
  growMissing(from, {part});
  return from.find(part.path);
}
}  // namespace

AnyChild::AnyChild(ChildOrigin from, std::string_view path, const Type& type, ChildNeed need, std::string_view role)
    : view_(from.view),
      path_(from.part ? fmt("{0}/{1}", from.part->path(), path) : std::string(path)),
      type_(type),
      need_(need),
      role_(role) {
  // Appended at the end, so the parts are bound in the order in which they were constructed.
  AnyChild** last = &view_->children_;
  while (*last) last = &(*last)->next_;
  *last = this;
}
AnyChild::~AnyChild() = default;

void bindChildren(Component& view) {
  Node& node = view.node();
  if (node.grown) {
    std::vector<MissingPart> missing;
    // All missing paths are collected before anything grows, so that parts with a common parent
    // are merged.
    for (AnyChild* c = view.children_; c; c = c->next_)
      if (!c->bound_ && c->need_ != kOptional && !node.find(c->path_)) missing.push_back({c->path_, c->role_});
    growMissing(node, missing);
  }
  for (AnyChild* c = view.children_; c; c = c->next_) {
    // Marked before the search, so a whenFound_ that uses its own part does not start binding
    // again for it. If it uses a later part, the inner call binds the rest and this loop then
    // skips them. A part not found here stays none.
    if (std::exchange(c->bound_, true)) continue;
    Node* found = node.find(c->path_);
    if (&c->type_ == &Node::classType())
      c->target_ = found;
    else if (found)
      c->target_ = componentOf(*found, c->type_, c->need_);
    if (c->target_ && c->whenFound_) c->whenFound_(*c->target_);
    if (!c->target_ && c->need_ != kOptional)
      warn(std::string(view.type().name) + " misses the " + std::string(c->type_.shortName()) + " " + node.path() +
           "/" + c->path_);
  }
}

void furnishGrown(Node& node, const std::string& templateName) {
  // The role set below also marks the node as done, so a second call changes nothing.
  if (!node.grown || node.role == kFurnishedRole) return;
  const Ref<Node> model = cast<Template>(assets().load(templateName))->root;
  node.role = kFurnishedRole;
  node.makeRect().size(model->rect()->size());
  for (int i = 0; i < model->childCount(); i++) {
    // A child that already has this name is kept, and the model's one is left out.
    if (node.find(model->child(i)->name)) continue;
    const Ref<Node> part = copyTree(*model->child(i));
    part->layerAll(node.layer);
    part->parent(&node, false);
  }
  arrangeGrown(node);
}

Found<Node> findOrGrow(Node& from, std::string_view path) { return nodeOf(from, {path, {}}); }

Found<Component> findOrGrow(Node& from, std::string_view path, const Type& kind, std::string_view role) {
  Node* found = nodeOf(from, {path, role});
  return found ? componentOf(*found, kind, kRequired) : nullptr;
}

}  // namespace eng

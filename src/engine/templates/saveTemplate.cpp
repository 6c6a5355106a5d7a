// Writes trees as templates. What a name brings by itself, and what the import step makes, is not written.
#include "engine/layers.h"
#include "engine/Rectangle.h"
#include "engine/templates/fieldText.h"
#include "engine/templates/Template.h"
#include "engine/templates/TemplateReader.h"
#include "engine/ui/Graphic.h"
#include "kernel/numbers.h"

namespace eng {

namespace {
// Walks the tree from root_, parents before children, and appends one line per node to text_: the
// name, the role, the place, the pose, then the components. Each step leaves out what equals its
// default. text_ isn't cleared between calls, so a Writer serves for one write().
class Writer {
 public:
  explicit Writer(const Node& root) : root_(root) {}
  std::string write() {
    writeNode(root_, nullptr, 0);
    // textFormat knows a template by this first line, and readWordLines skips it.
    return "node 1\n" + text_;
  }

 private:
  void word(const std::string& text) { text_ += " " + text; }

  // Without the nodes of the import step: what it moved below them is written at its old place.
  void collectChildren(const Node& node, std::vector<const Node*>& children) const {
    for (int i = 0; i < node.childCount(); i++) {
      const Node* child = node.child(i);
      if (child->implied)
        collectChildren(*child, children);
      else
        children.push_back(child);
    }
  }

  // Would reading the line alone bring something that the node lacks?
  bool lacksSomething(const Node& node, const std::vector<const Node*>& children, const NameRule& rule) const {
    // Plain is 0, so a rule without a component of its own passes this test.
    if (rule.part && !node.get(typeOf(rule.part))) return true;
    for (const WordLine& line : readWordLines(rule.children)) {
      auto named = [&](const Node* child) { return child->name == line.name; };
      // Only the top level of the rule's children is compared, by name: a Slider needs a "fill"
      // and a "handle", whatever lies below them.
      if (line.depth == 0 && std::none_of(children.begin(), children.end(), named)) return true;
    }
    return false;
  }

  void writeNode(const Node& node, const Node* parent, int depth) {
    std::vector<const Node*> children;
    collectChildren(node, children);
    const NameRule& rule = ruleOf(node);
    // A plain node below a rectangle is also written in the rectangle's terms, since its place is
    // given from the parent's top left corner.
    bool flat = node.rect() || (parent && parent->rect());
    // A Button whose label is gone, for example, gets a lone "=" in place of a role. Its
    // components are then written as if the name brought none.
    bool bare = flat && node.role.empty() && lacksSomething(node, children, rule);

    text_ += std::string(size_t(depth) * 2, ' ') + asWord(node.name);
    if (!node.role.empty())
      word("=" + asWord(node.role));
    else if (bare)
      word("=");
    if (flat)
      writeRectangle(node, parent);
    else if (!node.localPos().same({}))
      writePlace(node.localPos());
    writePose(node, parent);
    writeComponents(node, flat && !bare ? rule.part : NameRule::Plain);
    text_ += "\n";
    // The children come from collectChildren, so the parent handed down is the one in the text,
    // which may differ from child->parent().
    for (const Node* child : children) writeNode(*child, &node, depth + 1);
  }

  void writePlace(Vec3 at) { word("@" + (at.z == 0 ? floatsToText({at.x, at.y}) : floatsToText({at.x, at.y, at.z}))); }

  void writeRectangle(const Node& node, const Node* parent) {
    // Anchors and pivot are written only where they differ from this corner. A node without a
    // rectangle is treated as one of size 0 that sits there.
    static constexpr Vec2 kTopLeft(0, 1);
    const Rectangle* r = node.rect();
    Vec2 lo = r ? r->anchorLo() : kTopLeft, hi = r ? r->anchorHi() : kTopLeft, pivot = r ? r->pivot() : kTopLeft;
    Vec2 size = r ? r->extra() : Vec2();
    bool fills = lo.same({0, 0}) && hi.same({1, 1});
    // The size is left out only when the rectangle fills its parent exactly; "-20x0 fill" is a
    // filling one that is 20 narrower.
    if (!fills || !size.same({})) word(toText(size.x) + "x" + toText(size.y));
    if (fills)
      word("fill");
    else if (!lo.same(kTopLeft) || !hi.same(kTopLeft))
      word("anchor=" + floatsToText({lo.x, lo.y, hi.x, hi.y}));
    if (!pivot.same(kTopLeft)) word("pivot=" + floatsToText({pivot.x, pivot.y}));

    Vec3 at = r ? Vec3(r->at(), node.localPos().z) : node.localPos();
    if (parent && parent->rect() &&
        (!r || parent != node.parent())) {  // a plain node, or one that the import step moved
      // The point from which the place is measured, in the parent's own coordinates. In a parent
      // of 200x100 with its pivot in the middle, the top left corner is (0 - 0.5, 1 - 0.5) * (200,
      // 100) = (-100, 50), so a node at (-90, 40) is written as @10,-10.
      Vec2 anchor = (lo + pivot * (hi - lo) - parent->rect()->pivot()) * parent->rect()->size();
      at = parent->toLocal(node.pos()) - Vec3(anchor);
    }
    if (!at.same({})) writePlace(at);
  }

  void writePose(const Node& node, const Node* parent) {
    if (Quat q = node.localRot(); !q.same({})) {
      Vec3 euler = q.euler();
      // Angles are used only if they lead back to the same rotation; otherwise the four numbers of
      // the quaternion are written.
      bool exact = Quat::euler(euler).same(q);
      word("rot=" + (exact ? floatsToText({euler.x, euler.y, euler.z}) : floatsToText({q.x, q.y, q.z, q.w})));
    }
    if (Vec3 s = node.localScale(); !s.same(Vec3::one)) word("scale=" + floatsToText({s.x, s.y, s.z}));
    if (!node.activeSelf()) word("off");
    // Compared with the parent in the text, so a whole branch on one layer names it once, at its
    // top. The root is compared with layer 0.
    if (node.layer != (parent ? parent->layer : 0))
      word("layer=" + (layerName(node.layer).empty() ? toText(node.layer) : std::string(layerName(node.layer))));
    if (node.tag != "Untagged") word("tag=" + asWord(node.tag));
  }

  using Member = std::pair<std::string_view, std::string>;
  void writeComponents(const Node& node, NameRule::Part brought) {
    std::vector<const Component*> components;
    for (auto& c : node.components())
      if (!c->implied) components.push_back(c.get());
    // This has to run before the loop: words after a "+" belong to the component named there, so
    // the short ones must stand ahead of the first "+".
    const Component* brief = writeBriefly(components, brought);
    for (const Component* c : components) {
      if (c == brief) continue;
      word("+" + std::string(c->type().name));
      if (!c->enabled()) word("enabled=false");
      for (auto& [name, value] : changedMembers(*c)) word(std::string(name) + "=" + asWord(value));
    }
  }

  // One text or image may be written in short words: the first component, when the name brings it, or the last one,
  // which such words add. Returns it.
  const Component* writeBriefly(const std::vector<const Component*>& components, NameRule::Part brought) {
    if (components.empty()) return nullptr;
    const Component* c = brought ? components.front() : components.back();
    // When the name brings no part, the node must have a single Graphic, or short words could mean
    // either of two.
    bool fits = brought ? &c->type() == &typeOf(brought) : c->node().all<Graphic>().size() == 1;
    if (!fits || !c->enabled()) return nullptr;
    // Collected apart from text_, so that giving up halfway leaves nothing behind and the
    // component can still be written in full.
    std::string words;
    for (const Member& m : changedMembers(*c)) {
      auto visual =
          std::find_if(std::begin(kVisualWords), std::end(kVisualWords), [&](auto& v) { return v.field == m.first; });
      // When the name brings nothing, the first word must itself tell which component to add, so
      // its part has to match the type. Later words only need to be in the table.
      bool adds =
          brought || !words.empty() || (visual != std::end(kVisualWords) && &c->type() == &typeOf(visual->part));
      if (visual == std::end(kVisualWords) || !adds) return nullptr;
      // A value without a key stands alone, so it is put in quotes in any case: a text that reads
      // off would otherwise look like the word for an inactive node.
      words += " " + (visual->key.empty() ? asWord(m.second, true) : std::string(visual->key) + "=" + asWord(m.second));
    }
    // With no changes there is no word that could announce the component, so it needs the long
    // form with "+".
    if (!brought && words.empty()) return nullptr;
    text_ += words;
    return c;
  }

  std::vector<Member> changedMembers(const Component& component) {
    // One untouched component per type is made on first use and kept, as the measure of what has
    // changed.
    auto& fresh = fresh_[&component.type()];
    if (!fresh) fresh = static_cast<Component*>(component.type().construct());
    std::vector<Member> changed;
    // Goes from the component's own type up through its bases, so inherited members come after its
    // own.
    for (const Type* t = &component.type(); t; t = t->base())
      for (const Field& field : t->fields) {
        if (field.address) continue;
        std::string value = memberText(field, component);
        // The texts are compared, not the values: a difference that the text can't show counts as
        // no change.
        if (value != memberText(field, *fresh)) changed.emplace_back(field.name, std::move(value));
      }
    return changed;
  }

  std::string memberText(const Field& field, const Component& component) const {
    void* place = field.at(component);
    auto text = [&](const Value& v) {
      return field.kind == Kind::Object ? referenceText(v.object(), component) : valueToText(v);
    };
    if (!field.list) return text(field.read(place));
    std::vector<std::string> items;
    for (size_t i = 0; i < field.list->size(place); i++) items.push_back(text(field.read(field.list->at(place, i))));
    // Items are escaped by listToText, so a ";" within one doesn't split it.
    return listToText(items);
  }

  // Assets by name, nodes and components of this tree by path; anything else belongs to the running game.
  std::string referenceText(Object* target, const Component& from) const {
    if (auto asset = cast<Asset>(target)) return asset->name;
    auto node = cast<Node>(target);
    if (auto component = cast<Component>(target)) node = &component->node();
    return node && isWritten(*node) && isWritten(from.node()) ? pathBetween(from.node(), *node) : "";
  }
  bool isWritten(const Node& node) const {
    // Stops at the root, at an implied node or above the top of the tree, and only the first means
    // that the node is written. The root is tested before its implied flag, so it counts even when
    // it is implied itself.
    const Node* n = &node;
    while (n && n != &root_ && !n->implied) n = n->parent();
    return n == &root_;
  }

  const Node& root_;
  std::string text_;
  std::unordered_map<const Type*, Ref<Component>> fresh_;
};
}  // namespace

std::string save(const Node& node) { return Writer(node).write(); }

}  // namespace eng

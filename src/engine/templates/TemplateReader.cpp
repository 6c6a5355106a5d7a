/*
 * Turns the indented lines of a template or scene into a tree of nodes with components. readLines
 * splits the text, readNode takes one line and calls itself for the deeper ones, and describe puts
 * the words of a line on its node. Fields that point to other objects are only noted on the way
 * and filled by resolveReferences at the end, when nodes further down exist too. Templates in use
 * and required children get readers of their own, which share the node count, the nesting depth
 * and the list of problems.
 */
#include "engine/templates/TemplateReader.h"

#include "engine/assets/AssetLibrary.h"
#include "engine/Effect.h"
#include "engine/layers.h"
#include "engine/Rectangle.h"
#include "engine/system/Console.h"
#include "engine/templates/fieldText.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "kernel/Error.h"
#include "kernel/format.h"
#include "kernel/formats/failAt.h"
#include "kernel/text.h"

namespace eng {

// The class in the second column is looked for on the node; the part in the third decides what is
// attached when it isn't there. So c= colours a Graphic already present and adds an Image only
// without one.
const VisualWord kVisualWords[5] = {{"", Text::classType, NameRule::Text, "text"},
                                    {"fs", Text::classType, NameRule::Text, "size"},
                                    {"al", Text::classType, NameRule::Text, "align"},
                                    {"c", Graphic::classType, NameRule::Image, "color"},
                                    {"img", Image::classType, NameRule::Image, "sprite"}};

namespace {
constexpr int kMaxNodes = 100'000, kMaxUses = 16;

const VisualWord* visual(const Word& word) {
  if (word.key.empty() && !word.quoted) return nullptr;
  for (const VisualWord& v : kVisualWords)
    if (v.key == word.key) return &v;
  return nullptr;
}

std::optional<Vec2> sizeIn(const Word& word) {
  size_t x = word.value.find('x');
  if (!word.key.empty() || word.quoted || x == word.value.npos) return std::nullopt;
  auto width = tryParse<float>(std::string_view(word.value).substr(0, x));
  auto height = tryParse<float>(std::string_view(word.value).substr(x + 1));
  return width && height ? std::optional(Vec2(*width, *height)) : std::nullopt;
}

bool isPlain(const Word& word, std::string_view text) { return word.key.empty() && !word.quoted && word.value == text; }
bool isClass(const Word& word) { return word.key.empty() && !word.quoted && word.value.starts_with('+'); }
bool isFrame(const Word& word) { return isPlain(word, "fill") || word.key == "anchor" || word.key == "pivot"; }

Vec3 scaleIn(const std::string& text) {
  auto f = floatsFromText(text, 1, 3);
  return f.size() == 3 ? Vec3(f[0], f[1], f[2]) : Vec3(f[0], f[0], f[0]);
}
Quat rotationIn(const std::string& text) {
  auto f = floatsFromText(text, 3, 4);
  return f.size() == 3 ? Quat::euler(f[0], f[1], f[2]) : Quat(f[0], f[1], f[2], f[3]);
}
int layerIn(const std::string& text) {
  int layer = layerOf(text);
  if (layer < 0) layer = tryParse<int32_t>(text).value_or(-1);
  if (layer < 0 || layer > 31) throw FormatError("there is no layer " + text);
  return layer;
}

// Of several children with the same name the first one counts; pathBetween allows for that.
Node* childNamed(Node& parent, std::string_view name) {
  for (int i = 0; i < parent.childCount(); i++)
    if (parent.child(i)->name == name) return parent.child(i);
  return nullptr;
}
}  // namespace

const Type& typeOf(NameRule::Part part) {
  return part == NameRule::Text    ? Text::classType()
         : part == NameRule::Image ? Image::classType()
                                   : Effect::classType();
}

// shared_ points to own_ inside the same object, so a copied or moved reader would go on using the
// counts and problems of the first one.
TemplateReader::TemplateReader(std::string file, std::string text, std::vector<std::string>* problems)
    : TemplateReader(std::move(file), std::move(text), &own_) {
  own_.problems = problems;
}

TemplateReader::TemplateReader(std::string file, std::string text, Shared* shared)
    : file_(std::move(file)), text_(std::move(text)), shared_(shared) {}

void TemplateReader::readLines() {
  try {
    lines_ = readWordLines(text_);
  } catch (const FormatError& e) {
    problem(e.message());
  }
}

std::vector<Ref<Node>> TemplateReader::readRoots() {
  std::vector<Ref<Node>> roots;
  readLines();
  while (next_ < lines_.size()) roots.push_back(readNode(nullptr, Twin::Add));
  resolveReferences();
  return roots;
}

void TemplateReader::readInto(Node& parent) {
  readLines();
  while (next_ < lines_.size()) readNode(&parent, Twin::Add);
  resolveReferences();
}

void TemplateReader::problem(const std::string& text) {
  if (!shared_->problems) throw FormatError(file_ + ": " + text);
  shared_->problems->push_back(file_ + ": " + text);
}

// The text, behind the line and the column that it is about.
std::string TemplateReader::placed(size_t at, const std::string& what) const {
  try {
    failAt(text_, at, what);
  } catch (const FormatError& e) {
    return e.message();
  }
}

// A mistake that the rest can live with.
void TemplateReader::mention(size_t at, const std::string& what) const {
  const std::string line = file_ + ": " + placed(at, what);
  if (shared_->problems)
    shared_->problems->push_back(line);
  else
    error(line);
}

// What goes wrong while something is read belongs to its place in the file.
template<class F> void TemplateReader::guarded(size_t at, F&& read) {
  // The message is carried out of the handler, and problem throws it anew with its place or adds
  // it to the list. In the second case the caller goes on with whatever read had done so far.
  std::string what;
  try {
    read();
    return;
  } catch (const Error& e) {
    what = e.message();
  }
  problem(placed(at, what));
}

// Add makes a new node for each line, so two lines named Row give two children. Change alters the
// child of that name and Keep only completes it; both make the child when there is none.
Ref<Node> TemplateReader::readNode(Node* parent, Twin twin) {
  const WordLine& line = lines_[next_++];
  Ref<Node> node = parent && twin != Twin::Add ? childNamed(*parent, line.name) : nullptr;
  bool fresh = !node, used = false;
  if (fresh && twin == Twin::Keep) missing_.push_back(line.name);
  if (fresh) node = makeNode(line, parent, used);
  if (fresh || twin == Twin::Change)
    describe(*node, line, fresh && !used);
  else
    complete(*node, line);
  // Below a template in use, lines speak of the children that it brought along. Below any other
  // new node there is nothing to match; else the mode of the parent line goes on.
  Twin below = used ? Twin::Change : fresh ? Twin::Add : twin;
  while (next_ < lines_.size() && lines_[next_].depth > line.depth) readNode(node.get(), below);
  bool bare =
      std::any_of(line.words.begin(), line.words.end(), [](auto& w) { return w.key == "=" && w.value.empty(); });
  // Comes after the children written in the file, so that these are found and not made twice.
  if (node->rect() && !bare && (fresh || twin == Twin::Change)) addRequired(*node, line.at);
  return node;
}

Ref<Node> TemplateReader::makeNode(const WordLine& line, Node* parent, bool& used) {
  if (++shared_->nodes > kMaxNodes) throw FormatError(file_ + ": there are too many nodes");
  Ref<Node> node;
  for (const Word& word : line.words) {
    if (word.key != "use") continue;
    // Counts depth, not the total, as it is lowered again below. A template that uses itself is
    // stopped at the seventeenth level, and since this throw isn't guarded it ends the reading
    // even when problems are collected.
    if (shared_->uses == kMaxUses) throw FormatError(file_ + ": the templates use one another without end");
    auto text = assets().templateText(word.value);
    if (!text) {
      mention(word.at, "there is no template " + word.value);
      continue;
    }
    TemplateReader other(word.value, std::move(*text), shared_);
    shared_->uses++;
    other.readLines();
    // Only the first root is read. It is made directly below the real parent, so it takes its
    // layer and being a rectangle from there.
    if (!other.lines_.empty()) node = other.readNode(parent, Twin::Add);
    // The references point into the lines of other, so they must be resolved before it goes out of
    // scope.
    other.resolveReferences();
    shared_->uses--;
  }
  used = bool(node);
  if (!node) {
    node = make<Node>();
    if (parent) node->parent(parent, false);
  }
  node->name = line.name;
  return node;
}

// Reads the children that the name rule asks for in Keep mode: those present are completed, the
// others made and listed in missing_. That list is reported only while problems are collected;
// otherwise the node just gets its children.
void TemplateReader::addRequired(Node& node, size_t at) {
  std::string_view children = ruleOf(node).children;
  if (children.empty()) return;
  TemplateReader required(file_, std::string(children), shared_);
  required.readLines();
  while (required.next_ < required.lines_.size()) required.readNode(&node, Twin::Keep);
  required.resolveReferences();
  if (shared_->problems && !required.missing_.empty())
    guarded(at, [&] { throw MissingKey(node.name + " should have " + join(required.missing_, ", ")); });
}

// The order of these steps decides, not that of the words in the file. Words before the first +
// belong to the node, the rest to its components. When fresh is false, the layer, the size and the
// part that the name would bring are not set from defaults.
void TemplateReader::describe(Node& node, const WordLine& line, bool fresh) {
  auto classes = std::find_if(line.words.begin(), line.words.end(), isClass);
  Words own(line.words.begin(), classes);
  Node* parent = node.parent();
  for (const Word& w : own)
    if (w.key == "=") node.role = w.value;
  bool bare = std::any_of(own.begin(), own.end(), [](auto& w) { return w.key == "=" && w.value.empty(); });
  const NameRule& rule = bare ? ruleOf("") : ruleOf(node);

  // A layer= word is applied further down and so overrides this.
  if (fresh && parent) node.layer = parent->layer;
  if ((parent && parent->rect()) ||
      std::any_of(own.begin(), own.end(), [](auto& w) { return isFrame(w) || sizeIn(w); }))
    node.makeRect();
  bool flat = fresh && node.rect();
  if (flat)
    node.rect()->extra(!rule.size.same({}) ? rule.size : parent && parent->rect() ? parent->rect()->size() : Vec2());
  // Anchors reset the size to zero, so they go before the size word: "120x48 anchor=0,0,1,0" ends
  // with 120x48 in either order.
  for (const Word& w : own)
    if (isFrame(w)) guarded(w.at, [&] { frame(node, w); });
  for (const Word& w : own)
    if (!isFrame(w) && !visual(w)) guarded(w.at, [&] { apply(node, w); });

  // If the line itself adds a class of the kind that the rule asks for, attaching the part as well
  // would give the node two.
  bool brings = std::any_of(classes, line.words.end(), [&](auto& w) {
    const Type* type = isClass(w) ? Type::find(w.value.substr(1)) : nullptr;
    return type && rule.part && type->is(typeOf(rule.part));
  });
  if (flat && rule.part && !brings) node.attach(typeOf(rule.part));
  // Each round takes one + word and what follows it: "+Text size=20 +Image sprite=dot" is handed
  // over as two slices of two words.
  while (classes != line.words.end()) {
    auto next = std::find_if(classes + 1, line.words.end(), isClass);
    addComponent(node, {classes, next}, fresh);
    classes = next;
  }
  // Goes after the components, so that img= fills the Image of a +Image and doesn't attach
  // another.
  for (const Word& w : own)
    if (visual(w)) guarded(w.at, [&] { dress(node, w); });
  const bool isDressed = std::any_of(own.begin(), own.end(), [](auto& w) { return w.key == "img" || w.key == "c"; });
  if (Image* image = flat && !isDressed && !rule.sprite.empty() ? node.get<Image>() : nullptr)
    image->sprite(assets().find<Sprite>(std::string(rule.sprite)));
}

// A required child that the template has already only gets what makes it work.
void TemplateReader::complete(Node& node, const WordLine& line) {
  for (const Word& word : line.words) {
    if (word.key == "=" && node.role.empty()) node.role = word.value;
    // Handing over the class word alone leaves the fields untouched, and with fresh false a
    // component that is present is not attached again.
    if (isClass(word)) addComponent(node, {&word, 1}, false);
  }
}

void TemplateReader::frame(Node& node, const Word& word) {
  Rectangle& rect = *node.rect();
  if (word.key == "pivot") {
    auto f = floatsFromText(word.value, 2);
    rect.pivot({f[0], f[1]});
  } else {
    auto f = word.key == "anchor" ? floatsFromText(word.value, 4) : std::vector<float>{0, 0, 1, 1};
    rect.anchors({f[0], f[1]}, {f[2], f[3]});
    rect.extra({});
  }
}

void TemplateReader::apply(Node& node, const Word& word) {
  const std::string& value = word.value;
  if (word.key == "=" || word.key == "use") return;
  // describe has made the node a rectangle for any size word, so rect() is there.
  if (auto size = sizeIn(word))
    node.rect()->extra(*size);
  else if (word.key.empty() && value.starts_with('@')) {
    auto f = floatsFromText(std::string_view(value).substr(1), 2, 3);
    node.localPos({f[0], f[1], f.size() == 3 ? f[2] : 0});
    if (node.rect()) node.rect()->at({f[0], f[1]});
  } else if (isPlain(word, "off"))
    node.active(false);
  else if (isPlain(word, "on"))
    node.active(true);
  else if (isPlain(word, "grown"))
    node.grown = true;
  else if (word.key == "rot")
    node.localRot(rotationIn(value));
  else if (word.key == "scale")
    node.localScale(scaleIn(value));
  else if (word.key == "layer")
    node.layer = layerIn(value);
  else if (word.key == "tag")
    node.tag = value;
  else
    throw FormatError("the word \"" + (word.key.empty() ? value : word.key) + "\" is unknown");
}

void TemplateReader::addComponent(Node& node, Words words, bool fresh) {
  Component* component = nullptr;
  guarded(words[0].at, [&] {
    std::string name = words[0].value.substr(1);
    const Type* type = Type::find(name);
    if (!type) throw MissingKey("there is no component class " + name);
    // A new node gets one component per + word, even two of the same class; otherwise the one
    // already there is changed.
    component = fresh ? nullptr : node.get(*type);
    if (!component) component = &node.attach(*type);
  });
  if (!component) return;
  for (const Word& word : words.subspan(1)) guarded(word.at, [&] { setField(*component, word.key, word); });
}

void TemplateReader::dress(Node& node, const Word& word) {
  const VisualWord& v = *visual(word);
  Component* component = node.get(v.type());
  if (!component) component = &node.attach(typeOf(v.part));
  setField(*component, v.field, word);
}

void TemplateReader::setField(Component& component, std::string_view name, const Word& word) {
  if (name == "enabled") return component.enabled(parse<bool>(word.value));
  const Field* field = component.type().field(name);
  if (!field) throw MissingKey(fmt("{0} has no member \"{1}\"", component.type().name, name));
  if (field->address) throw FormatError(fmt("\"{0}\" belongs to the whole class", name));
  if (field->kind == Kind::Object) {
    // The target may stand on a line not read yet. The pointer to the word stays valid because
    // lines_ isn't changed after readLines.
    references_.push_back({&component, field, &word});
    return;
  }
  void* place = field->at(component);
  if (!field->list) return field->write(place, valueFromText(*field, word.value));
  // The text replaces the list: if a template in use gave a and b, and the line gives c, only c
  // remains.
  field->list->clear(place);
  for (const std::string& item : listFromText(word.value))
    field->write(field->list->add(place), valueFromText(*field, item));
}

void TemplateReader::resolveReferences() {
  for (const Reference& r : references_)
    guarded(r.word->at, [&] {
      void* place = r.field->at(*r.component);
      if (!r.field->list) return r.field->write(place, resolve(r, r.word->value));
      r.field->list->clear(place);
      for (const std::string& item : listFromText(r.word->value))
        r.field->write(r.field->list->add(place), resolve(r, item));
    });
  references_.clear();
}

// Assets are meant by name, nodes and components of the same tree by the path to them.
Value TemplateReader::resolve(const Reference& reference, const std::string& item) const {
  const Type& type = reference.field->type();
  if (item.empty()) return {};
  if (type.is(Asset::classType())) {
    if (const Ref<Asset> stored = assets().findStored(type, item)) return stored;
    if (shared_->problems || &type == &Sprite::classType())
      mention(reference.word->at, fmt("there is no {0} {1}", type.shortName(), item));
    return assets().find(type, item);  // a stand-in
  }
  Node* node = follow(&reference.component->node(), item);
  // The path starts at the component's own node. For a field of a component class, the node it
  // leads to is searched for that class.
  Object* target = !node || type.is(Node::classType()) ? static_cast<Object*>(node) : node->get(type).get();
  if (!target) throw MissingKey(fmt("\"{0}\" leads to no {1}", item, type.name));
  return target;
}

Node* follow(Node* from, std::string_view path) {
  // "../Label_a" is taken as ".." and then "Label_a"; the min covers the last part, which has no
  // slash behind it. A step that leads nowhere makes from null and ends the loop.
  while (from && !path.empty()) {
    std::string_view part = path.substr(0, path.find('/'));
    path.remove_prefix(std::min(path.size(), part.size() + 1));
    if (part == "..")
      from = from->parent();
    else if (part.starts_with('#')) {
      int i = tryParse<int32_t>(part.substr(1)).value_or(-1);
      from = i >= 0 && i < from->childCount() ? from->child(i) : nullptr;
    } else if (part != ".")
      from = childNamed(*from, part);
  }
  return from;
}

std::string pathBetween(const Node& from, const Node& to) {
  std::vector<std::string> parts;
  const Node* top = &from;
  for (; top && !to.isBelow(top); top = top->parent()) parts.push_back("..");
  if (!top) return "";
  size_t up = parts.size();
  for (const Node* n = &to; n != top; n = n->parent()) {
    // A name serves only if follow would read it back to the same node: not empty, no # or . in
    // front, no slash, and the first of its name. Otherwise the index is written, such as #2.
    bool clear = !n->name.empty() && n->name[0] != '#' && n->name[0] != '.' && n->name.find('/') == n->name.npos &&
                 childNamed(*n->parent(), n->name) == n;
    // The walk goes up from the target, so each part is put before the previous one but behind the
    // ".." steps: with up at 1, Label and then Panel give "../Panel/Label".
    parts.insert(parts.begin() + long(up), clear ? std::string(n->name) : "#" + toText(n->index()));
  }
  return parts.empty() ? "." : join(parts, "/");
}

}  // namespace eng

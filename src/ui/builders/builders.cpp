/*
 * Turns the plain nodes of a template into widgets of the kit. buildersOfTheKit wraps the free
 * functions here, one for each kind of widget, into WidgetBuilder objects with a type and perhaps
 * a name. A typical step builds the children first, then looks for the parts it needs, then adds
 * its component. Where a part is missing, an error is logged and the node goes without that
 * component. Steps test for a component or use getOrAdd, so one that is already on the node is
 * kept.
 */
#include "ui/builders/builders.h"

#include "engine/system/Console.h"
#include "kernel/format.h"
#include "kernel/formats/Regex.h"
#include "ui/builders/buttonColors.h"
#include "ui/kit/kit.h"
#include "ui/kit/KShrinkableButton.h"
#include "ui/kit/lists/KTree.h"
#include "ui/kit/placing.h"

namespace {

using eng::Node;
using Builder = ComponentBuilder;

void buildChildren(Node& node, bool interactable) { ContainerBuilder::BuildChildren(node, interactable); }

// A template without a required part costs an error line, and the node stays plain.
bool hasParts(Node& node, std::initializer_list<const char*> paths) {
  // The first missing path ends the search, so a call logs one line at most. Parents go before
  // their children in the list, as "mask" before "mask/content".
  for (const char* path : paths) {
    if (node.find(path)) continue;
    eng::error(fmt("{0} has no child {1}", node.path(), path));
    return false;
  }
  return true;
}

// Null when there is none, after an error line; callers must test the result.
template<class T> T* firstBelow(Node& node) {
  const auto all = node.below<T>(true);
  if (all.empty()) eng::error(fmt("{0} has no {1}", node.path(), T::classType().shortName()));
  return all.empty() ? nullptr : all[0];
}

void buildBackground(Node& node, bool interactable) {
  buildChildren(node, interactable);
  auto helper = node.getOrAdd<KExtendComponentHelper>();
  helper->componentType = "BackgroundComponent";
  helper->param = Builder::GetParam(node);
}

void buildDummyButton(Node& node, bool) {
  node.getOrAdd<KDummyButton>();
  // The picture is kept but made fully transparent, so the node has a button and shows nothing of
  // that image.
  if (const auto images = node.below<eng::Image>(true); !images.empty()) images[0]->color({0, 0, 0, 0});
}

void buildButton(Node& node, bool interactable) {
  // Children are built even if this node gets no button. They are told that they are not
  // interactable, so a button that receives this flag stops at the next line instead of becoming a
  // button within a button.
  buildChildren(node, false);
  if (!interactable || node.get<eng::Button>()) return;
  const auto graphic = firstBelow<eng::Graphic>(node);
  if (!graphic) return;
  const bool shrinks = Builder::GetParam(node) == Builder::JSON_SHRINK;
  KButton* button = shrinks ? node.add<KShrinkableButton>() : node.add<KButton>();
  // The graphic turns white but keeps its alpha, and the states of the button get the same alpha.
  // From 255 the disabled state drops to 128; from 100 it stays at 100 and is only darker.
  const uint8_t alpha = Color32(graphic->color()).a;
  graphic->color(Color::white.withAlpha(graphic->alpha()));
  button->target(graphic);
  giveButtonColors(*button, alpha);
}

void buildToggle(Node& node, bool) {
  buildChildren(node, false);
  node.getOrAdd<KToggle>()->transition(KToggle::Transition::None);
}

void buildToggleGroup(Node& node, bool) {
  buildChildren(node, true);
  node.getOrAdd<KToggleGroup>();
}

void buildInput(Node& node, bool) {
  // The lazy match ends at the first ">": in "<b>Name</b>" it takes "<b>" alone, where a greedy
  // one would take the name as well.
  static const Regex tags("<.*?>");
  buildChildren(node, false);
  // A field that exists already gives null without an error line; only a missing text is reported.
  const auto label = node.get<eng::InputField>() ? nullptr : firstBelow<eng::Text>(node);
  if (!label) return;
  movePivot(label->node().makeRect(), {0.5f, 0.5f});
  // With rich text off, tags that the player types are shown as plain characters.
  label->rich(false);
  label->hit = true;
  auto field = node.add<KInputField>();
  field->transition(KInputField::Transition::None);
  field->text(tags.replace(label->text(), ""));
  field->label(label);
}

// Puts a part into "<name>Area/<name>Holder". The slider moves the holder through its anchors.
Node& putIntoHolder(Node& slider, Node& part, Rect area) {
  // The size is read before the move: the holder has no size of its own, and a part that stretches
  // with its parent would shrink to nothing there.
  const Vec2 size = part.makeRect().size();
  Node& track = Builder::CreateNode(slider, part.name + "Area", area.min(), area.size());
  Node& holder = Builder::CreateNode(track, part.name + "Holder", {}, {});
  part.parent(&holder, false);
  part.rect()->pivot({0, 1});
  part.rect()->hang({}, size);
  return holder;
}

void buildSlider(Node& node, bool) {
  buildChildren(node, false);
  if (node.get<eng::Slider>() || !hasParts(node, {"fill"})) return;
  Node& fill = *node.find("fill");
  const Rect own = node.makeRect().box(), bar = fill.makeRect().boxIn(node);
  // Measured from the upper left corner of the slider, as CreateNode expects. If the slider spans
  // x -100 to 100 with its top at 10, and the bar starts at x -90 with its top at 5, the area is
  // at (10, -5).
  const Rect area({bar.x - own.x, bar.max().y - own.max().y}, bar.size());
  auto slider = node.add<KSlider>();
  slider->fill(&putIntoHolder(node, fill, area));
  Node* handle = node.find("handle");
  if (!handle) return;
  // The tip goes below the handle first, so that it travels with it into the holder.
  if (Node* tip = node.find("tip")) tip->parent(handle);
  Node& holder = putIntoHolder(node, *handle, area);
  // Centres the handle on the point that the slider moves. A handle 30 high over an area 10 high
  // is raised by 10, so it stands out by 10 above and below.
  holder.rect()->at({-handle->rect()->width() / 2, (handle->rect()->height() - area.height) / 2});
  slider->handle(&holder);
}

void buildList(Node& node, bool) {
  buildChildren(node, true);
  if (!hasParts(node, {"item"})) return;
  if (!Builder::IsLuaTemplate() && !node.get<KList>())
    Builder::GetParam(node) == Builder::JSON_PAGEABLE ? node.add<KPageableList>() : node.add<KList>();
  // The builder for nodes named "item" leaves them untouched, so the contents of the model are
  // built here.
  buildChildren(*node.find("item"), true);
  node.find("item")->active(false);  // its widgets wake on the copies only
}

void buildTree(Node& node, bool) {
  buildChildren(node, true);
  if (!hasParts(node, {"menu", "detail"})) return;
  for (Node* model : {node.find("menu"), node.find("detail")}) {
    buildChildren(*model, true);
    model->active(false);
  }
  node.getOrAdd<KTree>();
}

// What scroll views and scroll pages share. Their window takes drags also where it is empty.
bool buildWindow(Node& node) {
  buildChildren(node, true);
  if (!hasParts(node, {"mask", "mask/content"})) return false;
  Node& mask = *node.find("mask");
  buildChildren(mask, true);
  if (!mask.get<eng::Graphic>()) mask.add<KButtonHitArea>();
  // In templates for scripts the content has no KList, and this is passed over.
  if (auto list = mask.find("content")->get<KList>()) list->isItemAddRenderingAgent = true;
  return true;
}

void buildScrollView(Node& node, bool) {
  // The component is tested first, so a finished scroll view is not gone through again.
  if (node.get<KScrollView>() || !buildWindow(node)) return;
  auto area = node.find("mask")->getOrAdd<KScrollRect>();
  area->content = node.find("mask/content");
  area->horizontal = false;
  if (Node* arrow = node.find("arrow")) arrow->getOrAdd<ScrollViewArrow>();
  node.add<KScrollView>();
}

void buildScrollPage(Node& node, bool) {
  if (node.get<KScrollPage>() || !buildWindow(node)) return;
  if (Node* arrow = node.find("arrow")) arrow->getOrAdd<ScrollPageArrow>();
  if (Node* pager = node.find("pager")) {
    // Called directly, so the pager is built as a list whatever type its name tells. Without a
    // KList, as in templates for scripts, it gets no ScrollPageDisplay.
    buildList(*pager, true);
    if (pager->get<KList>()) pager->getOrAdd<ScrollPageDisplay>();
  }
  node.add<KScrollPage>();
}

void buildProgressBar(Node& node, bool) {
  buildChildren(node, true);
  if (hasParts(node, {KProgressBar::BAR})) node.getOrAdd<KProgressBar>();
}

// Lets a plain function serve as a builder. The step replaces ContainerBuilder::Build altogether,
// so no KContainer is added unless the step does it.
class WidgetBuilder : public ContainerBuilder {
 public:
  using Step = void (*)(Node& node, bool interactable);
  WidgetBuilder(Step step, std::string_view type, std::string_view name) : ContainerBuilder(type, name), step_(step) {}
  void Build(Node& node, bool interactable) override { step_(node, interactable); }

 private:
  const Step step_;
};

}  // namespace

// The registry throws on a type or name that is taken, so entries without a name need different
// types, and entries with one need different names.
std::vector<std::unique_ptr<ComponentBuilder>> buildersOfTheKit() {
  std::vector<std::unique_ptr<ComponentBuilder>> builders;
  auto add = [&](WidgetBuilder::Step step, std::string_view type, std::string_view name = "") {
    builders.push_back(std::make_unique<WidgetBuilder>(step, type, name));
  };
  add(buildDummyButton, Builder::TYPE_CONTAINER, "dummyBtn");
  add(buildBackground, Builder::TYPE_CONTAINER, "bgImage");
  add(buildButton, Builder::TYPE_BUTTON);
  add(buildToggle, Builder::TYPE_TOGGLE);
  add(buildToggleGroup, Builder::TYPE_TOGGLE_GROUP);
  add(buildInput, Builder::TYPE_INPUT);
  add(buildSlider, Builder::TYPE_SLIDER);
  add(buildList, Builder::TYPE_LIST);
  add(buildTree, Builder::TYPE_TREE);
  add(buildScrollView, Builder::TYPE_SCROLL_VIEW);
  add(buildScrollPage, Builder::TYPE_SCROLL_PAGE);
  add(buildProgressBar, Builder::TYPE_PROGRESS_BAR);
  // Items and panels get their children built but no component of their own.
  add(buildChildren, Builder::TYPE_ITEM);
  add(buildChildren, Builder::TYPE_PANEL);

  // Containers. Those named after a place, "Container_topLeft", are containers like all others.
  builders.push_back(std::make_unique<ContainerBuilder>());
  builders.push_back(std::make_unique<ContainerBuilder>(Builder::TYPE_SCALE_IMAGE, "mask"));

  // These stay as the designer made them, with all that is below them.
  builders.push_back(std::make_unique<Builder>(Builder::TYPE_CONTAINER, "item"));
  for (auto type : {Builder::TYPE_LABEL, Builder::TYPE_IMAGE, Builder::TYPE_SCALE_IMAGE, Builder::TYPE_STATIC})
    builders.push_back(std::make_unique<Builder>(type));
  return builders;
}

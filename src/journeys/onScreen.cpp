/*
 * Finds what a player can see and reach by walking the live node tree. collect() descends from the
 * roots of every scene, add() turns each wanted node into a Shown with its place in pixels and its
 * label's text, and the public functions match these and the developers' controls against a
 * target. isReached() tests whether a touch would arrive. The tree is walked afresh for each
 * question, and a Shown holds a bare node pointer, so do not keep one for later.
 */
#include "journeys/onScreen.h"

#include <random>

#include "engine/gui.h"
#include "engine/Rectangle.h"
#include "engine/Screen.h"
#include "engine/Stage.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Presses.h"
#include "engine/ui/Selectable.h"
#include "engine/ui/Text.h"
#include "kernel/formats/Regex.h"
#include "kernel/text.h"
#include "ui/kit/lists/KListItemBase.h"

namespace onScreen {

namespace {

struct Shown {
  eng::Node* node;
  Vec2 centre;       // pixels
  std::string text;  // of a label
};

std::string withoutTags(const std::string& text) {
  static const Regex kTag("</?(color|size|b|i)(=[^>]*)?>");
  return contains(text, "<") ? kTag.replace(text, "") : text;
}

void add(eng::Node& node, const eng::Camera* camera, std::vector<Shown>& all) {
  const Vec3 inWorld = node.toWorld(Vec3(node.rect()->box().centre()));
  const Vec3 place = camera ? camera->toScreen(inWorld) : inWorld;
  // Only the centre is tested: a node that is half in view drops out when its centre is off the
  // screen.
  const Vec2 size = eng::screen().size();
  if (place.x < 0 || place.y < 0 || place.x > size.x || place.y > size.y) return;
  const auto label = node.get<eng::Text>();
  all.push_back({&node, {place.x, place.y}, label && label->active() ? withoutTags(label->text()) : ""});
}

using Wanted = bool (*)(const eng::Node&);

void collect(eng::Node& node, eng::Canvas* root, Wanted isWanted, std::vector<Shown>& all) {
  const auto canvas = node.get<eng::Canvas>();
  // Leaves out the whole subtree, since nothing below an inactive node or canvas is shown.
  if (!node.activeSelf() || (canvas && !canvas->active())) return;
  // The topmost canvas gives the camera for everything below it; nested canvases do not replace
  // it.
  if (!root) root = canvas;
  if (root && node.rect() && isWanted(node)) add(node, root->camera().get(), all);
  for (int i = 0; i < node.childCount(); i++) collect(*node.child(i), root, isWanted, all);
}

std::vector<Shown> everything(Wanted isWanted = [](const eng::Node&) { return true; }) {
  std::vector<Shown> all;
  for (const auto& scene : eng::stage().scenes)
    for (const auto& root : scene->roots) collect(*root, nullptr, isWanted, all);
  return all;
}

bool isNamed(const eng::Node& node, const std::string& target) {
  // The added slashes let only whole names match: "bag/Button" fits "top/bag/Button" but not
  // "Container_bag/Button".
  return target.ends_with(node.name) && ("/" + node.path()).ends_with("/" + target);
}

// Does a number go on between these two places of a text: "1|2", "1|.5"?
bool cutsNumber(std::string_view before, std::string_view after) {
  const auto isSeparator = [](char c) { return c == '.' || c == ','; };
  if (before.empty() || after.empty()) return false;
  // After "1", both "2" and ".5" go on with the number; a lone "." does not.
  if (isDigit(before.back()))
    return isDigit(after[0]) || (after.size() > 1 && isSeparator(after[0]) && isDigit(after[1]));
  return before.size() > 1 && isSeparator(before.back()) && isDigit(before[before.size() - 2]) && isDigit(after[0]);
}

// Is it a part of the text, and no piece of a longer number? "2/10" is none of "12/10".
bool isPart(std::string_view target, std::string_view text) {
  // A hit inside a number does not end the search: "2" in "12 of 2" is refused at 1 and accepted
  // at 6.
  for (size_t at = text.find(target); at != text.npos; at = text.find(target, at + 1)) {
    const size_t end = at + target.size();
    if (!cutsNumber(text.substr(0, at), text.substr(at)) && !cutsNumber(text.substr(0, end), text.substr(end)))
      return true;
  }
  return false;
}

// A label lies on its button, or beside the button's picture.
bool isReached(const Shown& shown) {
  const eng::Node* hit = eng::hitAt(shown.centre).node;
  // A label is judged by its parent, so a touch that lands on the picture beside it still counts.
  const eng::Node* whole = !shown.text.empty() && shown.node->parent() ? shown.node->parent().get() : shown.node;
  const bool isLegible = !eng::presses().isTooSoon(shown.centre);
  return hit && isLegible && (hit->isBelow(whole) || whole->isBelow(hit));
}

}  // namespace

std::vector<std::string> texts() {
  std::vector<std::string> all;
  for (const Shown& shown : everything())
    if (!shown.text.empty()) all.push_back(shown.text);
  for (const eng::gui::Shown& control : eng::gui::shown()) all.push_back(control.text);
  return all;
}

bool shows(const std::string& target) {
  const auto isMeant = [&](const eng::gui::Shown& control) { return isPart(target, control.text); };
  return std::ranges::any_of(eng::gui::shown(), isMeant) || std::ranges::any_of(everything(), [&](const Shown& shown) {
           return isPart(target, shown.text) || isNamed(*shown.node, target);
         });
}

std::optional<Vec2> placeToTouch(const std::string& target) {
  // The developers' controls are asked first and are not tested for being covered.
  for (const eng::gui::Shown& control : eng::gui::shown())
    if (control.text == target || control.path == target) return control.pixels.centre();
  for (const Shown& shown : everything())
    if ((shown.text == target || isNamed(*shown.node, target)) && isReached(shown)) return shown.centre;
  return std::nullopt;
}

std::optional<Vec2> anyControl(uint32_t luck) {
  std::vector<Shown> controls =
      everything([](const eng::Node& node) { return node.get<eng::Selectable>() || node.get<KListItemBase>(); });
  // Shuffled before the reach test, so the search can stop at the first control that passes. The
  // seed makes the order repeatable for the same controls.
  std::ranges::shuffle(controls, std::minstd_rand(luck));
  const auto reached = std::ranges::find_if(controls, isReached);
  return reached == controls.end() ? std::nullopt : std::optional(reached->centre);
}

}  // namespace onScreen

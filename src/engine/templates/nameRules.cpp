/*
 * Finds out what a node brings with it by its role or its name. The role counts first, cut at its
 * colon; without one, kindOf takes a word from the name. ruleOf looks that word up in kRules and
 * falls back to the last row, so each lookup ends with a rule.
 */
#include "engine/templates/nameRules.h"

#include "engine/Node.h"

namespace eng {

// The last row must stay last, as ruleOf returns it for unknown words. The children begin with a
// line break because readWordLines skips the first line of a text.
static constexpr NameRule kRules[] = {
    {"Label", NameRule::Text, {200, 24}, {}, {}, "316x40 al=3"},
    {"Image", NameRule::Image, {64, 64}, {}, {}, "img=slot"},
    {"ScaleImage", NameRule::Image, {64, 64}, {}, {}, "img=card"},
    {"Button",
     NameRule::Image,
     {120, 48},
     "\nlabel fill al=4\nsharedtishi 20x20 anchor=1,1,1,1 @-14,6 off img=dot",
     "button",
     "160x56"},
    {"Toggle",
     NameRule::Plain,
     {120, 48},
     "\nback fill img=tab\nimage fill c=00000000\n  label fill al=4\ncheckmark fill img=tab_on\n  label fill al=4",
     {},
     "160x56"},
    {"Input", NameRule::Image, {300, 40}, "\nlabel fill -20x0 @10,0 al=3", "field", "330x48"},
    {"Slider", NameRule::Plain, {300, 20}, "\nfill fill img=bar_blue\nhandle 20x20 img=knob", {}, "img=bar_back"},
    {"ProgressBar", NameRule::Plain, {300, 20}, "\nbar fill img=bar_gold", {}, "img=bar_back"},
    {"List", NameRule::Plain, {}, "\nitem off", {}, "680x240"},
    {"Tree", NameRule::Plain, {}, "\nmenu off\ndetail off", {}, "680x360"},
    {"ScrollView", NameRule::Plain, {}, "\nmask +eng.Mask\n  content =List\n    item off", {}, "680x420 img=inset"},
    {"ScrollPage",
     NameRule::Plain,
     {},
     "\nmask +eng.Mask\n  content =List:pageable\n    item off",
     {},
     "680x420 img=inset"},
    {"item", NameRule::Plain, {100, 100}, {}, {}, {}, true},
    {"effect", NameRule::Effect, {64, 64}},
    {"Container"},  // and every other word
};

std::string_view kindOf(std::string_view name) {
  // These whole names are tried before the prefixes and the capital letter: "Spotlight" would
  // otherwise be a kind of its own and get the last rule.
  static constexpr std::pair<std::string_view, std::string_view> kPlainNames[] = {
      {"label", "Label"}, {"image", "Image"},     {"icon", "Image"},      {"bg", "Image"},  {"back", "Image"},
      {"item", "item"},   {"checkmark", "Image"}, {"Spotlight", "Image"}, {"menu", "item"}, {"detail", "item"}};
  for (auto& [plain, kind] : kPlainNames)
    if (name == plain) return kind;
  if (name.starts_with("txt")) return "Label";
  if (name.starts_with("fx_") || name.starts_with("efx_")) return "effect";
  bool capital = !name.empty() && name[0] >= 'A' && name[0] <= 'Z';
  // Without a "_" the whole name is the kind. The result is a view into the name, so it lives no
  // longer than that text.
  return capital ? name.substr(0, name.find('_')) : std::string_view();
}

const NameRule& ruleOf(std::string_view kind) {
  for (const NameRule& rule : kRules)
    if (rule.kind == kind) return rule;
  return *std::rbegin(kRules);
}

const NameRule& ruleOf(const Node& node) {
  // A role may carry more after a colon: "List:pageable" uses the rule of "List".
  return ruleOf(node.role.empty() ? kindOf(node.name) : std::string_view(node.role).substr(0, node.role.find(':')));
}

}  // namespace eng

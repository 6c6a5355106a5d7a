#pragma once
#include "engine/ChildOf.h"
#include "engine/ui/Text.h"
#include "ui/kit/lists/ListLayout.h"
#include "ui/kit/reaction.h"

using eng::ChildOrigin;
using eng::kOptional;

// A view names its parts once, as members, and what it does when the player uses them beside them:
//   Child<eng::Node> body_{this, "Container_body"};
//   Child<eng::Text> price_{body_, "Label_txtPrice"};                     below another part
//   Caption title_{body_, "Label_txtTitle", 2003};                        a label that shows one language text
//   Child<KButton> buy_{body_, "Button_buy", &ShopView::OnBuy};           a method, or a lambda
//   Child<KToggleGroup> tabs_{this, "ToggleGroup_tabs", &ShopView::OnTab};  OnTab(int32_t index), or OnTab()
//   Child<KList> goods_{body_, "ScrollView_goods/mask/content", {.columns = 2, .gapBelow = 5}};  and how it stands
//   Child<eng::Image> mark_{this, "Image_new", kOptional};                none when the template lacks it
//   View<CostView> cost_{this, "Container_cost"};                         puts a view of that class on the node
// They are found when the view wakes, or when one of them is used before. Where no template exists they grow. What a
// reaction is told stands at `react` in the widget's header.

template<class T> class Child : public eng::ChildOf<T> {
 public:
  using eng::ChildOf<T>::ChildOf;
  template<class F> Child(ChildOrigin from, std::string_view path, F reaction, eng::ChildNeed need = eng::kRequired)
      : Child(from, path, need) {
    this->whenFound_ = [view = from.view, reaction](Object& widget) {
      static_cast<T&>(widget).react(reactionOf(view, reaction));
    };
  }
  Child(ChildOrigin from, std::string_view path, const ListLayout& layout, eng::ChildNeed need = eng::kRequired)
      : Child(from, path, need) {
    this->whenFound_ = [layout](Object& list) { static_cast<T&>(list).LayOut(layout); };
  }
  template<class F> Child(ChildOrigin from, std::string_view path, const ListLayout& layout, F reaction,
                          eng::ChildNeed need = eng::kRequired)
      : Child(from, path, reaction, need) {
    this->whenFound_ = [layout, react = std::move(this->whenFound_)](Object& list) {
      static_cast<T&>(list).LayOut(layout);
      react(list);
    };
  }

  eng::Node& node() const {
    if constexpr (std::is_same_v<T, eng::Node>)
      return **this;
    else
      return (*this)->node();
  }
  void show(bool visible) const {  // a part that the template lacks is passed over
    if (this->get()) node().active(visible);
  }
};

template<class T> class View : public Child<T> {
 public:
  View(ChildOrigin from, std::string_view path) : Child<T>(from, path, eng::kAdded) {}
  template<class F> View(ChildOrigin from, std::string_view path, F reaction)
      : Child<T>(from, path, reaction, eng::kAdded) {}
  View(ChildOrigin from, std::string_view path, const ListLayout& layout) : Child<T>(from, path, layout, eng::kAdded) {}
  template<class F> View(ChildOrigin from, std::string_view path, const ListLayout& layout, F reaction)
      : Child<T>(from, path, layout, reaction, eng::kAdded) {}
};

class Caption : public Child<eng::Text> {
 public:
  Caption(ChildOrigin from, std::string_view path, int32_t languageId, eng::ChildNeed need = eng::kRequired);
};

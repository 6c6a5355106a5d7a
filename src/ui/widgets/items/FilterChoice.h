#pragma once
#include "ui/kit/KButton.h"
#include "ui/kit/KDummyButton.h"
#include "ui/kit/lists/KScrollView.h"

// One of the filters of a list: the chosen one, and a button; both unfold them all. It is a member of its view:
//   FilterChoice quality_{this, "Container_pinzhishaixuan", &DevourView::OnQualityFilterChange};
//   quality_.show(names, names[0]);
// The view's method gets the list and the chosen item: (KList* list, KListItemBase* item).
// The template may have a shade below the unfolded filters, "ScaleImage_sharedZhezhao +KDummyButton": it folds them.
class FilterChoice {
 public:
  template<class F> FilterChoice(ChildOrigin from, const std::string& path, F onChosen)
      : field_(from, path), onChosen_(reactionOf(from.view, onChosen)) {}
  void show(const std::vector<std::string>& names, const std::string& chosen);  // folded

 private:
  void toggle();
  void fold();
  void choose(int32_t index);
  Child<eng::Node> field_;  // may be as high as the unfolded list: it takes no taps itself
  Child<KButton> button_{field_, "Button_shanglacaidan", [this] { toggle(); }};
  Child<eng::Text> chosen_{field_, "Label_txtxuanzetiaojian"};
  View<KDummyButton> chosenButton_{field_, "Label_txtxuanzetiaojian", [this] { toggle(); }};
  Child<KScrollView> scroll_{field_, "ScrollView_tiaojianliebiao"};
  Child<KDummyButton> shade_{scroll_, "ScaleImage_sharedZhezhao", [this] { fold(); }, eng::kOptional};
  Child<KList> list_{scroll_, "mask/content", [this](int32_t index) { choose(index); }};
  std::vector<std::string> names_;
  const Callback<void(KList*, KListItemBase*)> onChosen_;
};

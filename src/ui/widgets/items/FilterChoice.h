#pragma once
#include "ui/kit/KButton.h"
#include "ui/kit/KDummyButton.h"
#include "ui/kit/lists/KScrollView.h"

// One of the filters of a list: a field with the chosen one, which unfolds them all. It is a member of its view:
//   FilterChoice quality_{this, "Container_pinzhishaixuan", &DevourView::OnQualityFilterChange};
//   quality_.show(names, names[0]);
// The view's method gets the list and the chosen item: (KList* list, KListItemBase* item).
// The template may have a shade below the unfolded filters, "ScaleImage_sharedZhezhao +KDummyButton": it folds them.
class FilterChoice {
 public:
  template<class F> FilterChoice(ChildOrigin from, const std::string& path, F onChosen)
      : field_(from, path, [this] { toggle(); }), onChosen_(reactionOf(from.view, onChosen)) {}
  void show(const std::vector<std::string>& names, const std::string& chosen);  // folded

 private:
  void toggle();
  void choose(int32_t index);
  View<KDummyButton> field_;
  Child<KButton> button_{field_, "Button_shanglacaidan", [this] { toggle(); }};
  Child<eng::Text> chosen_{field_, "Label_txtxuanzetiaojian"};
  Child<KScrollView> scroll_{field_, "ScrollView_tiaojianliebiao"};
  Child<KDummyButton> shade_{scroll_, "ScaleImage_sharedZhezhao", [this] { toggle(); }, eng::kOptional};
  Child<KList> list_{scroll_, "mask/content", [this](int32_t index) { choose(index); }};
  std::vector<std::string> names_;
  const Callback<void(KList*, KListItemBase*)> onChosen_;
};

#pragma once
#include "ui/widgets/items/IconContainer.h"

// What stands in place of a list that has nothing to show: a figure and a few words. It is a member of its view:
//   EmptyListTip nothing_{this, "Container_wufuwennpc", "Label_txtmiaoshu", 8526};
//   nothing_.show(runes.empty());
class EmptyListTip {
 public:
  EmptyListTip(ChildOrigin from, std::string_view path, std::string_view textPath, int32_t languageId)
      : node_(from, path), text_(node_, textPath, languageId), figure_(node_, "Container_npc") {}
  void show(bool isEmpty) const {
    constexpr int32_t kFigure = 3001;
    node_.show(isEmpty);
    if (isEmpty) figure_->SetIcon(kFigure);
  }

 private:
  Child<eng::Node> node_;
  Caption text_;
  View<IconContainer> figure_;
};

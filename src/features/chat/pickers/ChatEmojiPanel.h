#pragma once
#include "ui/kit/KDummyButton.h"
#include "ui/kit/lists/KScrollPage.h"
#include "ui/panels/BasePanel.h"

namespace ModuleChat {

class ChatEmojiItem : public ItemOf<std::string> {
  CLASS(ChatEmojiItem, KListItemBase);
  void Refresh() override;

 private:
  View<KDummyButton> _hitAreaBtn{this, "Container_hitArea", &KListItemBase::Click};
};

// The faces, on two pages. The one that is tapped goes to the input bar by an event.
class ChatEmojiView : public KContainer {
  CLASS(ChatEmojiView, KContainer);
  void OnCreate() override;
  void SetData(const Value& data);  // a place in the world: it stands above that

 private:
  void choose(KList* list, KListItemBase* item);
  void close();
  Child<eng::Node> _emojiContaier{this, "Container_biaoqing"};
  Child<KScrollPage> _scrollPage{_emojiContaier, "ScrollPage_biaoqing"};
  Child<KList> _emojiList{_scrollPage,
                          "mask/content",
                          {.columns = 7,
                           .rows = 2,
                           .gapBelow = 13,
                           .gapBeside = 5,
                           .padding = {.top = 1, .right = 3, .bottom = 1, .left = 3}}};
  View<KDummyButton> _closeMaskBtn{this, "ScaleImage_sharedZhezhao", &ChatEmojiView::close};
};

class ChatEmojiPanel : public BasePanel {
  CLASS(ChatEmojiPanel, BasePanel);
  void OnShow(const Value& data) override;

 private:
  View<ChatEmojiView> _chatEmojiView{this, "Container_biaoqing"};
};

// Places the body of a picker above a point of the world, at the height where that is.
void standAbove(eng::Node& body, const Value& place);

}  // namespace ModuleChat

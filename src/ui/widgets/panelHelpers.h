#pragma once
#include "core/actions.h"
#include "core/texts/HtmlUtils.h"
#include "ui/kit/KButton.h"
#include "ui/kit/KInputField.h"
#include "ui/widgets/items/IconContainer.h"

// Writes a rich text into a label, two characters a frame, page by page.
class DialogComponent : public eng::Component {
  CLASS(DialogComponent, eng::Component);
  FIELD(0, int32_t, index);  // 1 while it writes
  void SetTxtContent(eng::Text* text, const std::string& content);
  bool IsPaused() const;  // a page is full
  void ContinuePlay();
  void Stop();   // shows the end at once
  void Clear();  // leaves the label as it is

  void update() override;

 private:
  Handle<eng::Text> text_;
  std::string content_;
  Ref<HtmlUtils> writer_ = make<HtmlUtils>();
};

// A picture in four pieces: its children "Container_bg0" to 3 show the sprites `bgName` and 0 to 3.
class BackgroundComponent : public KContainer {
  CLASS(BackgroundComponent, KContainer);
  CONSTANT(int32_t, FRAGMENT_NUM, 4);
  FIELD(0, std::string, bgName);
  KComponentEvent<BackgroundComponent*> onLoadedFinish;
  void AddSprite();

 private:
  void onPieceLoaded(eng::Node*);

  int32_t loadNum_ = 0;
};

// A developer's box, which only logs what is typed into it.
class GMComponent : public KContainer {
  CLASS(GMComponent, KContainer);
  void OnCreate() override { input_->text(""); }

 private:
  void onSend();

  Child<KButton> toggle_{this, "Button_gm", [this] { box_.show(!box_->activeSelf()); }};
  Child<eng::Node> box_{this, "Container_shuru"};
  Child<KInputField> input_{box_, "Input_userName"};
  Child<KButton> send_{box_, "Button_send", &GMComponent::onSend};
};

// These two only mark a node of a template.
class LoadingComponent : public KContainer {
  CLASS(LoadingComponent, KContainer);
};

class WaitServerRespComponent : public eng::Component {
  CLASS(WaitServerRespComponent, eng::Component);
  FIELD(0, action_config, actionConfig);
};

#pragma once
#include <deque>

#include "engine/Node.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "ui/dialogs/CommonPanel.h"
#include "ui/kit/kit.h"

// A text that scrolls through the marquee.
class SpotlightData : public Object {
  CLASS(SpotlightData, Object);
  CONSTANT(int32_t, SHOW_TYPE_BOTTOM, 0);
  CONSTANT(int32_t, SHOW_TYPE_TOP, 1);
  FIELD(0, std::string, Content);
  FIELD(0, int32_t, ShowTime);  // how many more times
  FIELD(0, int32_t, ShowType);
  SpotlightData(const std::string& content, int32_t showType, int32_t showTime)
      : Content(content), ShowTime(showTime), ShowType(showType) {}
};

namespace ModuleCommonUI {

// A strip through which texts scroll to the left. It is hidden while there are none.
class SpotlightView : public KContainer {
  CLASS(SpotlightView, KContainer);
  STATIC_FIELD(float, INTERVAL_WIDTH, 100);  // between two texts
  STATIC_FIELD(float, SPEED, 4);             // each frame
  STATIC_FIELD(int32_t, TXT_COUNT, 2);
  KComponentEvent<> onFinish;
  void OnCreate() override;
  void Show(const Value& data);
  void ShowData();
  void update() override;

 private:
  struct Running {
    Handle<eng::Text> label;
    Ref<SpotlightData> data;
  };
  void startNext();
  static float rightEndOf(const Running& text);
  Child<eng::Node> strip_{this, "ScaleImage_mask"};
  Child<eng::Text> first_{this, "Label_content0"};
  Child<eng::Text> second_{this, "Label_content1", kOptional};
  std::deque<Ref<SpotlightData>> waiting_;
  std::deque<Handle<eng::Text>> idle_;
  std::vector<Running> running_;  // the oldest first
};

// Takes one SpotlightData, or a list of them.
class SpotlightPanel : public CommonPanel {
  CLASS(SpotlightPanel, CommonPanel);
  void SetData(const Value& data) override;

 private:
  View<SpotlightView> _topSpotLight{this, "Container_topCenter"};
};

// A banner that pops up with one text after the other. Takes a text, or a list of them.
class SpotlightTwoPanel : public CommonPanel {
  CLASS(SpotlightTwoPanel, CommonPanel);
  void OnCreate() override;
  void SetData(const Value& data) override;
  void ShowData();
  void OnClose() override;

 private:
  void onTimeUp();
  Child<eng::Node> banner_{this, "Container_topCenter"};
  Child<eng::Image> back_{banner_, "ScaleImage_sharedpaomadeng"};
  Child<eng::Text> text_{banner_, "Label_content0"};
  std::deque<std::string> waiting_;
  bool isTimed_ = false;
};
}  // namespace ModuleCommonUI

#pragma once
#include "engine/Input.h"
#include "engine/ui/PointerEvent.h"

namespace eng {

// Turns the input of a frame into events for the interface. Without an active one nothing there can be pressed.
//   down; begin drag, drags, end drag; up; click, if the press became no drag
class EventSystem : public Component {
  CLASS(EventSystem, Component);
  FIELD(0, float, dragThreshold, 10);  // pixels from which on a press becomes a drag
  FIELD(0, bool, navigation, true);    // Return submits the selected node

  static constexpr double kToRead = 0.4;       // seconds that he needs for what has come under his finger
  static constexpr double kDoubleClick = 0.3;  // the longest time between its two presses
  static EventSystem* current();               // the last one that was switched on; none

  Node* selected() const { return selected_.get(); }
  // Tells the old one, then the new one. The cause is none when code does it.
  void selected(Node* node, PointerEvent* cause = nullptr);

  // Has something come under his finger that he can't have read yet? A press here would be meant for what was there at
  // his last one, as the second of a double click is, so it counts for nothing but a drag. That goes for what has
  // opened there, for a button that says something else since, and for what his tap has uncovered by closing a window.
  // Only what has no words, such as another X, the skills and the ground, can be uncovered and tapped at once.
  // The second press of a double click doesn't count either where the first one has paid for something, nor one on the
  // same button that was on its way when a late answer came, if what it buys now may be dearer.
  bool isTooSoon(Vec2 pixels) const;
  double lastPressHasPaid();                  // the time, by lookingTimeD, which tells of what the answer is
  void purchaseIsAnswered(double paidAt);     // where the next one is another, or dearer
  bool hasPressedSince(double time) const;    // by lookingTimeD
  void forgetPresses() { presses_.clear(); }  // for tools that know what lies there

  void enable() override;
  void disable() override;

 private:
  friend struct ActiveEventSystems;
  void handle(const Input& input);
  void handle(const PointerInput& input);
  void press(PointerEvent& event, int button);
  void move(PointerEvent& event);
  void release(PointerEvent& event, int button);
  void enter(PointerEvent& event, Node* hit);
  void handle(const KeyEvent& key);
  PointerEvent& eventOf(const PointerInput& input);

  struct Press {
    Vec2 pixels;
    double time;  // by lookingTimeD
    int32_t pointer;
    std::string taker{};             // the path of what took it; empty when nothing did
    std::u32string words{};          // of that, if it is a button
    std::optional<double> paidAt{};  // as his finger lifted, so later than `time` if that has rested
    double oldPriceUntil = 0;  // the answer came late: the next one on the same button was meant for the old price
  };
  bool isHeld(const Press& press) const;
  static bool hasUncovered(const Press& press, const Node& node);
  static bool hasTurned(const Press& press, const Node& node);
  std::vector<Press> presses_;  // the last ones
  std::vector<Ref<PointerEvent>> pointers_;
  Handle<Node> selected_;
};

// The uppermost graphic that takes pointer events at this point of the screen.
struct Hit {
  Node* node = nullptr;
  Camera* camera = nullptr;
};
Hit hitAt(Vec2 pixels);
// Is this finger, or the mouse, over the interface? False without an event system.
bool pointerOverUi(int finger = -1);

// Taps that the interface did not take: pressed and released beside it.
CallbackList<PointerEvent*>& worldTaps();

Node* selected();  // none without an event system
void select(Node* node, PointerEvent* cause = nullptr);

}  // namespace eng

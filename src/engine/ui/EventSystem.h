#pragma once
#include "engine/Input.h"
#include "engine/ui/PointerEvent.h"

namespace eng {

// Turns the input of a frame into events for the interface. Without an active one nothing there can be pressed.
//   down; begin drag, drags, end drag; up; click, if the press became no drag, or only slipped
class EventSystem : public Component {
  CLASS(EventSystem, Component);
  FIELD(0, float, dragThreshold, 10);  // pixels from which on a press becomes a drag
  FIELD(0, bool, navigation, true);    // Return submits the selected node

  static EventSystem* current();                // the last one that was switched on; none
  static std::vector<PointerEvent*> pressed();  // the mouse and the fingers that are down now

  Node* selected() const { return selected_.get(); }
  // Tells the old one, then the new one. The cause is none when code does it.
  void selected(Node* node, PointerEvent* cause = nullptr);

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

  std::vector<Ref<PointerEvent>> pointers_;
  Handle<Node> selected_;
};

// The nearest node upward that handles one of these kinds; none.
Node* handlerOf(Node* from, uint32_t kinds);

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

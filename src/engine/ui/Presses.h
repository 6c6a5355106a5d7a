#pragma once
#include "engine/ui/PointerEvent.h"

namespace eng {

// His last presses, and whether another one comes too soon: he means what he has seen there, and not what lies there
// now. What comes too soon counts for nothing but a drag. Times are those of lookingTimeD().
class Presses {
 public:
  static constexpr double kToRead = 0.4;  // seconds that he needs for what has come under his finger
  // What his tap has changed, it has changed as he lifted his finger, which may have rested there.
  static bool canHaveRead(double pressedAt, double liftedAt);

  bool isTooSoon(Vec2 pixels) const;  // would one here be?
  bool anySince(double time) const { return !all_.empty() && all_.back().time > time; }

  void add(const PointerEvent& event);   // one that counts
  void lift(const PointerEvent& event);  // the same one, unless it has become a drag
  void forget();  // what lies there now is known: to a tool, or to him, where a window has hidden nothing

  // The one that was lifted last did what can't be taken back, such as a purchase. The next one on the same button may
  // differ, such as in its price. Returns the time, which tells nextDiffers() whose late answer has come.
  double markFinal(bool nextDiffers);
  void nextDiffers(double markedAt);

 private:
  struct Press {
    Vec2 pixels;
    double time;
    int32_t pointer;
    double liftedAt = 0;              // none while he holds it, and where it has become a drag
    std::string taker{};              // the path of what took it; empty when nothing did
    std::u32string words{};           // of that, if it is a button
    std::optional<double> finalAt{};  // when it did what can't be taken back
    double unnoticedUntil = 0;        // that the same button does something else now
    bool isBeside = false;            // a window, on its shade, through which he sees the icons

    bool canHaveOpened(double since) const;  // what is there since then
    bool isHeld() const;
    bool hasUncovered(const Node& node) const;
    bool hasTurned(const Node& node) const;
  };
  bool hasOpenedByItself(double since) const;

  std::vector<Press> all_;
  double lookedAt_ = -1;  // when a tool has last known what lies there
};
Presses& presses();

}  // namespace eng

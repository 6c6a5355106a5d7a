#pragma once
#include "engine/Component.h"

namespace eng {

// A system of particles. Without a window none is seen, but it lives as long as its last particle would, in the game's
// time. Play lengths are computed from its numbers.
class Effect : public Component {
  CLASS(Effect, Component);
  NESTED_ENUM(Scaling, int32_t, Hierarchy, Local, Shape);
  FIELD(0, float, duration, 1);
  FIELD(0, float, delay);
  FIELD(0, float, lifetime, 1);  // of one particle
  FIELD(0, bool, loop);
  FIELD(0, bool, emits, true);
  FIELD(0, float, rate, 10);  // particles a second
  FIELD(0, int32_t, most, 1000);
  FIELD(0, float, startSize, 1);
  FIELD(0, float, startSpeed, 1);
  FIELD(0, Color, startColor, Color::white);
  FIELD(0, float, speed, 1);  // of the whole play
  FIELD(0, Scaling, scaling, Scaling::Local);
  FIELD(0, bool, playWhenShown, true);

  // A playing effect goes on, unless it is to begin anew.
  void play(bool looping, bool restart = false);
  void play() { play(loop); }
  void stop();               // no new particles; the old ones live on
  void clear();              // nothing is left at once
  void jump(float seconds);  // ahead
  bool playing() const;      // new particles may come
  bool alive() const;        // some may be seen
  float time() const { return playing() ? float(passed()) : 0; }
  double passed() const;      // since its beginning, the delay left out
  double emitsUntil() const;  // on the same clock; endless while it loops

  void enable() override;
  void disable() override;

 private:
  bool begun_ = false;
  double start_ = 0, end_ = 0;  // in the game's time; the end counts when it was stopped
};

// Draws a band behind its moving node.
class Trail : public Component {
  CLASS(Trail, Component);
  FIELD(0, bool, emits, true);
  FIELD(0, float, time, 1);  // seconds that a part of it lasts
  FIELD(0, float, width, 0.2f);
  FIELD(0, Color, color, Color::white);

  struct Point {
    Vec3 pos;
    double at;  // in the game's time
  };
  const std::vector<Point>& points() const { return points_; }  // the oldest first
  void clear() { points_.clear(); }

  void late() override;
  void enable() override;
  void disable() override;

 private:
  std::vector<Point> points_;
};

const std::vector<Effect*>& activeEffects();
const std::vector<Trail*>& activeTrails();

}  // namespace eng

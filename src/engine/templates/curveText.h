#pragma once
#include "kernel/maths.h"
#include "kernel/Value.h"

// With this header a component may have a Curve as a member. Templates and scripts write it as a text: its keys as
// "time,value" or "time,value,slope in,slope out", and "pingpong" for one that swings: animCurv=0,0;0.3,1;1,0;pingpong
template<> struct Crossing<Curve> {
  static Value box(const Curve& curve);
  static Curve unbox(const Value& text);  // damage throws
};

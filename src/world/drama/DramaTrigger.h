#pragma once
#include "core/Singleton.h"
#include "kernel/Type.h"

// Starts cut-scenes when the player does something.
class DramaTrigger : public Object, public Singleton<DramaTrigger> {
  CLASS(DramaTrigger, Object);
  void Start();
};

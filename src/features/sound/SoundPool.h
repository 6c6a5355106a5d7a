#pragma once
#include "core/Singleton.h"
#include "kernel/Type.h"

// Keeps the sounds that play.
class SoundPool : public Object, public Singleton<SoundPool> {
  CLASS(SoundPool, Object);
  static SoundPool* GetInstance() { return Instance(); }
  void Reset();
};

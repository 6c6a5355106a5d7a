#pragma once
#include "frame/GameBehaviour.h"

// The steps of GameBehaviour for the components of plug-ins, with a switch of their own.
class PluginBehaviour : public GameBehaviour {
  CLASS(PluginBehaviour, GameBehaviour);
  STATIC_FIELD(bool, Optimized, true);

  void update() override { step(Optimized); }
};

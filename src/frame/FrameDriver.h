#pragma once
#include "engine/Component.h"

// What the game needs of EngineDriver, which stands above it: the calls of every frame, and a host that never ends.
//   FrameDriver::running->onLateUpdate.add(bind(this, &Marker::Follow));
//   FrameDriver::host().run(fetchList());
class FrameDriver : public eng::Component {
  CLASS(FrameDriver, eng::Component);
  STATIC_FIELD(Handle<FrameDriver>, running);  // from its first frame on
  STATIC_FIELD(bool, isPostLog);               // this is the first start after the installation
  FIELD(0, bool, needReconnect);               // the player is in the game: a pause ends the connection

  // Subscribers leave with removeLast.
  CallbackList<> onUpdate, onLateUpdate;
  CallbackList<bool> onApplicationPause;

  // For routines and nodes that outlive whoever starts them. It is there before any driver is.
  static eng::Component& host();

  void update() override { onUpdate.run(); }
  void late() override { onLateUpdate.run(); }
};

#pragma once
#include "kernel/Type.h"

class PlayerAvatar;

// Frees a player who is stuck: found on a blocked cell four times in a row, he is put on a free one nearby.
class PlayerCorrectPositionInBlockManager : public Object {
  CLASS(PlayerCorrectPositionInBlockManager, Object);
  CONSTANT(uint32_t, UPDATE_POSITION_IN_BLOCK_COUNT, 4);
  CONSTANT(float, CHECK_IN_BLOCK_INTERVAL_LOW, 5.0f);   // seconds between two checks on free ground
  CONSTANT(float, CHECK_IN_BLOCK_INTERVAL_HIGH, 2.0f);  // and on blocked ground
  FIELD(0, bool, CanCheck, true);                       // only scripts read it

  explicit PlayerCorrectPositionInBlockManager(PlayerAvatar* owner);
  void Release();
  void Reset();
  void Update();
  bool ShouldCheckInBlock();
  bool InBlock();
  bool ShouldUpdatePosition() const;
  void UpdatePosition();
  bool CheckClientInBlock(Vec3 destination) const;  // is there a wall?

 private:
  Handle<PlayerAvatar> _owner;
  double _lastCheckInBlockTimeStamp = 0;
  uint32_t _inBlockCount = 0;
};

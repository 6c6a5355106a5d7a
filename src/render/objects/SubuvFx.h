#pragma once
#include "render/objects/rotations.h"

// Shows the cells of a texture one after the other.
class SubuvFx : public FXBehaviour {
  CLASS(SubuvFx, FXBehaviour);
  FIELD(0, Handle<eng::Node>, targetObj);
  FIELD(0, int32_t, horilzonalTexNum, 1);
  FIELD(0, int32_t, verticallyTexNum, 1);
  FIELD(0, bool, isSequence);  // from the lowest line up, not from the top down
  FIELD(0, bool, isLoop);
  FIELD(0, bool, isRandom);
  FIELD(0, bool, isFPS, true);  // a step takes `fPS` frames, not `delayTime` seconds
  FIELD(0, int32_t, fPS, 1);
  FIELD(0, float, delayTime, 0.2f);
  FIELD(0, float, loopInterval);  // seconds before it starts again
  FIELD(0, float, invokeTime);    // seconds for which the target is hidden at first

  void SetTextureUV();  // shows the current cell
  void InvokeFunc();
  int32_t GetRamdomIndex() const;  // never the last of several
  void DrawMesh();                 // gives the target a square of 100 by 100
  void start() override;
  void update() override;

 private:
  int32_t columns() const { return std::max(horilzonalTexNum, 1); }
  int32_t lines() const { return std::max(verticallyTexNum, 1); }
  bool stepIsDue();
  void waitOutPause();

  int32_t _curIndex = 1, _framePre = 0;
  float _timePre = 0;
  bool _update = true, _loopWait = false;
};

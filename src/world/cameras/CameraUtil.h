#pragma once
#include "engine/Node.h"

class CameraUtil : public Object {
  CLASS(CameraUtil, Object);
  static Handle<eng::Node> GetDefaultCameraTarget();  // the player's model, or his ride

  // Fill the places from a list with commas, or from that of a global parameter. One that is too short or holds no
  // numbers is logged, changes nothing and answers false.
  using Places = std::vector<float*>;
  static bool readNumbers(std::string_view text, const Places& places);
  static bool readParam(int32_t id, const Places& places);
};

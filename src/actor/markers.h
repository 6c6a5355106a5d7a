#pragma once
#include "engine/Component.h"

// Components by which artists mark parts of models and scenes.

class ACTTagWeapon : public eng::Component {
  CLASS(ACTTagWeapon, eng::Component);
  FIELD(0, int32_t, WeaponID);
};

// The weapon controller adds it to each tagged part.
class ACTWeapon : public eng::Component {
  CLASS(ACTWeapon, eng::Component);
  FIELD(0, int32_t, WeaponID);
};

// The client reads neither of these two.
class ACTWeaponColliderPoint : public eng::Component {
  CLASS(ACTWeaponColliderPoint, eng::Component);
};
class SpaceTagWall : public eng::Component {
  CLASS(SpaceTagWall, eng::Component);
  FIELD(0, int32_t, TypeID);
};

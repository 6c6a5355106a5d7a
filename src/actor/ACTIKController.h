#pragma once
#include "engine/Node.h"

CONSTANTS(ACTIKPositionType, SHOULDER_LEFT = 0, SHOULDER_RIGHT = 1, THIGH_LEFT = 2, THIGH_RIGHT = 3);

// Where the shoulders and thighs of a body are drawn to, and how strongly. It keeps the values and bends nothing.
class BodySolver : public eng::Component {
  CLASS(BodySolver, eng::Component);
  struct Effector {
    float weight = 0;
    Vec3 target;
  };
  FIELD(0, float, weight);
  FIELD(0, std::vector<Handle<eng::Node>>, bones);  // by ACTIKPositionType, as the effectors
  std::array<Effector, 4> effectors;

  Vec3 bonePosition(size_t type) const {
    return type < bones.size() && bones[type] ? bones[type]->pos() : node().pos();
  }
};

// Beside a solver: a hit pushes a shoulder or thigh, which eases back within 34 frames.
class ACTIKController : public eng::Component {
  CLASS(ACTIKController, eng::Component);
  FIELD(0, float, m_positionWeightReturnSpeed, 0.03f);  // in each frame
  void Init();
  void Push(int32_t positionType, Vec3 force);

  void start() override;
  void update() override;

 private:
  Handle<BodySolver> m_targetIK;
  bool m_isRefreshing = false;
};

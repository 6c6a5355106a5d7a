#pragma once
#include "engine/Node.h"

// Makes a model that lies in a panel one that the camera of the interface draws with it.
class ModelComponentUtil : public Object {
  CLASS(ModelComponentUtil, Object);
  static void ChangeUIModelParam(eng::Node* go);  // all of the steps; again whenever a part has come
  static void ChangeGameObjectLayer(eng::Node* go);
  static void ComputeScaleToShader(eng::Node* go);
  static void ComputeRenderSortingOrder(eng::Node* go);
  static void AddParticleScale(eng::Node* go);

 private:
  static void PlayAllParticle(eng::Node* go);
};

// Keeps the particles of the effect on its node in proportion to that node's size in the world.
class ParticleScaler : public eng::Component {
  CLASS(ParticleScaler, eng::Component);
  void RecalculateParticleScale(float scale);
  void late() override;

 private:
  float scale_ = 1;  // for which the effect's numbers hold
};

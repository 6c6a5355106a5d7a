#pragma once
#include "engine/Component.h"
#include "engine/world/Material.h"

// While it lives, its shared material is drawn at another place in the order.
class AdjustRenderQueue : public eng::Component {
  CLASS(AdjustRenderQueue, eng::Component);
  FIELD(0, int32_t, RenderQueueId, 1999);

  void adjust();
  void update() override { adjust(); }
  void destroy() override;

 private:
  Ref<eng::Material> adjusted;
  int32_t orgRenderQueueID = 0;
};

// Switches the flowing glow of a model's material at its start.
class CharacterMaterialController : public eng::Component {
  CLASS(CharacterMaterialController, eng::Component);
  FIELD(0, bool, _EmissiveFlow);

  void UpdateMaterial();
  void UpdateKeyWord(eng::Material& m) const { m.keyword("EMISSIVE_FLOW_ON", _IsEmissiveFlow); }
  void start() override;

 private:
  bool _IsEmissiveFlow = false;
};

ENUM(eFLOWUVSPACE, int32_t, UVSPACE, OBJSPACE, SCREENSPACE);

// What the artists chose for the shading of a model. Only kept.
class CharacterSelfShading : public eng::Component {
  CLASS(CharacterSelfShading, eng::Component);
  FIELD(0, bool, SelfEmissive);
  FIELD(0, bool, SelfEmissiveFlow);
  FIELD(0, bool, EnvReflective);
  FIELD(0, bool, RimLight);
  FIELD(0, bool, LightProbeSHLight);
  FIELD(0, bool, Overlay);
  FIELD(0, bool, AlphaTest);
  FIELD(0, bool, Dissolve);
  FIELD(0, bool, Stone);
  FIELD(0, eFLOWUVSPACE, FlowUVSpace);
  FIELD(0, bool, _selfEmissive);
  FIELD(0, bool, _selfEmissiveFlow);
  FIELD(0, bool, _envReflective);
  FIELD(0, bool, _rimLight);
  FIELD(0, bool, _lightProbeSHLight);
  FIELD(0, bool, _overlay);
  FIELD(0, bool, _alphaTest);
  FIELD(0, float, DissolveScale);
  FIELD(0, bool, _dissolve);
  FIELD(0, float, StoneGray);
  FIELD(0, float, StoneContrast, 1);
  FIELD(0, float, StoneBright);
  FIELD(0, bool, _stone);
  FIELD(0, Ref<eng::Shader>, _normalShader);
  FIELD(0, Ref<eng::Shader>, _dissolveShader);
  FIELD(0, Ref<eng::Shader>, _stoneShader);
  FIELD(0, Ref<eng::Material>, _realSharedMaterial);
  FIELD(0, bool, _isRunning);
  FIELD(0, eFLOWUVSPACE, _flowUVSpace);
};

// Marks content of the other brand.
class DevadoResourceMix : public eng::Component {
  CLASS(DevadoResourceMix, eng::Component);
};

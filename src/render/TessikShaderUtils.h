#pragma once
#include "engine/ui/Image.h"
#include "engine/world/Material.h"
#include "kernel/List.h"

// Gives images a copy of their material with another shader. Those with the same material and shader share one.
class TessikShaderUtils : public Object {
  CLASS(TessikShaderUtils, Object);
  using Materials = Map<std::string, Ref<eng::Material>>;
  TEXT_CONSTANT(PSD2UGUI_ETC, "PSD2UGUI/PSD2UGUI ETC");
  TEXT_CONSTANT(MATERIAL_DICT_KEY_FORMATE, "{0},{1}");
  STATIC_FIELD(Ref<Materials>, _cachedMaterialDict, make<Materials>());

  // Without a material that of the image is copied. An unknown shader changes nothing.
  static void ChangeShader(eng::Image* image, const std::string& shaderPath, const Ref<eng::Material>& initMaterial);
  static void ClearCachedMaterials();
  static void ClearAfterEnterBattleScene(int32_t mapId);
};

class TessikMaterialUtils : public Object {
  CLASS(TessikMaterialUtils, Object);
};

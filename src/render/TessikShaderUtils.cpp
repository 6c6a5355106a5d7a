/*
 * Swaps an image's shader by giving it a changed copy of a material. ChangeShader() keeps these
 * copies in a static cache, and ClearAfterEnterBattleScene() empties it for maps whose type isn't
 * 0.
 */
#include "render/TessikShaderUtils.h"

#include "assets/ObjectPool.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "tables/instance/map_helper.h"

DESCRIBE(TessikShaderUtils, TessikMaterialUtils)

void TessikShaderUtils::ChangeShader(eng::Image* image, const std::string& shaderPath,
                                     const Ref<eng::Material>& initMaterial) {
  SCRIPTED_STATIC(TessikShaderUtils, ChangeShader, image, shaderPath, initMaterial);
  const Ref<eng::Shader> shader = ObjectPool::Instance()->GetShader(shaderPath);
  if (!shader) return;
  const Ref<eng::Material> source = initMaterial        ? initMaterial
                                    : image->material() ? image->material()
                                                        : make<eng::Material>();
  // A reference into the map, so assigning the new copy below also caches it. The key holds names
  // only: materials of the same name share one copy per shader.
  Ref<eng::Material>& copy =
      _cachedMaterialDict->entries.getOrAdd(fmt(MATERIAL_DICT_KEY_FORMATE, source->name, shader->name));
  if (!copy) {
    // The source stays untouched, since other images may be using it.
    copy = make<eng::Material>(*source);
    copy->name = "modify_" + source->name;
    copy->shader = shader;
  }
  image->material(copy);
}

void TessikShaderUtils::ClearCachedMaterials() {
  SCRIPTED_STATIC(TessikShaderUtils, ClearCachedMaterials);
  // Destroyed while the map still holds them; clearing it first would lose the pointers.
  for (auto& entry : _cachedMaterialDict->entries) eng::destroy(entry.value.get());
  _cachedMaterialDict->entries.clear();
}

void TessikShaderUtils::ClearAfterEnterBattleScene(int32_t mapId) {
  SCRIPTED_STATIC(TessikShaderUtils, ClearAfterEnterBattleScene, mapId);
  if (GameData::map_helper::GetMapType(mapId) != 0) ClearCachedMaterials();
}

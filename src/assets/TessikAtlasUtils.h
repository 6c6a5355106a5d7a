#pragma once
#include "assets/BundleCatalogue.h"
#include "engine/assets/assets.h"
#include "engine/assets/Texture.h"
#include "engine/ui/Image.h"

class ParamsRecord;

// Shows single sprites of the atlases on elements of the interface. A sprite is stored without its empty margin: it
// goes on a child of the element, the holder, which lies where the sprite lay in the whole picture. Atlases are found
// in descriptions that are loaded once; what was asked for before is shown when they are there.
class TessikAtlasUtils : public Object {
  CLASS(TessikAtlasUtils, Object);
  using HolderAnswer = Callback<void(eng::Node* holder)>;

  static void AddSprite(eng::Node* parent, const std::string& spriteName);
  static void AddSpriteWithCallback(eng::Node* parent, const std::string& spriteName, HolderAnswer callback);
  // Colour 0 and 1 are white. With a background the callback gets both holders, one after the other.
  static void AddSpriteWithColorId(eng::Node* parent, const std::string& spriteName, const std::string& bgSpriteName,
                                   int32_t colorId, HolderAnswer callback);
  static void AddIcon(eng::Node* parent, int32_t iconId, int32_t grey, HolderAnswer callback);
  static void RemoveSprite(eng::Node* parent);  // hides it: the next one comes faster
  static void DestroySprite(eng::Node* parent);

  // Each sprite that was shown counts for its atlas until it is given back.
  static void IncreaseReference(const std::string& atlasPath);
  static void DecreaseReference(const std::string& spriteName, int32_t iconId, int32_t grey);
  static std::string GetAtlasPrefabPath(const std::string& spriteName);     // "" while it isn't known
  Ref<eng::Texture> MergeImage(const std::vector<Ref<eng::Texture>>& tex);  // side by side; none from none

  STATIC_FIELD(std::string, ATLAS_JSON_PATH, "Atlas/{0}/Atlas.json");
  STATIC_FIELD(std::string, DEVADO_ATLAS_JSON_PATH, "devado2/Atlas/{0}/devadoatlas.json");
  STATIC_FIELD(std::string, HOLDER_NAME, "holder");
  STATIC_FIELD(std::string, BG_HOLDER_NAME, "bg_holder");
  STATIC_FIELD(Ref<eng::Material>, mat);  // of all holders
  static Ref<Map<std::string, int32_t>> referenceDict();

 private:
  struct Sprite;
  struct Descriptions;
  static Descriptions& descriptions();
  static std::optional<Sprite> find(const std::string& name);
  static Found<ParamsRecord> AddHolder(eng::Node* parent, const std::string& name);
  static void LoadAtlasJson();
  static void LoadSprite(ParamsRecord& record);
  static void show(ParamsRecord& record, const Ref<eng::Asset>& object);
};

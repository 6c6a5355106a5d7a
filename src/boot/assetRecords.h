/*
 * Plain records that describe assets, nested from the outside in. A ResourcesInfo holds maps by
 * text: to paths, to fat objects and to textures. A fat object lists its assets in groups of one
 * type each, and a texture holds its sprites with their rect, border and pivot. Apart from these,
 * a small command object gathers flags, and an attribute carries a tag.
 */
#pragma once
#include "kernel/Enum.h"
#include "kernel/List.h"

// Descriptions of assets and atlases, for the scripts.
namespace TessikEngine {

// No name stands for 0, so a value of 0 is none of these kinds.
ENUM(FatObjectType, int32_t, UIPrefab = 1, CharacterPrefab = 2, SceneObjectPrefab = 3, MaterialAsset = 4,
     AnimatorAsset = 5, RuntimeAnimationControllerAsset = 6);

struct AssetGroup : Object {
  CLASS(AssetGroup, Object);
  // A plain member and no FIELD, unlike Objects below it. It is null until somebody sets it.
  const Type* AssetType = nullptr;
  FIELD(0, std::vector<std::string>, Objects);
};
struct FatObject : Object {  // made of several assets
  CLASS(FatObject, Object);
  FIELD(0, FatObjectType, ObjectType);
  // A group has one type for all its Objects, so assets of two types need two groups.
  FIELD(0, std::vector<Ref<AssetGroup>>, Dependences);
};

struct TessikUIRect : Object {
  CLASS(TessikUIRect, Object);
  FIELD(0, float, x);
  FIELD(0, float, y);
  // Height stands before width: whatever goes by the order of the fields gets x, y, height, width.
  FIELD(0, float, height);
  FIELD(0, float, width);
};
struct TessikUIBorder : Object {
  CLASS(TessikUIBorder, Object);
  FIELD(0, float, x);
  FIELD(0, float, y);
  FIELD(0, float, z);
  FIELD(0, float, w);
};
struct TessikUIPivot : Object {
  CLASS(TessikUIPivot, Object);
  FIELD(0, float, x);
  FIELD(0, float, y);
};
struct TessikSpriteInfo : Object {
  CLASS(TessikSpriteInfo, Object);
  FIELD(0, Ref<TessikUIRect>, rect);
  FIELD(0, Ref<TessikUIBorder>, border);
  FIELD(0, Ref<TessikUIPivot>, pivot);
  FIELD(0, std::string, name);
};
struct TessikTextureInfo : Object {
  using Sprites = Map<std::string, Ref<TessikSpriteInfo>>;
  CLASS(TessikTextureInfo, Object);
  FIELD(0, std::string, name);
  FIELD(0, uint32_t, extrude);
  FIELD(0, int32_t, meshType);
  FIELD(0, float, pixelsToUnits);
  // A sprite has a name of its own besides its key here, and nothing in the record keeps the two
  // equal.
  FIELD(0, Ref<Sprites>, sprites);
};

struct ResourcesInfo : Object {
  using Texts = Map<std::string, std::string>;
  using FatObjectMap = Map<std::string, Ref<FatObject>>;
  using Dependences = Map<std::string, Ref<List<std::string>>>;
  using TextureInfos = Map<std::string, Ref<TessikTextureInfo>>;
  CLASS(ResourcesInfo, Object);
  FIELD(0, Ref<Texts>, AssetName2Path);
  FIELD(0, Ref<FatObjectMap>, FatObjects);
  FIELD(0, Ref<Dependences>, FatObjectPrebuiltDependences);
  FIELD(0, Ref<TextureInfos>, TessikTextureInfos);
};

// Each setter asks for one thing more, whatever it is given.
class ObjectPoolCommandProcesser : public Object {
  CLASS(ObjectPoolCommandProcesser, Object);
  explicit ObjectPoolCommandProcesser(const std::string& /*cmd*/) {}
  void help(const Value& value);
  void report(const Value& value);
  void report_res(const Value& value);
  void Process() {}
  // Flags that add up: 1 from help, 2 from report, 4 from report_res.
  FIELD(0, uint8_t, m_Command);
};

class TagAttribute : public Object {
  CLASS(TagAttribute, Object);
  explicit TagAttribute(std::string tag) : m_tag(std::move(tag)) {}
  // Returns a reference to the field, so a later Tag(value) changes what the holder of it sees.
  const std::string& Tag() const { return m_tag; }
  void Tag(const std::string& value) { m_tag = value; }
  FIELD(0, std::string, m_tag);
};

}  // namespace TessikEngine

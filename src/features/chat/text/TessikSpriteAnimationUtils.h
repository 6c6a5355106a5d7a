#pragma once
#include "engine/assets/assets.h"
#include "engine/Node.h"
#include "engine/ui/Image.h"
#include "kernel/List.h"

// By the name of a sprite: the path of its atlas, then x, y, width and height.
using SpriteIndex = Map<std::string, Ref<List<std::string>>>;

// Shows sprites in turn on the image of its node, about thirty a second.
class SpritePlayer : public eng::Component {
  CLASS(SpritePlayer, eng::Component);
  FIELD(0, std::string, atlasPath);
  FIELD(0, Ref<SpriteIndex>, spriteAtlasDict);
  FIELD(0, std::vector<std::string>, spriteNameList);

  void UpdateContent();
  void FixPosition(const std::string& spriteName);  // places the image as the index says
  void update() override;

 private:
  void show(const Ref<eng::Asset>& sprite);

  size_t _spriteIndex = 0;
  float _curTime = 0;
};

// Starts such animations, for the faces in chat. The index of the sprites is loaded at the first wish.
class TessikSpriteAnimationUtils : public Object {
  CLASS(TessikSpriteAnimationUtils, Object);
  using Names = std::vector<std::string>;
  TEXT_CONSTANT(HOLDER_NAME, "Animation");
  STATIC_FIELD(bool, _isJsonStartLoad);
  STATIC_FIELD(Ref<SpriteIndex>, _spriteAtlasDict);        // none until it has come
  STATIC_FIELD(Ref<SpriteIndex>, _devadoSpriteAtlasDict);  // of the other brand; it is asked first

  static std::string ATLAS_JSON_PATH();
  static std::string DEVADO_ATLAS_JSON_PATH();
  static void AddAnimation(eng::Node* parent, const Names& spriteNameList, float width, float height);

  // Its steps.
  static Found<eng::Node> AddHolder(eng::Node* parent, float width, float height);
  static void LoadAtlasJson();
  static void OnDevadoAtlasJsonLoaded(const Ref<eng::TextAsset>& file);
  static void OnAtlasJsonLoaded(const Ref<eng::TextAsset>& file);
  static void LoadAtlasPrefab(Handle<eng::Node> holder);
  static void OnSpriteGoLoaded(const std::string& path, Handle<eng::Node> holder);
  static void OnAtlasPrefabLoaded(const std::string& path, Handle<eng::Node> holder,
                                  eng::Node* image);  // it starts unseen

 private:
  static Ref<SpriteIndex> indexWith(const std::string& spriteName);  // none
  static void play(const std::string& path, eng::Node& holder, eng::Node& image, const Names& names);
};

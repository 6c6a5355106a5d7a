#pragma once
#include "world/space/SpaceData.h"

// Reads the files of spaces, each once. A missing or damaged one throws, and is read again the next time.
class SpaceDataLoader : public Object {
  CLASS(SpaceDataLoader, Object);
  TEXT_CONSTANT(DATA_SPACES, "data/spaces/");
  TEXT_CONSTANT(DEVADO_DATA_SPACES, "data/devado2/spaces/");

  static Ref<SpaceData> LoadById(int32_t mapId, bool isSyncEnterPos);  // shared by all who ask for that space
  static Ref<SpaceData> Load(const std::string& spaceName);            // a new one
  static Text GetSpaceName(int32_t mapId);
  static Ref<SpaceData> CreateEmptySpaceData();
  static void ResetLoadingAmbientLight(SpaceData* spaceData);
  static Text LoadSpaceDataAtAndorid(const std::string& logTitle,
                                     const std::string& spaceName);  // out of the packed file

  // The parsed documents.
  static Ref<XmlElement> GetCacheSpaceData(const std::string& spaceName);
  static void CacheSpaceData(const std::string& spaceName, const Ref<XmlElement>& document);
  static void ClearCacheData();
};

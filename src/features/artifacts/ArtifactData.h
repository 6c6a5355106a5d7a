#pragma once
#include "kernel/List.h"
#include "protocol/growth.h"
#include "tables/growth/artifactTables.h"

namespace Modules::Data {

// The kinds of condition under which an artifact wakes.
CONSTANTS(ArtifactCondition, None = 1,
          Item = 2,             // the player owns this item
          PreArtifacLevel = 3)  // the artifact before it has this level
;

// An attribute that grows with each fusion, until its full weight is reached.
class ArtifactComposeAttr : public Object {
  CLASS(ArtifactComposeAttr, Object);
  ArtifactComposeAttr() = default;
  ArtifactComposeAttr(int32_t attrId, int32_t maxAdditionValue, float attrValue)
      : attrId(attrId), attrValue(attrValue), maxAdditionValue(float(maxAdditionValue)) {}
  FIELD(0, int32_t, attrId);
  FIELD(0, float, attrValue);  // when it is full
  FIELD(0, float, maxAdditionValue);
  FIELD(0, int32_t, totalAdditionValue);
  std::string attrName() const;
  bool isComposed() const;
  std::string composeAttrDes() const;
};

// One artifact with all that its views show. It is awake from its first star on. Stars choose its base attributes,
// strengthening adds others, and fusion fills those of fusion.
class ArtifactData : public Object {
  CLASS(ArtifactData, Object);
  ArtifactData() = default;
  explicit ArtifactData(const Ref<GameData::artifact_equip>& row);

  int32_t Id() const;
  int32_t Type() const;
  int32_t IconId() const;
  int32_t MaxStrengthLevel() const;
  std::string Name() const;
  std::string ColorName() const;
  std::string ModelPath() const;
  Ref<IntIntDictionary> ActiveCondition() const;

  FIELD(0, int32_t, StarLevel);
  FIELD(0, int32_t, StrengthLevel);
  FIELD(0, bool, IsComposed);  // no further fusion exists
  int32_t ComposeTimes() const { return ComposeTimes_; }
  void ComposeTimes(int32_t times);
  SET_FIELD(int32_t, ComposeTimes);
  FIELD(0, Ref<ById<Ref<ArtifactComposeAttr>>>, artifactComposeAttrDict, make<ById<Ref<ArtifactComposeAttr>>>());
  void UpdateArtifactData(const Ref<PbArtifactInfo>& artifactInfo);

  bool IsActive() const;
  int32_t MaxStarLevel() const;   // -1: it has no stars at all
  int32_t BaseAttribute() const;  // the attribute effects; 0: none
  int32_t StrengthAttribute() const;
  Ref<List<int32_t>> UpgradeStarLevelCondition() const;  // the item and the count of the next star; none: there is none
  bool CanActive() const;
  bool CanUpgrade() const;
  bool CanStrength() const;
  bool CanCompose() const;
  std::string BaseAttributeDes() const;
  std::string ComposeAttributeDes() const;
  int64_t Score() const;
  bool IsCloseArtifactPanelCheck() const;

 private:
  void InitArtifactComposeAttr();
  void UpdateArtifactComposeAttr();
  Ref<GameData::artifact_equip> _artifactCfg;
};

// What the player owns of one of the four currencies that strengthen artifacts, and the property that holds it.
struct ArtifactCurrency {
  int32_t itemId;
  const char* property;
  uint32_t (*owned)();
  static const ArtifactCurrency* of(int32_t itemId);  // none for other items
};

}  // namespace Modules::Data

using Modules::Data::ArtifactData;

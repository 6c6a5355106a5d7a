#pragma once
#include "features/artifacts/ArtifactData.h"

namespace Modules::Data {

// The player's artifacts: all that exist, most of them asleep at first.
class ArtifactDataManager : public Object {
  CLASS(ArtifactDataManager, Object);
  FIELD(0, Ref<Groups<Ref<ArtifactData>>>, artifactTypeDict, make<Groups<Ref<ArtifactData>>>());
  FIELD(0, Ref<ById<Ref<ArtifactData>>>, artifactDataDict, make<ById<Ref<ArtifactData>>>());
  void made() override;
  Ref<ArtifactData> artifact(int32_t id) const;  // none when there is no such artifact

  // An artifact that the tables don't know is passed over.
  void UpdateArtifactInfo(const Ref<PbArtifactList>& artifactsList);
  void UpdateArtifactStarLevel(const Ref<PbArtifactUpdate>& artifactInfo);
  void UpdateArtifactStrengthLevel(const Ref<PbArtifactUpdate>& artifactInfo);
  void UpdateArtifactComposeTime(const Ref<PbArtifactUpdate>& artifactInfo);

  // Red dots: of all, of the artifacts of one type, and of one artifact.
  bool CheckNotice() const;
  bool CheckCanActiveNotice() const;
  bool CheckStrengthNotice() const;
  bool CheckDecmoposeNotice() const;
  bool CheckComposeNotice() const;
  bool CheckUpgradeNotice() const;
  bool CheckArtifactTypeNotice(int32_t artifactType) const;
  bool hasNotice(const ArtifactData& artifact) const;
  bool IsCloseArtifactPanelCheck() const;  // the scripts may switch off those of strengthening and fusion

 private:
  mutable Ref<script::ScriptTable> scripts_;
  void InitArtifactData();
  bool any(bool (ArtifactData::*check)() const) const;
};

}  // namespace Modules::Data

using Modules::Data::ArtifactDataManager;

#pragma once
#include "kernel/wire/Message.h"
#include "protocol/items.h"
#include "protocol/tasks.h"

// The state of one artifact.
struct PbArtifactInfo : Message {
  RECORD(PbArtifactInfo);
  FIELD(1, uint32_t, artifact_id);
  FIELD(2, uint32_t, star);
  FIELD(3, uint32_t, strengthen);
  FIELD(4, uint32_t, fusion);
};

// The state of all artifacts the server reports.
struct PbArtifactList : Message {
  RECORD(PbArtifactList);
  FIELD(1, std::vector<Ref<PbArtifactInfo>>, artifacts);
};

// One changed value of one artifact.
struct PbArtifactUpdate : Message {
  RECORD(PbArtifactUpdate);
  FIELD(1, uint32_t, artifact_id);
  FIELD(2, uint32_t, level);
};

// One owned card.
struct PbHandbookInfo : Message {
  RECORD(PbHandbookInfo);
  FIELD(1, uint32_t, card_id);
  FIELD(2, uint32_t, level);
};

// One owned card combination.
struct PbHandbookCombineInfo : Message {
  RECORD(PbHandbookCombineInfo);
  FIELD(1, uint32_t, combine_id);
  FIELD(2, uint32_t, level);
};

// All owned cards and combinations.
struct PbHandbookList : Message {
  RECORD(PbHandbookList);
  FIELD(1, std::vector<Ref<PbHandbookInfo>>, cards);
  FIELD(2, std::vector<Ref<PbHandbookCombineInfo>>, combines);
};

// The realm material.
struct PbRealmInfo : Message {
  RECORD(PbRealmInfo);
  FIELD(1, std::vector<Ref<PbSimpleItem>>, items);
};

// One owned title.
struct PbTitleInfo : Message {
  RECORD(PbTitleInfo);
  FIELD(1, uint32_t, title_id);
  FIELD(2, uint32_t, gain_time);
  FIELD(3, bool, mark);
};

// All owned titles.
struct PbTitleList : Message {
  RECORD(PbTitleList);
  FIELD(1, std::vector<Ref<PbTitleInfo>>, titles);
};

// Progress toward one marriage title.
struct PbTitleProgress : Message {
  RECORD(PbTitleProgress);
  FIELD(1, uint32_t, title_id);
  FIELD(2, bool, is_gain);
  FIELD(3, std::vector<Ref<PbEventProgress>>, event_progress);
};

// The lit stages of one senior class-change level.
struct PbSeniorVocationChange : Message {
  RECORD(PbSeniorVocationChange);
  FIELD(1, uint32_t, vocation_level);
  FIELD(2, std::vector<uint32_t>, star_id_list);
};

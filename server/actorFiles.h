#pragma once
#include "actor/data/dataFiles.h"

namespace practice {

// One data file of the actor system, made from its source "actors/ACTDataSkill.json" below the content folder. The
// source is a list of records with their fields by name; an event needs no kind, since its list tells it.
std::string actorFile(const ActorDataFile& file, const std::string& content);

}  // namespace practice

/*
 * Describes the messages for player cards, roles, marriage facts and attributes.
 */
#include "protocol/avatars.h"

DESCRIBE(PbAvatarTag, PbAvatarData, PbAvatarStateChange, PbSimpleAvatarInfo, PbAvatarInfo, PbAvatarList, PbBaseInfo,
         PbAttri, PbAttriList, PbAttriFloat, PbAttrsData, PbAttrsObject)

/*
 * Passes the artifact, card, realm, title and class-change messages to DESCRIBE.
 */
#include "protocol/growth.h"

DESCRIBE(PbArtifactInfo, PbArtifactList, PbArtifactUpdate, PbHandbookInfo, PbHandbookCombineInfo, PbHandbookList,
         PbRealmInfo, PbTitleInfo, PbTitleList, PbTitleProgress, PbSeniorVocationChange)

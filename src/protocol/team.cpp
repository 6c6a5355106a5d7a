#include "protocol/team.h"

DESCRIBE(PbTeamMember, PbTeamInfo, PbTeamMemberState, PbTeamState, PbCandidateList, PbTeamApplyInfo, PbTeamApplyList,
         PbTeamCruitCrewsList, PbTeamRecruitId, PbTeamInfoAutoTeam, PbTeamMemberList, PbAutoTeamInfo,
         PbAutoTeamInfoList, PbAutoTeamPlayerMatch, PbAutoTeamPlayerTake, PbNearPlayer, PbNearPlayerList, PbNearTeam,
         PbNearTeamList, PbTeamMember_, PbHpMember, PbHpMemberList)

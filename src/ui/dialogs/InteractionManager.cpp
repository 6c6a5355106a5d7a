/*
 * Prepares the menu of actions for another player. ShowInteraction reads id, name and guild from
 * whichever kind of record was tapped, adds the corners of the icon and of the list, and opens the
 * Interaction panel with the result. The record goes along, because the panel also decides by its
 * type.
 */
#include "ui/dialogs/InteractionManager.h"

#include "core/ExtensionUtil.h"
#include "engine/Rectangle.h"
#include "features/rankings/RankPlayer.h"
#include "kernel/Method.h"
#include "protocol/avatars.h"
#include "protocol/chat.h"
#include "protocol/guild.h"
#include "protocol/team.h"
#include "protocol/TessikProtoUtils.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemInfoManager.h"

DESCRIBE(InteractionDataWrapper, InteractionManager)

static void readPlayerInto(InteractionDataWrapper& menu, Object* record) {
  // Records of guild members and of fighters bring no guild, which leaves allianceId at 0 as if
  // they had none. mayInviteToGuild therefore turns both down by their type.
  auto set = [&](uint64_t dbid, const std::string& name, uint64_t guild = 0) {
    menu.playerDbid = dbid;
    menu.playerName = name;
    menu.allianceId = guild;
  };

  const auto text = TessikProtoUtils::ParseByteArrToString;
  if (const auto line = cast<PbChatInfoResp>(record))
    set(line->send_dbid, text(line->send_name_bytes), line->alliance_dbid);
  if (const auto avatar = cast<PbAvatarData>(record))
    set(avatar->dbid, text(avatar->name_bytes), avatar->alliance_dbid);
  if (const auto member = cast<PbAllianceMemberData>(record)) set(member->member_dbid, text(member->member_name));
  if (const auto fighter = cast<PbFightRankItem>(record)) set(fighter->member_dbid, text(fighter->member_name));
  if (const auto mate = cast<PbTeamMember>(record)) set(mate->dbid, text(mate->name_bytes), mate->alliance_dbid);
  if (const auto named = cast<CommonPlayerData>(record)) set(named->playerDbid, named->playerName);
  if (const auto ranked = cast<RankPlayer>(record)) {
    set(ranked->Dbid(), ranked->PlayerName(), ranked->Alliance_dbid());
    // Only this record brings a level. For the others the panel asks the server before it shows
    // the menu, except for players of another server.
    menu.level = int32_t(ranked->rankPlayerInfo->level);
  }
}

void InteractionManager::ShowInteraction(const Value& data, eng::Node* icon, eng::Node* list, int32_t context,
                                         float offsetX, float offsetDeltaHeight, float offsetY) {
  SCRIPTED(ShowInteraction, data, icon, list, context, offsetX, offsetDeltaHeight, offsetY);
  const auto menu = make<InteractionDataWrapper>();
  readPlayerInto(*menu, data.object());
  auto cornerOf = [](eng::Node* node, size_t corner) {
    // Corners count clockwise from the bottom left: 0 bottom left, 1 top left, 2 top right, 3
    // bottom right. Both nodes are used without a test, so neither may be null.
    const Vec3 point = node->makeRect().worldCorners()[corner];
    return Vec2(point.x, point.y);
  };

  menu->targetTopRightPos = cornerOf(icon, 2);
  menu->targetBottomRightPos = cornerOf(icon, 3);
  menu->maskBottomLeftPos = cornerOf(list, 0);
  menu->context = context;
  menu->offsetX = offsetX;
  menu->offsetY = offsetY;
  menu->offsetDeltaHeight = offsetDeltaHeight;
  menu->data = data;
  ExtensionUtil::Show(PanelName::Interaction, menu);
}

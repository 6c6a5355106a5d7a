#pragma once
#include "core/Singleton.h"
#include "engine/Node.h"

// Whom the menu of actions is about, and where it opens.
class InteractionDataWrapper : public Object {
  CLASS(InteractionDataWrapper, Object);
  FIELD(0, uint64_t, playerDbid);
  FIELD(0, std::string, playerName);
  FIELD(0, uint64_t, allianceId);
  FIELD(0, int32_t, level);
  FIELD(0, Vec2, targetTopRightPos);  // these three in the world: of the tapped icon, and of the list around it
  FIELD(0, Vec2, targetBottomRightPos);
  FIELD(0, Vec2, maskBottomLeftPos);
  FIELD(0, bool, isShowInviteTeamBtn);  // this and the next are for scripts
  FIELD(0, bool, isShowSoloInviteBtn);
  FIELD(0, int32_t, context);  // the panel that opens it
  FIELD(0, float, offsetX);
  FIELD(0, float, offsetY);
  FIELD(0, float, offsetDeltaHeight);
  FIELD(0, Value, data);  // the record that was tapped
};

// Opens the menu of what can be done with another player, beside his icon.
class InteractionManager : public Object, public Singleton<InteractionManager> {
  CLASS(InteractionManager, Object);
  void ShowInteraction(const Value& data, eng::Node* icon, eng::Node* list, int32_t context, float offsetX = 0,
                       float offsetDeltaHeight = 0, float offsetY = 0);
};

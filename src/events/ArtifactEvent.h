/*
 * Names the events around artifacts, of which only UPGRADE_STAR_COMFIRM declares values.
 */
#pragma once
#include "events/Event.h"

namespace Modules::Events {

class ArtifactEvent : public Object {
  HEADER_CLASS(ArtifactEvent, Object);
  EVENT(ARTIFACT_INFO_UPDATE, "ArtifactEvent_ARTIFACT_INFO_UPDATE");
  EVENT(ARTIFACT_LEVEL_UP, "ArtifactEvent_ARTIFACT_LEVEL_UP");
  EVENT(ARTIFACT_CAN_STRENGTH_STATE_CHANGE, "ArtifactEvent_ARTIFACT_CAN_STRENGTH_STATE_CHANGE");
  EVENT(ARTIFACT_COMPOSE, "ArtifactEvent_ARTIFACT_COMPOSE");
  EVENT(UNSELECTED_DECOMPOSE_ITEM, "ArtifactEvent_UNSELECTED_DECOMPOSE_ITEM");
  EVENT(CLOSE_CUR_PANEL_SET, "ArtifactEvent_CLOSE_CUR_PANEL_SET");
  // The three numbers share one type, so sender and listeners must agree on their order; the
  // compiler can't tell them apart.
  EVENT(UPGRADE_STAR_COMFIRM, "ArtifactEvent_UPGRADE_STAR_COMFIRM", int32_t, int32_t, int32_t);
  EVENT(UPDATE_ARTIFACT_TIPS, "ArtifactEvent_UPDATE_ARTIFACT_TIPS");
};

}  // namespace Modules::Events

using Modules::Events::ArtifactEvent;

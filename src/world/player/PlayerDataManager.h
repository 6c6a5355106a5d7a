#pragma once
#include "kernel/Type.h"

class SettingData;
class MarryData;
class SpellData;
namespace Modules::Data {
class CopyData;
class GuildDataManager;
class TaskData;
class TitleData;
}  // namespace Modules::Data

// Owns the data of the player's features: PlayerDataManager::Instance()->CopyData->world_level. They are none until he
// enters the world, and using them then throws.
class PlayerDataManager : public Object {
  CLASS(PlayerDataManager, Object);
  static PlayerDataManager* Instance();
  void Register();  // makes them all anew

  void made() override;

  FIELD(0, Ref<::SettingData>, SettingData);  // there from the start
  FIELD(0, Ref<Modules::Data::TaskData>, TaskData);
  FIELD(0, Ref<Modules::Data::CopyData>, CopyData);
  FIELD(0, Ref<Modules::Data::GuildDataManager>, GuildData);
  FIELD(0, Ref<Modules::Data::TitleData>, TitleData);
  FIELD(0, Ref<::MarryData>, MarryData);
  FIELD(0, Ref<::SpellData>, SpellData);
};

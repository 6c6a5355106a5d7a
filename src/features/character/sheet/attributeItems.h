#pragma once
#include "engine/ui/Text.h"
#include "tables/combat/attributeTables.h"
#include "ui/kit/lists/KListItemBase.h"

// One attribute of the player, with its name.
class AttribiteItem : public ItemOf<Ref<GameData::battle_attrs_config>> {
  CLASS_AS("ModuleRoleInfo.AttribiteItem", AttribiteItem, KListItemBase);
  void Refresh() override;

 protected:
  virtual double value() const;

 private:
  Child<eng::Text> name_{this, "Label_txtshuxing"};
  Child<eng::Text> value_{this, "Label_txtshuxingshuzhi"};
};

// The same of another player who is being looked at.
class ChatAttribiteItem : public AttribiteItem {
  CLASS_AS("ModuleRoleInfo.ChatAttribiteItem", ChatAttribiteItem, AttribiteItem);

 protected:
  double value() const override;
};

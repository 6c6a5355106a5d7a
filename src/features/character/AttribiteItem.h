#pragma once
#include "engine/ui/Text.h"
#include "tables/combat/attributeTables.h"
#include "ui/kit/lists/KListItemBase.h"

// A row of an attribute list: "Attack: 1523", "Critical rate: 12.34%".
class AttribiteItem : public ItemOf<Ref<GameData::battle_attrs_config>> {
  CLASS(AttribiteItem, KListItemBase);
  void Refresh() override;

 protected:
  virtual double value() const;  // that of the player; what exceeds a cap may count for another attribute

 private:
  Child<eng::Text> _attributeLabel{this, "Label_txtshuxing"};
  Child<eng::Text> _attributeValueLabel{this, "Label_txtshuxingshuzhi"};
};

// The same for the other player whose card is open.
class ChatAttribiteItem : public AttribiteItem {
  CLASS(ChatAttribiteItem, AttribiteItem);

 protected:
  double value() const override;
};

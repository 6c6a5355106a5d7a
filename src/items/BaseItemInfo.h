#pragma once
#include "items/BaseItemData.h"
#include "protocol/items.h"

// A stack of items as the server tells it, with its kind. ItemInfoCreator makes stacks, also those that are only shown.
// A bag replaces the stack of a cell at every change: don't keep one to learn its later count.
class BaseItemInfo : public IItem {
  CLASS(BaseItemInfo, IItem);
  FIELD(0, Ref<PbCellItem>, CellItem);
  FIELD(0, Ref<BaseItemData>, ItemData);  // none where the scripts' class gave no kind
  FIELD(0, bool, UseOrSell);
  FIELD(0, int32_t, BagTypeForCombine, -1);  // the bag that a material of a synthesis comes from

  BaseItemInfo() = default;  // for classes that make their own content
  explicit BaseItemInfo(const Ref<PbCellItem>& pbCellItem, bool runLua = false);
  void made() override;
  void Dispose() final;  // and its kind
  virtual Ref<BaseItemInfo> GetItemInfo();
  virtual Ref<BaseItemData> CreateItemData();

  // Of this very stack.
  int32_t Id() const final { return int32_t(item().item_id); }
  int32_t GridPosition() const;    // its cell, from 1 on; 0 when it is only shown
  int64_t StackCount() const;      // experience and gold that grow with the level: what they are worth to the player
  void StackCount(int64_t count);  // in place of the server's; -1 returns to that
  bool IsBind() const;
  uint32_t OutDateTimeStamp() const;  // in the server's seconds; 0: never
  bool isBatchUse() const;
  bool isBroken() const;

  // Of its kind.
  virtual std::string Name() const;
  virtual std::string ColorName() const;
  virtual std::string Description() const;
  virtual std::string GetDesc(int32_t field) const;
  virtual bool IsForbid() const;
  int32_t Type() const;
  int32_t Icon() const;
  int32_t Quality() const;
  int32_t StarLevel() const;
  int32_t UseType() const;
  int32_t PreviewFunction() const;
  std::string TypeName() const;
  std::string Story() const;
  std::string Channel() const;
  std::string AttriDescription() const;
  int64_t MaxStackCount() const;
  std::string ShortStackCount() const;  // the kind's count, not this stack's
  ItemPrice SellPrice() const;
  ItemPrice BuyPrice() const;
  Ref<IntIntDictionary> UseLimit() const;
  Ref<IntIntDictionary> UseEffect() const;
  bool CanBatch() const;
  bool CanGoonUse() const;
  bool CanInlay() const;
  // For scripts: the first entry of "BuyPrice" or "SellPrice", as the table's "Key" and "Value".
  void GetFirstElement(const std::string& type, const Ref<AnyMap>& table) const;

  FIELD(0, Ref<script::ScriptTable>, luaScritp);  // its object in the scripts; may be none

 protected:
  PbItem& item() const { return *CellItem->item_data; }
  // The kind, where the class has made it itself.
  template<class Kind> Ref<Kind> kindAs() const { return cast<Kind>(ItemData); }

 private:
  Ref<BaseItemData> kind() const;

  int64_t stackCount_ = -1;
  bool runLua_ = false;
};

using ItemStacks = Ref<List<Ref<BaseItemInfo>>>;

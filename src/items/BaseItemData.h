#pragma once
#include "items/itemTypes.h"
#include "tables/cells.h"

// Amounts by the item id of their currency. The first entry is the one that is shown and paid.
using ItemPrice = Ref<ById<int64_t>>;

class IBaseItem : public Object {
  CLASS(IBaseItem, Object);
};

// A kind of item or a stack of one.
class IItem : public IBaseItem {
  CLASS(IItem, IBaseItem);
  virtual int32_t Id() const = 0;
  virtual void Dispose() = 0;  // lets go of its object of the scripts; it goes on answering
};

// What can be said about an item without owning it: ItemDataCreator::Create(id)->Name(). This class itself gives the
// neutral answers, or those of the scripts' class for its item type: "S_Name" for Name, and so on.
class BaseItemData : public IItem {
  CLASS(BaseItemData, IItem);
  explicit BaseItemData(int32_t id, bool runLua = false) : id_(id), runLua_(runLua) {}
  void made() override;

  int32_t Id() const final { return id_; }
  void Id(int32_t id) { id_ = id; }
  void Dispose() final;

  virtual std::string Name() const;
  virtual std::string ColorName() const;  // in the colour of its quality
  virtual int32_t Type() const;           // a BagItemType
  virtual int32_t SubType() const;
  virtual int32_t Icon() const;
  virtual int32_t Quality() const;
  virtual int32_t StarLevel() const;
  virtual std::string Description() const;
  virtual std::string GetDesc(int32_t field) const;
  virtual std::string Story() const;
  virtual std::string AttriDescription() const;
  virtual std::string Channel() const;  // where it is obtained
  virtual int32_t PreviewFunction() const;

  // Some kinds answer none for these four.
  virtual ItemPrice SellPrice() const;
  virtual ItemPrice BuyPrice() const;
  virtual Ref<IntIntDictionary> UseLimit() const;
  virtual Ref<IntIntDictionary> UseEffect() const;

  virtual int64_t StackCount() const;  // the count to show with it
  virtual void StackCount(int64_t count);
  virtual int64_t MaxStackCount() const;
  std::string ShortStackCount() const;

  virtual int32_t UsageLevelRequired() const;
  virtual int32_t UsageVipLevelRequired() const;
  virtual int32_t UseType() const;  // an ItemUseType
  virtual bool CanBeUsed() const;
  virtual bool CanBatch() const;
  virtual bool CanGoonUse() const;  // after a use the next one is offered
  virtual bool CanInlay() const;
  virtual bool IsBind() const;
  virtual bool IsForbid() const;
  virtual bool IsBroadcast() const;

  std::string ToString() const;

 protected:
  int64_t stackCount_ = 0;

 private:
  template<class R, class... A> R askScript(const char* function, R otherwise, A... arguments) const;
  ItemPrice askPrice(const char* function) const;
  Ref<IntIntDictionary> askCell(const char* function) const;

  FIELD(0, Ref<script::ScriptTable>, luaScritp);
  int32_t id_;
  bool runLua_;
};

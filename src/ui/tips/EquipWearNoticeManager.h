#pragma once
#include "core/Singleton.h"
#include "protocol/items.h"
#include "ui/tips/functions/ToolTipsFunction.h"
#include "ui/tips/toolTipsData.h"

// A piece that is offered, and what the button of the offer does.
class EquipNoticeTipWrapper : public Object {
  CLASS(EquipNoticeTipWrapper, Object);
  FIELD(0, Ref<EquipToolTipsDataWrapper>, EquipToolTipsWrapper);
  FIELD(0, Ref<ModuleCommonUI::ToolTipsFunction>, ToolTipsFunction);
};

// Offers a piece of equipment that has come into the bag and is better than the worn one: one offer for each place.
// The panel EquipWear shows an offer, removes it and asks for the next.
class EquipWearNoticeManager : public Object, public Singleton<EquipWearNoticeManager> {
  CLASS(EquipWearNoticeManager, Object);
  using Offer = Ref<EquipNoticeTipWrapper>;
  FIELD(0, std::vector<Offer>, rechargeOffers);  // of the scripts; they come first
  void UpdateGrid(const Ref<PbCellOption>& cellOption);
  void CheckAndAddNotice(const Ref<PbCellOption>& cellOption);
  void CheckAndRemoveNotice(const Ref<PbCellOption>& cellOption);
  void CheckRechargeNotice();
  void TryShowNextNotice();
  EquipWearNoticeManager::Offer GetNextNotice();
  void RemoveNotice(const Offer& offer);
  void OnLeaveWorld();
  // Makes the offer name the cell in which its piece lies now. False: the bag has no such piece any more.
  static bool follow(const Offer& offer);

 private:
  void dropOffersOfLostPieces();
  OrderedMap<int32_t, Offer> offers_;  // by sub-type
};

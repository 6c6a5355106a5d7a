/*
 * Fills the first page of the card from the player in ChatData. Refresh closes the details, then
 * hands the pieces to the equipment grid, the names to their labels and the whole record to the
 * figure, and ends with scores and attribute lists. The attributes come from other shared data,
 * ChatData->AttrsData and RoleInfoDataManager, so these have to be up to date before Refresh runs.
 */
#include "features/chat/card/ChatRoleInfoView.h"

#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "features/character/RoleInfoDataManager.h"
#include "features/character/sheet/attributeItems.h"
#include "features/chat/ChatData.h"
#include "items/itemCreators.h"
#include "items/itemTypes.h"
#include "kernel/Method.h"
#include "tables/combat/attributeTables.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerDataManager.h"

namespace ModuleChat {

DESCRIBE(ChatEquipGridView, ChatAvatarModelView, ChatRoleInfoView)

// ---- Equipment and figure

void ChatEquipGridView::OnCreate() {
  // Each child of this node is a slot, and its second child becomes the grid, so a slot in the
  // template needs at least two children.
  for (int32_t i = 0; i < node().childCount(); i++)
    _itemGridList.push_back(GetChild(i)->child(1)->add<ModuleBag::EquipBagGrid>());
}

void ChatEquipGridView::Refresh(const Ref<Pieces>& equipDataDic) {
  SCRIPTED(Refresh, equipDataDic);
  for (size_t i = 0; i < _itemGridList.size(); i++) {
    // Slots count from 0 but cells from 1: slot 0 shows cell 1. A slot without a piece is cleared,
    // or it would still show that of the player before.
    const auto piece = equipDataDic->entries.get(int32_t(i) + 1);
    if (!piece) {
      _itemGridList[i]->Clear();
      continue;
    }
    _itemGridList[i]->SetItemDataWithBaseItemInfo(piece);
    _itemGridList[i]->Context = PanelName::Chat;
  }
}

void ChatAvatarModelView::OnCreate() {
  constexpr float kInFront = -1000;
  eng::Node& weapon = _magicModel.node();
  // Only the depth changes; x and y stay as the template has them.
  weapon.localPos({weapon.localPos().x, weapon.localPos().y, kInFront});
}

void ChatAvatarModelView::Refresh(const Ref<PbChatAvatarInfo>& avatarInfo) {
  SCRIPTED(Refresh, avatarInfo);
  const auto& player = *avatarInfo;
  const auto vocation = int32_t(player.vocation);
  _roleModel->LoadAvatarModelWithAllEquip(vocation, int32_t(player.cloth_dress_id), int32_t(player.wing_dress_id), 0,
                                          int32_t(player.great_weapon_dress_id), int32_t(player.weapon_dress_id),
                                          int32_t(player.soulcalibur_dress_id), nullptr, 0, true);
  // An id of 0 means that there is none: the model is hidden and nothing is loaded, which also
  // covers one left from another player.
  _magicModel.show(player.magic_weapon_dress_id != 0);
  if (player.magic_weapon_dress_id != 0)
    _magicModel->LoadEquipModelAlone(int32_t(player.magic_weapon_dress_id), vocation, EquipmentType::MagicTreasure);
}

// ---- The page

void ChatRoleInfoView::OnCreate() {
  for (const auto* list : {&_basePropList, &_seniorPropList}) {
    (*list)->SetColumns(2);
    (*list)->SetGap(10, 100);
  }
  HidePropDetail();
  _vip.show(false);
}

void ChatRoleInfoView::Refresh() {
  SCRIPTED(Refresh);
  HidePropDetail();  // they are those of the player who was looked at before
  const auto player = ofPlayer<ChatData>()->pbChatAvatarInfo;
  // The details are closed by now even if there is no player; the rest of the page then keeps its
  // contents.
  if (!player) return;
  showPieces(*player);
  showPeople(*player);
  _fightValue->text(toText(player->extra<uint64_t>("fight_64")));
  _avatarModelView->Refresh(player);
  showAttributes();
}

void ChatRoleInfoView::showPieces(const PbChatAvatarInfo& player) {
  // A new map each time, so nothing is left from an earlier player. Without a bag it stays empty,
  // and the grid clears all its slots.
  const auto pieces = make<ChatEquipGridView::Pieces>();
  if (player.bag)
    for (const auto& cell : player.bag->items)
      if (const auto item = ItemInfoCreator::CreateItemInfoByPbCellItem(cell))
        pieces->entries.set(int32_t(cell->cell_idx), item);
  _equipGridView->Refresh(pieces);
}

void ChatRoleInfoView::showPeople(const PbChatAvatarInfo& player) {
  constexpr int32_t kGuild = 12014, kSeasonGuild = 300701, kPartner = 55019;
  const bool isInSeason = GameOfTheSeasonManager::IsInSeason();
  // The labels are hidden when the name is empty, since the text set below would then be a bare
  // heading.
  _allianceName.show(!player.alliance_name.isEmpty());
  _allianceName->text(ExtensionUtil::ToLanguage(isInSeason ? kSeasonGuild : kGuild) + player.alliance_name.str());
  _mateName.show(!player.fere_name.isEmpty());
  _mateName->text(ExtensionUtil::ToLanguage(kPartner, player.fere_name));
}

void ChatRoleInfoView::showAttributes() {
  constexpr int32_t kAttackText = 2388, kSurvivalText = 2389, kAttackScore = 10001, kSurvivalScore = 10002;
  const auto data = PlayerDataManager::Instance();
  // Scores are shown as whole numbers, with the fraction cut off, not rounded.
  const auto score = [&](int32_t attribute) { return trunc64(data->ChatData->AttrsData->GetAttribute(attribute)); };
  _attackScoreLabel->text(ExtensionUtil::ToLanguage(kAttackText, score(kAttackScore)));
  _survivalScoreLabel->text(ExtensionUtil::ToLanguage(kSurvivalText, score(kSurvivalScore)));

  const auto attributes = data->RoleInfoDataManager->BaseRoleAttributeList;
  // Takes the first rows of a subtype in the order of the list and skips the rest: of 10 base rows
  // the first 8 are shown. In two columns that makes at most 4 lines of base and 3 of senior
  // attributes.
  const auto firstOf = [&](int32_t subtype, size_t most) {
    std::vector<Ref<GameData::battle_attrs_config>> rows;
    for (const auto& row : *attributes)
      if (row->subtype() == subtype && rows.size() < most) rows.push_back(row);
    return rows;
  };
  _basePropList->Fill<ChatAttribiteItem>(firstOf(AttributeType::Base, 8));
  _seniorPropList->Fill<ChatAttribiteItem>(firstOf(AttributeType::Senior, 6));
}

void ChatRoleInfoView::ShowPropDetail() {
  SCRIPTED(ShowPropDetail);
  PanelManager::Instance()->SetDirtyContainer(1, &*_propDetailContainer);  // the back key closes it before the card
  _basePropDetailList->Fill<ChatAttribiteItem>(ofPlayer<RoleInfoDataManager>()->AdditionRoleAttributeList);
  const eng::Node& list = _basePropDetailList.node();
  // Measured after Fill, because the height depends on the number of rows.
  const float height = _basePropDetailList.node().makeRect().height();
  // Both backgrounds follow the list: at a height of 200 the backdrop gets 235. The other also
  // covers the distance of the list from the top, so with the list at y = -40 it gets 200 + 20 +
  // 40 = 260.
  detailBackdrop_->makeRect().setHeight(height + 35);
  _propDetailBg->makeRect().setHeight(height + 20 - list.localPos().y);
}

}  // namespace ModuleChat

/*
 * Fills the parts that the marriage windows share: the top bar, the mark of the sex, the card of a
 * player and the figure with its model. The local player's data comes from PlayerAvatar, while a
 * partner's comes in as a PbModelInfo. The sex of a card follows from the vocation; a figure's
 * follows from the local player, the partner being of the other one.
 */
#include "features/marriage/marryParts.h"

#include "features/functions/FunctionIdEnum.h"
#include "features/marriage/heartLock.h"
#include "kernel/Method.h"
#include "ui/widgets/people/TessikPlayerUtils.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleMarry {

DESCRIBE(MarryTopView, PlayerInfoView)

MarryTopView::MarryTopView() : FeatureBar(FunctionIdEnum::Marry, "Button_guanbi") {}

void MarryTopView::OnCreate() {
  FeatureBar::OnCreate();
  for (const Found<eng::Image> picture : {flowers_.get(), moreFlowers_.get()})  // what lies beneath them takes the taps
    if (picture) picture->hit = false;
}

void SexMark::show(bool isMan) const {
  man.show(isMan);
  woman.show(!isMan);
}

void PlayerInfoView::SetData(int32_t vocation, const std::string& name) {
  SCRIPTED(SetData, vocation, name);
  head_->SetIconByVocation(vocation);
  name_->text(name);
  // Gender 1 is the man, as in isMan().
  sex_.show(TessikPlayerUtils::GetGender(vocation) == 1);
}

void PlayerInfoView::showPlayer() {
  const auto player = PlayerAvatar::Player();
  SetData(player->vocation, player->name());
}

Figure::Figure(ChildOrigin from)
    : name_(from, "Label_txtwanjiamingzi"),
      sex_(from, "Container_nannv/"),
      model_(from, "Container_modle"),
      manShape_(from, "Container_jianying/Image_nanjianying", kOptional),
      womanShape_(from, "Container_jianying/Image_nvjianying", kOptional) {}

static void dress(const View<ModelComponent>& model, uint32_t vocation, uint32_t cloth, uint32_t greatWeapon,
                  uint32_t weapon) {
  model->LoadAvatarModelWithAllEquip(int32_t(vocation), int32_t(cloth), 0, 0, int32_t(greatWeapon), int32_t(weapon), 0,
                                     nullptr, 0, true);
}

void Figure::showPlayer() const {
  // The model is dressed from the avatar's present equipment, so a change of clothes is seen after
  // the next call.
  const auto player = PlayerAvatar::Player();
  name_->text(player->name());
  sex_.show(isMan());
  dress(model_, player->vocation, player->cloth_dress_id(), player->great_weapon_dress_id, player->weapon_dress_id);
}

void Figure::showPartner(const Ref<PbModelInfo>& look) const {
  constexpr int32_t kNobodyText = 40105;
  // Both are needed: a look without a marriage still gives the silhouette.
  const bool isKnown = look && ofPlayer<MarryData>()->IsMarried();
  name_->text(isKnown ? look->name.str() : ExtensionUtil::ToLanguage(kNobodyText));
  sex_.show(!isMan());
  // The silhouette is of the sex opposite to the local player. An unmarried man sees the woman's;
  // once the partner is known, both are hidden.
  manShape_.show(!isKnown && !isMan());
  womanShape_.show(!isKnown && isMan());
  // Also brings the model back after an earlier call has hidden it, before it is dressed below.
  model_.show(isKnown);
  if (isKnown)
    dress(model_, look->vocation, look->cloth_dress_id, look->great_weapon_dress_id, look->weapon_dress_id);
  else
    model_->ClearModelGameObject();
}

}  // namespace ModuleMarry

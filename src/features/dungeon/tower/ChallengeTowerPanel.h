#pragma once
#include "features/dungeon/CopyData.h"
#include "features/dungeon/hall/HallFunction.h"
#include "features/dungeon/tower/ChallengeTowerScrollView.h"
#include "storage/remembered/PerCharacter.h"
#include "ui/dialogs/hostPanels.h"
#include "ui/widgets/effects/KParticle.h"
#include "ui/widgets/items/RewardRow.h"

namespace ModuleCopy {

// The challenge tower, from two floors above the cleared one down to its base. The floor under the mark shows what it
// gives and which runes lie ahead; only the next floor to clear can be started.
class ChallengeTowerPanel : public HostedPage {
  CLASS(ChallengeTowerPanel, HostedPage);
  using Rows = Ref<List<Ref<ZodiVezuzurUvaziData>>>;
  void OnCreate() override;
  void Init();
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void EnableCanvas() override;
  void OnClose() override;

  void OnGetMissionTypeLevel();
  void RefreshContent();
  void RefreshTowerData();
  void SetDataList(const Rows& list);

  void OnSelectedChanged(KList* list, int32_t index);
  void RefreshRewardContent();
  void RefreshRuneContent();
  void RefreshBtnStartStatus();
  void OnClickStart();

 private:
  Child<eng::Node> body_{this, "Container_shilianzhita"};
  View<ChallengeTowerScrollView> tower_{body_, "Container_taceng/ScrollView_liebiao",
                                        &ChallengeTowerPanel::OnSelectedChanged};
  Child<eng::Image> mark_{body_, "Image_xuanzhongzhuangtai"};
  View<KParticle> arrow_{body_, "Container_arrow/fx_ui_tiaozhanta"};

  Child<eng::Node> details_{body_, "Container_xiangqing"};
  Child<eng::Text> note_{details_, "Label_txtgengxin"};
  Child<eng::Node> rewardBlock_{details_, "Container_tonguanjiangli2"};
  Child<eng::Text> rewardTitle_{rewardBlock_, "Label_txttongguancengjiangli"};
  RewardRow rewards_{rewardBlock_, 2};
  Child<eng::Node> runeBlock_{details_, "Container_tonguanjiangli1"};
  Child<eng::Text> runeTitle_{runeBlock_, "Label_txttongguancengjiangli"};
  Child<eng::Text> runeNote_{runeBlock_, "Label_txtjianglishuoming"};
  View<RewardItem> leftCell_{runeBlock_, "Container_wupin0"};
  View<RewardItem> rightCell_{runeBlock_, "Container_wupin1"};
  View<RewardItem> middleCell_{runeBlock_, "Container_wupin2"};
  Child<KButton> start_{details_, "Button_kaishitiaozhan", &ChallengeTowerPanel::OnClickStart};
  Child<eng::Text> startLabel_{start_, "label"};

  CharacterMark character_;
  int32_t cleared_ = 0;
  int32_t runeSlotIcon_ = 104;
  Rows rows_ = make<List<Ref<ZodiVezuzurUvaziData>>>();  // from the top
  Ref<ZodiVezuzurUvaziData> selected_;                   // always a floor; none before the server's first answer
};

}  // namespace ModuleCopy

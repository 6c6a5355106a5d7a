-- Achievements, the handbook and the change of vocation, as the player uses them.

play "lib/fresh"
local features = play "lib/features"
local player, data, panels = client.PlayerAvatar.Player, client.PlayerDataManager.Instance, client.PanelManager.Instance
local EXPERIENCE = 60
local GROWTH, VOCATION, WOLF_CARD, BOAR_CARD, BEAR_CARD, STAR_STONE = 170, 147, 5101, 5102, 5103, 5110

replace("Modules.Data.TaskData.AutoTaskFollow", function() end)  -- else his story slays the wolves meanwhile

local function open(name)
  features.open(GROWTH)
  tap(name)
end
local function close(panel)
  client.ExtensionUtil.Close(client.PanelName[panel])
  expect(function() return not panels:IsPanelShowing(client.PanelName[panel]) end, "the end of the panel " .. panel)
end
local function seeSuccess(name)
  see(name)
  wait(0.5)
  stage("the vocation " .. name)
  close "ChangeVocationSuccess"
end

local function slayWolf()
  local id = server.wolf(0, 2, 10)
  local function wolf() return client.TessikWorld.GetEntity(id) end
  expect(function() return wolf() and wolf().actor end, "the wolf")
  player.skillLockManager:OnTouchEntity(id)
  expect(function() return player.skillManager:CanDo(101) == 0 end, "the end of the cool-down")
  client.PlayerCommandManager.Instance:PlaySkill(1, 0)
  expect(function() return not wolf() or wolf():IsDeath() end, "the death of the wolf")
end

-- The first wolf brings a banner. The rewards wait, with a dot, until they are drawn.
slayWolf()
see "First wolf"
stage "banner"
open "Achievements"
see "All points"
stage "overview of the achievements"
tap "Container_bottom/ScrollView_chengjiu/mask/content/item_0"
tap "Wolves"
see "Defeat a wolf"
stage "achievements"
tap "Button_lingqu"
expect(function() return data.AchievementData:GetSingleAchievementState(1) == 3 end, "the reward")
tap "Container_bottom/ScrollView_chengjiu/mask/content/item_0"
see "Container_ContentSecondView"
tap "Overview"
see "Reach 10 points: 10/10"
tap "Button_lingqu"
expect(function() return not data.AchievementData:CheckNotice() end, "the end of the dot")
press "Escape"  -- the banner, which waits unseen for the next name, leaves the key to the panel
gone "All points"

-- Two cards, their combination, and a second level. A card that he has too often buys one of a lower level.
open "Handbook"
see "From level 5 on"
server.give(EXPERIENCE, 40000)
gone "From level 5 on"
for card, count in pairs { [WOLF_CARD] = 3, [BOAR_CARD] = 1, [BEAR_CARD] = 1 } do server.give(card, count) end
expect(function() return data.HandbookDataManager:GetItemNumById(BEAR_CARD) == 1 end, "the cards")
see "Boar"
stage "handbook"
local function activate(card, id)
  tap(card)
  see "Container_HandbookCardPanel"
  tap "Container_HandbookCardPanel/Container_tanchuang/Button_jihuo"
  expect(function() return data.HandbookDataManager:GetCardLevel(id) == 1 end, "the card " .. id)
end
activate("Wolf", 1)
tap "Container_HandbookCardPanel/Container_tanchuang/Button_tisheng"
expect(function() return data.HandbookDataManager:GetCardLevel(1) == 2 end, "the second level")
stage "card"
close "HandbookCard"
activate("Boar", 2)
close "HandbookCard"

tap "Button_tujianzuhe"
see "Hunters of the meadow"
tap "Button_jihuo"
expect(function() return data.HandbookDataManager:GetCombinationLevel(1) == 1 end, "the combination")
stage "combinations"
tap "Heath"
see "Hunters of the heath"
close "HandbookCombine"

tap "Bear"
tap "Button_kapaiduihuang"
see "You own 1"
tap "Container_duihuan1/ScrollView_wupin/mask/content/item_0"
stage "exchange"
tap "Container_duihuan/Container_middleCenter/Button_tisheng"
tap "Container_MessageBox/Container_middleCenter/Button_queding"
expect(function() return data.HandbookDataManager:GetItemNumById(BEAR_CARD) == 0 end, "the exchange")
close "HandbookCard"
tap "Button_tujianbeibao"
see "Container_HandbookBagPanel"
wait(0.3)
stage "bag of cards"
close "HandbookBag"
close "Handbook"

-- The second level of his vocation comes by two tasks, which leave the tracker to the story.
see "First hunt"
open "Vocation"
see "Go there"
wait(0.3)
stage "vocation"
tap "Go there"
expect(function() return not panels:IsPanelShowing(client.PanelName.ChangeVocation) end, "the way")
player.fight_ai_mode = client.FIGHT_AI_MODE.FIGHT_FREE_MODE
slayWolf()
open "Vocation"
tap "Hand in"
see "Proof of strength"
slayWolf()
tap "Change"
expect(function() return player.vocation_level == 2 end, "the second level")
seeSuccess "Fighter"
expect(function() return not client.GameData.Function.IsNotice(VOCATION) end, "the end of the dot")

-- The fourth one by stars, for a stone or for experience.
server.set { vocation_level = 3, exp = 300 }
seeSuccess "Veteran"
open "Vocation"
see "Stars lit: 0 of 2"
stage "stars"
tap "Container_zhuanzhijingdu0/Container_jingdu0/Container_tubiao"
see "To the shop"
server.give(STAR_STONE, 1)
see "First star"
wait(0.2)
stage "a star"
tap "Light the star"
see "Stars lit: 1 of 2"
tap "Container_zhuanzhijingdu0/Container_jingdu1/Container_tubiao"
see "To the shop"
stage "a star without its stone"
tap "Use experience"
tap "Container_SeniorChangeVocation/Container_zhuanzhi/Button_zhuanzhi"
expect(function() return player.vocation_level == 4 end, "the fourth level")
seeSuccess "Champion"

-- Another one's success is his own.
local other = server.company("Avatar", 1)
local function levelOfOther() return client.TessikWorld.GetEntity(other).vocation_level end
expect(function() return client.TessikWorld.GetEntity(other) end, "the other one")
for level = 2, 3 do
  server.alter(other, { vocation_level = level })
  expect(function() return levelOfOther() == level end, "the other one's level")
end
wait(1)
same(panels:IsPanelShowing(client.PanelName.ChangeVocationSuccess), false)

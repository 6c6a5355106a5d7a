-- A life in a guild: looked for, founded, with members, a notice, a depot, skills, envelopes and a boss, and left.

play "lib/fresh"
local run = play "lib/run"
local functions, player = client.GameData.function_helper, client.PlayerAvatar.Player
local guilds = client.Modules.Mgr.GuildManager.Instance
local function open(id, ...) functions.Navigate(functions.GetFunction(id), { ... }) end

local JOIN, HOME, DEPOT, SKILLS, ACTIVITIES = 88, 84, 85, 86, 87
local list = "ScrollView_lianmeng"

open(JOIN)
see "Silver Hands"
see "Stone Tower"
wait(0.5)
stage "guilds to join"
tap(list .. "/mask/content/item_0/Button_shenqing")
see "Applied"
for _ = 1, 4 do drag(list, 0, 700) end
expect(function() return #guilds.guildData.allianceData > 10 end, "more guilds")

-- The medal that it takes is sold for gold.
server.set { money_gold = 900 }
tap "Container_jiarulianmeng/Button_chuangjian"
tap "Buy"
see "Container_MallPanel"
see "Founder's medal"
wait(0.5)
stage "the medal in the mall"
tap "Container_MallPanel/Container_top/Button_gunbi"
see "Too little"
server.founder()
gone "Too little"
write("Container_chuangjianlianmeng/Container_mingcheng/Input_validateInput", "BraveGeese")
wait(0.5)
stage "founding"
tap "Container_chuangjianlianmeng/Button_chuangjian"
see "BraveGeese"
see "Notice"
wait(0.5)
stage "at home"

tap "Change"
rewrite("Container_xuanyan/Input_validateInput", "Be kind to geese.")
tap "Save"
see "Change"
local gold = player.money_gold
tap "Container_lianmengzhuye/Button_lingqu"
expect(function() return player.money_gold == gold + 500 end, "the salary")

see "Toggle_biaoqian2/image/Spotlight"
tap "Apply"
see "Bertram"
wait(0.5)
stage "applicants"
server.refuse("ACTION_ALLIANCE_SET_APPLY_REQ", 2705)
tap "Toggle_zidong"
see "That can't be done with it"
gone "That can't be done with it"
tap "Container_shenqing/Button_shezhi"
tap "Container_zidongshezhi/Container_dengji/Button_jia"
tap "Container_zidongshezhi/Button_baocun"
tap "Toggle_zidong"  -- it has switched itself back, and keeps what he has just saved
expect(function()
  local setting = guilds.guildData.pbAllianceSetting
  return setting.is_auto_open == 1 and setting.lowest_level == 2
end, "the open door")
tap "Accept all"
see "Nobody has applied."
gone "Toggle_biaoqian2/image/Spotlight"
tap "Members"
see "Bertram"
wait(0.5)
stage "members"
tap "Clara"
tap "Make officer"
see "Officer"
tap "Clara"
tap "Expel"
see "Expel Clara from the guild?"
tap "Cancel"
press "Escape"
tap "Fight ranking"
see "Your guild is among the first three"
tap "OK"
see "Clara"
local power = 0
for _, member in ipairs(guilds.guildData.fightRankData) do power = power + member.member_fight end
see(tostring(power))
wait(0.5)
stage "ranking"
tap "Guilds"
see "The strongest guilds"
wait(0.5)
stage "ranking of the guilds"

open(DEPOT)
tap "Donate"
see "Donate equipment"
wait(0.5)
stage "what one can donate"
for count = 1, 3 do
  tap "Container_juanxian/ScrollView_zhuangbei/mask/content/item_0"
  wait(0.5)
  if count == 1 then stage "a piece" end
  tap "Donate"
  expect(function() return player.alliance_pkg_score == 50 * count end, "the score")
  answered()  -- the piece leaves the list
end
tap "Container_juanxian/Button_gunbi"
see "Practice gave"
wait(0.5)
stage "the depot"

-- What everybody may take for his score.
local depot = "Container_lianmengcangku/ScrollView_zhuangbei/mask/content/item_"
tap(depot .. 0)
see "Exchange"
stage "to be exchanged"
tap "Exchange"
expect(function() return player.alliance_pkg_score == 140 end, "the price")
see "took"
tap(depot .. 0)
tap "Container_goumai/Container_shuliang/Button_jia"
press "Escape"
tap(depot .. 1)
see "Exchange"
same(guilds.guildData.exchangeNum, 1)  -- two potions are wanted no longer, and of a sword there is one
press "Escape"

-- Marked pieces are cleared, and only those.
tap "Clear"
tap(depot .. 0)
see "This one stays for everybody."
tap(depot .. 1)
tap(depot .. 3)
wait(0.5)
stage "marked"
local kept = guilds.guildData.allianceDepotList[3].GridPosition
tap "Destroy"
see "Destroy all marked items?"
tap "OK"
expect(function() return #guilds.guildData.allianceDepotList == 2 end, "the cleared depot")
same(guilds.guildData.allianceDepotList[2].GridPosition, kept)
see "cleared the depot"

open(SKILLS)
see "Might"

-- The second level costs 300. A tap that comes together with the late answer for the first was meant for its 100.
local line, learn = client.TessikEngine.RPC.ServerProxy.Instance, placeOf "Learn"
server.set { alliance_contribution = 1000 }
line.pauseHandleData = true
tap(learn)
wait(0.5)
line.pauseHandleData = false
tap(learn)
see "Might  Lv.1"
answered()
same(player.alliance_contribution, 900)
wait(0.5)
stage "skills"

server.envelope(100, 3)
open(HOME, "4")
tap "ScrollView_hongbao/mask/content/item_0/Button_fa"
see "Send a red envelope"
wait(0.5)
stage "an envelope"
tap "Button_fasong"
gone "Send a red envelope"
tap "ScrollView_hongbao/mask/content/item_0/Button_qiang"
see "Shares taken"
tap "Container_chakanhongbao/Button_gunbi"
wait(2)  -- Bertram and Clara take theirs, too
tap "Who has got what"
see "Bertram"
see "Shares taken: 3 of 3"
wait(0.5)
stage "shares"
tap "Container_chakanhongbao/Button_gunbi"

open(ACTIVITIES)
see "0 of 5"
server.give(4002, 3)
see "10"
tap "Give stones"
see "Stones of the guild: 5 of 5"
same(client.GameData.item_helper.GetMyMoneyCountByItemId(4002), 5)  -- he keeps what the boss doesn't take
wait(0.5)
stage "the boss"
tap "Open"
see "The boss is here!"
answered()  -- the notice for all members has come, too
tap "Enter"
see "Rewards"
gone "Container_DailyForecastPanel"
gone "Button_hongbao"  -- he has seen the envelope
if not player.is_auto_fight_mode then press "Space" end
expect(function() return guilds.guildData.myDamage > 0 end, "damage of his own")
wait(0.5)
stage "the fight"
tap "Rewards"
see "Rewards by place"
wait(0.5)
stage "the rewards"
tap "Container_paimingjiangli/Button_gunbi"
run.seeVictory()
expect(function() return client.PlayerDataManager.Instance.MailDataManager.NewMailCount == 2 end, "a prize for his place")
run.leave()

wait(1)
open(ACTIVITIES)
see "Challenges left: 2 of 3"

-- The leader hands the guild over before he goes.
open(HOME, "1")
tap "Bertram"
tap "Hand the guild over"
see "Hand the guild over to Bertram?"
tap "OK"
expect(function() return player.alliance_post ~= 1 end, "another leader")
tap "Leave the guild"
see "Do you want to leave the guild?"
tap "Cancel"
gone "Do you want to leave the guild?"
tap "Leave the guild"
tap "OK"
expect(function() return player.alliance_state == 0 end, "no guild")
gone "Leave the guild"
for _, tab in ipairs { HOME, DEPOT, SKILLS, ACTIVITIES } do
  expect(function() return not client.GameData.Function.IsNotice(tab) end, "the end of the red dot " .. tab)
end

-- His old applications have ended. What he has had in the first guild he doesn't have again in the next one.
open(JOIN)
see "Silver Hands"
gone "Applied"
server.founder()
guilds:AllianceCreateReq "NewGeese"
expect(function() return player.alliance_state == 1 end, "his new guild")
same(player.alliance_salary, 1)
expect(function() return #guilds.guildData.pbAllianceApplyerList.applyers == 2 end, "two applicants")
open(ACTIVITIES)
see "Challenges left: 2 of 3"

-- A week later the boss can be called as often as before.
client.PanelManager.Instance:ShowMainUI()
server.clock(17, 12, 0, 0)
open(ACTIVITIES)
see "Challenges left: 3 of 3"
wait(0.5)
stage "the boss a week later"

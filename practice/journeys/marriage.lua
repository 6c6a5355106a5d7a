-- Anna says yes: the wedding, the feast, heart lock and baby, the dungeon for two, the gift boxes, and the divorce.

play "lib/fresh"
local features = play "lib/features"
local functions, player = client.GameData.function_helper, client.PlayerAvatar.Player
local marriage = client.PlayerDataManager.Instance.MarryData
local bag = client.PlayerDataManager.Instance.BagData
local function open(id) functions.Navigate(functions.GetFunction(id), {}) end

local MARRIAGE, BOXES, DUNGEON, HEART_LOCK, BABIES, WEDDING = 163, 165, 167, 168, 169, 175
local FEAST = 4202  -- an instance
local BAG, WORN, HEART_LOCK_ITEM, RED_THREAD = 1, 3, 9999999, 4201

play("lib/hour", 9)
server.befriend("Anna", 300)
server.befriend("Bertram", 20)
server.set { money_gold = 5000, money_diamond = 1000 }

-- Alone at first.
features.open(MARRIAGE)
see "Not married yet"
see "Days married: 0"
wait(0.5)
stage "alone"
tap "Button_qianwangjiehun"
see "The marriage office"
wait(0.5)
stage "the office"
tap "Marry"
see "Take one step after the other."
wait(0.5)
stage "the steps"

-- The proposal.
tap "Button_qiuhun"
tap "Container_xialakuang/Button_xialacaidan"
tap "Anna"
tap "Container_jinyuliangyuan/ScaleImage_sharedZhezhao"
wait(0.5)
stage "the proposal"
tap "Button_quedingqiuhun"
see "You are married!"
see "Anna"
wait(0.5)
stage "married"

-- An hour, and guests.
tap "Book the wedding"
see "Weddings left: 2"
tap "12:00-13:00"
tap "Book it"
see "Hold your wedding at 12:00-13:00?"
tap "OK"
see "at 12:00."
wait(0.5)
stage "booked"
tap "Invite guests"
see "Places left: 3 of 3"
wait(0.5)
stage "friends to invite"
tap "Container_yaoqingbinke/ScrollView_haoyou/mask/content/item_0/Button_yaoqing"
see "Places left: 2 of 3"
tap "Requests"
see "Dorian"
tap "Let in"
see "Places left: 1 of 3"
gone "Let in"
tap "Button_sharedjia"
tap "Container_MessageConfirmBox/Container_tips/Button_agree"
see "Places left: 2 of 4"
wait(0.5)
stage "guests"
tap "Container_yaoqingbinke/Button_guanbi"
tap "Button_yuyuehunli"
see "Booked already"
wait(0.5)
stage "the hour is taken"
tap "Container_yuyuehunli/Button_guanbi"
gone "Wear"
tap "Container_xijieliangyuan/Button_guanbi"

-- The heart lock that came with the proposal has waited for the map.
tap "Wear"
expect(function() return bag:GetBagData(WORN):GetItemNum(HEART_LOCK_ITEM) == 1 end, "the heart lock")

-- The feast.
play("lib/hour", 12)
features.open(WEDDING)
see "Guest list"
wait(0.5)
stage "the invitation"
client.PlayerDataManager.Instance.CopyData.redPacketNum = 3  -- of an earlier feast
tap "Attend"
entered(FEAST)
expect(function() return client.PlayerDataManager.Instance.CopyData.redPacketNum == 0 end, "no red packet yet")
see "People here"
expect(function() return client.PlayerDataManager.Instance.CopyData.exp_num > 0 end, "experience")
same(player.exp >= client.PlayerDataManager.Instance.CopyData.exp_num, true)
local GUEST_OF_HONOUR = 3
expect(function() return client.PlayerDataManager.Instance.TitleData:GetTitleInfo(GUEST_OF_HONOUR) end, "the title of the guests")
wait(1)
stage "the feast"

-- Three red packets for each guest, however often he comes.
local function packets() return client.PlayerDataManager.Instance.CopyData.redPacketNum end
for caught = 1, 3 do
  local packet = expect(function() return client.TessikWorld.GetEntity(server.first("DropItem").id) end, "a red packet")
  packet:BePicked(player.id)  -- the guests may stand in his way
  expect(function() return packets() == caught end, "the red packet " .. caught)
end
local function goHome()
  tap "Leave"
  tap "OK"
  cameHome()
end
goHome()
features.open(WEDDING)
tap "Attend"
entered(FEAST)
expect(function() return packets() == 3 end, "his packets")
same(server.first("DropItem"), nil)
goHome()

-- The heart lock is fed, until he stops.
open(HEART_LOCK)
see "Stage 0, step 1"
tap "Automatic"
see "Stage 0, step 2"
tap "Stop"
see "Automatic"
answered()
local held = bag:GetBagData(BAG):GetItemNum(RED_THREAD)
wait(0.5)
same(bag:GetBagData(BAG):GetItemNum(RED_THREAD), held)
stage "the heart lock"

local function readHeartLock(...)
  tap "Container_xinsuo/Container_wupin"
  for _, line in ipairs { ... } do see(line) end
  wait(0.5)
  stage "what stands on the heart lock"
  press "Escape"
  gone "The token of a marriage."
end
readHeartLock("Husband: " .. player.name, "Wife: Anna")

-- A baby.
open(BABIES)
see "Can be activated"
wait(0.5)
stage "a baby could come"
tap "Activate"
see "Pip  Lv.1"
wait(0.5)
stage "a baby"

-- The dungeon for two. Each entry is dearer than the last one.
local function entryCosts(gold)
  expect(function()
    local price = client.PlayerDataManager.Instance.PriceData.pbPriceList.price_info[1]
    return client.GameData.price_list_helper.GetPrice(price.price_id, price.buy_count) == gold
  end, "an entry for " .. gold)
end
open(DUNGEON)
see "Entries left: 1"
see "Purchases left: 2"
entryCosts(50)
-- Until the answer comes the question still names the old price, at which he gets no second one.
local line = client.TessikEngine.RPC.ServerProxy.Instance
local gold = player.money_gold
tap "Buy an entry"
line.pauseHandleData = true
tap "OK"
gone "Button_queding"
tap "Buy an entry"
see "Button_queding"
line.pauseHandleData = false
see "Entries left: 2"
see "Purchases left: 1"
tap "OK"
answered()
same(player.money_gold, gold - 50)
entryCosts(100)
tap "Invite your partner"
expect(function() return #client.PlayerDataManager.Instance.TeamData:GetTeamMemberList() == 2 end, "the team")
wait(0.5)
stage "the lovers' den"
tap "Container_fuben/Container_middle/Button_anniu4"
tap "Button_querenjinru"
see "The love test"
wait(0.5)
stage "the love test"
press "Escape"  -- it wants a card
tap "Container_yuanfenceshia/Container_item1"
see "You have chosen."
expect(function() return server.loveCard() == 2 end, "the choice")
gone "The love test"
tap "Leave"
tap "OK"
cameHome()

-- Gift boxes: one present deserves another.
open(BOXES)
see "You have no gift box."
tap "Buy one for your partner"
tap "OK"
see "A present of your partner"
see "80 Bound diamonds"
wait(0.5)
stage "gift boxes"
tap "Container_goumailide/Button_lingqu"
expect(function() return marriage.boxInfo.once_get == 1 end, "the first gift")
tap "Container_meitiankeling/Button_lingqu"
expect(function() return marriage.boxInfo.daily_get == 1 end, "today's gift")
same(marriage.IsHavePandoraReward, false)
wait(0.5)
stage "gifts drawn"

-- The titles, and the divorce.
open(MARRIAGE)
see "Anna"
see "Days married: 1"
wait(0.5)
stage "the couple"
tap "Button_qingyuanchenggao"
see "100/100"
wait(0.5)
stage "titles"
tap "Container_qingyuanchenghao/Button_guanbi"
tap "Button_qianwangjiehun"
tap "Part"
see "Babies wait until you marry again."
wait(0.5)
stage "the rules of a divorce"
tap "Container_jiechuguanxi/Button_querenlihun"
see "Do you want to leave Anna?"
tap "OK"
gone "Do you want to leave Anna?"
expect(function() return not marriage:IsMarried() end, "the divorce")
tap "Container_banshichu/Button_guanbi"
open(MARRIAGE)
see "Not married yet"
wait(0.5)
stage "alone again"
open(HEART_LOCK)
readHeartLock "It waits for a marriage."

-- Their baby waits for the next partner.
open(BABIES)
see "Pip  Lv.1"
wait(0.5)
stage "a baby that waits"
tap "Automatic"
see "You aren't married"
client.Modules.Mgr.MarryManager.Instance:MarriagePropose(client.PlayerDataManager.Instance.FriendData.myFriendList[1], 2)
see "You are married!"
tap "Container_jieyuan/Button_guanbi"
open(BABIES)
see "Pip  Lv.1"
tap "Automatic"
see "10/50"

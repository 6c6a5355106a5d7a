-- "Cancel" means no, whatever he has ticked before: nothing is paid unasked, now or later. What he means is heard at once.

play "lib/fresh"
local features, purse = play "lib/features", play "lib/purse"
local HUNT = 114
local QUESTION, DRAW = "Buy the missing", "Container_goumai1/Button_goumai"
local function tickNotAgain() tap "Container_MessageBox/Container_middleCenter/Container_buzaitishi/Toggle_pingbi" end
local function answer(button)
  tap(button)
  gone "Container_MessageBox"
end

-- The hunt's question about missing keys, in place of the panel that sells them.
server.set { money_diamond = 1000, vip_right_level = 1 }
purse.hasDiamonds(1000)
features.open(HUNT)
see "Draws: 0/500"
tap(DRAW)
tap "Container_LotteryBuyKeyPanel/Container_middleCenter/Container_buzaitishi/Toggle_pingbi"
tap "Container_LotteryBuyKeyPanel/Button_close"
gone "Container_LotteryBuyKeyPanel"
tap(DRAW)
see(QUESTION)
tickNotAgain()
stage "not again today"
answer "Button_quxiao"

-- He is asked again, and pays nothing.
tap(DRAW)
see(QUESTION)
purse.hasDiamonds(1000)
tickNotAgain()
answer "Button_queding"
see "Draws: 10/500"
see "Draw again"
local afterOne = client.PlayerAvatar.Player.money_diamond
same(afterOne < 1000, true)

-- A yes holds: each tap of a steady beat draws.
local again, price = placeOf "Draw again", 1000 - afterOne
for _ = 1, 5 do
  hold(again, 0.2)
  see "Draw again"
  wait(0.3)
end
purse.hasDiamonds(1000 - 6 * price)
tap "Container_gongxihuode/Button_gunbitanchuang"

-- The point shop.
tap "Point shop"
local points = client.PlayerAvatar.Player.lottery_money
local buy = placeOf "Container_xunbaoshangcheng/ScrollView_wupinliebiao/mask/content/item_0/Button_goumai"
tap(buy)
see "for 4 points?"
stage "the point shop asks"
answer "Cancel"
answered()
same(client.PlayerAvatar.Player.lottery_money, points)
for i = 1, 3 do
  hold(buy, 0.2)
  see "for 4 points?"
  hold("Button_queding", 0.2)
  expect(function() return client.PlayerAvatar.Player.lottery_money == points - 4 * i end, "purchase " .. i)
end

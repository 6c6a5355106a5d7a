-- Real money and what it brings: diamonds, a package's daily share, the first reward, VIP rights, and an investment.

play "lib/fresh"
local features = play "lib/features"
local TOP_UP, FIRST = 102, 21

local open = client.GameData.function_helper.OpenFunction
local function player() return client.PlayerAvatar.Player end
local function has(purse, count)
  expect(function() return player()[purse] == count end, count .. " of " .. purse)
end
local function tab(place) tap("Container_TabPanel/Container_bottomdown/ScrollView_menuList/mask/content/item_" .. place) end

-- The store's payment is played by the server.
open(TOP_UP)
see "$0.99"
see "60 diamonds"
wait(0.3)
stage "the products"
tap "$0.99"
see "This is not available yet"
press "Escape"
gone "This is not available yet"
see "$0.99"
local diamonds, bound = player().money_diamond, player().money_bind_diamond
see "Once: 1 Supply chest"
server.pay(1)
gone "Once: 1 Supply chest"
has("money_diamond", diamonds + 60)
server.spend(2, 60)
server.pay(3)
has("money_diamond", diamonds + 100)
see "20 bound diamonds a day, days left: 30"
tap "Container_ChargePanel/Container_chongzhi/ScrollView_chongzhi/mask/content/item_2/Button_lingqu"
has("money_bind_diamond", bound + 20)
see "20 bound diamonds a day, days left: 29"
stage "the share is drawn"

-- VIP: the card comes out of the mall, and asks to be used.
tab(1)
see "Buy this card"
wait(0.3)
stage "without VIP rights"
tap "Buy this card"
has("money_diamond", diamonds)
tap "Container_ItemUsePanel/Container_tips/Container_container/Button_shiyong"
gone "Container_vipweikaiqi"
see "8% market tax"
see "Each day in the game brings 10 VIP experience."
wait(0.3)
stage "VIP rights"
tap "VIP 3"
see "5% market tax"
tap "VIP 1"
see "8% market tax"
tap "Prolong"
see "VIP card for a year"
wait(0.3)
stage "cards to prolong them"
tap "Container_viptips/Container_content/Button_gunbitanchuang"
gone "VIP card for a year"

-- An investment.
server.pay(2)
has("money_diamond", diamonds + 300)
tab(2)
see "You have not invested yet."
wait(0.3)
stage "investments"
tap "Invest"
see "Invest 300 diamonds?"
local vipExp = player().vip_exp
tap "Button_queding"
has("money_diamond", diamonds)
has("vip_exp", vipExp + 30)
see "You have invested 300 diamonds."
tap "Container_touzi/ScrollView_wupinliebiao/mask/content/item_0/Button_lingqu"
has("money_bind_diamond", bound + 220)
stage "invested"

tab(3)
see "Invest 50 diamonds"
wait(0.3)
stage "the monthly investment"

-- The second day's share comes at midnight, also for who looks on.
server.give(2, 50)
tap "Invest"
tap "Button_queding"
has("money_diamond", diamonds)
server.endDay()
local days = client.PlayerDataManager.Instance.InvestmentData.MonthInvestmentDataList
expect(function() return days[3].Status == 3 end, "the share of the second day")
tap "Container_yuekatouzi/ScrollView_wupinliebiao/mask/content/item_2/Button_lingqu"
has("money_bind_diamond", bound + 240)
features.back()

-- The reward for the first top-up.
open(FIRST)
see "Collect it"
wait(0.3)
stage "the first reward"
tap "Collect it"
gone "Collect it"

-- The first hour of another day brings VIP experience. On a slow line two of them begin before he comes back.
local exp, hero = player().vip_exp, player().name
server.nextTime(3, 1200)
server.nextTime(4, 1200)
server.change(hero)
if isSlow() then
  expect(function() return player().vip_exp > exp end, "the days' experience")
else
  has("vip_exp", exp + 10)
end

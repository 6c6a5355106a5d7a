-- Prices change while he shops. He pays what he is shown, and is told once of a price that he hasn't seen.

play "lib/fresh"
local purse, features = play "lib/purse", play "lib/features"
local HUNT, GAMES, TOP_UP = 114, 4500, 102
local DIAMONDS, KEY = 2, 4601
local BOUNTY, PRICE_OF_A_BOUNTY = 101, 1472
local KEYS, CARD, SALE, COUPON_SALE = 4601, 5, 1, 11  -- their rows

-- An update comes: both sides read their table anew.
local function update(name, id, cells)
  local row = CSharpGetLuaConfig.GetInstance().S_GetLuaConfigById(name, id)
  for column, cell in pairs(cells) do row[column] = cell end
  client.GameData.XMLManager[name] = nil
  server.update(name, id, cells)
end
local function sellFor(id, diamonds) update("market_data", id, { price = { { DIAMONDS }, { diamonds } } }) end

server.set { level = 10, money_diamond = 1000 }
purse.hasDiamonds(1000)

-- A card, which asks for nothing more.
sellFor(CARD, 110)
client.GameData.function_helper.OpenFunction(TOP_UP)
tap "Container_TabPanel/Container_bottomdown/ScrollView_menuList/mask/content/item_1"
see "110"
tap "Buy this card"
purse.hasDiamonds(890)
tap "Container_ItemUsePanel/Container_tips/Container_container/Button_shiyong"
tap "Prolong"
see "110"
sellFor(CARD, 120)
local buy = "Container_viptips/Container_content/ScrollView_wupinliebiao/mask/content/item_0/Button_goumai"
tap(buy)
see "The price has changed"
see "120"
stage "the new price of a card"
tap(buy)
purse.hasDiamonds(770)
tap "Container_viptips/Container_content/Button_gunbitanchuang"
features.back()

-- Keys for the treasure hunt.
sellFor(KEYS, 4)
features.open(HUNT)
server.spend(KEY, purse.owns(KEY))
purse.has(KEY, 0)
gone "The price has changed"
tap "Container_goumai1/Button_goumai"
see "Container_LotteryBuyKeyPanel"
see "36"
stage "the new price of keys"
tap "Container_LotteryBuyKeyPanel/Container_middleCenter/Button_goumai"
see "Bought"
purse.hasDiamonds(734)
tap "Container_xiaotanchuang/Button_queren"
features.back()

-- A flash sale asks while its price changes.
features.open(GAMES)
tap "Flash sale"
local offer = "Container_xianshimiaosha/ScrollView_miaosha/mask/content/item_0/"
tap(offer .. "Button_goumai")
see "Pay 5"
update("flash_sell", SALE, { price = 6 })
tap "Container_MessageBox/Container_middleCenter/Button_queding"
see "The price has changed"
tap(offer .. "Button_goumai")
see "Pay 6"
tap "Container_MessageBox/Container_middleCenter/Button_queding"
purse.hasDiamonds(728)
features.leave("Button_shouchongguanbi", client.PanelName.FlashSaleActivity)

-- So do the treasures that coupons make cheaper. Their question names the rest.
features.open(GAMES)
tap "Lucky treasures"
see "30"
tap "ScrollView_shijian/mask/content/item_0/Button_lijiqianwang"
see "Coupons: "
update("flash_sell", COUPON_SALE, { price = 31 })
tap "Container_MessageBox/Container_middleCenter/Button_queding"
see "The price has changed"
see "31"
stage "the new price of a treasure"
client.PanelManager.Instance:ShowMainUI()

-- And all bounties that are left.
server.quest(BOUNTY)
see "Bounty 1 of 3"
tap "Container_renwu/Button_renwu"
tap "Bounty"
tap "Pay instead"
see "Pay 30 gold"
update("global_params", PRICE_OF_A_BOUNTY, { value = "20" })
tap "Container_MessageBox/Container_middleCenter/Button_queding"
see "The price has changed"

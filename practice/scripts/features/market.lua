-- What the market leaves to the scripts.

local market, vip = client.Modules.Mgr.MarketManager, client.GameData.vip_sys_helper
local NO_PRICE, NO_PLACE, FROM_VIP, WHICH_PASSWORD = 20085, 34920, 20022, 20025

local function say(text, words)
  client.ToolTipsManager.Instance:ShowTip(client.PanelName.FloatTips, client.ExtensionUtil.LuaToLanguage(text, words), 0)
end

-- Putting a stack on sale: what the editor's two buttons do.

replace("ModuleMarket.MarketOnSaleEditView.OnClickOnSell", function(editor)
  if editor._totalPrice < 2 then return say(NO_PRICE, {}) end
  if editor._leftOnSaleCount < 1 then return client.SystemInfoManager.Instance:Show(NO_PLACE, {}) end
  local stack = editor._itemInfo
  market.Instance:PutOnSale(stack.GridPosition, stack.Id, editor._count, editor._totalPrice, editor._password)
  client.ExtensionUtil.Close(client.PanelName.MarketOnSaleEdit)
end)

replace("ModuleMarket.MarketOnSaleEditView.OnTradePassword", function(editor)
  local level = vip.GetMarketCanUsePasswordMinLevel()
  if client.PlayerAvatar.Player.vip_right_level < level then
    return say(FROM_VIP, { level })
  end
  local question = client.MarketPasswordData()
  question.content = client.ExtensionUtil.LuaToLanguage(WHICH_PASSWORD, {})
  question.action = function(password) editor:OnPasswordChange(password) end
  client.ExtensionUtil.Show(client.PanelName.MarketPassword, question)
end)

replace("ModuleMarket.MarketOnSaleEditView.OnPasswordChange", function(editor, password) editor._password = password end)

-- The window of an offer lies over the list with the prices: so its button names what it takes.
local setData
setData = replace("ModuleCommonUI.ToolTipsFunctionButton.SetData", function(button, tip)
  setData(button, tip)
  if tip.Context == client.PanelName.MarketBuy then button:SetButtonName("Buy: " .. tip.Param.total_price) end
end)

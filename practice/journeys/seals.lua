-- Seals are worn, strengthened by themselves, and broken up; a divine soul is used.

play "lib/fresh"
local player = client.PlayerAvatar.Player
local SEALS, WORN = 10, 11
local function bag(type) return client.PlayerDataManager.Instance.BagData:GetBagData(type) end

server.growth()
server.set { level = 3 }
expect(function() return bag(SEALS):GetAllItemCount() == 16 end, "the seals")
client.ExtensionUtil.Show(client.PanelName.Seals)
see "All seals"
wait(1)
stage "seals"

-- An empty slot with a dot offers what fits it.
for part = 1, 2 do
  tap("Container_shengyinkong/Container_shengyinkong" .. part)
  see "Seals for this part"
  wait(0.5)
  if part == 1 then stage "seals for a part" end
  tap "Container_kezhuangbeishengyin/Container_kezhuangbeishengyin/ScrollView_beibao/mask/content/item_0"
  see "Wear"
  if part == 1 then stage "tooltip of a seal" end
  tap "Wear"
  expect(function() return bag(WORN):GetItemInfo(part) end, "seal " .. part)
  tap "Container_kezhuangbeishengyin/Container_kezhuangbeishengyin/Button_gunbitanchuang"
end

tap "Container_beibaoge/Button_shengyinqianghua"
see "Your seals"
wait(0.5)
stage "strengthening"
local souls = player.signet_soul
tap "Automatic"
see "+5"
see "Automatic"  -- the helmet's has all its levels, and the next one stands there
wait(3)  -- longer than a silent server is waited for; this one owes nothing
tap "Automatic"
see "Your souls are gone"
answered()  -- a step may still be on its way
same(player.signet_soul < souls, true)
server.set { signet_soul = 450 }  -- a find
see "450/"
tap "Container_shengyinqianghua/Container_qianghualiebiao/Button_qianghua"
expect(function() return player.signet_soul < 450 end, "the next level")
tap "Container_shengyinqianghua/Container_qianghualiebiao/Button_quxiao"

-- The level belongs to the part: also the next seal there has it.
local HELMET, TOP_LEVEL = 1, 5
for _, id in ipairs { 15001, 15101 } do
  local other = bag(SEALS):GetItemInfoByItemId(id)
  client.Modules.Mgr.SealManager.Instance:RequireSealEquip(HELMET, id, other.GridPosition)
  expect(function()
    local worn = bag(WORN):GetItemInfo(HELMET)
    return worn.Id == id and worn.StrengthenLevel == TOP_LEVEL
  end, "the level of the helmet's seal")
end

tap "Suits"
see "Wolf suit"
see "10/10"  -- the wings count towards none
wait(0.5)
stage "suits"
tap "Container_taozhuangzonglan/Container_shengyinliebiao/Button_fanhui"

tap "Souls"
tap "Use"
see "1/2"
wait(0.3)
stage "divine souls"
server.set { level = 5 }
see "1/5"
tap "Container_shenghun/Container_shenhun/Button_fanghui"

tap "Bonus"
see "What your seals add"
wait(0.3)
stage "bonus of the seals"
tap "Container_shuxingjiacheng/Button_close"

-- What is worn stays, and of the others the crystal alone is picked: it fits no part.
tap "Container_beibaoge/Button_yijianfenjie"
see "Up to rare"
wait(0.3)
stage "seals to break up"
souls = player.signet_soul
tap "Button_kaishifenjie"
expect(function() return player.signet_soul > souls end, "souls")
same(bag(WORN):GetAllItemCount(), 2)
expect(function() return bag(SEALS):GetAllItemCount() == 13 end, "the other seals")

-- With more than 40 seals, crystals go by themselves. A reward of three asks for the first one, and after the answer for
-- the others.
local WOLF_SEAL, CRYSTAL = 15001, 15012
local tips = play "lib/tips"
server.give(WOLF_SEAL, 27)
server.give(CRYSTAL, 3)
expect(function() return bag(SEALS):GetItemNum(CRYSTAL) == 0 end, "the crystals gone")

-- From 85 on the plain seals go, too, if he wants that. The crystals among them are named once.
client.PlayerDataManager.Instance.SealDataManager.IsAutoResolveSeal = true
server.give(WOLF_SEAL, 85 - bag(SEALS):GetAllItemCount())
answered()
server.give(CRYSTAL, 1)
expect(function() return bag(SEALS):GetAllItemCount() < 40 end, "room for seals")
answered()
tips.never "That isn't yours"

tap "Container_shengyin/Container_top/Button_gunbi"
gone "All seals"
noComplaints()

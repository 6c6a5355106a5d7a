-- The pet and the mount: food, stages and shapes, and old equipment for the pet.

play "lib/fresh"
local player = client.PlayerAvatar.Player
local data = client.PlayerDataManager.Instance.PetDataManager
local PET, CUB, HOUND, OGRE, OGRE_FIGURE = 1, 3101, 3102, 2001, 3201

local function walks(figure)
  expect(function() return server.petFigure() == figure end, "the figure " .. figure)
  expect(function() return client.TessikWorld.GetEntity(player.pet_monster_eid).actor end, "its model")
end

client.ExtensionUtil.Show(client.PanelName.Pet, PET)
see "Cub"
server.petFood(250)  -- he gains all that while the page lies open
server.set { level = 5 }
see "Container_xianyu/Container_wupin0/Container_shengjishuliang"
see "Feed gear"
wait(0.5)
stage "pet"
tap "Container_chongwu/Container_shengjixinxi/Button_chuzhan"
walks(CUB)
server.refuse("ACTION_PET_HIDE_REQ", 2705)
tap "Container_chongwu/Container_jibenxinxi/Toggle_quanxuan"
see "That can't be done with it"
tap "Container_chongwu/Container_jibenxinxi/Toggle_quanxuan"  -- it has switched itself back
expect(function() return not data.PetTypeShowState[PET] end, "the hidden pet")
tap "Container_chongwu/Container_jibenxinxi/Toggle_quanxuan"
expect(function() return data.PetTypeShowState[PET] end, "the pet in sight")

-- He feeds it, stops, and goes on until the bones are gone.
tap "Container_chongwu/Container_shengjixinxi/Button_yijiantisheng"
expect(function() return data.PetDataDict[PET].Level > 10 end, "a level")
tap "Container_chongwu/Container_shengjixinxi/Button_yijiantisheng"
see "Automatic"
wait(0.5)
local level, exp = data.PetDataDict[PET].Level, data.PetDataDict[PET].CurUpgradeExp
wait(1)
same(data.PetDataDict[PET].Level, level)
same(data.PetDataDict[PET].CurUpgradeExp, exp)
stage "pet fed"

-- At level 20 it has another stage, which he looks at until then, and which he sends out.
tap "Container_chongwu/Container_shengjixinxi/Button_yijiantisheng"
tap "Container_chongwu/Container_jibenxinxi/Image_sharedArrow_right"
for level = 11, 20 do
  expect(function() return data.PetDataDict[PET].Level >= level end, "level " .. level)
  if level == 15 then see "Container_chongwu/Container_shengjixinxi/Label_txtweihuode" end
end
tap "Container_chongwu/Container_shengjixinxi/Button_yijiantisheng"
see "Automatic"
tap "Container_chongwu/Container_shengjixinxi/Button_chuzhan"
walks(HOUND)
stage "the second stage of the pet"

tap "Container_chongwu/Container_shengjixinxi/Button_tunshi"
see "Feed gear to the pet"
wait(0.3)
stage "devouring"
-- He keeps an old sword, and finds another one meanwhile.
local RUSTY_SWORD = 1000011
local bag = client.PlayerDataManager.Instance.BagData:GetBagData(1)
local FOOD = "Container_tunshi/ScrollView_zhuangbeiliebiao/mask/content/item_"
hold(FOOD .. 1, 0.2)
server.give(RUSTY_SWORD, 1)
see(FOOD .. 3)
stage "another sword to devour"
tap "Container_tunshi/Button_tunshi"
expect(function() return data.PetDataDict[PET].CurDevourExp > 0 end, "the experience of the old equipment")
same(bag:GetItemNum(RUSTY_SWORD), 1)

-- In a bag that is nearly full it eats by itself. A reward of three asks for that once, until the answer.
local tips = play "lib/tips"
local RESERVE = 5
server.give(RUSTY_SWORD, client.Modules.Mgr.BagManager.Instance:GetBagFreeCellCount() - RESERVE - bag:GetAllItemCount())
answered()
server.give(RUSTY_SWORD, 3)
expect(function() return bag:GetItemNum(RUSTY_SWORD) < 3 end, "its meal")
answered()
tips.never "You don't have enough"

tap "Container_chongwu/Container_shengjixinxi/Button_huaxing"
see "Ogre cub"
local activate = placeOf "Activate"
tap(activate)
expect(function() return data.PetDataDict[OGRE].IsActive end, "the shape")
tap(activate)  -- the second of a double tap is for no button that has come there since
wait(0.5)
same(data.PetDataDict[OGRE].CurUpgradeExp, 0)
tap "Container_huaxingxinxi/Button_shengxing"
tap "Container_chongwushengxing/Container_yijiantisheng/Button_yijiantisheng"
expect(function() return data.PetDataDict[OGRE].StarLevel == 1 end, "its star")
stage "stars"
tap "Container_chongwushengxing/Button_gunbitanchuang"
tap "Container_huaxingxinxi/Button_chuzhan"
walks(OGRE_FIGURE)
wait(0.3)
stage "shape of the pet"
press "Escape"  -- from the shapes to the pet
see "Container_chongwu/Container_shengjixinxi/Button_huaxing"
tap "Container_PetPanel/Container_top/Button_gunbi"
wait(0.5)
stage "out"

-- He rides, and hides his mount. He rides on unseen, and is seen on it again when he shows it.
local RIDE, HIDE = 2, "Container_chongwu/Container_jibenxinxi/Toggle_quanxuan"
local function rides(isSeen)
  expect(function() return (player.controlActor ~= player.actor) == isSeen end, "he himself sees his mount: " .. tostring(isSeen))
  expect(function() return (player.ride_id ~= 0) == isSeen end, "others see it: " .. tostring(isSeen))
end
client.ExtensionUtil.Show(client.PanelName.Pet, RIDE)
tap "Container_chongwu/Container_shengjixinxi/Button_chuzhan"
rides(true)
tap(HIDE)
rides(false)
wait(0.5)
stage "a hidden mount"
tap(HIDE)
rides(true)

-- In the form of a battle spirit nobody rides. He asks for his mount all the same, and has it when he is himself again.
player.superChange = 1
player.rideManager:Dismount(true)
rides(false)
expect(function() return player.ride_id ~= 0 end, "his next request")
for _ = 1, 2 do
  tap(HIDE)
  answered()
end
player.superChange = 0
rides(true)
tap "Container_PetPanel/Container_top/Button_gunbi"

-- It follows him, wherever he walks.
local function pet() return client.TessikWorld.GetEntity(player.pet_monster_eid) end
local function apart() return math.sqrt((player.position.x - pet().position.x) ^ 2 + (player.position.z - pet().position.z) ^ 2) end
local start = player.position.z
press("S", 3)
same(start - player.position.z > 8, true)
expect(function() return apart() < 5 end, "the pet at his heels")
stage "a walk together"

-- And to other maps.
local HEATH, left = 4, player.pet_monster_eid
server.travel(HEATH)
expect(function() return player.pet_monster_eid ~= left end, "the pet on the next map")
walks(OGRE_FIGURE)
stage "on the next map together"

-- What one character hides, the next one doesn't.
client.ExtensionUtil.Show(client.PanelName.Pet, RIDE)
tap(HIDE)
rides(false)
local hidden = client.GameRenderManager.GetInstance()
server.set { pet_hide = 1 }
expect(function() return not hidden.playerAvatarPetVisible end, "his hidden pet")
server.change "Eve"
expect(function() return hidden.playerRideVisible end, "her mount, once she has one")
expect(function() return hidden.playerAvatarPetVisible end, "her pet")

/*
 * Hands event classes to DESCRIBE, the macro that other sources here use for the classes they
 * implement. The classes come from the included headers, and there is one list for each of the two
 * namespaces. There is no logic and no state here. What matters is that the includes and the lists
 * agree, since a name in a list has to be a class that one of the headers declares in that
 * namespace.
 */
#include "events/AchievementEvents.h"
#include "events/ActivityEvents.h"
#include "events/AIEvents.h"
#include "events/ArenaEvents.h"
#include "events/ArtifactEvent.h"
#include "events/BagEvents.h"
#include "events/BattleUIEvents.h"
#include "events/BossEvent.h"
#include "events/BuffEvents.h"
#include "events/CameraEvents.h"
#include "events/CGEvent.h"
#include "events/ChangeVocationEvents.h"
#include "events/ChargeActivityEvents.h"
#include "events/ChargeEvents.h"
#include "events/ChatEvents.h"
#include "events/CombineEvents.h"
#include "events/ConvoyEvents.h"
#include "events/CopyEvents.h"
#include "events/CrossManorEvents.h"
#include "events/CustomerServiceEvents.h"
#include "events/DailyActivityEvents.h"
#include "events/DramaEvents.h"
#include "events/DropItemEvents.h"
#include "events/EntityEvents.h"
#include "events/ForgeEvent.h"
#include "events/FriendEvent.h"
#include "events/FunctionEvents.h"
#include "events/FunctionOpenEvents.h"
#include "events/GuildEvents.h"
#include "events/HandbookEvent.h"
#include "events/HolylightVowEvent.h"
#include "events/InputEvents.h"
#include "events/InvestmentEvents.h"
#include "events/LayerEvents.h"
#include "events/LevelAttriEvents.h"
#include "events/LoginEvents.h"
#include "events/LotteryEvents.h"
#include "events/MailEvents.h"
#include "events/MainUIEvents.h"
#include "events/MallEvents.h"
#include "events/ManorEvents.h"
#include "events/MarketEvents.h"
#include "events/MarrySystemEvents.h"
#include "events/MonsterEvents.h"
#include "events/MythEvent.h"
#include "events/NumberInputEvents.h"
#include "events/PanelEvents.h"
#include "events/PetEvent.h"
#include "events/PlayerEvents.h"
#include "events/PriceEvents.h"
#include "events/RankEvents.h"
#include "events/RedEnvelopeEvents.h"
#include "events/RoleEvent.h"
#include "events/RoleInfoEvent.h"
#include "events/RPCEvents.h"
#include "events/RuneEvent.h"
#include "events/SceneEvents.h"
#include "events/SealEvent.h"
#include "events/SelectRoleEvents.h"
#include "events/SettingEvents.h"
#include "events/SignInEvents.h"
#include "events/SpaceActionEvents.h"
#include "events/StatisticsEvent.h"
#include "events/SubToggleTypeEvent.h"
#include "events/TaskEvent.h"
#include "events/TeamEvents.h"
#include "events/TitleEvents.h"
#include "events/TouchEvents.h"
#include "events/VehicleEvents.h"
#include "events/WarSpiritEvent.h"
#include "events/WelfareEvent.h"

namespace Modules::Events {
// The names are written without a qualifier, so the list has to stand inside Modules::Events.
// Endings differ from class to class, as in BagEvents beside BossEvent, and must be spelled as the
// header declares them. A new event class of this namespace gets its name here and its include
// above. The order is alphabetical, capitals before small letters, which makes a missing or
// doubled name easy to spot.
DESCRIBE(AIEvents, AchievementEvents, ActivityEvents, ArenaEvents, ArtifactEvent, BagEvents, BattleUIEvents, BossEvent,
         BuffEvents, CGEvent, CameraEvents, ChangeVocationEvents, ChargeActivityEvents, ChargeEvents, ChatEvents,
         CombineEvents, ConvoyEvents, CopyEvents, CrossManorEvents, CustomerServiceEvents, DailyActivityEvents,
         DramaEvents, DropItemEvents, EntityEvents, ForgeEvent, FriendEvent, FunctionEvents, FunctionOpenEvents,
         GuildEvents, HandbookEvent, HolylightVowEvent, InputEvents, InvestmentEvents, LayerEvents, LevelAttriEvents,
         LoginEvents, LotteryEvents, MailEvents, MainUIEvents, MallEvents, ManorEvents, MarketEvents, MarrySystemEvents,
         MonsterEvents, MythEvent, NumberInputEvents, PanelEvents, PetEvent, PlayerEvents, PriceEvents, RankEvents,
         RedEnvelopeEvents, RoleEvent, RoleInfoEvent, RuneEvent, SceneEvents, SealEvent, SelectRoleEvents,
         SettingEvents, SignInEvents, SpaceActionEvents, StatisticsEvent, SubToggleTypeEvent, TaskEvent, TeamEvents,
         TitleEvents, TouchEvents, VehicleEvents, WarSpiritEvent, WelfareEvent)
}  // namespace Modules::Events

namespace TessikEngine::Events {
// RPCEvents belongs to TessikEngine::Events, so it cannot join the list above.
// FeatureManager::showsError triggers its Refused event when the server answers with an error.
DESCRIBE(RPCEvents)
}  // namespace TessikEngine::Events

#pragma once
#include "core/actions.h"

// Stands around the action of a request that costs something each time, such as a purchase or a draw:
//   RpcCall(paid(ACTION_CLOUD_BUY_REQ), {activityId});
// Until the server has answered, or for five seconds, the same request doesn't go out again, while another one of the
// action, such as for other goods, needn't wait. Nor does a double click pay twice (engine/ui/Presses.h). Steps of
// growing, such as strengthening, follow one another as fast as the player likes, and go without.
// Where the next one is dearer, or replaces what he hasn't seen yet, say so. Then who taps on pays nothing before he can
// have noticed, also after a late answer:
//   RpcCall(paid(ACTION_REALM_PROMOTE_REQ, Next::Differs), {});
enum class Next { IsTheSame, Differs };
action_config paid(action_config action, Next next = Next::IsTheSame);
// The same wait for what costs nothing but can be done only once, such as drawing a reward: a second tap brings no
// error behind it. All presses are heard, since he may draw several rewards one after the other.
// Where something else may replace the answer, such as the new map after an entry, Entity::ClearWait ends the wait.
action_config once(action_config action);
// Is such a request still on its way? What the player owns isn't known until then: a price that depends on it would be
// too low, and a question about the rest wouldn't be asked.
bool isStillPaying(action_config action);

/*
 * Steps the waiting actions and drops finished ones only after the walk, since a callback may add,
 * cancel or clear meanwhile.
 */
#include "foundation/delayed_action_list.h"

void CDelayedActionList::Add(CDelayedAction action) {
    mActions.push_back(std::move(action));
}

void CDelayedActionList::CancelGroup(int groupId) {
    for (auto& action : mActions)
        if (action.GetGroupId() == groupId) action.SetDisable();
}

void CDelayedActionList::Clear() {
    for (auto& action : mActions)
        action.SetDisable();
    // During a walk the entries are only disabled; erasing them would destroy the callback that is
    // running.
    if (!mRunning) mActions.clear();
}

void CDelayedActionList::Process(float frameSeconds) {
    if (mActions.empty()) return;
    mRunning = true;
    bool anyDone = false;
    // Walks by index, because adding to a deque invalidates its iterators.
    for (size_t i = 0; i < mActions.size(); i++)
        if (!mActions[i].IsEnabled() || !mActions[i].Check(frameSeconds)) anyDone = true;
    mRunning = false;
    if (anyDone) std::erase_if(mActions, [](const CDelayedAction& action) { return !action.IsEnabled(); });
}

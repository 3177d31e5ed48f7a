// The services that are reached from everywhere. Each is made when first asked for.

#include "gamedata/achievement_manager.h"
#include "gamedata/bigwin_manager.h"
#include "gamedata/hot_time_manager.h"
#include "gamedata/mail_manager.h"
#include "gamedata/random_box_manager.h"
#include "gamedata/tivanne_manager.h"
#include "gamedata/tournament_manager.h"

// The local static is built during the first call, and the language lets just one thread build it
// while others wait. The same goes for the services below.
CAchievementManager& CAchievementManager::GetInstance() {
    static CAchievementManager instance;
    return instance;
}

CBigwinManager& CBigwinManager::GetInstance() {
    static CBigwinManager instance;
    return instance;
}

CHotTimeManager& CHotTimeManager::GetInstance() {
    static CHotTimeManager instance;
    return instance;
}

CMailManager& CMailManager::GetInstance() {
    static CMailManager instance;
    return instance;
}

CRandomBoxManager& CRandomBoxManager::GetInstance() {
    static CRandomBoxManager instance;
    return instance;
}

CTivanneManager& CTivanneManager::GetInstance() {
    static CTivanneManager instance;
    return instance;
}

// At exit these objects are destroyed in the reverse order of their making, not of this list, so a
// destructor must not count on another service being there.
CTournamentManager& CTournamentManager::GetInstance() {
    static CTournamentManager instance;
    return instance;
}

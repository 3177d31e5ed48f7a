/*
 * Joins the services in one instance and resets them together; SmallRewards holds nothing but call
 * slots and has no Clear.
 */
#include "gamedata/tivanne_manager.h"

CTivanneManager& CTivanneManager::GetInstance() {
    static CTivanneManager instance;
    return instance;
}

// Each base has a Clear of its own, so a new service with state must be added here by name.
void CTivanneManager::Clear() {
    CocktailService::Clear();
    BoardGameService::Clear();
    AmbreloService::Clear();
    QuorrinService::Clear();
    LottoService::Clear();
    BonusCoinsService::Clear();
    NoticeService::Clear();
    TimeBonusService::Clear();
}

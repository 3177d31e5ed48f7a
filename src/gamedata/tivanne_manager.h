#pragma once

#include "gamedata/ambrelo_service.h"
#include "gamedata/board_game_service.h"
#include "gamedata/bonus_coins_service.h"
#include "gamedata/cocktail_service.h"
#include "gamedata/lotto_service.h"
#include "gamedata/notice_service.h"
#include "gamedata/quorrin_service.h"
#include "gamedata/small_rewards.h"
#include "gamedata/time_bonus_service.h"
#include "net/session_scope.h"

inline namespace GAMEDATA {

// Everything that the mascot gives and plays. Each present and each game has a service of its own, which
// knows nothing of the others; the screens reach all their operations here.
class CTivanneManager : public SessionData,
                        public SmallRewards,
                        public CocktailService,
                        public BoardGameService,
                        public AmbreloService,
                        public QuorrinService,
                        public LottoService,
                        public BonusCoinsService,
                        public NoticeService,
                        public TimeBonusService {
  public:
    static CTivanneManager& GetInstance();
    void Clear() override;
};

}  // namespace GAMEDATA

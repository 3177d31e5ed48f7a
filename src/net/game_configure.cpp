/*
 * Ties the server's names for the settings to the members of CGameConfigure and supplies the
 * default set.
 */
#include "net/game_configure.h"

const RecordType CGameConfigure::kRecord{"CGameConfigure",
                                         {{"ret", &CGameConfigure::ret},
                                          {"msg", &CGameConfigure::msg},
                                          {"idx", &CGameConfigure::idx},
                                          {"sound", &CGameConfigure::sound},
                                          {"music", &CGameConfigure::music},
                                          {"share", &CGameConfigure::share},
                                          {"cong", &CGameConfigure::cong},
                                          {"like", &CGameConfigure::like}}};

CGameConfigure CGameConfigure::CreateDefault() {
    // The members left out keep their initial values: like stays 0, and idx stays -1 because the
    // server has given no row yet.
    return {.sound = 1, .music = 1, .share = 1, .cong = 1};
}

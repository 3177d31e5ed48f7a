#pragma once

#include "engine/component.h"

// What the betting panels and pay-table popups of all machines have in common.
class CGameUICommon : public Behaviour {
  public:
    void SetUIPos(float pos) { Owner()->SetY(pos); }
};

/*
 * Carries a spin request from Send through Post to OnAnswer, which fires the stored callback,
 * posts again after a pause or turns to AskPlayer.
 */
#include "titles/kit/spin_request.h"

#include "base/string_id.h"
#include "net/network_common_mng.h"
#include "slot/game_instance.h"
#include "slot/slot_host.h"
#include "slot/ui_code.h"
#include "titles/kit/slot_title_api.h"

namespace {

constexpr int kTries = 3;
constexpr float kRetryTime = 1;

}  // namespace

void CSpinRequest::Send(int betIndex, Callback<> answered) {
    mBetIndex = betIndex;
    mAnswered = std::move(answered);
    mFailures = 0;
    Post();
}

void CSpinRequest::Post() {
    mApi.Spin(mBetIndex, {&mMachine, [this](bool success) { OnAnswer(success); }});
}

void CSpinRequest::OnAnswer(bool success) {
    if (success) return mAnswered.Fire();
    if (CNetworkCommonMng::GetInstance().IsSessionLost()) return;  // the player is told already
    // The count rises before the test, so failures 1 and 2 each post again and failure 3 goes to
    // the player.
    if (++mFailures < kTries) return mMachine.After(kRetryTime, {&mMachine, [this] { Post(); }});
    AskPlayer();
}

void CSpinRequest::AskPlayer() {
    auto onAnswer = [this](bool again) {
        // From 0 again, the same bet gets three more tries before the next question.
        mFailures = 0;
        again ? Post() : SlotHost::Get().StopGame();
    };
    SlotHost::Get().OpenMessageBox2(UI_CODE_GAME, {&mMachine, onAnswer}, CStringId::ST_SPIN,
                                    CStringId::ST_CON, CStringId::ST_RETRY, CStringId::ST_LOBBY);
}

/*
 * Shows the last lottery winner and a countdown on the floor's machine. Update waits until the
 * manager has a result, writes the winner once, and from then on refreshes the countdown about
 * once a second. When the result goes away it waits again, so that a new one is picked up without
 * a call from outside.
 */
#include "lobby/lobby_lotto_board.h"

#include "base/countdown_text.h"
#include "base/number_util.h"
#include "base/string_id.h"
#include "foundation/ui_util.h"
#include "gamedata/tivanne_manager.h"
#include "lobby/lobby_scene_control.h"
#include "net/server_time_manager.h"

namespace {

constexpr const char* kJackpot = "1 BILLION";
constexpr int kManIcon = -3, kWomanIcon = -4;
constexpr int kPictureSize = 44;

}  // namespace

// The scene and the icon list are kept by reference and must outlive the board. Without the
// machine the texts stay null, and Write and UpdateLottoTime skip them.
CLobbyLottoBoard::CLobbyLottoBoard(CLobbySceneControl& scene, const MiniIconList& miniIcons)
    : mScene(scene), mMiniIcons(miniIcons) {
    Object* machine = CUIUtil::FindChild(
        scene.Owner(), scene.IsVipLobby() ? "Layer2/Lottery_machine" : "Layer1/Spine/Lottery_machine");
    if (!machine) return;
    mLottoTime = CUIUtil::FindText(machine, "TextTime");
    mLottoName = CUIUtil::FindText(machine, "TextName");
    mLottoCoin = CUIUtil::FindText(machine, "TextCoin");
    mLottoUser.SetTarget(CUIUtil::FindImage(machine, "mask/icon"));
    Write("", kJackpot);
    const bool isDrawing = CServerTimeManager::GetInstance().CheckLottoDrawingTime();
    if (mLottoTime) mLottoTime->SetText(isDrawing ? CStringId::ST_LOTTO_DRAW : "");
}

void CLobbyLottoBoard::Update(float seconds) {
    const bool isReady = CTivanneManager::GetInstance().GetLottoInfo() != nullptr;
    mWaitLotto |= !isReady;  // A new day has dropped the last draw.
    if (mWaitLotto) {
        // The countdown halts too while there is no result.
        if (!isReady) return;
        mWaitLotto = false;
        UpdateLottoInfo();
    }
    mSecond += seconds;
    if (mSecond < 1) return;
    mSecond = 0;
    UpdateLottoTime();
}

void CLobbyLottoBoard::UpdateLottoInfo() {
    const CLottoResult* lotto = CTivanneManager::GetInstance().GetLottoInfo();
    const CLottoWinnerInfo* winner = lotto ? lotto->GetPrevWinnerInfo() : nullptr;
    // A gameKey of -1 is treated like a missing winner.
    if (!winner || winner->gameKey == -1) return WriteNobody("NO WINNER.");
    Write(winner->userName, CNumberUtil::GetFormattedCredit(winner->win));
    if (winner->IsGuest())
        mLottoUser.Show(FindMiniIcon(mMiniIcons, winner->IsMale() ? kManIcon : kWomanIcon));
    else
        mLottoUser.Load(&mScene, winner->userId, kPictureSize, kPictureSize);
}

void CLobbyLottoBoard::UpdateLottoTime() {
    int64_t left = LottoService::GetSecondsToDrawing();
    if (mLottoTime) mLottoTime->SetText(left > 0 ? CountdownText(int(left)) : CStringId::ST_LOTTO_DRAW);
    // Clears the last winner once the time is up. A name returns only when UpdateLottoInfo runs
    // again, after the result has gone and another has come.
    if (left <= 0) WriteNobody("");
}

// The last winner's picture goes with the name.
void CLobbyLottoBoard::WriteNobody(std::string_view text) {
    Write(text, kJackpot);
    mLottoUser.Show(FindMiniIcon(mMiniIcons, kManIcon));
}

void CLobbyLottoBoard::Write(std::string_view name, std::string_view coin) {
    if (mLottoName) mLottoName->SetText(name);
    if (mLottoCoin) mLottoCoin->SetText(coin);
}

/*
 * Runs the lottery panel and decides which page it shows. Open picks the page from the day's draw
 * data; if that hasn't arrived, the machine is shown and OnUpdate picks again once it has. The
 * ticket and result pages get a reference to this panel, while prizes and past winners are laid
 * over the current page. GetLotto is asked afresh at each use and can give null, so its callers
 * check first.
 */
#include "events/lotto_popup.h"

#include "base/string_id.h"
#include "foundation/ui_util.h"
#include "gamedata/tivanne_manager.h"
#include "net/server_time_manager.h"
#include "shell/click_sound.h"
#include "shell/ui_manager.h"

namespace {

const CLottoResult* GetLotto() {
    return CTivanneManager::GetInstance().GetLottoInfo();
}

// Gives null if the scene lacks the object, hence the checks before a page is used.
template <class Page, class... Args>
Page* AddPage(const Object* parent, const char* name, Args&... args) {
    Object* page = CUIUtil::FindChild(parent, name);
    return page ? page->Add<Page>(args...) : nullptr;
}

}  // namespace

void CLottoPopup::OnWake() {
    mMachine = CUIUtil::FindChild(Owner(), "ImageMachine");
    mPrize = CUIUtil::FindChild(Owner(), "ImagePrize");
    mTicket = AddPage<CLottoTicketPopup>(Owner(), "ImageTicket", *this);
    mResult = AddPage<CLottoResultPopup>(Owner(), "ImageResult", *this);
    mPastWin = AddPage<CLottoPastWinPopup>(Owner(), "ImagePastWin");

    auto onClick = [this](const std::string& button, auto action) {
        CUIUtil::AddButtonListener(Owner(), button, {this, [action] {
                                                         PlayClick();
                                                         action();
                                                     }});
    };
    onClick("ImageMachine/ButtonTicket", [this] { OnClickTicket(); });
    onClick("ImageMachine/ButtonClose", [this] { Close(); });
    // Closing the tickets closes the whole panel; the prizes and past winners below just hide
    // themselves.
    onClick("ImageTicket/ButtonClose", [this] { Close(); });
    onClick("ImageResult/ButtonClose", [this] { OnClickResultClose(); });
    onClick("ImagePrize/ButtonClose", [this] { CUIUtil::Show(mPrize, false); });
    onClick("ImagePastWin/ButtonClose", [this] { CUIUtil::Show(mPastWin, false); });
    for (const std::string page : {"ImageTicket", "ImageResult"}) {
        onClick(page + "/ButtonPastWin", [this] { OnClickPastWin(); });
        onClick(page + "/ButtonInfo", [this] {
            CUIUtil::Show(mPrize, true);
            if (mPrize) PopIn(mPrize.Get());
        });
    }
    CSoundManager* sounds = CSoundManager::GetInstance();
    // The clip is lent to the shared sound manager for this panel's lifetime; OnDestroy takes it
    // out again.
    if (sounds && GetAsset())
        sounds->AddClip(CSoundManager::SND_LOTTO, GetAsset()->LoadSoundClip("lottopop"));
}

void CLottoPopup::Open() {
    mWaitsForInfo = !GetLotto();
    Show();
    // The pages keep their state from the last opening, so they are cleared before one is chosen.
    HidePages();
    ShowLastDraw();
    if (!TurnToTickets()) ShowMachine();
    if (CSoundManager* sounds = CSoundManager::GetInstance()) sounds->PlayEffect(CSoundManager::SND_LOTTO);
}

void CLottoPopup::OnUpdate(float /*seconds*/) {
    // Checked at every update until the data is there, then acted on once per opening. If
    // TurnToTickets declines, the machine that Open has shown stays.
    if (!mWaitsForInfo || !GetLotto()) return;
    mWaitsForInfo = false;
    ShowLastDraw();
    TurnToTickets();
}

void CLottoPopup::Close() {
    PanelWith::Close();
    CUIManager::GetInstance().OnUIClosed(UI_CODE_LOTTO);
}

void CLottoPopup::OnDestroy() {
    if (CSoundManager* sounds = CSoundManager::GetInstance()) sounds->RemoveClip(CSoundManager::SND_LOTTO);
    PanelWith::OnDestroy();
}

void CLottoPopup::ShowMessage(std::string_view message) {
    CUIManager::GetInstance().OpenMessageBox(UI_CODE_LOTTO, {}, CStringId::ST_LOTTO, message,
                                             CStringId::ST_OK);
}

// The pages

void CLottoPopup::HidePages() {
    for (const char* page : {"ImageMachine", "ImageTicket", "ImageResult", "ImagePrize", "ImagePastWin"})
        CUIUtil::Show(Owner(), page, false);
}

void CLottoPopup::ShowMachine() {
    CUIUtil::Show(mMachine, true);
    PopIn(Owner());
}

void CLottoPopup::ShowLastDraw() {
    const CLottoResult* lotto = GetLotto();
    const CLottoWinnerInfo* winner = lotto ? lotto->GetPrevWinnerInfo() : nullptr;
    // Three cases follow: a winner gives the name, a draw with gameKey -1 or no entry the "no
    // winner" text, and unknown data leaves it blank.
    const bool hasWinner = winner && winner->gameKey != -1;
    WriteLottoNumbers(mMachine.Get(), "ImagePrevious/Text{0}",
                      lotto ? std::span<const int>(lotto->PreviousNumbers()) : std::span<const int>());
    CUIUtil::Show(mMachine.Get(), "ImagePrevious/Winner", hasWinner);
    CUIUtil::SetText(mMachine.Get(), "ImagePrevious/TextName",
                     hasWinner ? winner->userName
                     : lotto   ? "NO JACKPOT WINNER."
                               : "");
}

bool CLottoPopup::TurnToTickets() {
    const CLottoResult* lotto = GetLotto();
    const bool hasWon = lotto && lotto->CheckLottoReward();
    // A prize comes before the day's own result: with both, the result page opens. With neither,
    // the free ticket is still there and the machine stays.
    if (!lotto || (!hasWon && lotto->result.empty())) return false;
    CUIUtil::Show(mMachine, false);
    if (hasWon && mResult)
        mResult->Open(*lotto, *GetAsset());
    else if (mTicket)
        mTicket->Open();
    return true;
}

void CLottoPopup::OnClickTicket() {
    // After the day has changed, the draw data held here belongs to the day before, so no ticket
    // is opened on it.
    if (CServerTimeManager::GetInstance().IsDiffrentDay() || !GetLotto())
        return ShowMessage(CStringId::ST_LOTTO_MSG4);
    CUIUtil::Show(mMachine, false);
    if (mTicket) mTicket->Open();
}

void CLottoPopup::OnClickPastWin() {
    if (mPastWin && GetLotto()) mPastWin->Open(*GetLotto());
}

void CLottoPopup::OnClickResultClose() {
    // The button does nothing while the prize flies. Before a claim it closes the panel, leaving
    // the prize unclaimed; after it, the way leads back to the machine.
    if (!mResult || mResult->IsPaying()) return;
    if (!mResult->HasPaid()) return Close();
    HidePages();
    ShowMachine();
}

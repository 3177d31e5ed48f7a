/*
 * Plays one Face at a time: up to three animation steps and, where the player has to answer, a
 * panel with a button. Open and OpenFreespin store the callback and pass a face to Start; OnUpdate
 * then moves from step to step. A face without a panel runs out and hides without calling back.
 * One with a panel ends in a step of 0 seconds and is left through Leave, by the button or by the
 * timer. mFace is null while nothing is open.
 */
#include "slot/common_bigwin.h"

#include <string>

#include "base/number_util.h"
#include "foundation/sound_manager.h"
#include "foundation/ui_util.h"
#include "slot/game_common_info.h"
#include "slot/hidden_under_backdrop.h"

// One animation of the overlay. With 0 seconds it stays until the player leaves.
struct CCommonBigwin::Step {
    const char* animation;
    float seconds;
};

// What one opening shows: up to three steps, and a panel from one of them on.
struct CCommonBigwin::Face {
    BIGWIN_MODE mode;
    // Steps left out of a table row have a null animation, which OnUpdate takes as the end.
    Step steps[3];
    Panel CCommonBigwin::*panel = nullptr;
    const char* panelState = "";
    int panelStep = 0;
};

const CCommonBigwin::Face* CCommonBigwin::FindFace(BIGWIN_MODE mode) {
    using Big = CCommonBigwin;
    // mFace keeps pointing into this table, so it must be static. Announcements last for the sum
    // of their steps, BM_BIGWIN_START for 1.833 + 3 + 0.333 = 5.166 seconds. The panel of
    // BM_TOTALWIN belongs to step 1, so it appears after 1 second.
    static constexpr Face kFaces[] = {
        {BM_BIGWIN, {{"big win_ing", 0}}, &Big::mBigwin, "bwfin"},
        {BM_SUPERWIN, {{"super win_total", 0.667f}, {"super win_ing", 0}}, &Big::mBigwin, "bwfin"},
        {BM_MEGAWIN, {{"mega win_total", 0.667f}, {"mega win_ing", 0}}, &Big::mBigwin, "bwfin"},
        {BM_BIGWIN_START, {{"big win_start", 1.833f}, {"big win_ing", 3}, {"big win_end", 0.333f}}},
        {BM_SUPERWIN_START, {{"superwin_start2", 2.2f}, {"super win_ing", 3}, {"super win_end", 0.667f}}},
        {BM_SUPERWIN_START2, {{"superwin_start", 2.2f}}},
        {BM_MEGAWIN_START, {{"megawin_start2", 2.2f}, {"mega win_ing", 3}, {"mega win_end", 0.667f}}},
        {BM_TOTALWIN, {{"bonus win", 1}, {"bonus win2", 0}}, &Big::mTotalwin, "ttinani", 1},
        {BM_FREESPIN, {{"free spin", 2}, {"free spin2", 0}}, &Big::mFreespin, "frinani"},
    };
    for (const Face& face : kFaces)
        if (face.mode == mode) return &face;
    return nullptr;
}

void CCommonBigwin::OnWake() {
    mAnimation = CUIUtil::FindChildSkeletonAnimation(Owner(), "Bigwin");
    mBigwin = FindPanel("FadeBigwin", "ButtonClaim");
    mTotalwin = FindPanel("FadeTotal", "ButtonClaim");
    mFreespin = FindPanel("FadeFree", "ButtonStart");
    mPellomar[0] = CUIUtil::FindChild(Owner(), "FadeBigwin/ImagePellomar1");
    mPellomar[1] = CUIUtil::FindChild(Owner(), "FadeBigwin/ImagePellomar2");
    ShowPellomar(false);
    if (Object* light = Owner()->Find("Bigwin/Light")) light->Add<HiddenUnderBackdrop>();
    ShowPanel(nullptr, "");
}

CCommonBigwin::Panel CCommonBigwin::FindPanel(const char* name, const char* button) {
    Panel panel;
    panel.object = CUIUtil::FindChild(Owner(), name);
    if (!panel.object) return panel;
    panel.text = CUIUtil::FindText(panel.object.Get(), "Text");
    panel.animator = panel.object->Get<Animator>();
    CUIUtil::AddButtonListener(panel.object.Get(), button, {this, [this] { Leave(); }});
    if (panel.object->Find("ToggleShare"))
        panel.share =
            CUIUtil::AddToggleListener(panel.object.Get(), "ToggleShare",
                                       {this, [this](bool on) {
                                            mOnShare = on;
                                            CSoundManager::GetInstance()->PlayEffect(CSoundManager::CLICK);
                                        }});
    return panel;
}

// Opening

void CCommonBigwin::Open(BIGWIN_MODE mode, bool showPellomar, int64_t targetCredit,
                         OnRequestResult5 callback) {
    const Face* face = FindFace(mode);
    // BM_FREESPIN needs what OpenFreespin sets, so it is refused here like an unknown mode. An
    // overlay that is already open is then closed without its callback.
    if (!face || mode == BM_FREESPIN) return Show(false);
    mTargetCredit = targetCredit;
    mCallback = std::move(callback);
    ShowPellomar(showPellomar && face->panel == &CCommonBigwin::mBigwin);
    if (face->panel) {
        // Sharing starts switched off, so the choice made for an earlier win doesn't carry over.
        SetShare(false);
        if (Text* text = (this->*face->panel).text.Get())
            text->SetText(CNumberUtil::GetNumber2(targetCredit));
    }
    Start(*face);
}

void CCommonBigwin::OpenFreespin(bool more, int count, OnRequestResult5 callback) {
    mMoreFreespin = more;
    mCallback = std::move(callback);
    ShowPellomar(false);
    if (mFreespin.text) mFreespin.text->SetText(count < 1 ? "" : std::to_string(count));
    Start(*FindFace(BM_FREESPIN));
}

void CCommonBigwin::Start(const Face& face) {
    mFace = &face;
    mStep = 0;
    mAutoClose.Start();
    if (face.panel) Owner()->MoveToFront();  // It waits for an answer: nothing opened meanwhile lies over it.
    Show(true);
    CGameCommonInfo::GetInstance().SetPopupMask(POPUPMASK_BIGWIN);
    ShowPanel(nullptr, "");
    PlayStep();
}

void CCommonBigwin::Show(bool visible) {
    CUIUtil::Show(Owner(), visible);
    if (visible) return;
    mFace = nullptr;
    CGameCommonInfo::GetInstance().ClearPopupMask(POPUPMASK_BIGWIN);
}

void CCommonBigwin::ShowPanel(const Panel* panel, const char* state) {
    // Panels are compared by address, so a null pointer hides all three.
    for (const Panel* each : {&mBigwin, &mTotalwin, &mFreespin})
        CUIUtil::Show(each->object, each == panel);
    if (panel && panel->animator) panel->animator->Play(state);
}

// Each frame

void CCommonBigwin::PlayStep() {
    const Step& step = mFace->steps[mStep];
    // An animation ending in "_ing" repeats even when its step has a length: "big win_ing" fills
    // its 3 seconds and then gives way to "big win_end".
    bool loops = step.seconds == 0 || std::string_view(step.animation).ends_with("_ing");
    mStepTime = 0;
    // The panel is opened at one step only, so its animation doesn't begin again at the later
    // ones.
    if (mFace->panel && mFace->panelStep == mStep) ShowPanel(&(this->*mFace->panel), mFace->panelState);
    HideUnderPayTable();
    if (!mAnimation) return;
    mAnimation->Clear();
    mAnimation->Play(step.animation, loops);
    mAnimation->Advance(0);
}

// An announcement is behind the pay table, as are the amount and the coins, which the machine shows.
void CCommonBigwin::HideUnderPayTable() {
    CUIUtil::Show(mAnimation, mFace->panel || !CGameCommonInfo::GetInstance().payTableOpen);
}

void CCommonBigwin::OnUpdate(float seconds) {
    if (!mFace) return;
    // Asked each frame, as the pay table can open or close during a step.
    HideUnderPayTable();
    // Unseen it goes on, and comes back in the midst of what it shows.
    if (mAnimation && !mAnimation->Owner()->IsActive()) mAnimation->Advance(seconds);
    DancePellomar(seconds);
    float length = mFace->steps[mStep].seconds;
    mStepTime += seconds;
    if (length > 0 && mStepTime >= length) {
        mStep++;
        // The index is tested first, since steps[3] would lie beyond the array.
        if (mStep == 3 || !mFace->steps[mStep].animation) return Show(false);
        PlayStep();
    }
    bool canLeave = mFace->steps[mStep].seconds == 0;
    // IsDue stands first in the condition because it also adds up the time. It therefore counts
    // from the opening, including the steps before the player can leave.
    if (!mAutoClose.IsDue(seconds) || !canLeave) return;
    // Nothing is shared for a player who didn't answer.
    SetShare(false);
    Leave();
}

void CCommonBigwin::ShowPellomar(bool visible) {
    mPellomarOn = visible;
    mPellomarTime = 0;
    for (auto& pellomar : mPellomar) {
        // The last dance may have left the picture mirrored.
        if (pellomar) pellomar->SetScale(1);
        CUIUtil::Show(pellomar, visible);
    }
}

void CCommonBigwin::DancePellomar(float seconds) {
    constexpr float kStepTime = 0.3f;
    if (!mPellomarOn || (mPellomarTime += seconds) < kStepTime) return;
    mPellomarTime = 0;
    // The x scale goes from 1 to -1 and back, which mirrors the pictures about every 0.3 seconds.
    for (auto& pellomar : mPellomar)
        if (pellomar) pellomar->SetScale(Vec2{-pellomar->Scale().x, 1});
}

// Leaving

void CCommonBigwin::SetShare(bool on) {
    mOnShare = on;
    for (auto& toggle : {mBigwin.share, mTotalwin.share})
        if (toggle) toggle->SetOn(on);
}

void CCommonBigwin::RefreshShareStatus(bool shareOn) {
    SetShare(shareOn);
}

void CCommonBigwin::Leave() {
    // After the first click mFace is null, so a second one doesn't fire the callback again.
    if (!mFace) return;
    // Read before Show, which clears mFace. The callback comes after Show, so it can open the
    // overlay again without having it closed at once.
    bool freespin = mFace->mode == BM_FREESPIN;
    Show(false);
    mCallback.Fire(freespin ? mMoreFreespin : mOnShare, freespin ? 0 : mTargetCredit);
    if (CSoundManager* sound = CSoundManager::GetInstance()) sound->PlayEffect(CSoundManager::CLICK);
}

void CCommonBigwin::Delete() {
    Owner()->Destroy();
}

void CCommonBigwin::OnDestroy() {
    // If the overlay is destroyed while open, its popup bit would otherwise stay set.
    CGameCommonInfo::GetInstance().ClearPopupMask(POPUPMASK_BIGWIN);
}

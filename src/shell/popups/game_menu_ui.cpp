/*
 * Slides the title menu in and out, pages through it and starts the tapped title. Open and Close
 * set mSlide and begin a tween whose end runs OnOpened or OnClosed; these clear mSlide and tell
 * the hub, and until then further openings, closings and title taps are dropped. mOnScroll
 * likewise holds back page changes and title taps until a scroll ends. Tabs, arrows and Open
 * itself go through OnSelectPage, which stores the page so that the next opening returns to it.
 */
#include "shell/popups/game_menu_ui.h"

#include "base/format.h"
#include "base/number_util.h"
#include "engine/motion/tween.h"
#include "foundation/ui_util.h"
#include "net/game_configure_manager.h"
#include "net/log_manager.h"
#include "net/new_vip_system.h"
#include "rules/game_codes.h"
#include "shell/click_sound.h"
#include "shell/scene/game_manager.h"
#include "shell/top/ui_top.h"
#include "shell/ui_manager.h"

namespace {

// An index from 0, so this is the object "Page2".
constexpr int kNewTitlesPage = 1;

constexpr std::string_view kGameButton = "ButtonGame";  // with the game's code

constexpr float kOpenTime = 0.6f, kCloseTime = 0.3f, kScrollTime = 0.3f;

// Its middle, from the screen's upper edge.
constexpr float kOpenY = -357.5f, kParkedY = 352;

// The origin is the screen's middle: with a half height of 640, kOpenY gives 282.5 and kParkedY
// gives 992, which is above the upper edge.
float FromTop(float y) {
    return CGameManager::GetInstance()->GetFit().HalfHeight() + y;
}

}  // namespace

void CGameMenuUI::OnWake() {
    InitPages();
    InitTabs();
    mNewSlot = CUIUtil::FindChild(Owner(), "Page/ImageNewSlot");
    Owner()->SetPosition(Vec2{0, FromTop(kParkedY)});
}

void CGameMenuUI::InitPages() {
    for (int i = 0; i < kPages; ++i) {
        Object* page = CUIUtil::FindChild(Owner(), Format("Mask/Page{0}", i + 1));
        mPages[size_t(i)] = page;
        if (!page) continue;
        for (Object* button : page->Children()) {
            if (!button->Name().starts_with(kGameButton)) continue;
            // The code is the rest of the name: "ButtonGame12" starts title 12.
            int code = CNumberUtil::ParseInt(button->Name().substr(kGameButton.size()), 0);
            CUIUtil::AddButtonListener(button, {this, [this, code] { OnSelectGameMenu(code); }});
        }
    }
}

void CGameMenuUI::InitTabs() {
    for (int i = 0; i < kPages; ++i) {
        std::string name = Format("Page/Button{0}", i + 1);
        CUIUtil::AddButtonListener(Owner(), name, {this, [this, i] { OnSelectPage(i); }});
        mSelectedMarks[size_t(i)] = CUIUtil::FindChild(Owner(), name + "/ImageSel");
    }
    // The arrow reads mSelectedPage when it is tapped, not when it is bound. A step past either
    // end, such as 0 - 1, is turned down by OnSelectPage.
    auto bindArrow = [this](const char* name, int step) {
        CUIUtil::AddButtonListener(Owner(), name,
                                   {this, [this, step] { OnSelectPage(mSelectedPage + step); }});
        return CUIUtil::FindChild(Owner(), name);
    };
    mLeftArrow = bindArrow("Page/ButtonLeft", -1);
    mRightArrow = bindArrow("Page/ButtonRight", 1);
}

void CGameMenuUI::OnDestroy() {
    // A menu destroyed while open or sliding never reaches OnClosed, so the hub is told here too.
    CUIManager::GetInstance().OnGameListMenuHide();
    PanelWith::OnDestroy();
}

// In and out

bool CGameMenuUI::IsVisible() const {
    return PanelWith::IsVisible() && mSlide == Slide::None;
}

void CGameMenuUI::Open() {
    if (mSlide != Slide::None) return;
    mSlide = Slide::In;
    Owner()->SetPosition(Vec2{0, FromTop(kParkedY)});
    Show();
    KillTweens(Owner());
    TweenY(Owner(), FromTop(kOpenY), kOpenTime).SetEase(Ease::OutQuart).OnDone(this, [this] { OnOpened(); });
    // Comes after Show and scrolls to the page that was stored last, even while the menu still
    // slides in.
    OnSelectPage(CGameConfigureManager::GetInstance().GetGameMenuPage());

    CUIManager& hub = CUIManager::GetInstance();
    hub.OnGameListMenuStartShow();
    hub.HideArrowForGameMenu();
    CUIUtil::Show(mNewSlot, false);
    if (hub.GetTopUI()) hub.GetTopUI()->ShowSlotMenuHand();
}

void CGameMenuUI::OnOpened() {
    mSlide = Slide::None;
    CUIManager::GetInstance().OnGameListMenuShow();
}

void CGameMenuUI::Close() {
    if (mSlide != Slide::None) return;
    mSlide = Slide::Out;
    KillTweens(Owner());
    TweenY(Owner(), FromTop(kParkedY), kCloseTime).SetEase(Ease::Linear).OnDone(this, [this] { OnClosed(); });
}

void CGameMenuUI::OnClosed() {
    mSlide = Slide::None;
    PanelWith::Close();
    CUIManager& hub = CUIManager::GetInstance();
    hub.OnGameListMenuHide();
    hub.ShowArrowForGameMenu();
}

// A slide ends at once.
void CGameMenuUI::Reposition() {
    // The tween goes first, or its end would call OnOpened or OnClosed a second time. A menu that
    // was sliding out is closed at the open place, which does no harm because Open parks it again.
    KillTweens(Owner());
    Owner()->SetPosition(Vec2{0, FromTop(kOpenY)});
    if (mSlide == Slide::In) OnOpened();
    if (mSlide == Slide::Out) OnClosed();
}

// Pages

void CGameMenuUI::OnSelectPage(int pageIndex) {
    // The targets of a scroll are worked out from where the pages are now, so a second one begun
    // midway would start from in-between places.
    if (mOnScroll || pageIndex < 0 || pageIndex >= kPages) return;
    PlayClick();
    mSelectedPage = pageIndex;
    for (int i = 0; i < kPages; ++i)
        CUIUtil::Show(mSelectedMarks[size_t(i)], i == pageIndex);
    CUIUtil::Show(mLeftArrow, pageIndex > 0);
    CUIUtil::Show(mRightArrow, pageIndex < kPages - 1);
    CGameConfigureManager::GetInstance().SetGameMenuPage(pageIndex);
    if (pageIndex == kNewTitlesPage) CUIUtil::Show(mNewSlot, false);
    ScrollTo(pageIndex);
}

// All pages keep their distance.
void CGameMenuUI::ScrollTo(int pageIndex) {
    // Without the first or the wanted page nothing moves and the lock stays off, though the marks
    // and the stored page have already changed.
    if (!mPages[0] || !mPages[size_t(pageIndex)]) return;
    // The wanted page ends at x = 0 and the others shift by as much. With pages at 0, 800, 1600
    // and 2400, index 2 moves them to -1600, -800, 0 and 800.
    float way = mPages[size_t(pageIndex)]->Position().x;
    mOnScroll = true;
    for (Ref<Object>& page : mPages)
        if (page) TweenX(page.Get(), page->Position().x - way, kScrollTime).SetEase(Ease::OutQuint);
    // Only a timer: it runs as long as the page tweens and then lifts the lock.
    TweenValue(this, 0, 1, kScrollTime, [](float) {}).OnDone(this, [this] { mOnScroll = false; });
}

// Titles

void CGameMenuUI::OnSelectGameMenu(int gameCode) {
    if (mSlide != Slide::None || mOnScroll) return;
    PlayClick();
    // This title needs the VIP lobby. Without it the menu stays open under the notice.
    if (gameCode == kVideoPokerCode && !CNewVipSystem::GetInstance().IsVipLobbyOpen())
        return CUIManager::GetInstance().OpenVipOnly();
    Close();
    PlayGame(gameCode);
}

void CGameMenuUI::PlayGame(int gameCode) {
    CGameManager* scene = CGameManager::GetInstance();
    // Tapping the title that already runs only closes the menu, so the game isn't started over.
    if (!scene || (scene->IsGamePlaying() && scene->GetCurrentGameCode() == gameCode)) return;
    CLogManager::GetInstance().SetLog(CLogManager::SC_GAMEMENU_PLAY_GAME);
    scene->StartGameDelayed(gameCode);
}

/*
 * Lets one panel serve as two popups, a jackpot with its name and a short notice of more free
 * spins. ShowFace picks which of them is visible and has to run before either opens, because both
 * leave the panel in their own state.
 */
#include "titles/pumbrix/pumbrix_popup.h"

#include "foundation/ui_util.h"

namespace {

constexpr const char *kPanel = "PanelPopup", *kNotice = "PanelPopup/5 More freespin";

}  // namespace

CPumbrixPopup::CPumbrixPopup()
    : CJackpotGridPopup({.share = ShareToggle::Reset,
                         .sounds = JackpotSounds::ClaimAndShare,
                         .panel = kPanel,
                         .count = "",
                         .more = kNotice,
                         .moreTime = 3}) {}

void CPumbrixPopup::OpenJackpot(int pool, int64_t credit, OnRequestResult5 onClosed) {
    constexpr const char* kNames[] = {"Ultra", "Minor", "Major", "Mega", "Grand"};
    ShowFace(false);
    ShowJackpotName(kNames, pool);
    // The name has already been set from pool, so the base class gets a plain 0 in its place.
    CJackpotGridPopup::OpenJackpot(0, credit, std::move(onClosed));
}

void CPumbrixPopup::ClaimAutomatically() {
    CloseJackpot(false);
    PlayButton();
}

void CPumbrixPopup::OpenFreespinMore(int count, Callback<> onClosed) {
    // Kept before anything opens, because a failed opening fires it at once.
    mOnMoreClosed = std::move(onClosed);
    ShowFace(true);
    CUIUtil::Show(Owner(), kPanel, true);
    // If the notice cannot open, it is closed straight away, so that the caller still gets its
    // callback and does not wait for good.
    if (!OpenFreespin(true, count, {this, [this] { CloseFreeMore(); }})) CloseFreeMore();
}

void CPumbrixPopup::ShowFace(bool isNotice) {
    Object* panel = CUIUtil::FindChild(Owner(), kPanel);
    if (!panel) return;
    for (Object* child : panel->Children())
        child->SetActive(!isNotice);
    // Must follow the loop, which treats the notice like any other child: it would otherwise be
    // hidden with the rest, or shown over the jackpot.
    CUIUtil::Show(Owner(), kNotice, isNotice);
}

void CPumbrixPopup::CloseFreeMore() {
    CUIUtil::Show(Owner(), kPanel, false);
    mOnMoreClosed.Fire();
}

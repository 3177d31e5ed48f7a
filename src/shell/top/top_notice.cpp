/*
 * Brings the server's live notices in one after another on a plate that fades and slides in,
 * holds, fades out and pauses. Update is a small state machine over mStep and mTime, where mTime
 * counts from the start of the current step. Init must come first, since Update does nothing
 * without the plate and its canvas group.
 */
#include "shell/top/top_notice.h"

#include "foundation/ui_util.h"
#include "gamedata/tivanne_manager.h"

namespace {

constexpr float kFadeTime = 0.3f, kHoldTime = 3, kPause = 1;
constexpr float kHiddenY = 28, kShownY = -57.3f;

}  // namespace

void TopNotice::Init(const Referable* bar, Object* elements) {
    if (mInitialized) return;
    mInitialized = true;
    mPlate = CUIUtil::FindChild(elements, "ImageNotice");
    if (!mPlate) return;
    mGroup = CUIUtil::FindCanvasGroup(elements, "ImageNotice");
    mText = CUIUtil::FindText(mPlate.Get(), "Text");
    CUIUtil::Show(mPlate, false);
    // New notices are only loaded for somebody who listens.
    CTivanneManager::GetInstance().SetNoticeCallback({bar, [] {}});
    CTivanneManager::GetInstance().LoadLiveNotice();
}

void TopNotice::Update(float seconds) {
    if (!mPlate || !mGroup) return;
    mTime += seconds;
    switch (mStep) {
        case Step::Idle:
            if (mTime < kPause) return;
            // Restarted before the look for a notice: when none is waiting or it is rejected, the
            // step stays Idle and the next try comes a second later.
            mTime = 0;
            return ShowNext();
        case Step::Enter: {
            float t = std::min(mTime / kFadeTime, 1.0f);
            mGroup->SetAlpha(t);
            // Halfway in, at 0.15 seconds, t is 0.5 and Y is (28 - 57.3) / 2 = -14.65.
            mPlate->SetY(std::lerp(kHiddenY, kShownY, t));
            return Advance(kFadeTime, Step::Hold);
        }
        case Step::Hold:
            return Advance(kHoldTime, Step::Fade);
        case Step::Fade:
            mGroup->SetAlpha(std::max(1 - mTime / kFadeTime, 0.0f));
            return Advance(kFadeTime, Step::Idle);
    }
}

void TopNotice::Advance(float length, Step next) {
    if (mTime < length) return;
    mTime = 0;
    mStep = next;
}

void TopNotice::ShowNext() {
    std::optional<CLiveNotice> notice = CTivanneManager::GetInstance().PopNoticeOne();
    if (!notice || notice->ntp < 0 || notice->ntp > 1 || !notice->IsDescValid()) return;
    if (mText) mText->SetText(notice->desc);
    mStep = Step::Enter;
    mGroup->SetAlpha(0);
    mPlate->SetPosition(Vec2{0, kHiddenY});
    CUIUtil::Show(mPlate, true);
}

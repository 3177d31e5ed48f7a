#include "devtools/coin_test.h"

#include "base/log.h"
#include "engine/bundles/resources.h"
#include "engine/ui/input.h"

void CCoinTest::OnStart() {
    mShort = MakeShower("smallcoin", CBigCoinControl::PM_SHORT);
    mBig = MakeShower("bigwincoin", CBigCoinControl::PM_BIG);
    mSuper = MakeShower("supercoin", CBigCoinControl::PM_SUPER);
    mMega = MakeShower("megacoin", CBigCoinControl::PM_MEGA);
}

// The very templates that the titles use, so that what is tuned here is what players see.
Ref<CBigCoinControl> CCoinTest::MakeShower(const std::string& name, CBigCoinControl::PLAY_MODE mode) {
    if (TemplateRef shower = Resources::LoadTemplate("bigwincoin/" + name))
        return shower->Instantiate(Owner())->Add<CBigCoinControl>(mode);
    LogError(name + " not found");
    return nullptr;
}

void CCoinTest::OnUpdate(float) {
    PlayChosen();
    if (!Input::Get().KeyReleased(Key::Space)) return;
    for (const Ref<CBigCoinControl>& shower : {mShort, mBig, mSuper, mMega})
        if (shower) shower->Stop();
}

// One shower a frame at most. A key whose shower is missing does nothing.
void CCoinTest::PlayChosen() {
    const Input& input = Input::Get();
    if (input.KeyReleased(Key::Z)) {
        if (mShort) mShort->PlayShort(true);
        return;
    }
    for (const auto& [key, shower] : {std::pair(Key::X, mBig), {Key::C, mSuper}, {Key::V, mMega}}) {
        if (!input.KeyReleased(key)) continue;
        if (shower) shower->Play();
        return;
    }
}

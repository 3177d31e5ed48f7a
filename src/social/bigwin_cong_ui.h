#pragma once

#include "gamedata/bigwin_list.h"
#include "shell/panel_types.h"
#include "social/cong_banner.h"
#include "social/cong_icon.h"

// The feed over the main scene: it shows what other players have won, lets the player congratulate them, and
// shows who has congratulated the player.
class CBigwinCongUI : public BigwinFeed {
  public:
    void SendBigwin(int gameCode, int64_t totalBet, int64_t totalWin) override;
    void MoveLayerTop() override { Owner()->MoveToFront(); }
    void SetOnPlayGame(bool on) override { mOnPlayGame = on; }
    void Reposition() override;

  protected:
    void OnWake() override;
    void OnStart() override;
    void OnUpdate(float seconds) override;

  private:
    enum class Period { None, Congratulations, Greeting };

    void UpdateNews(float seconds);
    bool IsBannerOn() const { return mBanner && mBanner->IsOn(); }
    void ShowNext();
    void LoadBigwin();
    void Congratulate(const CBigwinLog& row, const Object* button);
    void OnCongReward(Reward reward);

    void StartPeriod(Period period);
    void UpdateCongs(float seconds);
    void LoadCong();
    void ShowCongs();

    std::vector<std::unique_ptr<CCongBanner>> mBanners;  // by the row's kind
    std::vector<std::unique_ptr<CCongIcon>> mCongIcons;
    CCongBanner* mBanner = nullptr;  // the last one shown
    std::vector<CBigwinLog> mBigwinList;
    size_t mNextBigwin = 0;
    float mPollTime = 0;
    Vec2 mCongBtnPos;  // where the coins for a congratulation fly from

    Period mPeriod = Period::None;
    float mPeriodTime = 0, mCongPollTime = 0;
    std::vector<CBigwinCong> mCongList;
    size_t mNextCong = 0;
    bool mOnPlayGame = false;
};

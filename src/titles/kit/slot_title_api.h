#pragma once

#include <memory>
#include <string>
#include <vector>

#include "net/request_result.h"
#include "slot/game_data_downloader.h"
#include "slot/slot_game_manager.h"
#include "titles/kit/slot_title.h"

// A title's link to the game server: it fetches the pay tables, sends the spins and keeps the last answer.
// The server decides every outcome and credit; the title's rules only find what to show. Machine and betting
// panel share it.
class CSlotTitleApi {
  public:
    explicit CSlotTitleApi(const SlotTitleData& title) : mTitle(title) {}
    virtual ~CSlotTitleApi() = default;

    virtual void PrepareData(OnRequestResult1 callback);
    virtual void Spin(int betIndex, OnRequestResult1 callback);
    virtual void ObserverSpin(OnRequestResult1 callback);

    // The bets. A step outside the table costs 0.
    int GetBetCount() const { return int(mTables.bets.size()); }
    virtual std::string GetBetName(int step) const;
    int64_t GetBetCost(int step) const { return mTables.BetCost(step); }  // per line
    virtual int64_t GetTotalBet(int step) const { return GetBetCost(step) * mTitle.rules.tables.lines; }
    // With all that a player may add to it: limits and the first bet leave room for that.
    virtual int64_t GetDearestBet(int step) const { return GetTotalBet(step); }
    int64_t GetVipLimitCredit() const;  // the highest total bet for this player
    int FindVipMaxBetIndex() const;     // the step that stays within it; -1 without a table

    // The last answer: the paid spin, then the free spins that it won, in the order of play.
    int GetResultCount() const { return int(mAnswer.screens.size()); }
    std::shared_ptr<const SlotScreen> GetSpinResult(int index);  // none for an index outside the answer
    int GetBetIndex() const { return mAnswer.betIndex; }         // as the server saw it, or -1
    int64_t GetStartCredit() const { return mAnswer.startCredit; }
    int64_t GetResultCredit() const { return mAnswer.resultCredit; }  // with all its wins

    const SlotTables& GetTables() const { return mTables; }

  protected:
    // A title may have other tables, send more with a spin, and find more in the answer.
    virtual bool ParseData(const std::string& text);
    virtual void AddSpinKeys(CallInfo& /*info*/) const {}
    virtual bool IsPaidSpin() const { return true; }  // false for a free spin that is asked for by itself
    virtual bool ReadAnswer(CWSBuffer& answer);       // false for one that can't be played
    virtual void CompleteScreen(const CWSBuffer& /*answer*/, SlotScreen& /*screen*/) const {}

    CallInfo MakeSpinKeys(int betIndex) const;

    const SlotTitleData& mTitle;
    int mLastBetIndex = -1;

  private:
    struct Answer {
        int betIndex = -1;
        int64_t startCredit = 0, resultCredit = 0;
        std::vector<std::shared_ptr<SlotScreen>> screens;
        size_t evaluated = 0;  // screens are looked at when they are shown
    };

    void CheckSymbols() const;
    int ChooseReelCode() const;
    std::shared_ptr<SlotScreen> ReadScreen(CWSBuffer& answer) const;
    bool AcceptsSymbol(int symbol) const;  // false for one that spoils an answer
    static void ReadJackpots(const CWSBuffer& answer, int betIndex);
    bool OnSpinAnswer(CWSBuffer& answer);
    bool OnObserverAnswer(const CJSONMng2& json);

    SlotTables mTables;
    Answer mAnswer;
    CGameDataDownLoader mDownloader;
    CSlotGameManager mSlotGameManager;
};

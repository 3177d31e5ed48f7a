#pragma once

#include <cstdint>

// Knows whether the player's coins and rubies are those that the server holds. They are not while something
// that carries value is open, and they are in doubt after an answer that may have carried some and never
// came. The main scene then loads both again (net/balance_reload.h).
class Ledger {
  public:
    // Something that carries value, for as long as this object lives or until the session ends.
    class Entry {
      public:
        enum Kind {
            ON_ITS_WAY,  // a request
            HELD,        // a reward that isn't booked yet, or a request that will be sent again
        };

        explicit Entry(Kind kind);
        ~Entry();
        Entry(const Entry&) = delete;
        Entry& operator=(const Entry&) = delete;

        bool IsOfThisSession() const;

      private:
        Kind mKind;
        uint32_t mSession;
    };

    static void Doubt();  // the server may have booked what the game hasn't, or the other way round
    static bool IsInDoubt();
    static void Confirm();   // the balances were just loaded
    static void NoteLoad();  // one of them was, which ends no doubt
    static uint32_t CountLoads();

    // A request that is sent again after an unknown outcome may get its first answer again. If the balances
    // were loaded in between, they hold that already: while such an answer is read, its amounts are only
    // shown, and the next load tells the truth. The calls see this by themselves (net/server_call.h).
    static void SetReadingRepeat(bool isReading);
    static bool IsReadingRepeat();
    static void ExpectRepeat();  // the next request was first sent in an earlier session
    static bool TakeExpectedRepeat();

    static bool IsAnswerAwaited();
    static bool IsQuiet();  // nothing is open
    static bool IsSettled() { return IsQuiet() && !IsInDoubt(); }

    // Another number after each entry and each doubt. Balances that were asked for under an older one may be
    // out of date when they come.
    static uint32_t GetStamp();

    static void EndSession();  // the next sign-in brings the balances
};

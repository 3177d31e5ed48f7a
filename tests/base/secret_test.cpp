/*
 * Checks the AES helpers against fixed cipher texts, then the random numbers. The AES calls are
 * static and return an optional, so a refused key or text shows as no value. CRandomUtil keeps one
 * sequence for the whole program, which is why its tests call UseSeed before they draw.
 */
#include <gtest/gtest.h>

#include <set>

#include "base/aes_cipher.h"
#include "base/random_util.h"
#include "base/secure_random.h"
#include "base/settings.h"

// The cipher texts come from the command `openssl enc` with the same settings.
TEST(AesCipher, SpeaksWhatStoredValuesAndTheServerExpect) {
    const std::string key = "0123456789abcdef0123456789abcdef";
    const struct {
        std::string text, key, cipher;
    } cases[] = {
        {"hello", key, "pZwJZBLuy3mDACEQT4YTBw=="},
        {"", key, "iqNiQf3o3wVNwyXGxpW4ng=="},
        {"hello", key.substr(0, 16), "Z0x+8454yr2c7JwSWCOmOQ=="},
    };
    // Each row is read in both directions. The empty text still gives 24 Base64 characters, one
    // whole block of 16 bytes, because padding is added even when there is nothing to fill.
    for (const auto& c : cases) {
        EXPECT_EQ(AES256Cipher::AES_encrypt(c.text, c.key), c.cipher);
        EXPECT_EQ(AES256Cipher::AES_decrypt(c.cipher, c.key), c.text);
    }
    EXPECT_EQ(AES256Cipher::AES_encryptECB("hello", key), "ERd96jd3KHIEwt5jh6sTog==");
    // ECB decryption leaves the zero padding in place: 5 letters and 11 zeros make the block of
    // 16.
    EXPECT_EQ(AES256Cipher::AES_decryptECB("ERd96jd3KHIEwt5jh6sTog==", key), "hello" + std::string(11, '\0'));
    EXPECT_EQ(CRijndaelManaged::Encrypt("hello", "short"), "2chVAjjJNe7iC+BMy5mvCg==");
    EXPECT_EQ(CRijndaelManaged::Decrypt("2chVAjjJNe7iC+BMy5mvCg==", "short"), "hello");
}

TEST(AesCipher, TakesTheBuildsOwnKeys) {
    EXPECT_TRUE(AES256Cipher::AES_encrypt("g12", Settings().guestKey));
    EXPECT_TRUE(AES256Cipher::AES_encrypt("g12", Settings().appleKey));
}

TEST(AesCipher, GivesNoneForWhatItCannotRead) {
    const std::string key(32, 'k');
    const std::pair<std::string, std::string> cases[] = {
        {"pZwJZBLuy3mDACEQT4YTBw==", key},  // another key
        {"pZwJZBLuy3mDACEQT4YTBw==", "20 characters of key"},
        {"2chVAjjJNe7iC-BMy5mvCg==", key},  // URL-safe
        {"aGVsbG8=", key},                  // no whole block
        {"", key},
    };
    for (const auto& [text, usedKey] : cases)
        EXPECT_EQ(AES256Cipher::AES_decrypt(text, usedKey), std::nullopt);
    EXPECT_EQ(AES256Cipher::AES_encrypt("hello", ""), std::nullopt);
}

TEST(RandomUtil, StaysWithinItsBounds) {
    CRandomUtil::UseSeed(1);
    std::set<int> drawn;
    std::set<float> percents;
    // The upper bound of GetValue is left out, so (-2, 3) yields five values, while GetPercent
    // reaches both 0 and 100.
    for (int i = 0; i < 20'000; ++i) {
        drawn.insert(CRandomUtil::GetValue(-2, 3));
        percents.insert(CRandomUtil::GetPercent());
        EXPECT_LT(CRandomUtil::GetValue(), 1);
        EXPECT_LT(CRandomUtil::GetPercentF(), 100);
        EXPECT_LE(std::abs(CRandomUtil::GetUnitValue(3)), 3);
        // The remainder is 0 for 0 and for 255, so one check excludes both.
        EXPECT_NE(CRandomUtil::GetByteKey() % 255, 0);
    }
    EXPECT_EQ(drawn, (std::set{-2, -1, 0, 1, 2}));
    EXPECT_EQ(percents.size(), 1001u);
    EXPECT_EQ(*percents.begin(), 0);
    EXPECT_EQ(*percents.rbegin(), 100);
    EXPECT_EQ(CRandomUtil::GetValue(5, 5), 5);
    EXPECT_EQ(CRandomUtil::Get(0), 0);
}

TEST(RandomUtil, ASecondInitLeavesTheSequence) {
    CRandomUtil::UseSeed(7);
    const int first = CRandomUtil::Get();
    const int second = CRandomUtil::Get();
    CRandomUtil::UseSeed(7);
    EXPECT_EQ(CRandomUtil::Get(), first);
    CRandomUtil::InitRandom();
    // InitRandom must not seed again after UseSeed: the draw that follows is still the second one
    // of seed 7.
    EXPECT_EQ(CRandomUtil::Get(), second);
}

TEST(SecureRandom, GivesFreshNumbers) {
    EXPECT_NE(SecureRandomBytes(16), SecureRandomBytes(16));
    std::set<uint32_t> drawn;
    for (int i = 0; i < 200; ++i)
        drawn.insert(SecureRandomBelow(3));
    EXPECT_EQ(drawn, (std::set<uint32_t>{0, 1, 2}));
}

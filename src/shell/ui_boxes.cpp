/*
 * Passes box requests on to the scene's message box, keeps questions until they are answered, and
 * counts who needs the spinner. A question is stored under a rising number and shown at once;
 * RepeatQuestion brings the oldest one back when no box is open. The spinner works on a set of
 * code bits, with one title that belongs to one code. Until SetMessageBox is called, plain boxes
 * are dropped without calling back, while questions stay stored.
 */
#include "shell/ui_boxes.h"

#include "base/string_id.h"
#include "foundation/ui_util.h"
#include "shell/message_popup.h"
#include "shell/ui_manager.h"

void UIBoxes::SetMessageBox(CMessagePopup* box) {
    mBox = box;
}

void UIBoxes::OpenMessageBox(UiCode code, Callback<> callback, std::string_view title,
                             std::string_view message, std::string_view button) {
    if (mBox) mBox->OpenButton1(code, std::move(callback), title, message, button);
}

void UIBoxes::OpenMessageBox2(UiCode code, Callback<bool> callback, std::string_view title,
                              std::string_view message, std::string_view yes, std::string_view no) {
    if (mBox) mBox->OpenButton2(code, std::move(callback), title, message, yes, no);
}

void UIBoxes::OpenMessageBox3(UiCode code, Callback<bool> callback, std::string_view title,
                              std::string_view message, std::string_view yes, std::string_view no) {
    if (mBox) mBox->OpenButton3(code, std::move(callback), title, message, yes, no);
}

void UIBoxes::OpenDiceMessageBox(UiCode code, Callback<> callback, std::string_view title,
                                 std::string_view message) {
    if (mBox) mBox->OpenDice(code, std::move(callback), title, message);
}

void UIBoxes::Ask(Question question) {
    mQuestions[++mQuestionCount] = std::move(question);
    ShowQuestion(mQuestionCount);
}

void UIBoxes::RepeatQuestion() {
    // A box that is open is left alone, even when it shows something else; the question waits for
    // a later frame.
    if (mQuestions.empty() || IsMessageBoxOpen()) return;
    // Questions whose answer can't be called any more go first, so they neither reopen nor block
    // the ones behind them.
    std::erase_if(mQuestions, [](const auto& asked) { return !asked.second.answer; });
    if (!mQuestions.empty()) ShowQuestion(mQuestions.begin()->first);
}

void UIBoxes::ShowQuestion(int number) {
    const Question& question = mQuestions[number];
    // The default argument lets one lambda serve both the box with one button, which passes
    // nothing and so means yes, and the box with two.
    auto onAnswer = [this, number](bool yes = true) {
        // The question leaves the map before its answer runs. The answer may therefore ask
        // something new, and a second call for the same number finds nothing.
        if (auto asked = mQuestions.extract(number)) asked.mapped().answer(yes);
    };
    if (question.no.empty())
        OpenMessageBox(question.code, {mBox.Get(), onAnswer}, question.title, question.message, question.yes);
    else
        OpenMessageBox2(question.code, {mBox.Get(), onAnswer}, question.title, question.message, question.yes,
                        question.no);
}

void UIBoxes::CloseMessageBox() {
    if (mBox) mBox->Close();
}

bool UIBoxes::IsMessageBoxOpen() const {
    return mBox && mBox->IsVisible();
}

void UIBoxes::OpenConnectionError(UiCode code) {
    OpenMessageBox(code, {}, CStringId::ST_ERROR, CStringId::ST_CON, CStringId::ST_OK);
}

// Result 0 returns true without a box. Result 3 shows ST_PURCHASE7 and returns false; 7 does the
// same with ST_PURCHASE9, and its button leads to the support. A code outside the table, such as
// -1 or 9, returns false with no box.
bool UIBoxes::OpenCommonPurchaseErrorPopup(int resultCode, std::string_view popupTitle) {
    static constexpr const char* kMessages[] = {
        nullptr,                  // bought
        CStringId::ST_PURCHASE5,  // the order could not be asked for
        CStringId::ST_PURCHASE6,
        CStringId::ST_PURCHASE7,
        CStringId::ST_PURCHASE8,
        CStringId::ST_PURCHASE2,
        CStringId::ST_PURCHASE9,  // paid, but not delivered: the support helps
        CStringId::ST_PURCHASE9,
        CStringId::ST_PURCHASE9,
    };
    // Must match the first ST_PURCHASE9 row of the table; results from here on get the support
    // callback.
    constexpr int kFirstPaid = 6;
    if (resultCode < 0 || resultCode >= int(std::size(kMessages))) return false;
    if (!kMessages[resultCode]) return true;

    Callback<> toSupport;
    if (resultCode >= kFirstPaid)
        toSupport = Callback<>::Process([] { CUIManager::GetInstance().OpenSupport(true); });
    OpenMessageBox(UI_CODE_SHOP, toSupport, popupTitle, kMessages[resultCode], CStringId::ST_OK);
    return false;
}

// The spinner

void UIBoxes::SetSimpleLoadingProgress(Object* progress) {
    mSpinner = progress;
    if (!progress) return;
    CUIUtil::Show(progress, false);
    mTitle = CUIUtil::FindText(progress, "Text");
    SetLoadingTitle(0, "");
}

void UIBoxes::OpenLoadingProgress(UiCode code, std::string_view title) {
    // An empty title keeps the present text and its owner.
    if (!title.empty()) SetLoadingTitle(code, title);
    mLoading |= code;
    CUIUtil::Show(mSpinner, true);
}

void UIBoxes::CloseLoadingProgress(UiCode code) {
    // Codes are bits: with 1 and 4 loading, mLoading is 5, and closing 1 leaves 4, so the spinner
    // stays. Opening the same code twice sets one bit, so a single close ends it.
    mLoading &= ~code;
    if (mLoading == 0 || code == mTitleOwner) SetLoadingTitle(0, "");
    if (mLoading == 0) CUIUtil::Show(mSpinner, false);
}

void UIBoxes::ChangeLoadingTitle(UiCode code, std::string_view title) {
    SetLoadingTitle(code, title);
}

void UIBoxes::SetLoadingTitle(UiCode owner, std::string_view title) {
    mTitleOwner = owner;
    if (mTitle) mTitle->SetText(title);
}

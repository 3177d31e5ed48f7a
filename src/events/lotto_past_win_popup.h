/*
 * Keeps ten rows with their picture loaders and fills them anew at each opening, in the order of
 * the winner list.
 */
#pragma once

#include <array>

#include "gamedata/lotto_result.h"
#include "shell/user_picture.h"

// The winners of the last ten draws.
class CLottoPastWinPopup : public Component {
  public:
    void Open(const CLottoResult& lotto);

  protected:
    void OnWake() override;

  private:
    struct Row {
        Ref<Object> root;
        CUserPicture picture;
    };
    void Fill(Row& row, const CLottoWinnerInfo* winner);

    std::array<Row, 10> mUserList;
};

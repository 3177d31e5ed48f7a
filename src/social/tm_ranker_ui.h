#pragma once

#include "gamedata/tournament_ranking.h"
#include "shell/lobby_mini_icon.h"
#include "shell/panel.h"
#include "shell/user_picture.h"

// Pictures of the players around the player's place. They come and go with every report, so the last ones are
// kept.
class TMPictures {
  public:
    PictureRef Find(std::string_view userId) const;  // none when it isn't known
    void Add(const std::string& userId, PictureRef picture);
    void Clear() { mPictures.clear(); }

  private:
    struct Entry {
        std::string userId;
        PictureRef picture;
    };
    std::vector<Entry> mPictures;
};

// One of the three places that the tournament's panel shows.
class CTMRankerUI {
  public:
    CTMRankerUI(Object* row, const CPanel& panel, const MiniIconList& icons, TMPictures& pictures);
    void Set(const CTournamentRanking* ranker);  // none: an empty place

  private:
    void ShowPicture(const CTournamentRanking& ranker);

    const CPanel& mPanel;
    const MiniIconList& mIcons;
    TMPictures& mPictures;
    Ref<Object> mRow;
    Ref<Image> mImage;
    CUserPicture mPicture;
};

#include "titles/slot_title.h"

// All titles that the server deals, one line each.
std::vector<std::unique_ptr<SlotTitle>> LoadTitles(const std::string& folder) {
    std::vector<std::unique_ptr<SlotTitle>> titles;
    titles.push_back(MakeBrasko());
    titles.push_back(MakeBraskoHot());
    titles.push_back(MakeHexalo());
    titles.push_back(MakeFostrel());
    titles.push_back(MakeWexmoor());
    titles.push_back(MakeDomarik());
    titles.push_back(MakeMirtago());
    titles.push_back(MakeTalvor());
    titles.push_back(MakeAbrenta());
    titles.push_back(MakeOrvani());
    titles.push_back(MakeKesmo());
    titles.push_back(MakeUlmara());
    titles.push_back(MakePellomar());
    titles.push_back(MakeIstrada());
    titles.push_back(MakeWendrix());
    titles.push_back(MakeTobrun());
    titles.push_back(MakeYelbrin());
    titles.push_back(MakeElvindra());
    titles.push_back(MakeKelvarn());
    titles.push_back(MakeZorvel());
    titles.push_back(MakePumbrix());
    titles.push_back(MakeTiska());
    titles.push_back(MakeHulvane());
    titles.push_back(MakeVossel());
    for (auto& title : titles)
        title->Load(folder + "/" + title->Name());
    return titles;
}

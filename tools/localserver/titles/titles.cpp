#include <map>
#include <stdexcept>

#include "base/format.h"
#include "titles/slot_title.h"

// Each is made in the file of its title or family. Both lists are sorted by name.
std::unique_ptr<SlotTitle> MakeAbrenta();
std::unique_ptr<SlotTitle> MakeBrasko();
std::unique_ptr<SlotTitle> MakeBraskoHot();
std::unique_ptr<SlotTitle> MakeCarvello();
std::unique_ptr<SlotTitle> MakeDomarik();
std::unique_ptr<SlotTitle> MakeDrimora();
std::unique_ptr<SlotTitle> MakeElvindra();
std::unique_ptr<SlotTitle> MakeFostrel();
std::unique_ptr<SlotTitle> MakeHexalo();
std::unique_ptr<SlotTitle> MakeHulvane();
std::unique_ptr<SlotTitle> MakeIstrada();
std::unique_ptr<SlotTitle> MakeKelvarn();
std::unique_ptr<SlotTitle> MakeKesmo();
std::unique_ptr<SlotTitle> MakeMirtago();
std::unique_ptr<SlotTitle> MakeNivalo();
std::unique_ptr<SlotTitle> MakeOrvani();
std::unique_ptr<SlotTitle> MakePellomar();
std::unique_ptr<SlotTitle> MakePumbrix();
std::unique_ptr<SlotTitle> MakeQaltimo();
std::unique_ptr<SlotTitle> MakeRondelo();
std::unique_ptr<SlotTitle> MakeTalvor();
std::unique_ptr<SlotTitle> MakeTiska();
std::unique_ptr<SlotTitle> MakeTobrun();
std::unique_ptr<SlotTitle> MakeUlmara();
std::unique_ptr<SlotTitle> MakeVossel();
std::unique_ptr<SlotTitle> MakeWendrix();
std::unique_ptr<SlotTitle> MakeWexmoor();
std::unique_ptr<SlotTitle> MakeYelbrin();
std::unique_ptr<SlotTitle> MakeZorvel();

std::vector<std::unique_ptr<SlotTitle>> LoadTitles(const std::string& folder) {
    std::vector<std::unique_ptr<SlotTitle>> titles;
    titles.push_back(MakeAbrenta());
    titles.push_back(MakeBrasko());
    titles.push_back(MakeBraskoHot());
    titles.push_back(MakeCarvello());
    titles.push_back(MakeDomarik());
    titles.push_back(MakeDrimora());
    titles.push_back(MakeElvindra());
    titles.push_back(MakeFostrel());
    titles.push_back(MakeHexalo());
    titles.push_back(MakeHulvane());
    titles.push_back(MakeIstrada());
    titles.push_back(MakeKelvarn());
    titles.push_back(MakeKesmo());
    titles.push_back(MakeMirtago());
    titles.push_back(MakeNivalo());
    titles.push_back(MakeOrvani());
    titles.push_back(MakePellomar());
    titles.push_back(MakePumbrix());
    titles.push_back(MakeQaltimo());
    titles.push_back(MakeRondelo());
    titles.push_back(MakeTalvor());
    titles.push_back(MakeTiska());
    titles.push_back(MakeTobrun());
    titles.push_back(MakeUlmara());
    titles.push_back(MakeVossel());
    titles.push_back(MakeWendrix());
    titles.push_back(MakeWexmoor());
    titles.push_back(MakeYelbrin());
    titles.push_back(MakeZorvel());
    std::map<int, std::string> names;
    for (auto& title : titles) {
        const auto [taken, isNew] = names.try_emplace(title->GameCode(), title->Name());
        if (!isNew)
            throw std::runtime_error(Format("game code {0} is that of \"{1}\" and of \"{2}\"", taken->first,
                                            taken->second, title->Name()));
        title->Load(folder + "/" + title->Name());
    }
    return titles;
}

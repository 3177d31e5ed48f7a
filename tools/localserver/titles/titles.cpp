/*
 * Builds the titles by including their list twice: first to declare each namespace's MakeTitle,
 * then to create each title and load it from its bundle's folder.
 */
#include "titles/slot_title.h"

#define TITLE(title, code, bundle, name)    \
    namespace title {                       \
    std::unique_ptr<SlotTitle> MakeTitle(); \
    }
#include "titles/all_titles.inc"
#undef TITLE

std::vector<std::unique_ptr<SlotTitle>> LoadTitles(const std::string& folder) {
    std::vector<std::unique_ptr<SlotTitle>> titles;
#define TITLE(title, code, bundle, name)  \
    titles.push_back(title::MakeTitle()); \
    titles.back()->Load(code, bundle, folder + "/" + bundle);
#include "titles/all_titles.inc"
#undef TITLE
    return titles;
}

/*
 * Opens a zip archive that lies in memory, through libzip, and reads its files by name. The
 * library reads straight from `mBytes`, which must stay unchanged as long as `mZip` is open.
 * Callers ask IsOpen before anything else, since Read and ForEach pass `mZip` on unchecked.
 */
#include "engine/bundles/bundle_archive.h"

#include <zip.h>

namespace {
constexpr zip_uint64_t kLargestFile = 64u << 20;
}

BundleArchive::BundleArchive(std::string bytes) : mBytes(std::move(bytes)) {
    // The 0 tells libzip not to free the buffer, which belongs to `mBytes`.
    zip_source_t* source = zip_source_buffer_create(mBytes.data(), mBytes.size(), 0, nullptr);
    if (!source) return;
    mZip = zip_open_from_source(source, ZIP_RDONLY | ZIP_CHECKCONS, nullptr);
    // Only a successful open takes the source over; otherwise it must be freed here.
    if (!mZip) zip_source_free(source);
}

BundleArchive::~BundleArchive() {
    if (mZip) zip_discard(mZip);
}

bool BundleArchive::Read(const std::string& file, std::string& content) const {
    zip_stat_t entry;
    if (zip_stat(mZip, file.c_str(), 0, &entry) != 0 || !(entry.valid & ZIP_STAT_SIZE)) return false;
    // The size is the archive's own claim, so it is held against the limit before that much memory
    // is taken.
    if (entry.size > kLargestFile) return false;
    zip_file_t* opened = zip_fopen_index(mZip, entry.index, 0);
    if (!opened) return false;
    content.resize(entry.size);
    bool whole = zip_fread(opened, content.data(), entry.size) == zip_int64_t(entry.size);
    char beyond;
    whole = whole && zip_fread(opened, &beyond, 1) == 0;  // the checksum is compared at the end
    return zip_fclose(opened) == 0 && whole;
}

void BundleArchive::ForEach(const std::string& folder, const std::string& ending,
                            const std::function<void(const std::string& name)>& f) const {
    zip_int64_t count = zip_get_num_entries(mZip, 0);
    for (zip_int64_t i = 0; i < count; ++i) {
        const char* entry = zip_get_name(mZip, zip_uint64_t(i), 0);
        std::string name = entry ? entry : "";
        // The name between folder and ending must have at least one letter: "tables/.txt" is
        // passed over.
        if (name.size() > folder.size() + ending.size() && name.starts_with(folder) && name.ends_with(ending))
            f(name.substr(folder.size(), name.size() - folder.size() - ending.size()));
    }
}

#include "bundler/work_cache.h"

#include <glib.h>

#include <cstdlib>

#include "bundler/names.h"

namespace {

std::string Digest(std::string_view bytes) {
    gchar* digits = g_compute_checksum_for_data(G_CHECKSUM_MD5, reinterpret_cast<const guchar*>(bytes.data()),
                                                bytes.size());
    std::string digest = digits;
    g_free(digits);
    return digest;
}

// Each build of the bundler has a folder of its own. Empty when nothing is to be kept.
std::string MakeCacheFolder() {
    const char* root = std::getenv("CASINO_BUNDLER_CACHE");
    std::string program;
    if (!root || !ReadWholeFile("/proc/self/exe", program)) return "";
    std::string folder = std::string(root) + "/" + Digest(program);
    return g_mkdir_with_parents(folder.c_str(), 0755) == 0 ? folder : "";
}

}  // namespace

std::string Recall(std::string_view input, const std::function<std::string()>& make) {
    static const std::string folder = MakeCacheFolder();
    if (folder.empty()) return make();
    const std::string file = folder + "/" + Digest(input);
    std::string result;
    if (ReadWholeFile(file, result) && !result.empty()) return result;
    result = make();
    // Written under another name first, so that bundlers can run side by side.
    if (!result.empty())
        g_file_set_contents_full(file.c_str(), result.data(), gssize(result.size()),
                                 G_FILE_SET_CONTENTS_CONSISTENT, 0644, nullptr);
    return result;
}

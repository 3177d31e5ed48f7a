#include <cstdio>

#include "bundler/bundle_packer.h"

int main(int count, char** arguments) {
    if (count < 4) {
        std::fprintf(stderr, "usage: bundler CONTENT_FOLDER NAME OUT_FILE [TABLE_FILE ...]\n");
        return 2;
    }
    Problems problems;
    BundlePacker packer(arguments[1], arguments[2], problems);
    for (int i = 4; i < count; ++i)
        packer.AddTable(arguments[i]);
    bool written = packer.Write(arguments[3]);
    if (written) packer.WriteDependencies(arguments[3]);
    for (const std::string& line : problems.Lines())
        std::fprintf(stderr, "%s\n", line.c_str());
    return written ? 0 : 1;
}

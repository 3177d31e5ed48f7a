/*
 * Checks the file helpers and the log on real files in the test's temporary folder.
 */
#include "base/file.h"

#include <gtest/gtest.h>

#include "base/log.h"

TEST(File, ReplacesContentAsAWhole) {
    const std::string folder = testing::TempDir() + "base_file_test/a/b";
    const std::string path = folder + "/data";
    ASSERT_TRUE(MakeFolders(folder));
    EXPECT_TRUE(MakeFolders(folder));
    // The explicit length keeps the zero byte, where a plain literal would end after "a". Being
    // shorter than the text written before, it would also reveal leftovers.
    const std::string content("a\0b\n", 4);
    EXPECT_TRUE(WriteFileAtomic(path, "something longer"));
    EXPECT_TRUE(WriteFileAtomic(path, content));
    EXPECT_EQ(ReadFile(path), content);
    EXPECT_FALSE(FileExists(path + ".new"));
    EXPECT_TRUE(RemoveFile(path));

    std::string problem;
    EXPECT_EQ(ReadFile(path, &problem), std::nullopt);
    EXPECT_EQ(problem, "No such file or directory");
    EXPECT_EQ(ReadFile(folder), std::nullopt);
    EXPECT_FALSE(WriteFileAtomic(folder + "/none/data", "x"));
    EXPECT_FALSE(MakeFolders("/dev/null/x"));
    EXPECT_TRUE(LockFolder(folder));
    // The second lock must fail even within the same process.
    EXPECT_FALSE(LockFolder(folder));
}

TEST(Log, WritesToItsFile) {
    const std::string path = testing::TempDir() + "base_log_test.log";
    // Removes the log of an earlier run, whose lines could satisfy the checks below.
    RemoveFile(path);
    OpenLog({.file = path, .console = false});
    LogInfo("{0} is no format here");
    LogError("second");
    const std::string text = ReadFile(path).value_or("");
    EXPECT_NE(text.find("{0} is no format here"), text.npos);
    EXPECT_NE(text.find("second"), text.npos);
    OpenLog({});
}

#pragma once

#include <functional>
#include <string>
#include <vector>

// Lets a program without ears, such as the pilot, follow what is played. Clips are told by their names.
namespace AudioWatch {

void SetStartListener(std::function<void(const std::string& clip)> listener);
std::vector<std::string> PlayingClips();
float VolumeOf(const std::string& clip);  // 0..1, as it is heard
std::vector<std::string> KnownClips();    // of every bundle that was opened so far

}  // namespace AudioWatch

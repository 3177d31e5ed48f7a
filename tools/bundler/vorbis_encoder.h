#pragma once

#include <string>

#include "bundler/instrument.h"

// The samples as an Ogg Vorbis file: a tenth of their size. The same samples always give the same bytes.
std::string EncodeVorbis(const Samples& samples);

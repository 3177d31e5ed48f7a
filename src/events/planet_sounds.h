#pragma once

// The sounds of the claw game, by their place in its list of clips.
struct PlanetSound {
    enum {
        SND_IDLE,
        SND_BGM,
        SND_END,
        SND_POWERUP,
        SND_POWERDOWN,
        SND_READY,
        SND_RETURN,
        SND_SUPERNOVA,
        SND_MULTINOVA,
        SND_MULTIBEAM,
        SND_MULTICOIN,
        SND_MULTICOIN_START,
        SND_MULTI_GET,
        SND_MULTI_RESULT_START
    };
    static constexpr const char* kClips[] = {"intro",   "start",    "end",       "up",        "down",
                                             "takeoff", "land",     "supernova", "multinova", "beam",
                                             "num",     "numstart", "multipick", "spread"};
};

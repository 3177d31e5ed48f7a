/*
 * Checks that a title's record has what the kit can't do without, then registers the title with a
 * function that assembles its machine, betting panel and popup on demand.
 */
#pragma once

#include <stdexcept>
#include <type_traits>

#include "base/format.h"
#include "slot/game_instance_manager.h"
#include "titles/kit/class_names.h"

// Each title tells the app of its machine in a function `Register` of its namespace, which calls this. What
// the title doesn't name is the kit's.
template <class Machine, class Betting = CSlotTitleBetting, class Popup = CSlotTitlePopup>
void RegisterSlot(const SlotTitleData& title) {
    const char* lacks = title.gameCode == 0           ? "gameCode"
                        : !title.rules.evaluate       ? "rules"
                        : title.reels.symbols.empty() ? "reels.symbols"
                        : title.sounds.clips.empty()  ? "sounds"
                                                      : nullptr;
    // This stops at registration, before any machine is built, and names only the first gap:
    // without a code and sounds it reports gameCode.
    if (lacks)
        throw std::logic_error(
            Format("The record of the title \"{0}\" lacks its {1}.", title.machineTemplate, lacks));
    const SceneChoices& scene = title.choices.scene;
    // The assemble function refers to the record and holds no copy, so the record must live as
    // long as that function may be called.
    CGameInstanceManager::GetInstance().Register(
        {.gameCode = title.gameCode,
         .machineTemplate = title.machineTemplate,
         .assemble =
             [&](const TitleParts& parts, CAssetInfo* asset) {
                 // Only a machine without a default constructor is handed the record.
                 if constexpr (std::is_default_constructible_v<Machine>)
                     return AssembleTitle<Machine, Betting, Popup>(parts, asset);
                 else
                     return AssembleTitle<Machine, Betting, Popup>(parts, asset, title);
             },
         .defaultBackground = scene.background == AppBackground::Shown,
         .commonBigwin = scene.overlay != SharedOverlay::None});
}

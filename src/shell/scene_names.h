/*
 * Holds the object paths of the two scenes as constants, in one namespace for each scene. A path
 * names the parents down to the object, parted by slashes, and has to match the layout to the
 * letter.
 */
#pragma once

// Where the controllers find the parts of their scenes, which are layouts of the app (content/app).
namespace GameScene {
// Both namespaces use names such as kName and kMessageBox, some with different values, so keep
// them qualified where both are in reach.
inline constexpr const char* kName = "Game";
inline constexpr const char* kTransform = "Controller";  // follows the screen's size
inline constexpr const char* kSlotGameRoot = "Controller/SlotGameRoot";
inline constexpr const char* kUIRoot = "UIRoot";
// Five strings begin with this name. Each is written out in full, so a new name in the layout has
// to be entered in all of them.
inline constexpr const char* kGameCanvas = "GameCanvas";
inline constexpr const char* kGameUIRoot = "GameCanvas/GameUIRoot";
inline constexpr const char* kUIAniRoot = "GameCanvas/GameUIRoot/UIAniRoot";
inline constexpr const char* kGameUIRoot2 = "GameCanvas/GameUIRoot2";
inline constexpr const char* kUIAniRoot2 = "GameCanvas/GameUIRoot2/UIAniRoot2";
inline constexpr const char* kPopupCanvas = "PopupCanvas";
inline constexpr const char* kTopCanvas = "TopCanvas";
inline constexpr const char* kCoinCanvas = "CoinCanvas";
// Despite its name this root lies under the coin canvas, not under GameCanvas.
inline constexpr const char* kGameRoot = "CoinCanvas/GameRoot";
inline constexpr const char* kLoadingCanvas = "LoadingCanvas";
inline constexpr const char* kMessageBox = "LoadingCanvas/MessageBox";
inline constexpr const char* kLoginSelect = "LoadingCanvas/LoginSelect";
}  // namespace GameScene

namespace BootScene {
inline constexpr const char* kName = "Boot";
inline constexpr const char* kTransform = "Controller";
inline constexpr const char* kStartBg = "StartBg";
inline constexpr const char* kUIRoot = "UIRoot";
inline constexpr const char* kUIRoot2 = "UIRoot2";
inline constexpr const char* kLoginGroup = "UIRoot/LoginGroup";
inline constexpr const char* kLoginGroupApple = "UIRoot/LoginGroupApple";
inline constexpr const char* kMainLoading = "UIRoot/MainLoading";
inline constexpr const char* kAvatarSelect = "UIRoot2/AvatarSelect";
inline constexpr const char* kTerm = "UIRoot2/Term";
inline constexpr const char* kProgressRound = "UIRoot2/ProgressRound";
inline constexpr const char* kMessageBox = "UIRoot2/MessageBox";
}  // namespace BootScene

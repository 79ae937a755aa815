#include "tutorial/instruction/TutorialInstruction.h"
#include "engine/content/Bundle.h"

namespace Orbwell {

// The class of each type, in the order of InstructionType. What has nothing to do here is no instruction.
// clang-format off
constexpr std::string_view CLASSES[] = {
    "NoneInstruction", "WaitSecondsInstraction", "SetTutorialException", "UnsetTutorialException",
    "SetMissionTutorialStepInstruction", "SetTutorialGachaFlagInstruction", "ChangeSceneEventTopToMap",
    "SetFreeLotteryGachaMarker", "WaitChangeStateGachaDirection", "WaitSceneChangeInstraction",
    "WaitMapStateInstraction", "WaitClickMarkerInstraction", "WaitClickMarkersInstraction",
    "WaitRegistMarkerInstraction", "WaitPerformanceInstruction", "WaitOpenOverlayDialog",
    "WaitCloseOverlayDialog", "WaitOpenMyPommMenu", "WaitExceptionClickMarkerInstruction",
    "WaitMissionItemReceivedDialogOpen", "WaitMissionItemReceiveDialogClose", "CheckSceneInterruptInstruction",
    "CheckMapStateInterruptInstruction", "CheckTutorialTreasureInterrupt", "CheckOpenTreasureWindowInterrupt",
    "CheckOutGameUIPanelInterrupt", "CheckMyPommInterrupt", "CheckMyPommIsTytorial", "CheckPrefsInterrupt",
    "CheckFriendBadgeInterrupt", "CheckTicketCountInterrupt", "CheckInterruptFlagInstruction",
    "CheckUniqueIdInterruptFlagInstruction", "CheckPrefsInterruptFlagInstruction", "InterruputMissionReceive",
    "WaitCloseFriendWindowInterrupt", "FriendGoInterrupt", "FriendOrderQuestInterrupt",
    "CheckWeekTreasureInterrupt", "InterruptInstructionsInstruction", "AddChainInstructionInstruction",
    "LoadCPKUIInstruction", "UnloadCPKUIInstruction", "ShowGuideDialogInstructionBase",
    "ShowGuideDialogInstruction", "ShowGuideDialogGuideFormat", "ShowGuideDialogPrefab",
    "ShowGuideCustomDialogPrefab", "ShowGuideCustomDialogPrefabNoWait", "ShowGuideDialogPrefabFormatText",
    "WaitGuideDialogHideInstruction", "PlayGuideDialogMovieUIInstruction", "SetDialogTextTutorialPomm",
    "OpenTreasureWindowInstruction", "ClosePresentWindow", "CloseOutgameMenu", "ShowGuideComment",
    "CloseGuideComment", "CloseEventAttractionTop", "ShowCursorInstruction", "ShowCursorInstructionSetScale",
    "ShowDragCursorInstruction", "ShowCursorHandInstruction", "MapTrackShowCursorInstruction",
    "HideCursorInstruction", "HideCursorClasterInstruction", "SetCursorUIReferenceCamera",
    "SetMarkerCursorTracking", "SetPickUpTransformTracking", "SetCursorUICameraOutGameFront",
    "SetCursorReferenceCameraStreetMain", "SetCursorReferenceCameraParadeMain",
    "SetCursorReferenceCameraCollectionRoomMain", "SetCursorReferenceCameraDecoViewerMain", "ShowSpotLight",
    "HideSpotLight", "SpotLightTrackPickupTransform", "ShowPommPageMyPommWindow",
    "MapTrackShowSpotLightInstruction", "SetSpotLightUICameraOutGameFront", "LockUIInstruction",
    "UnLockUIInstruction", "AllLockUIInstruction", "UnLockAllUIInstruction", "UniqueUnLockUIInstruction",
    "WaitMaskFadeInstructions", "ResetMarkerClickInstruction", "ShowBlackScreen", "HideBlackScreen",
    "OutGameCloseShieldInstruction", "OutGameOpenShieldInstruction", "MenuTrackShowCursorInstructionSetScale",
    "MenuTrackShowCursorInstructionSetScaleInStreetObject", "MenuTrackSubCursorInstructionSetScale",
    "SetFadeNowGuideDialog", "MoveNowGuideComment", "StreetPommPointInstracton", "StreetPommPointAllInstracton",
    "StreetPommFocusInstraction", "StreetHidePommInstruction", "StreetShowPommInstruction",
    "StreetShowAllPommInstruction", "StreetWaitPommQuestStateInstruction", "StreetPommMarkerUnLock",
    "StreetPommMarkerLock", "WaitStreetPommQuest", "StreetWaitPommState", "StreetWaitPommStateChange",
    "WaitStreetPommShopping", "CheckStreetPommInStreet", "SaveInstructionFlag", "StreetWaitChangeStatePommList",
    "HideOtherPomm", "StreetPommMarkerUnLockPommType", "StreetMarkerFocus", "StreetUniqueMarkerFocus",
    "ShowCursorNowStageIconInstruction", "WaitCreateTownPomm", "StreetCameraMoveStop", "StreetCameraMoveStart",
    "BlockerEnableInstruction", "BlockerDisableInstruction", "WaitIsBlockerEnableInstruction",
    "StreetFreeClearFrinedQuestOn", "StreetCameraTrackingPomm", "EndStreetCameraTrackingPomm",
    "SetStreetBackGroundCollider", "ParadeWaitExistBubbleAmount", "WaitParadeStartButtonInteractiveInstruction",
    "WaitCreateCollectionRoomInstruction", "WaitCollectionRoomInputEnableInstruction",
    "DisableCollectionRoomCameraMoveInstruction", "EnableCollectionRoomCameraMoveInstruction",
    "UnlockCollectionRoomRewardPommInstruction", "PointCollectionRoomRewardPommInstracton",
    "WaitClickCollectionRoomRewardPommInstracton", "WaitCreateDecoViewerInstruction",
    "WaitDecoViewerInputEnableInstruction", "DisableDecoViewerCameraMoveInstruction",
    "EnableDecoViewerCameraMoveInstruction", "WaitCreateMedalRoomInstruction",
    "WaitMedalRoomInputEnableInstruction", "DisableMedalRoomCameraMoveInstruction",
    "EnableMedalRoomCameraMoveInstruction", "PauseInstruction", "ResumeInstruction", "WaitModeChange",
    "WaitCompleteShowStartSignal", "WaitCombo", "WaitAppearItemBubble", "PickUpBubbleByIndex",
    "PickUpBubbleForId", "WaitAppearItemBubbleForId", "TreasureLotteryInstruction",
    "WaitTreasureLotteryInstruction", "PickUpBubble", "WaitSkillGaugeMax", "WaitUseSkill", "WaitPlayingSkill",
    "SetLimitationIngameInput", "GuideEventHardUnlockInstruction", "GuideEventHardUnlock2Instruction",
    "GuideEventDifficultyUnlockInstruction", "NoneInstruction", "NoneInstruction",
    "WaitOpenFriwndWindowInstruction", "WaitOpenMissionDialogInstruction", "PlayVoiceInstruction",
    "NoneInstruction", "WaitOpenWeekTreasureDialog", "WaitOpenWeekTreasureRewardDialog", "ChangToNewMaterial",
    "PreviousMaterial", "NoneInstruction"};
// clang-format on

const ClassInfo* TutorialInstruction::ClassFor(InstructionType type) {
    const auto place = std::size_t(type);
    return place < std::size(CLASSES) ? FindClass(CLASSES[place]) : nullptr;
}

std::optional<Instructions> ReadScript(const std::string& path, const Ref<TextAsset>& asset) {
    try {
        if (!asset) throw std::invalid_argument("holds no script");
        Instructions script;
        UnpackFields({reinterpret_cast<const std::uint8_t*>(asset->text.data()), asset->text.size()}, script);
        return script;
    } catch (const std::exception& error) {
        LogError(path + ": " + error.what());
        return std::nullopt;
    }
}

}

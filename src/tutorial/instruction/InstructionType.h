#pragma once
#include "engine/reflect/Enum.h"

namespace Orbwell {

// What scripts can say, by name or by number.
// clang-format off
ENUM(InstructionType, int,
     None, WaitSeconds, SetTutorialException, UnsetTutorialException, SetMissionTutorialStatus,
     SetTutorialGachaFlag, ChangeSceneEventTopToMap, SetFreeLotteryGachaMarker, WaitChangeStateGachaDirection,
     WaitSceneChange, WaitMapState, WaitClickMarker, WaitClickMarkers, WaitRegistMarker, WaitPerformance,
     WaitOpenDialog, WaitCloseDialog, WaitOpenMyPommMenu, WaitExceptionClickMarker,
     WaitOpenMissionItemReceivedDialog, WaitCloseMissionItemReceivedDialog, CheckSceneInterruptInstruction,
     CheckMapStateInterruptInstruction, CheckTutorialTreasureInterrupt, CheckTreasureWindowInterrupt,
     CheckOutGameUIPanelInterrupt, CheckMyPommInterrupt, CheckMyPommIsTytorial, CheckPrefsInterrupt,
     CheckFriendBadgeInterrupt, CheckTicketCountInterrupt, CheckInterruptFlagInstruction,
     CheckUniqueIdInterruptFlagInstruction, CheckPrefsInterruptFlagInstruction, MissionReceiveInterrupt,
     WaitFriendWindowStatusInterrupt, FriendGoOutInterrupt, FriendOrderQuestInterrupt,
     CheckWeekTreasureInterrupt, InterruptInstructions, AddInstructions, LoadCPK, UnloadCPK, ShowGuideDialogBase,
     ShowGuideDialog, ShowGuideDialogFormat, ShowGuideDialogPrefab, ShowGuideCustomDialogPrefab,
     ShowGuideCustomDialogPrefabNoWait, ShowGuideDialogPrefabFormatText, WaitGuideDialogHide,
     PlayGuideDialogMovie, SetDialogTextTutorialPomm, OpenTreasureWindowInstruction, ClosePresentWindow,
     CloseOutgameMenu, ShowGuideComment, CloseGuideComment, CloseEventAttractionTop, ShowCursor,
     ShowCursorSetScale, ShowDragCursor, ShowCursorHand, MapTrackShowCursor, HideCursor, HideCursorClaster,
     SetCursorUIReferenceCamera, SetMarkerCursorTracking, SetPickUpTransformTracking,
     SetCursorUICameraOutGameFront, SetCursorReferenceCameraStreetMain, SetCursorReferenceCameraParadeMain,
     SetCursorReferenceCameraCollectionRoomMain, SetCursorReferenceCameraDecoViewerMain, ShowSpotLight,
     HideSpotLight, SpotLightTrackPickupTransform, ShowPommPageMyPommWindow, MapTrackShowSpotLight,
     SetSpotLightUICameraOutGameFront, LockUI, UnLockUI, AllLockUI, UnLockAllUI, UnLockUIUnique, WaitMaskFade,
     ResetMarkerClick, ShowBlackScreen, HideBlackScreen, OutGameCloseShield, OutGameOpenShield,
     MenuTrackShowCursorSetScale, MenuTrackShowCursorSetScaleInStreet, MenuTrackCursorClasterSetScale,
     SetFadeNowGuideDialog, MoveNowGuideComment, StreetPommPoint, StreetPommPointAll, StreetPommFocus,
     StreetHidePomm, StreetShowPomm, StreetShowAllPomm, StreetWaitPommQuestState, StreetPommMarkerUnLock,
     StreetPommMarkerLock, WaitStreetPommQuestExecutable, StreetWaitPommState, StreetWaitPommStateChange,
     WaitStreetPommShoppingWalk, CheckExsitsPommInStreet, SetInstructionFlag, StreetWaitChangeStatePommList,
     HideOtherPomm, StreetPommMarkerUnLockPommType, StreetMarkerFocus, StreetUniqueMarkerFocus,
     ShowCursorNowStageIcon, WaitCreateStreet, StreetCameraMoveStop, StreetCameraMoveStart, BlockerEnable,
     BlockerDisable, WaitIsBlockerEnable, SetFreeClearFrinedQuest, StreetCameraTrackingPomm,
     EndStreetCameraTrackingPomm, SetStreetBackGroundCollider, ParadeWaitExistBubbleAmount,
     WaitParadeStartButtonInteractive, WaitCreateCollectionRoom, WaitCollectionRoomInputEnable,
     DisableCollectionRoomCameraMove, EnableCollectionRoomCameraMove, UnlockCollectionRoomRewardPommMarker,
     PointCollectionRoomRewardPomm, WaitClickCollectionRoomRewardPomm, WaitCreateDecoViewer,
     WaitDecoViewerInputEnable, DisableDecoViewerCameraMove, EnableDecoViewerCameraMove, WaitCreateMedalRoom,
     WaitMedalRoomInputEnable, DisableMedalRoomCameraMove, EnableMedalRoomCameraMove, Pause, Resume,
     WaitIsChoiceMode, WaitCompleteShowStartSignal, IngameWaitCombo, IngameWaitAppearItemBubble,
     IngamePickUpBubbleByIndex, IngamePickUpForBubbleId, IngameWaitAppearItemBubbleForId, OutGameTreasureLottery,
     WaitOutGameTreasureLottery, IngamePickUpBubble, IngameWaitSkillGaugeMax, IngameWaitUseSkill,
     IngameWaitPlayingSkill, SetLimitationIngameInput, GuideEventHardUnlock, GuideEventHardUnlock2,
     GuideEventDifficultyUnlock, WaitForBuildNonGameFriendList, WaitForBuildGameFriendList, WaitOpenFriwndWindow,
     WaitOpenMissionDialog, IngamePlayVoice, YbClientLog, WaitOpenWeekTreasureDialog,
     WaitOpenWeekTreasureRewardDialog, ChangeNewMaterial, PreviousMaterial, WaitTreasureResetDialog,
     WaitTreasureResetConfirmWarningDialog, WaitTreasureReset)
// clang-format on

}

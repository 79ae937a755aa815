#pragma once

#include "core/Game.h"
#include "engine/base/Math.h"
#include "engine/object/Hidden.h"
#include "net/Model.h"
#include "outgame/map/MapFromAfar.h"
#include "outgame/map/stage/StageIconSprite.h"

namespace Engine {
class Camera;
}

namespace Orbwell {

namespace Net {
enum class AttractionDifficulty : int;
enum class BgmType : int;
struct Attraction;
struct AttractionGroup;
struct EventCurrentStage;
struct EventTopResponse;
struct GameEvent;
struct Item;
struct ScoreAttackPrepareRequest;
struct ScoreAttackPrepareResponse;
struct ScoreAttackRankingUser;
struct ScoreAttackTopResponse;
struct Stage;
}

class EventAttractionStageTop;
class EventStagePresentation;
class MapDialog;
class MapInput;
class UIMapAbstract;
class UIMapAttraction;
class UIMapScoreAttack;
class UIMapStage;
class UIMapStageSelect;
class UI_Base;
struct InGameParam;
struct MapGuideEvent;
struct MapNews;
struct SceneMapParam;

ENUM(MapState, int, RESULT = 0, ATTRACTION_TOP = 1, STAGE_TOP = 10, STAGE_SELECT = 11, SCORE_ATTACK_TOP = 20,
     SCORE_PVP_TOP = 30, GUIDE_LIST = 100)

// The world map. It knows which of its screens is up, and with each change opens and closes them, sets the buttons of
// header and footer, starts the music and places the camera.
class MapManager : public Behaviour, public MapFromAfar {
public:
    // ---- Its parts

    Ref<UIMapAttraction> MapAttraction() const { return mapAttraction; }
    Ref<UIMapStage> MapStage() const { return mapStage; }
    Ref<UIMapStageSelect> MapStageSelect() const { return beforeStageSelect ? beforeStageSelect : mapStageSelect; }
    Ref<UIMapScoreAttack> MapScoreAttack() const { return mapScoreAttack; }
    Ref<Orbwell::MapInput> MapInput() const { return mapInput; }
    Ref<Orbwell::MapDialog> MapDialog() const { return dialog; }
    Ref<Transform> ButtonGuideTransform() const { return buttonGuideCenterTransform; }
    Ref<GameObject> GetGuideButton() const;

    const Shared<SceneMapParam>& SceneParameter() const { return param; }
    const Net::List<Net::Attraction>& Attractions() const { return attractions; }

    // Of the map, else of the event that is shown. Null, where there is none.
    Shared<Net::Attraction> GetAttraction(int locationId) const;
    Shared<Net::Stage> GetStage(int locationId, int stageId) const;

    // ---- Preparation, by the scene and in this order: MapManagerPreparation.cpp

    void SetCamera();  // of the screens' canvases
    Routine PrepareSync(Shared<SceneMapParam> sceneParam);
    Routine PrepareSyncObjs();

    // After the server has told the map of another guide, or of the same one anew.
    Routine PrepareChangeGuide();

    std::vector<std::string> PrepareLoadAssetBundlePaths() const;
    static void PrepareRewardSprite(const Net::Item& item, std::vector<std::string>& names);

    void OnUnload();

    // ---- States: MapManager.cpp

    MapState State() const { return state; }

    // `id` is that of the location for the stage top, and that of the stage for its preparation.
    void ChangeState(MapState newState, int id = 0);

    void OpenStageTop();  // of the scene's parameter, before the first screen
    bool BeginsInPark() const;
    void OpenFirst();
    bool IsOpenStage() const { return isOpenStage; }  // the first screen is ready

    void OpenStage(int locationId, Shared<Net::GameEvent> eventData = {});
    void OpenStageSelect(int stageId);
    Event<> OnOpenStageSelect;

    void OnClickGuideList();
    void SetActiveMapAttraction(bool isActive);
    void SetMapInputEnable(bool enable);

    void SetChapterRewardStages(Net::List<Net::Stage> stages);
    void OpenChapterRewardDialog();
    void FadeInLocationAudio();
    void FadeOutLocationAudio();

    bool IsPlayingMapSceneDirection() const;
    bool IsCompleteLocationDirection() const;  // the last star of a location still has to be shown
    bool IsOpenLastGuideDialog() const;

    // What opens over the map.
    void OnOpenEventScene();
    void OnCloseEventScene();
    void OnOpenEventList();
    void OnOpenTopOverray();  // the treasure panel
    void OnCloseTopOverray();

    // ---- Cameras: MapManagerCamera.cpp. That of the map looks along z, at a plane that lies at 10.

    static constexpr const char* CAMERA_TWEEN_ID = "Camera_Tween_Id";

    Ref<Camera> MapCamera() const { return mapCamera; }
    void SetEnableMapCamera(bool enable);
    bool GetEnableMapCamera() const;

    Vec3 GetCameraDefaultPosition() const { return {0, 0, cameraPositionZ}; }
    void SetDefaultCameraPosition() { SetCameraPosition(GetCameraDefaultPosition()); }
    void SetCameraPositionZ(float z) { SetCameraPosition({0, 0, z}); }
    void SetCameraPosition(Vec3 position);
    void MoveCamera(Vec3 position, float duration, Action<> onComplete = {});  // which a duration of 0 doesn't call
    void PlaceForPullBack();
    void UICameraTween();

    float CameraDistance() const;          // from the plane
    float GetCameraUnderPosition() const;  // how far the lower edge of the view is from its middle, on the plane
    Vec3 GetScreenToWorldPoint(Vec3 position, float z) const;  // what covers that point, at this distance
    Vec3 GetCameraRightPosition(float z) const;
    Vec3 GetCameraLeftPosition(float z) const;

    void ShowBlur(float resolution = 3);
    void HideBlur(float duration);

    // For pomms that stand in a scenery in front of the map.
    Ref<Camera> CharaCamera() const { return charaCamera; }
    Ref<Transform> CharaRoot() const { return charaRoot; }
    Ref<Transform> EffectRoot() const { return effectRoot; }
    Ref<Transform> CameraStageSelectRoot() const;
    Ref<Transform> CameraScoreAttackRoot() const;
    void SetCharaCameraEneble(bool enable);
    void SetScoreAttackObjectEnable(bool enable);

    // ---- Into a stage: MapManagerStageStart.cpp

    void PlayStage(int stageId);

    // ---- What has piled up for the player: info/MapManagerInfo.cpp

    void ShowInfo();
    bool OwesGifts() const;  // of a new day, which come with what it shows
    Routine ShowInfoAsync();

    // ---- The score attack: castle/MapManagerScoreAttack.cpp

    Ask<> RequestScoreAttackDeckCharas(int charaId);  // done when the save holds a deck for that partner
    Routine RequestFriendCharaTraining(int campaignId, int friendId, int charaId, Action<> onRefused);

    // ---- Guide events: guideevent/. All of this is empty while the map shows its own stages.

    const Shared<Net::GameEvent>& GameEventData() const;
    bool HasFooter() const { return state <= MapState::STAGE_TOP && !GameEventData(); }  // an event's stages have none
    const Shared<Net::EventTopResponse>& EventTopResponse() const;
    const Shared<Net::AttractionGroup>& EventAttractionGroup() const;
    const Shared<Net::Attraction>& CurrentEventAttraction() const;
    const Shared<Net::EventCurrentStage>& EventCurrentStage() const;
    Net::List<Net::Attraction> EventAttractions() const;
    int CurrentEventStageIndex() const;  // -1 while the team is on no stage
    int SubClearStarId() const;
    bool IsTeamEvent() const;

    Ref<EventAttractionStageTop> EventStageTopUI() const;
    Ref<UI_Base> attractionSelectDialog() const;
    bool IsEventStagePrepared() const;
    Ref<EventStagePresentation> EventBgModel() const;
    bool IsEventBgModelLoading() const;
    void SetStageSelectObjectDefault();

    // A team that is in the middle of a stage gives that up first, if the player agrees.
    void ChangeEventAttraction(int eventId, int locationId);
    void ChangeEventDifficulty(Net::AttractionDifficulty difficulty, int index, bool isSilent = false);
    void ResetCurrentEventStage(const std::string& title, const std::string& description, Action<> onReset);

    Routine PlayEventAttractionDirection();

    // ---- Only other editions call these

    Routine PrepareOpenSameGuide();
    MapState GetCurrentState() const { return state; }
    Ref<Camera> SpecialUICamera() const { return specialUICamera; }
    Ref<Transform> ModelRoot() const { return modelRoot; }
    void SetCharaCameraDepth(float depth);
    void SetStageSelectObjectEnable(bool enable);
    float MapStageSelectPlaneDistance() const;
    static Routine ShowNews();  // the page, where it has something that the player hasn't seen

protected:
    void OnWake() override;
    void OnLateFrame() override;

private:
    std::vector<Ref<UIMapAbstract>> Screens() const;
    Routine PrepareLoadAssetBundles();
    Routine PreGenerateStageBg();
    Routine LoadStageBg(std::string suffix);

    void PlayBGM(Net::BgmType type);
    void OpenAreaTop(MapState previous);
    void LeaveStageTop();
    void ReturnToAttractions();
    void PlacePartner();
    void ShowAttractionDirection();
    Routine PlayAttractionDirection();
    void OpenGuideList();
    void OnGuideListClosed(MapState prevState);
    void OpenStageTop(MapState previous, int locationId);
    const StageIconSprite& normalStageIconSprite() const;
    void SetStageLocation(Shared<Net::Attraction> attraction, const StageIconSprite& normalSprite,
                          const StageIconSprite& exSprite, Action<> onComplete);
    void ShowStageSelect(int stageId);
    void OnBackFromStageSelect();
    void CloseStageSelect();

    void InitCamera();
    void AwakeCharaCamera();

    void OnClickPlay(int stageId);
    static void CheckSkillVersion(Action<> play);
    Routine RequestAttractionStart(int stageId);
    Routine ThrowTicket();
    void CancelStart();
    void EnterStage(Shared<InGameParam> stage);

    void OpenScoreAttack();
    Routine RequestScoreAttack();
    void ShowScoreAttack(const Net::ScoreAttackTopResponse& top, Net::List<Net::ScoreAttackRankingUser> users);
    void LeaveScoreAttack();
    void OnPlayScoreAttack();
    void StartAttackScoreGame(Net::ScoreAttackPrepareRequest request);
    Routine RequestScoreAttackStart(Net::ScoreAttackPrepareRequest request);
    void ChangeScoreAttackStart(const Net::ScoreAttackPrepareResponse& response, int friendUserId);

    void ChooseEventGroup();
    void ChooseEventAttraction();
    void OpenGuideEvent(MapState previous);
    Routine RequestEventTop(MapState previous);
    Routine InitGuidEvent(MapState previous);
    Routine InitGuidEventMapStageSelect();
    Routine InitGuidEventAttractionTop();
    Routine InitGuidEventMapStage();
    Routine OpenEventStageTop();
    void UncoverGuideEvent();
    Routine SwitchEventAttraction(bool isOtherDifficulty);
    Routine RequestEventReset(Action<> onReset);
    Routine OpenEventStageSelect(int stageId);
    Ref<UIMapStageSelect> PrepareEventStageSelect(const Net::Stage& stage);
    void ReturnToEventStageTop();
    Routine RequestEventPrepare(int stageId);
    void LeaveGuideEvent();
    void CleanEventObjects();
    void RemoveEventStageSelects();

    Ref<Camera> mapCamera, specialUICamera, charaCamera;
    Ref<UIMapAttraction> mapAttraction;
    Ref<UIMapStage> mapStage;
    Ref<UIMapStageSelect> mapStageSelect;
    Ref<UIMapScoreAttack> mapScoreAttack;
    Ref<Orbwell::MapInput> mapInput;
    Ref<Orbwell::MapDialog> dialog;
    Ref<Transform> buttonGuideCenterTransform;
    Ref<Transform> charaScaleRoot, charaRoot, modelRoot, effectRoot;
    Ref<GameObject> stageRoot, cameraStageSelectObject, cameraScoreAttackObject;
    StageIconSprite normalStageIcon, challengeStageIcon;
    float cameraPositionZ = 0;

    Shared<SceneMapParam> param;
    Net::List<Net::Attraction> attractions;
    MapState state = MapState::ATTRACTION_TOP;
    bool openStageTop = false;  // the map has begun there
    bool hasOpenedFirst = false;
    bool isOpenStage = false;
    int locationId = 0;                       // of the stage top
    Ref<UIMapStageSelect> beforeStageSelect;  // the one opened last
    RoutineHandle stageStart, scoreAttackLoad;

    Hidden<MapNews> news;
    Hidden<MapGuideEvent> shown;

    REFLECT(MapManager, Behaviour, mapCamera, Optional(specialUICamera), charaCamera, mapAttraction, mapStage,
            mapStageSelect, mapScoreAttack, mapInput, dialog, buttonGuideCenterTransform, charaScaleRoot, charaRoot,
            modelRoot, effectRoot, stageRoot, cameraStageSelectObject, cameraScoreAttackObject, normalStageIcon,
            challengeStageIcon)
};

}

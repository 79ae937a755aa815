#pragma once
#include "core/scene/SceneAbstract.h"
#include "outgame/scene/OutGamePanelType.h"
#include "ui/loading/screen/AdviceChoice.h"

namespace Orbwell {

namespace Net {
struct AttractionTopResponse;
struct Error;
struct GameEvent;
}

struct SceneEventTopParam;
struct SceneMapParam;

// The host of everything but the puzzle. It draws nothing of its own: it has one sub-scene at a time, at first the map,
// and around that the out-game UI.
class SceneOutGame : public SceneAbstract {
public:
    struct Param : SceneParam, IAdviceHint {
        SceneType subSceneType = SceneType::None;
        Shared<SceneParam> subSceneParam;
        OutGamePanelType pommPanelType = OutGamePanelType::None;  // the treasure shelf may open over the map
        bool isClearStage = false;
        bool isFromInGame = false;

        AdviceHint Hint() const override;
    };

    static Ref<SceneOutGame> Current();  // null in any other scene

    Routine PrepareSync() override;
    void UnloadSE() override;

    // ---- Sub-scenes. `onComplete` runs when one has prepared itself, and never for one that didn't come

    using SubParam = Shared<SceneParam>;
    Routine LoadSubSceneAsync(SceneType sceneType, SubParam subParam, bool hasFade = false, Action<> onComplete = {},
                              bool tail = false);

    // With the latest that the server knows of it.
    Routine LoadMapSceneAsync(bool hasFade = false, Action<> onComplete = {}, Shared<SceneMapParam> overrideParam = {});
    Routine ShowTipsAndLoadMapScene(Shared<SceneMapParam> mapParam, Action<> onLoaded = {});

    // Each takes the parameter of its scene.
    Routine LoadStreetSceneAsync(bool hasFade = false, Action<> onComplete = {}, SubParam overrideParam = {});
    Routine LoadParadeSceneAsync(bool hasFade = false, Action<> onComplete = {}, SubParam baseParam = {});
    Routine LoadCollectionRoomSceneAsync(bool hasFade = false, Action<> onComplete = {}, SubParam overrideParam = {});
    Routine LoadDecoViewerSceneAsync(bool hasFade = false, Action<> onComplete = {}, SubParam overrideParam = {});
    Routine LoadMedalRoomSceneAsync(bool hasFade = false, Action<> onComplete = {}, SubParam overrideParam = {});
    Routine LoadEventSceneAsync(SubParam subParam, Action<> onComplete = {});
    Routine LoadEventTopSceneAsync(SubParam subParam, Action<> onComplete = {});
    Routine LoadCampaignSceneAsync(SubParam subParam, Action<> onComplete = {});

    // ---- The map of a guide, from the server into the player's data

    static constexpr int FIRST_GUIDE_ID = 1;
    static constexpr int KEEPS_GUIDE_CODE = 900;  // any other error may be due to the guide that was asked for
    static void RequestAttractionTop(int guideId, Action<> onComplete = {});  // which hears only of success
    static Ask<Net::AttractionTopResponse> WaitForAttractionTop(int guideId, Action<Net::Error&> onError = {});

    // ---- Called by name. Parameters come as SubParam, not as pointers to their own classes

    void OpenEvent(SubParam eventParam);
    void CloseEvent(SceneType type);
    void OpenEventTop(SubParam eventTopParam);
    void BackFromEvent(SceneType backTo);
    void OpenCampaign(int campaignId);
    void BackFromCampaign(SceneType backTo) { BackFromEvent(backTo); }
    void LeaveFailed(SceneType type);  // this or a sub-scene couldn't prepare itself

    // ---- Only other editions call these

    Routine ShowDownloadAssetSize(float size);
    void SetShouldRequestTimeTopApiOnResume(bool should) { shouldRequestTimeTopApiOnResume = should; }

private:
    static constexpr float RESUME_WAIT_TIME = 0.1f;

    void OnWake() override;
    Routine LoadFirstSubScene();
    Routine OpenTreasureOverMap();
    Routine LoadBehindAdvice(SceneType type, SubParam subParam, Action<> onComplete);
    template<class T>
    Shared<T> SubParamOr(const SubParam& overrideParam = {}) const;
    Routine OpenGuideEvent(Shared<Net::GameEvent> event);
    Routine PlayOpenEvent(SubParam eventParam);
    Routine PlayCloseEvent(SceneType type);
    Routine PlayOpenEventTop(Shared<SceneEventTopParam> top);
    Routine PlayOpenCampaign(int campaignId);
    Routine PlayBack(SceneType backTo);
    void OnPause(bool isPaused);
    Routine Resume();

    Shared<Param> sceneParam;  // only while it prepares
    bool shouldRequestTimeTopApiOnResume = true;
    RoutineHandle openEventRoutine, openCampaignRoutine;

    REFLECT(SceneOutGame, SceneAbstract)
    METHODS(OpenEvent, CloseEvent, OpenEventTop, BackFromEvent, OpenCampaign, BackFromCampaign, LeaveFailed)
};

}

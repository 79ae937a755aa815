#pragma once
#include "assets/AssetBundleLoader.h"
#include "ingame/direction/StartDirections.h"

namespace Engine {
class Sprite;
}

namespace Orbwell {

namespace Net {
struct StageMissionInGame;
}

class AttractionPuzzleStage;
class AudioData;
class IngameStarAssetData;
struct BubbleCharaData;
struct InGameParam;

// Brings what a stage needs from content, and holds it for as long as the stage and its result last. Characters, their
// skills, items and gimmicks are not handed out: while their bundles are open, they are found by name.
class InGameResourceManager : public Singleton<InGameResourceManager> {
public:
    // Makes ready what needs no download, while the loading screen still presents the pomms.
    static void LoadAhead(const InGameParam& param);

    // The player is told first when much has to be downloaded.
    void StartLoad(Shared<InGameParam> param);
    Routine WaitUntilLoad();

    Ref<Orbwell::AttractionPuzzleStage> AttractionPuzzleStage() const { return attractionPuzzleStage; }
    Ref<Sprite> MisstionTragetSpriteResource() const { return misstionTragetSpriteResource; }
    Ref<Sprite> CurtainSpriteResource() const { return curtainSpriteResource; }

    // Those of an event; none where the usual ones will do.
    Ref<IngameStarAssetData> StarAsset() const { return starAsset; }

    // A sound that came with something else. Like all of the stage's, it is unloaded with the stage.
    void AddSE(AudioData& sound);

    StartDirections startDirections;

    // The movie of the leader's skill.
    const Shared<CPKBindInfo>& SkillFileBinder() const { return skillFileBinder; }

    // ---- What an event brings; each kind knows the class of its own

    Ref<Asset> EventResource() const { return eventResource; }
    Routine ReLoadEventUI();

protected:
    void OnRelease() override;

private:
    Routine Load(Shared<InGameParam> param);
    void RequestSounds(const InGameParam& param);
    static void KeepOnlyFacesOf(const InGameParam& param);
    void RequestSkill(const BubbleCharaData& leader);
    void RequestEvent(const InGameParam& param);
    void RequestStars(const InGameParam& param);
    void RequestMissionIcon(const Shared<Net::StageMissionInGame>& mission);
    void ShowConfirmDownloadUI(float size);
    void BeginDownloads();

    // One more thing to wait for, until what this gives is called.
    Action<> Count();
    void Request(const std::string& bundle, Action<BundleHolder> onLoaded = {});
    template<class T>
    void Request(const std::string& bundle, Ref<T>& mainAsset);

    bool isLoadComplete = false;
    int loadCount = 0;
    int loadedCount = 0;
    float movieDownloadSize = 0;
    Guard heldDownloads;

    std::vector<BundleHolder> bundles;
    std::vector<std::uint32_t> loadedSE;
    std::string eventPath;
    Ref<Orbwell::AttractionPuzzleStage> attractionPuzzleStage;
    Ref<Sprite> misstionTragetSpriteResource, curtainSpriteResource;
    Shared<CPKBindInfo> skillFileBinder;
    Ref<Asset> eventResource;
    Ref<IngameStarAssetData> starAsset;

    REFLECT(InGameResourceManager, Behaviour)
};

}

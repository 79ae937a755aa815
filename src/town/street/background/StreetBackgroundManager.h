#pragma once
#include "core/scene/ReadAhead.h"
#include "engine/base/Math.h"
#include "engine/tween/Tween.h"

namespace Engine {
class Collider3D;
class ParticleSystem;
class SpriteRenderer;
}

namespace Orbwell {

namespace Net {
struct BackgroundCharaGame;
struct StreetTopResponse;
}

class HideTobbin;
class StreetBackgroundCharacter;
class StreetBackgroundData;
class StreetField;
class TownCameraManager;

// Road, lights and scenery of the street. All of it is there twice, by day and by night, and one is seen.
class StreetBackgroundManager : public Behaviour, public INeedsBundles {
public:
    MEMBER_ENUM(BGType, int, Day, Night)

    // What is drawn for one of them.
    struct BackgroundGroup {
        std::vector<Ref<SpriteRenderer>> SpriteRenderers;
        std::vector<Ref<ParticleSystem>> Particles;
        std::vector<Ref<Collider3D>> Colliders;

        void Add(const GameObject& piece);
        void SetAlpha(float alpha) const;
        void SetActiveRenderers(bool active) const;
        void SetActiveParticles(bool active) const;
        void SetActiveColliders(bool active) const;
    };

    std::string BGDataPath = "townbg_0001_d00df97c";  // what the names of both bundles begin with

    std::vector<std::string> Needs(const Shared<SceneParam>& param) const override;

    // As the server's answer for the street says, with whoever hides there or comes by.
    Routine CreateStreetBackground(Shared<StreetField> newField, Shared<Net::StreetTopResponse> top);
    void UpdateRoadLength();  // after the road has got longer

    void ChangeToNight() { ChangeTo(BGType::Night); }
    Ref<StreetBackgroundData> GetBGData(BGType type) const { return data[std::size_t(type)]; }
    const BackgroundGroup& DayGroup() const { return groups[0]; }
    const BackgroundGroup& NightGroup() const { return groups[1]; }
    const BackgroundGroup& CurrentBGGroup() const { return groups[std::size_t(nowBGType)]; }

    // ---- Those who hide

    void SetHideTobbinTapEnable(bool enable);
    void DisableHideTobbin();
    const std::vector<Ref<HideTobbin>>& HideTobbins() const { return hideTobbins; }

    // ---- The passer-by

    void InitializeBackgroundChara();  // when the street is ready
    void DisableBackgroundChara();     // lets him go on, out of sight
    void SetBackgroundCharaTapEnable(bool enable);
    Ref<StreetBackgroundCharacter> BackgroundChara() const { return backgroundCharacter; }

    // ---- Only other editions call these

    void ChangeToDay() { ChangeTo(BGType::Day); }
    BGType NowBGType() const { return nowBGType; }

protected:
    void OnWake() override;

private:
    using Piece = Template<GameObject> StreetBackgroundData::*;

    Routine LoadBackgroundCharacter(Shared<Net::BackgroundCharaGame> newGame);
    void Create();
    void InitializeHideTobbin(int count);
    float WidthOf(Piece piece) const;
    void Add(Piece piece, GameObject& root, Vec3 place);
    void HideOther();
    void ChangeTo(BGType type);
    void OnBlur(bool shown) { CurrentBGGroup().SetActiveParticles(!shown); }

    Ref<GameObject> roadRoot, backgroundRoot;
    Ref<TownCameraManager> townCamera;

    Shared<StreetField> field;
    BGType nowBGType = BGType::Day;
    std::array<Ref<StreetBackgroundData>, 2> data;
    std::array<BackgroundGroup, 2> groups;
    Tween changing;

    int roadNum = 0;
    int lightNum = 0;
    float roadPartsWidth = 0;
    float roadPartsAttractionWidth = 0;

    std::vector<Ref<HideTobbin>> hideTobbins;
    Shared<Net::BackgroundCharaGame> game;
    Ref<StreetBackgroundCharacter> characterTemplate, backgroundCharacter;

    REFLECT(StreetBackgroundManager, Behaviour, roadRoot, backgroundRoot, townCamera)
};

}

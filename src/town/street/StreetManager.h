#pragma once
#include "assets/AssetBundleLoader.h"
#include "data/cache/RequestCharaQuestData.h"
#include "engine/tween/Tween.h"
#include "model/town/ResponseCharaQuest.h"
#include "model/town/StreetTop.h"
#include "town/field/StreetField.h"
#include "town/scene/TownScene.h"

namespace Orbwell {

namespace Net {
struct BuildingAddToBuildMaxCountResponse;
struct MiniGameFinishResponse;
struct UserParadePoint;
struct UserUpdateResource;
}

class AudioObject;
class StreetBackgroundManager;
class StreetBuildingManager;
class StreetDecoManager;
class StreetEffectManager;
class StreetPlayer;
class StreetPommManager;
class StreetSlotObject;
class StreetUIManager;
class TownCameraManager;
class TownInputManager;
struct TownMove;

// The main street of the town, as long as the player is there.
class StreetManager : public TownSceneManager, public INeedsBundles {
public:
    static Ref<StreetManager> I() { return instance; }

    std::vector<std::string> Needs(const Shared<SceneParam>& param) const override;
    Routine Prepare(Shared<SceneParam> param) override;
    Guard BlockInput() override;
    Routine PlayEntry() override;
    int BgmId() const override;

    const Net::StreetTopResponse& Top() const { return *top; }
    const StreetField& Field() const { return *field; }
    Ref<StreetPlayer> Player() const { return player; }
    Ref<TownCameraManager> Camera() const { return camera; }
    Ref<TownInputManager> Input() const { return input; }
    Ref<StreetPommManager> Pomm() const { return pomm; }
    Ref<StreetBackgroundManager> Background() const { return background; }
    Ref<StreetBuildingManager> Building() const { return building; }
    Ref<StreetDecoManager> Deco() const { return deco; }
    Ref<StreetUIManager> UI() const { return ui; }  // none, where their bundle is missing
    Ref<StreetEffectManager> Effect() const { return effect; }

    // Pomms of the player's that are with friends, friends whose pomms rest, and their pomms that are here.
    RequestCharaQuestData RequestCharaQuest;
    CharaQuestIntervalFriendData IntervalFriends;
    ServerDataModel<Net::ResponseCharaQuest, int> ResponseCharaQuest;

    // While a screen is open above the street, nobody comes.
    Guard StopProc();
    bool IsProcStopped() const { return stops > 0; }
    bool StreetTimeCheckStop = false;  // while the server tells the time
    bool HasServedGuests = true;       // what the first one gets is a present of the park's

    // Whose pomms are here may have changed while the player looked elsewhere.
    Routine UpdateResponceCharaQuest();

    void ApplyParadePoint(Net::UserParadePoint points);  // the player sees them from now on

    void AddParadePoint(int points);  // more of them, at once

    // What a game has won. The points fly from there to the header.
    void ReceiveParadePoint(const Net::MiniGameFinishResponse& won, Ref<Transform> target, Vec3 offset);
    void ShowParadePoint(int points, Ref<Transform> target, Vec3 offset);  // which he has already
    Routine ReceiveParadePointAtGauge(Net::MiniGameFinishResponse won);    // under a screen that hides the header

    // ---- A longer road

    void SaveExtension(const Net::BuildingAddToBuildMaxCountResponse& longer);
    Routine BuildExtend();  // shows what the server has granted

    // ---- Out of the street

    void ToAttraction(int locationId);
    void ToMapLatestGuide();
    void MoveToCollectionRoom();

    // ---- What is heard on the street itself. It fades while a screen above has sounds of its own, and comes back with
    // the last guard

    Ref<AudioObject> PlayStreetWorldSE(std::uint32_t id, float volume = 1, float pitch = 1, bool loop = false);
    Guard HushWorld();
    float StreetWorldSEVolume = 1;

    // Presents may make something better that stands here.
    void UpdatedByPresentReceive(const Net::UserUpdateResource& received);

    bool IsAvailableFriendMessage() const;
    bool IsAvailableFriendMessageFriend(const Net::Friend& who) const;  // a pomm can take something to him
    Shared<Net::UserFriendMessage> MessageOf(int friendId) const;       // which his pomm has brought

    // ---- Only other editions call these

    void ReloadStreet();

protected:
    void OnWake() override { instance = this; }
    void OnFrame() override;

private:
    Routine DataRequest();
    Routine LoadGoods();
    Routine BringUI();
    void Save();
    void SaveVisits(const Net::List<Net::ResponseCharaQuest>& visits);
    void CheckCreateFriendPomm();
    void UpdateRequestPomm();
    void UpdateFooterBadge();
    void FadeWorldTo(float volume);
    void LeaveThrough(const StreetSlotObject& door, TownMove move);

    Ref<StreetPlayer> player;
    Ref<TownCameraManager> camera;
    Ref<TownInputManager> input;
    Ref<StreetPommManager> pomm;
    Ref<StreetBackgroundManager> background;
    Ref<StreetBuildingManager> building;
    Ref<StreetDecoManager> deco;
    Ref<StreetUIManager> ui;
    Ref<StreetEffectManager> effect;

    Shared<Net::StreetTopResponse> top;
    Shared<StreetField> field;
    std::vector<BundleHolder> goods;  // pictures of what the player's shops sell, so that windows show them at once
    Guard messageBanner;              // of a campaign of friends' messages
    bool isUpdate = false;
    bool isFromCollectionRoom = false;
    int askedFor = 0;  // whom the player has come to see
    int stops = 0;
    int waiting = -1;  // how many on the street the footer tells of

    struct WorldSound {
        Ref<AudioObject> audio;
        float baseVolume = 1;
    };
    std::vector<WorldSound> worldSounds;
    int hushes = 0;
    Tween worldFade;
    inline static Ref<StreetManager> instance;

    REFLECT(StreetManager, TownSceneManager, player, camera, input, pomm, background, building, deco)
};

}

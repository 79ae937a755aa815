#pragma once
#include "ui/screen/UI_Base.h"

namespace Engine {
class Camera;
class RenderTexture;
}

namespace Orbwell {

// The panel on which a card is put together and sent to other apps by the publisher's SDK. There is one; it is hidden
// between shares. A screen that offers a share says who hears of it, gives what the card shows, and opens its kind:
//
//     ShareManager::Instance()->SetShareSucceed({this, &Shop::OnShared}, {});
//     ShareManager::Instance()->Hyposthenia();
class ShareManager : public UI_Base {
public:
    MEMBER_ENUM(ShareType, int, Hyposthenia, LotteryOnce, LotteryTen, Levelscore, ScoreAttrack, Photo, Rank)

    static Ref<ShareManager> Instance() { return instance; }

    // Whether screens show their share buttons: only the publisher's SDK can send a card.
    static bool IsOffered();
    bool isShowShareButton = false;  // what the server says at the log-in; no screen of this edition asks

    // They hear when the server has counted a share, or couldn't.
    void SetShareSucceed(Action<std::string> ac, Action<> faac);

    // For a share that is rewarded: one less is left then, which `onCounted` can show, or the player hears that it
    // failed.
    void SetRewardedShare(Action<> onCounted = {});

    // ---- The kinds of cards: ShareManagerCards.cpp

    void Hyposthenia() { Show(ShareType::Hyposthenia, 1); }  // for a ticket

    int IntScore = 0, IntClearStarNum = 0, IntMaxCombo = 0;
    std::string ScoreCaptionStr;
    void LevelScore();

    void OpenScoreAttrack();  // fills it
    void ScoreAttrack() { Show(ShareType::ScoreAttrack, 2); }
    void OpenRank(const std::string& scoreText, int rank);

    std::string pommName;
    bool isShowRarity_S = false;
    void LotteryOnce() { ShowOnePomm(3); }
    void Cannon() { ShowOnePomm(5); }

    // Ten pomms, or some more. First the names of those of rarity S, which say who stands in front; then each of them.
    void ResetPomm();
    void AddOneS(std::string sName) { pommNameList.push_back(std::move(sName)); }
    int RoomForPomms() const { return int(RareGroup().charaLocator.size() + crowd.size()); }
    void SetEnableRarity(int rarityNum, int i);
    Ref<GameObject> CharaLocator(int i) const;  // where its model belongs
    void LotteryTen() { Show(ShareType::LotteryTen, 4); }

    void PhotoShare(Ref<Image> image);

    // ---- What cameras draw onto the cards, until the panel is closed: ShareManagerRenders.cpp

    bool inGameresult = false;
    void Setup(int viewType);
    void PausePommAnimator() { SetPommMoving(false); }  // until then, too
    void OpenOneLotteryEffect();
    Routine OpenTenLotteryEffect();
    void OpenCannonEffect();
    void OpenCannonEffect_OutGame();

    // ---- Its buttons

    void ShareWeChatScreenShot();
    void ShareQQScreenShot();
    void ShareWeiBoScreenShot();
    void CloseButton();
    void EscapeClose() override { CloseButton(); }

    // ---- Rewards for shares

    struct shareVo {
        std::int16_t Type = 0, GiftType = 0, Times = 0, First = 0, Left = 0;
    };

    // Has the server count a share.
    static void ShareYbShareUpApi(std::int16_t position, Action<std::string> onSuccess, Action<> onError);

    // ---- Only other editions call these

    static void ShareTipControl(Ref<GameObject>, int) {}  // this edition shows no tips

    // What is known of those for draws (1) or for stages (2), at once. It asks no server, and so can't fail.
    static void ShareYbShareInitApi(int type, const Action<shareVo>& onSuccess, const Action<int>& onError = {});

private:
    // A badge for each of the first three places, and a text for the others.
    struct RankView {
        Ref<Label> name, score, otherRank;
        std::array<Ref<GameObject>, 3> badges;
        void Show(const std::string& scoreText, int rank) const;
        FIELDS(name, score, otherRank, badges)
    };

    // For one, for two, and for three rare pomms.
    struct RareSlots {
        Ref<GameObject> root;
        std::vector<Ref<GameObject>> charaIdImage, charaLocator;
        std::vector<Ref<Label>> names;
        std::vector<Ref<RawImage>> shareEffect_small;
        FIELDS(root, charaIdImage, charaLocator, names, shareEffect_small)
    };

    struct Render {
        ~Render();
        Shared<RenderTexture> texture;
        std::vector<Ref<RawImage>> images;
        std::vector<Ref<Camera>> cameras;
    };

    void Init() override;
    void Show(ShareType type, std::int16_t newPosition);
    void ShowOnePomm(std::int16_t newPosition);
    const RareSlots& RareGroup() const;

    static void SetPommMoving(bool isMoving);
    void AddRender(const char* name, std::vector<Ref<RawImage>> images, std::vector<Ref<Camera>> cameras);

    Routine Send(Action<std::string> share);
    std::optional<std::string> Capture();
    void OnShared(std::string text);
    void OnNotShared(std::string code);

    inline static Ref<ShareManager> instance;

    Ref<GameObject> panel, canvasButton, ShareBottom;
    Ref<Camera> shareCamera;
    std::array<Ref<GameObject>, 7> contentPanels;   // by ShareType
    std::vector<Ref<GameObject>> propagandaImages;  // by position, from 2

    Ref<GameObject> starsParent;
    Ref<Label> ComboValueText, TotalScoreValueText, ScoreCaption;
    RankView scoreAttackRank, countryRank;
    Ref<Image> CharaImage, RaritySImage, showRarity, imagePhoto;
    Ref<Label> pommNameText;
    std::array<RareSlots, 3> rareGroups;
    std::vector<Ref<GameObject>> crowd;  // where the others stand

    Ref<GameObject> inGameCamera, outGameCamera;
    Ref<RawImage> effectBg, charaIDimage, charaIDimage_ScoreAttack, shareEffect, share3DChara;
    Ref<Camera> camera_Effect_Share, chara_Camera_Share, camera3D_UI_Share;
    Ref<Camera> _3dCamera_Effect, _3dCamera_EffectSmall, share3DCamera;
    Ref<Camera> uiCamera_Share_Cannon, camera_3D_Share_Cannon, camera_3D_Share_Cannon_outGame;

    std::int16_t position = 0;      // what the server calls the open card
    std::int16_t sentPosition = 0;  // and the one that the SDK was given last
    std::vector<std::string> pommNameList;
    Shared<Sprite> photo;
    std::map<std::string, Render> renders;
    Action<std::string> ShareSucceed;
    Action<> ShareFailed;

    REFLECT(ShareManager, UI_Base, panel, canvasButton, ShareBottom, shareCamera, contentPanels, propagandaImages,
            starsParent, ComboValueText, TotalScoreValueText, ScoreCaption, scoreAttackRank, countryRank, CharaImage,
            RaritySImage, showRarity, imagePhoto, pommNameText, rareGroups, crowd, inGameCamera, outGameCamera,
            effectBg, charaIDimage, charaIDimage_ScoreAttack, shareEffect, share3DChara, camera_Effect_Share,
            chara_Camera_Share, camera3D_UI_Share, _3dCamera_Effect, _3dCamera_EffectSmall, share3DCamera,
            uiCamera_Share_Cannon, camera_3D_Share_Cannon, camera_3D_Share_Cannon_outGame, inGameresult)
    METHODS(ShareWeChatScreenShot, ShareQQScreenShot, ShareWeiBoScreenShot, CloseButton)
};

// Sees to it that the panel is there, once.
class BuildExtraShare : public Behaviour {
    void OnFirstFrame() override;

    REFLECT(BuildExtraShare, Behaviour)
};

}

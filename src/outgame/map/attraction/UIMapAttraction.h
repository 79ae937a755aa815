#pragma once

#include "net/Model.h"
#include "outgame/map/UIMapAbstract.h"

namespace Engine {
class Image;
class Label;
class SpriteRenderer;
}

namespace Orbwell {

namespace Net {
struct Attraction;
struct AttractionDirection;
}

class AreaIcon;
class AttractionIcon;
class LimitedTermItemEffectWidgetDisplayer;
class MapChara;
class UIMapAttractionAdditional;

// The attraction top: the park of one guide, with its attractions, the castle of the score attack and the player's
// pomm. These stand in the world of the map; gauges, banners and buttons are on the screen's canvas.
class UIMapAttraction : public UIMapAbstract {
public:
    // ---- Building it: UIMapAttraction.cpp

    // Once, before it first opens. What the direction opens looks locked until that has played.
    Routine PrepareSync(Shared<Net::AttractionDirection> direction);

    // The two halves of a change of guides.
    Routine PrepareChangeGuide();
    Routine ChangeGuideGenerateAreaBackgroundAndCastleIcon();

    // ---- What is seen of it

    bool HasEscapeClose() const override { return false; }

    void ShowButtons() { SetButtonsShown(true); }
    void HideButtons() { SetButtonsShown(false); }
    Ref<GameObject> GetChangeGuideButton() const { return changeGuideButtonObject; }
    void OnClickGuideList();

    void ShowKeysOfPark() const;      // of the header
    void SetFadeEnable(bool enable);  // the shade behind what is being opened
    void ShowAttractions() { attractionsTrans->Object().SetActive(true); }
    void HideAttractions() { attractionsTrans->Object().SetActive(false); }

    // ---- The icons, which are hidden until they fall or are shown. The castle is not among them.

    Ref<AttractionIcon> GetAttractionIcon(int locationId) const;
    void ShowAttractionIcons();
    void ShowAllAttractionParts();  // as they are after the fall
    void SetClickEnabledAllAttractionIcons(bool enabled);

    // ---- Its banners and the gate of the events

    Ref<UIMapAttractionAdditional> AdditionalUI() const { return additionalUI; }
    void SetAdditionalUIEnabled(bool enabled);
    void SetEventButtonEnabled(bool enabled);
    void SetEventButtonClickEnabledFlag(bool enabled);
    void SetBannerButtonEnabled(bool enabled);
    void CheckAndShowEventListButtonEffect();
    void StopEventListButtonEffect();
    void SetHubBannersShown(bool isShown);  // those of the out-game, which keep to this screen

    // ---- Directions, and the pomm: UIMapAttractionDirections.cpp

    // The icons fall into their places, and the screen opens with the first that lands.
    void ShowAnimation();

    // All that a stage has changed here, one thing after the other.
    Routine ShowDirection(Shared<Net::AttractionDirection> direction);

    void CreateChara(int charaId);

    // ---- The castle: UIMapAttractionCastle.cpp

    void OnClickCastle();
    void ShowScoreAttack();
    void SetCastleRank(int rank);  // with an arrow, where it differs from the one shown last
    void ShowScoreAttackMiniBanner(const std::string& assetName, DateTime expiredAt, DateTime nextActiveAt);

    // ---- Only other editions call these

    bool IsShowMapButton() const { return isShowMapButton; }
    void HideAttractionIcons();
    Ref<GameObject> GetEventListButton() const;

protected:
    void Init() override;
    void OnOpen() override;
    void OnClose() override;
    void OnDestroyAction() override { SetHubBannersShown(false); }
    void OnLateFrame() override;

private:
    static constexpr float ATTRACTION_BG_POSITION_Z = 10;

    Routine GenerateAreaBackground();
    Routine GenerateEventAttractions();
    Routine GenerateAttractions(Net::List<int> openLocationIds = {});
    Routine GenerateAttractionIcon(Shared<Net::Attraction> attraction, bool isOpening);
    AttractionIcon& CreateAttractionIcon(Shared<Net::Attraction> attraction, Action<> onClick, bool isOpening);
    Routine SetAttractionIcon(Ref<AttractionIcon> icon, bool looksOpen);
    void SetAttractionClearStar(const Net::Attraction& attraction);
    void SetAttractionOrderInLayer();
    void SetButtonsShown(bool isShown);
    void OnClickAttraction(Shared<Net::Attraction> attraction);

    Routine FallAttraction();
    Routine ShowAttractionComplete(int locationId, Vec3 position);
    Guard ShowOnlyThePark();
    Routine ShowOpenLocations(Net::List<int> locationIds);
    Routine ShowOpenLocation(int locationId);
    Routine ShowCastleRelease();
    Routine ShowReleaseGuide(Net::List<int> guideIds, Net::List<std::string> suffixes);
    static Ask<Ref<GameObject>> LoadOpenLook(const AttractionIcon& icon);
    Ask<> MoveCamera(Vec3 position);

    bool LooksCastleOpen() const;
    void SetCastleCampaignImage();
    void SetEnableScoreAttackCampaignEffect(bool enable);
    void SetupScoreAttackMiniBanner();

    Ref<Transform> attractionsTrans;
    Ref<SpriteRenderer> fadeSpriteRenderer;
    Ref<MapChara> chara;
    Template<AttractionIcon> mapAttractionIconResource;
    Template<AreaIcon> mapAreaIconResource;
    Ref<RectTransform> parkRoot;  // of all on the canvas that belongs to a place in the park
    Ref<Transform> attractionButtonRoot, areaIconTextRoot;
    Ref<RectTransform> headerGroupTrans;
    Ref<GameObject> changeGuideButtonObject;
    Ref<UIMapAttractionAdditional> additionalUI;

    Ref<GameObject> areaBgObj;
    std::vector<Ref<AttractionIcon>> attractionIcons;
    std::vector<Ref<AreaIcon>> areaIcons;  // of those that are open
    bool isShowMapButton = false;
    RoutineHandle fall;

    Ref<GameObject> scoreAttackObj, scoreAttackActiveObj, scoreAttackRankingObj;
    Ref<Label> scoreAttackInactiveText, scoreAttackScoreText, scoreAttackRankText;
    Ref<Image> scoreAttackUpRankingImage, scoreAttackDownRankingImage, castleCampaignImage;
    Ref<LimitedTermItemEffectWidgetDisplayer> scoreAttackMiniBanner;
    Template<Transform> castleCampaignEffectResource;

    Ref<AttractionIcon> eventAttractionIcon;  // the castle
    bool isOpenScoreAttack = false;           // its opening is still to be shown
    Guard rankArrowBob;
    Ref<Transform> castleCampaignEffectObject;

    REFLECT(UIMapAttraction, UIMapAbstract, attractionsTrans, fadeSpriteRenderer, chara, mapAttractionIconResource,
            mapAreaIconResource, parkRoot, attractionButtonRoot, areaIconTextRoot, Optional(headerGroupTrans),
            changeGuideButtonObject, additionalUI, scoreAttackObj, scoreAttackActiveObj, scoreAttackRankingObj,
            scoreAttackInactiveText, scoreAttackScoreText, scoreAttackRankText, scoreAttackUpRankingImage,
            scoreAttackDownRankingImage, castleCampaignImage, scoreAttackMiniBanner, castleCampaignEffectResource)
    METHODS(OnClickGuideList)
};

}

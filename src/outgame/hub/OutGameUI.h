#pragma once
#include "outgame/hub/EventTeams.h"
#include "outgame/scene/OutGamePanelType.h"

namespace Engine {
class Camera;
class Canvas;
class RectTransform;
class RenderTexture;
class TouchReceiver;
}

namespace Orbwell {

namespace Net {
enum class BgmType : int;
}

class CharaStage;
class ElectedTreasureList;
class Features;
class GachaDirectionController;
class MapManager;
class MenuDialog;
class OutGameCurtainControll;
class OutGameInput;
class OutGamePanel;
class UIBuildingCorrection;
class UIFooterControl;
class UIGlobalHeader;
class UIMaskFade;
class UIMiniBanner;
class UIOutGameDialog;
class UISetMyPomm;
class UIShield;
class UITimePickBanner;
class UI_Base;

// The UI that stays while the out-game's scenes come and go. Screens reach its parts here and keep no references.
class OutGameUI : public Singleton<OutGameUI>, public EventTeams {
public:
    using Panel = OutGamePanelType;

    OutGameUI();

    Features& features;

    static Ref<MapManager> ShownMap();  // null unless the map is the sub-scene

    // The sounds of its place fade, and come back when this is given back.
    static Guard HushPlace();

    // ---- Its parts, below its object

    Ref<UIGlobalHeader> Header() const { return header; }
    Ref<UIFooterControl> Footer() const { return footer; }
    Ref<UIOutGameDialog> OutgameDialog() const { return dialog; }
    Ref<UIShield> Shield() const { return shield; }
    Ref<UIShield> HidePlane() const { return hideField; }  // darkens the screen for tutorials
    Ref<OutGameCurtainControll> CurtainControll() const { return curtainControll; }
    Ref<Orbwell::OutGameInput> OutGameInput() const { return outGameInput; }
    Ref<UISetMyPomm> DeckOrganize() const { return deckOrganize; }
    Ref<UIBuildingCorrection> BuildingCorrection() const { return buildingCorrection; }
    Ref<UIMiniBanner> MiniBanner() const { return miniBanner; }
    Ref<UITimePickBanner> TimePickBanner() const { return timePickBanner; }

    // Those that a layout may lack.
    Ref<MenuDialog> Menu() const { return menu; }
    Ref<UI_Base> NotificationMessage() const { return notificationMessage; }
    Ref<OutGamePanel> TreasureWindow() const { return treasureWindow; }
    Ref<OutGamePanel> UIGacha() const { return gachaUI; }
    Ref<GachaDirectionController> GachaDirection() const { return gachaDirection; }  // the show of a draw
    Ref<ElectedTreasureList> ElectList() const { return electList; }                 // what has been drawn

    // Toasts pause while the sub-scene changes.
    void SetNotificationsOpen(bool open);

    // Banners lie over the scenes, and keep out of the way for as long as anybody holds this.
    Guard HideBanners();
    bool AreBannersHidden() const { return bannerHolds > 0; }

    // ---- Cameras, from back to front. That of the UI and the front one are always on

    Ref<Camera> UiCamera() const { return uiCamera; }
    Ref<Camera> CharaCamera() const;
    Ref<Camera> FrontUiCamera() const { return frontUiCamera; }

    // Take it before you change any of its parts.
    Ref<Orbwell::CharaStage> CharaStage() const { return charaStage; }
    Ref<RectTransform> Chara2DRoot() const;
    Ref<Transform> CharaRoot() const;
    Ref<Transform> CharaModel() const;
    void SetPhysicsEvent(bool enabled);  // whether the colliders of its models can be touched

    // ---- The hole that closes over the screen and opens again

    void FadeOut(Action<> onComplete = {});
    void HalfStopFadeOut(Action<> onComplete = {});
    void FadeIn(Action<> onComplete = {});
    bool IsFading() const;

    // ---- The treasure shelf and the draws. False where the panel doesn't open

    void AddPanel(Panel type, OutGamePanel& panel);  // each does so when it wakes

    // Header and footer go meanwhile.
    bool ToTreasure(Panel panel, int gachaCabinetId = -1);
    // Also from one panel to the other; without `onClose` that of the first one stays.
    bool OpenTreasure(Panel panelType, Action<> onClose = {}, int gachaCabinetId = -1);
    void CloseTreasure();
    void OnCallMoveCurtain(Panel panelType, bool isOpen);
    bool IsClosedTreasure() const;
    Panel CurrentPanelType() const { return currentPanelType; }
    void AddCloseTreasureAction(Action<> action) { onCloseTreasureAction.Add(std::move(action)); }

    // What the scene below wants to see again when the panel closes.
    bool IsOpenHeaderOnCloseTreasure = true;
    bool IsOpenFooterOnCloseTreasure = true;

    // And to hear: what plays now, or this.
    void SetTreasurePrevBGMId();
    void SetTreasurePrevBGMId(int bgmId) { openTreasurePrevBGMId = bgmId; }
    void SetTreasurePrevBGMId(Net::BgmType type);
    void SetSubSceneAudioMixer();

    // Asks whether to buy diamonds.
    void OpenGoldShortage(Action<> onComplete = {});

    // ---- Links with which the game was started

    void ResetCheckStartParamTime() { nextCheckStartParamTime = 0; }
    void CheckStartParam();

    // ---- Only other editions call these

    Ref<Canvas> Chara3DCanvas() const;
    void Init3DCameraViewPort();
    Ref<RenderTexture> BreakTimeRenderTexture();  // made when first asked for
    void ReleaseBreakTimeTexture() { breakRenderTexture.reset(); }
    void SetFadeCamera(Ref<Camera> camera);  // only needed for one that draws after all of ours

private:
    static constexpr float CheckStartParamInterval = 30;
    static constexpr int NoneBgmDefaultId = -1;

    void Init() override;
    void AddFeatures();
    void OnFrame() override;
    void OnCloseTreasure();

    const Shared<Features> ownFeatures;
    Ref<UIGlobalHeader> header;
    Ref<UIFooterControl> footer;
    Ref<UIOutGameDialog> dialog;
    Ref<UIMaskFade> fade;
    Ref<UIShield> shield;
    Ref<UIShield> hideField;
    Ref<OutGameCurtainControll> curtainControll;
    Ref<Orbwell::OutGameInput> outGameInput;
    Ref<UISetMyPomm> deckOrganize;
    Ref<UIBuildingCorrection> buildingCorrection;
    Ref<Canvas> banners;  // of these two
    Ref<UIMiniBanner> miniBanner;
    Ref<UITimePickBanner> timePickBanner;
    Ref<MenuDialog> menu;
    Ref<UI_Base> notificationMessage;
    Ref<OutGamePanel> treasureWindow, gachaUI;
    Ref<GachaDirectionController> gachaDirection;
    Ref<ElectedTreasureList> electList;
    Ref<Camera> uiCamera, frontUiCamera, coverCamera;
    Ref<Orbwell::CharaStage> charaStage;

    Ref<TouchReceiver> physicsRaycaster;
    Shared<RenderTexture> breakRenderTexture;
    double nextCheckStartParamTime = 0;
    int bannerHolds = 0;
    Guard hushedPlace;  // while a panel is open
    Panel currentPanelType = Panel::None;
    int openTreasurePrevBGMId = NoneBgmDefaultId;
    Event<> onCloseTreasureAction;

    REFLECT(OutGameUI, Behaviour, header, footer, dialog, fade, shield, hideField, banners, miniBanner, timePickBanner,
            Optional(curtainControll), Optional(outGameInput), Optional(deckOrganize), Optional(buildingCorrection),
            Optional(menu), Optional(notificationMessage), Optional(gachaDirection), Optional(electList), uiCamera,
            frontUiCamera, coverCamera, charaStage)
};

}

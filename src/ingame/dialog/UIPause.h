/*
 * Declares the menu shown while a stage is paused: three star targets, two sound settings, the
 * choice of skill side, and the buttons that carry on, retry or leave. REFLECT lists the parts
 * that its layout supplies, and METHODS the handlers that its controls can call. Several of these
 * forward to a shared one, such as both skill buttons to OnClickSkillPlace. UIPauseConfirm keeps a
 * reference to this menu and opens it again if the stage isn't left. The sound settings are saved
 * whenever the menu closes.
 */
#pragma once
#include "ui/screen/DialogBase.h"

namespace Engine {
class Graphic;
class Image;
class Label;
class LayoutGroup;
class Slider;
}

namespace Orbwell {

namespace Net {
// The fixed underlying type lets PrepareStage take this by value from a mere declaration. It has
// to match the one in the definition.
enum class InGameType : int;
struct InGameData;
struct StageClearMission;
}

class UIPauseConfirm;
class UISelectButtonGroup;

// The menu of a paused stage: what its stars ask for, the settings, and the three ways on.
class UIPause : public DialogBase {
public:
    static std::vector<std::string> Bundles(const Net::InGameData& stage);

    Routine PrepareStage(Net::InGameType inGameType);
    void EscapeClose() override { OnClickBack(); }
    // The confirm dialog ignores its buttons until this menu reports itself closed, so the
    // question is of no use while the menu stays open.
    void CloseWithConfirm();

    void OnClickBack();
    void OnClickRetry();
    void OnClickBackOutGame();

    void OnBgmSettingChanged();
    void OnSeSettingChanged();
    void OnUpdateBgmVolume() { OnBgmSettingChanged(); }
    void OnUpdateSeVolume() { OnSeSettingChanged(); }
    void OnClickSkillButtonLeft() { OnClickSkillPlace(true); }
    void OnClickSkillButtonRight() { OnClickSkillPlace(false); }

    // ---- Only other editions call these

    Ref<UIPauseConfirm> ConfirmDialog() const { return confirmDialog; }

protected:
    void OnInit() override;
    void OnFrame() override;
    void OnClose() override { SaveSoundSetting(); }

private:
    struct Target {
        Ref<Image> baseImage;
        Ref<Label> description;
        Ref<Image> starOff, starOn;
        std::vector<Ref<Graphic>> clearGraphics;  // seen once it is reached
        FIELDS(baseImage, description, starOff, starOn, clearGraphics)
    };

    // One shape serves both music and effects, so a change here reaches both.
    struct SoundSetting {
        Ref<UISelectButtonGroup> group;  // on, off
        Ref<Slider> slider;
        Ref<Image> sliderFill;

        void Show(int muteState, float volume) const;
        float Apply() const;  // gives what is to be heard
        FIELDS(group, slider, sliderFill)
    };

    struct SkillPlaceButton {
        Ref<Image> buttonImage, checkImage;
        void SetChosen(bool isChosen) const;
        FIELDS(buttonImage, checkImage)
    };

    Routine PrepareFrame();
    void OnUpdateMission(Shared<Net::StageClearMission> mission);
    void OnUpdateMissionValue(int);
    void OnClickSkillPlace(bool isLeft);
    void ShowSkillPlace(bool isLeft);
    void SaveSoundSetting();

    Ref<Image> attractionIconImage, attractionPauseFrame, attractionPauseMaskFrame;
    Ref<LayoutGroup> panelLayout;
    Ref<RectTransform> topLayout;
    Ref<Label> stageName;
    std::array<Target, 3> targets;
    SoundSetting bgmSetting, seSetting;
    SkillPlaceButton skillPlaceLeft, skillPlaceRight;
    std::vector<Ref<GameObject>> normalTypeObjects;
    Ref<GameObject> giveUpButtonObject;
    Template<UIPauseConfirm> confirmTemplate;
    // Unlike its template it isn't in the REFLECT list, so it has to be filled at run time.
    Ref<UIPauseConfirm> confirmDialog;

    REFLECT(UIPause, DialogBase, attractionIconImage, attractionPauseFrame, attractionPauseMaskFrame, panelLayout,
            topLayout, stageName, targets, bgmSetting, seSetting, skillPlaceLeft, skillPlaceRight, normalTypeObjects,
            giveUpButtonObject, confirmTemplate)
    METHODS(OnClickBack, OnClickRetry, OnClickBackOutGame, OnBgmSettingChanged, OnSeSettingChanged, OnUpdateBgmVolume,
            OnUpdateSeVolume, OnClickSkillButtonLeft, OnClickSkillButtonRight)
};

}

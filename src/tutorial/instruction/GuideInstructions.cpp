/*
 * Puts explanations on the screen or plays them, mostly through TutorialCommonUIManager, which
 * keeps the present window, bubble and movie pack from one step to the next. A step that shows a
 * window creates it, sets it up and is over when it opens; later steps change it or wait until it
 * is closed. A window with a question instead holds the lesson until it is answered and closed,
 * and its answer may insert another script. Packs of movies must be loaded by a step of their own
 * before one plays from them.
 */
#include "assets/AssetBundleLoader.h"
#include "assets/DownloadList.h"
#include "assets/movie/CPKRequestInfo.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SoundBundles.h"
#include "core/sound/SoundManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/base/Format.h"
#include "tutorial/TutorialManager.h"
#include "tutorial/instruction/TutorialInstruction.h"
#include "tutorial/ui/TutorialCommonUIManager.h"

// What somebody explains: in a window that the player closes, in a bubble, by a movie or a voice.
namespace Orbwell {

// ---- Windows. The next step comes as soon as it opens; WaitGuideDialogHide waits for the player

struct ShowGuideDialogInstructionBase : WaitingInstruction {
    void Execute() final {
        // Show comes first, as it makes the window that NowGuideDialog then returns. The kinds of
        // window differ only in the virtual methods called from here, so this order holds for all
        // of them.
        Show({this, &ShowGuideDialogInstructionBase::ReleaseButton});
        if (const auto dialog = TutorialCommonUIManager::I().NowGuideDialog()) SetOption(*dialog);
    }
    bool IsOver() override { return isOpen; }
    // Body names both what is shown and what LoadAllAssetInInstruction fetches ahead, so a kind
    // that overrides it gets the two in step.
    std::string MediaBundle() const final { return Body(); }

protected:
    virtual std::string Body() const { return ""; }
    virtual GuideFormatType Format() const { return GuideFormatType::None; }
    virtual void Show(Action<> onOpen) { TutorialCommonUIManager::I().ShowGuideDialog(Body(), std::move(onOpen)); }
    virtual void SetOption(GuideDialog& dialog) {
        dialog.SetText(text, Format());
        dialog.SetTextOffset(TextOffset);
        dialog.SetHeight(height, float(CustomHeight));
        dialog.SetUIRootLocalPosition(UIRootPosition);
        if (isOverlay) dialog.SetOverLay();
    }

private:
    void ReleaseButton() {
        // Ends the step, even if the button is still to come. With a delay of 1.5 the lesson goes
        // on now while the button waits for its 1.5; with 0 or less it can be pressed at once.
        isOpen = true;
        GuideDialog& dialog = *TutorialCommonUIManager::I().NowGuideDialog();
        if (delay > 0) dialog.SetDelayActiveButton(delay);
        else dialog.SetButtonInteractable(true);
    }

    std::string text;
    Vec3 TextOffset{0};
    GuideDialog::HeightFormat height{};
    int CustomHeight = 0;
    Vec3 UIRootPosition{0};
    bool isOverlay = false;
    float delay = 0;
    bool isOpen = false;

    REFLECT(ShowGuideDialogInstructionBase, WaitingInstruction, Named("Text", text), TextOffset,
            Named("HeightFormat", height), CustomHeight, UIRootPosition, isOverlay,
            Named("ButtonInteractiveDelayTime", delay))
};

struct ShowGuideDialogInstruction : ShowGuideDialogInstructionBase {
    int guideId = 0;  // a stage
    // An id of 12 gives the path for stage 12; 0 or less gives the empty path, as for a window
    // that has no body of its own.
    std::string Body() const override { return guideId > 0 ? GuideDialog::GetIngameGuideDialogPath(guideId) : ""; }
    REFLECT(ShowGuideDialogInstruction, ShowGuideDialogInstructionBase, guideId)
};

struct ShowGuideDialogGuideFormat : ShowGuideDialogInstructionBase {
    GuideFormatType FormatType{};
    GuideFormatType Format() const override { return FormatType; }
    REFLECT(ShowGuideDialogGuideFormat, ShowGuideDialogInstructionBase, FormatType)
};

struct ShowGuideDialogPrefab : ShowGuideDialogInstructionBase {
    std::string abPath = "tutorial/";
    std::string Body() const override { return abPath; }
    REFLECT(ShowGuideDialogPrefab, ShowGuideDialogInstructionBase, abPath)
};

struct ShowGuideDialogPrefabFormatText : ShowGuideDialogPrefab {
    GuideFormatType FormatType{};
    // SetOption in the base passes this along with the text, so a body and a format can be
    // combined without another override.
    GuideFormatType Format() const override { return FormatType; }
    REFLECT(ShowGuideDialogPrefabFormatText, ShowGuideDialogPrefab, FormatType)
};

// ---- With a title, and perhaps a question, whose answer may lead to another script

struct ShowGuideCustomDialogPrefabNoWait : ShowGuideDialogPrefab {
    std::string TitleText;
    int GuideTextFontSize = 20;

    void Show(Action<> onOpen) override {
        // Nothing is done on the click, and IsOver is still that of the base, so the lesson goes
        // on as soon as the window opens.
        TutorialCommonUIManager::I().ShowGuideCustomDialog(GuideCustomDialog::ButtonType::Ok, Body(), {},
                                                           std::move(onOpen));
    }
    void SetOption(GuideDialog& dialog) override {
        ShowGuideDialogPrefab::SetOption(dialog);
        // Holds only because Show has opened the window by ShowGuideCustomDialog. Whoever
        // overrides Show in a derived step must open the same kind, or this cast is wrong.
        GuideCustomDialog& custom = static_cast<GuideCustomDialog&>(dialog);
        custom.SetTitleText(TitleText);
        custom.SetGuideTextFontSize(float(GuideTextFontSize));
    }
    REFLECT(ShowGuideCustomDialogPrefabNoWait, ShowGuideDialogPrefab, TitleText, GuideTextFontSize)
};

struct ShowGuideCustomDialogPrefab : ShowGuideCustomDialogPrefabNoWait {
    MEMBER_ENUM(ActionType, int, Close, InterruptInstruction)

    void Show(Action<> onOpen) override {
        TutorialCommonUIManager::I().ShowGuideCustomDialog(type, Body(), {this, &ShowGuideCustomDialogPrefab::OnClick},
                                                           std::move(onOpen), {this, [this] { isClose = true; }});
    }
    // The answer and the closing are reported apart, and a script that the answer asks for may
    // come later than both. Opening, which ends the simpler steps, plays no part here.
    bool IsOver() override { return isComplete && isClose; }

private:
    void OnClick(GuideCustomDialog::Result result) {
        // Whatever isn't No counts as the positive answer, so a window with a single button takes
        // that path too.
        const bool isNo = result == GuideCustomDialog::Result::No;
        const std::string& path = isNo ? NegativeActionString : PositiveActionString;
        // With InterruptInstruction and a path the step stays incomplete until the script is in
        // place. With Close, or with an empty path, there is nothing to fetch and it is complete
        // at once.
        isComplete = (isNo ? NegativeActionType : PositiveActionType) == ActionType::Close || path.empty();
        // The script is inserted behind the first instruction, which is this one as long as it
        // waits, so its steps play next and the rest of the lesson after them. Were the step over
        // sooner, the one after it would be first and would play before them. A script that can't
        // be had ends the lesson, so the wait doesn't last.
        if (!isComplete) TutorialManager::I()->InterruptChainInstruction(path, {this, [this] { isComplete = true; }});
    }

    GuideCustomDialog::ButtonType type{};
    ActionType PositiveActionType{}, NegativeActionType{};
    std::string PositiveActionString, NegativeActionString;
    bool isComplete = false, isClose = false;

    REFLECT(ShowGuideCustomDialogPrefab, ShowGuideCustomDialogPrefabNoWait, Named("ButtonType", type),
            PositiveActionType, PositiveActionString, NegativeActionType, NegativeActionString)
};

// ---- The window that is there

struct WaitGuideDialogHideInstruction : WaitingInstruction {
    // Asks for whatever window is open, no matter which step has shown it.
    bool IsOver() override { return !TutorialCommonUIManager::I().IsOpenGuideDialog(); }
    REFLECT(WaitGuideDialogHideInstruction, WaitingInstruction)
};

struct SetDialogTextTutorialPomm : TutorialInstruction {
    std::string text = "{0}";
    int PommId = 0;
    bool TutorialBubblePomm = false;

    void Execute() override {
        const auto all = GlobalDataManager::I();
        // With TutorialBubblePomm set, the id comes from the global data and PommId is ignored.
        const auto pomm = Data<CharaData>().Get(TutorialBubblePomm ? all->Tutorial_Chara_ID() : PommId);
        if (const auto dialog = TutorialCommonUIManager::I().NowGuideDialog(); dialog && pomm)
            dialog->SetText(Format(text, pomm->Name));
    }
    REFLECT(SetDialogTextTutorialPomm, TutorialInstruction, Named("在Text({0}中加入噗噗名字)", text), PommId,
            TutorialBubblePomm)
};

struct SetFadeNowGuideDialog : TutorialInstruction {
    float endAlpha = 0, duration = 0;
    Routine Wait() override {
        // The window may still be opening, as the step that shows it doesn't wait for the end of
        // that. It can also go away meanwhile, so it is checked in the loop and again before the
        // fade.
        const auto dialog = TutorialCommonUIManager::I().NowGuideDialog();
        while (dialog && !dialog->IsOpened()) co_await NextFrame();
        if (dialog) co_await dialog->SetFadeAlpha(endAlpha, duration);
    }
    REFLECT(SetFadeNowGuideDialog, TutorialInstruction, endAlpha, duration)
};

// ---- Bubbles

struct ShowGuideComment : TutorialInstruction {
    std::string text;
    Vec2 offset{0};
    void Execute() override {
        // Made and filled in one go without waiting, so the next step may find the bubble still
        // opening.
        GuideComment& comment = TutorialCommonUIManager::I().ShowGuideComment();
        comment.SetText(text);
        comment.SetOffset(offset);
    }
    REFLECT(ShowGuideComment, TutorialInstruction, text, offset)
};

struct CloseGuideComment : TutorialInstruction {
    void Execute() override { TutorialCommonUIManager::I().CloseGuideComment(); }
    REFLECT(CloseGuideComment, TutorialInstruction)
};

struct MoveNowGuideComment : TutorialInstruction {
    Vec3 endPosition{0};
    float duration = 0;
    Routine Wait() override {
        // Waits for the bubble as SetFadeNowGuideDialog does for the window, and moves nothing if
        // there is none.
        const auto comment = TutorialCommonUIManager::I().GuideComment();
        while (comment && !comment->IsOpened()) co_await NextFrame();
        if (comment) co_await comment->Move(endPosition, duration);
    }
    REFLECT(MoveNowGuideComment, TutorialInstruction, endPosition, duration)
};

// ---- Movies and voices

struct LoadCPKUIInstruction : WaitingInstruction {
    std::string path;
    int version = 0;

    void Execute() override {
        // The pack goes to the UI manager, which outlives this step, and only then is the wait
        // over. So a later step that plays a movie comes after the pack has been set.
        const auto keep = [this](Shared<CPKBindInfo> pack) {
            TutorialCommonUIManager::I().SetCpkFile(std::move(pack));
            isLoading = false;
        };
        AssetBundleLoader::I()->LoadCPK(path, version, {this, keep}, &GiveUpMovie);
    }
    bool IsOver() override { return !isLoading; }

private:
    bool isLoading = true;

    REFLECT(LoadCPKUIInstruction, WaitingInstruction, path, version)
};

struct UnloadCPKUIInstruction : TutorialInstruction {
    void Execute() override { TutorialCommonUIManager::I().UnloadCpkFile(); }
    REFLECT(UnloadCPKUIInstruction, TutorialInstruction)
};

struct PlayGuideDialogMovieUIInstruction : TutorialInstruction {
    std::string path;
    void Execute() override { TutorialCommonUIManager::I().PlayGuideMovie(path); }
    REFLECT(PlayGuideDialogMovieUIInstruction, TutorialInstruction, path)
};

struct PlayVoiceInstruction : TutorialInstruction {
    int VoiceId = 900101;
    void Execute() override {
        // Takes the id by value and not the step, since the lesson doesn't wait for the voice and
        // may be past this step when it has loaded. A voice that isn't there is passed over in
        // silence.
        const auto play = [id = std::uint32_t(VoiceId)](bool isThere) {
            if (!isThere) return;
            SoundManager::I()->BgmWaitVoicePlayedOver(id);
            SoundManager::I()->PlaySE(id);
        };
        if (const auto sounds = SoundManager::I()) sounds->LoadSE(std::uint32_t(VoiceId), play);
    }
    // The same id as in Execute, so that the voice can be fetched ahead with the other media of
    // the script.
    std::string MediaBundle() const override { return SEBundleName(std::uint32_t(VoiceId)); }
    REFLECT(PlayVoiceInstruction, TutorialInstruction, VoiceId)
};

}

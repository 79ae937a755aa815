#pragma once
#include "engine/flow/Answer.h"
#include "outgame/treasure/TreasureResetConfirmDialog.h"

namespace Orbwell {

namespace Net {
struct TreasureDeleteAnytime;
}

// How a shelf that isn't full can be emptied: for gold or for watching a video, each only so many times a day.
class ChoiceResetMeansDialog : public DialogBase {
public:
    // Answers when it has closed; with nothing where he wants neither.
    Ask<std::optional<ResetMeans>> Open(Shared<Net::TreasureDeleteAnytime> offer);

    void OnClickResetByWatchingMovieButton();
    void OnClickResetByUsingGoldButton();
    void OnClickCloseButton();
    void EscapeClose() override { OnClickCloseButton(); }

protected:
    void OnFrame() override;

private:
    struct ResetWidgetView {
        Ref<GameObject> WidgetObject;
        Ref<Label> LimitCountText, DescriptionText, RemainingCountText, NextAvailableText;
        Ref<Button> ExecuteButton;
        FIELDS(WidgetObject, LimitCountText, DescriptionText, RemainingCountText, NextAvailableText, ExecuteButton)
    };
    template<class Terms>
    static void Setup(const ResetWidgetView& widget, const Shared<Terms>& terms);
    void Choose(ResetMeans means);

    ResetWidgetView movieResetWidget, goldResetWidget;
    Shared<Net::TreasureDeleteAnytime> treasureDeleteAnytime;
    std::optional<ResetMeans> chosen;

    REFLECT(ChoiceResetMeansDialog, DialogBase, movieResetWidget, goldResetWidget)
    METHODS(OnClickResetByWatchingMovieButton, OnClickResetByUsingGoldButton, OnClickCloseButton)
};

}

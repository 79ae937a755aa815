#pragma once
#include "events/framework/standby/UIEventSubPommListDialog.h"
#include "events/framework/top/parts/UIEventOpenDialogButtonParts.h"
#include "net/List.h"

namespace Orbwell {

class UIEventGlobalRankingSubPommItem : public UiBehaviour {
public:
    void SetUp(int charaId, int score);

private:
    Ref<MiniCharaIcon> charaIconImage;
    Ref<Label> charaScoreText;

    REFLECT(UIEventGlobalRankingSubPommItem, UiBehaviour, charaIconImage, charaScoreText)
};

// The deck for the next play: the player's leader, and those whom the server has drawn for him. Each leader keeps his
// until a stage has been prepared, while its pomms may grow.
class UIEventGlobalRankingSubPommListParts : public UIEventOpenDialogButtonParts<UIEventSubPommListDialog> {
public:
    // Takes the deck of the present leader, and then calls. It may still be the old one: the server can refuse.
    static constexpr const char* OnUpdateCharacterFuncName = "OnUpdateCharacter";

    Routine SetUp(Ref<RectTransform> partsRoot, Shared<Net::EventTopResponse> response, Ref<EventTopDataBase>) override;
    void Invoke(const UiEventNotification& notification) override;

private:
    Routine SetUpDialog(UiEventNotification notification) override;
    Routine OnUpdateCharacter(UiEventNotification notification);
    void OnChangeUser();
    void Draw(const UiEventNotification& notification);
    void TakeDeck(Zelkor::Net::List<Net::EventDeckChara> drawn);
    bool HasWholeDeck() const;
    void Show();  // unseen without a whole deck
    void OnDestroy() override;

    std::vector<Ref<UIEventGlobalRankingSubPommItem>> subpommItems;
    Ref<RectTransform> root;
    Shared<Net::EventTopResponse> top;
    RoutineHandle drawing;

    REFLECT(UIEventGlobalRankingSubPommListParts, UIEventOpenDialogButtonParts, subpommItems)
};

}

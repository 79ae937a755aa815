#pragma once
#include "engine/flow/Guard.h"
#include "net/List.h"
#include "ui/screen/DialogBase.h"

namespace Engine {
class Animator;
class Camera;
class Label;
class RawImage;
}

namespace Orbwell {

namespace Net {
enum class ItemType : int;
enum class TreasureRarity;
struct BattleEventUser;
struct OpenTreasure;
struct UserTreasure;
}

class CharaGetCard;
class TreasureBubble3D;
class TreasureGetCutScene;

// Shows what treasures have brought. Coins and tickets jump out of a capsule. A bubble with a pomm rises from its place
// on the shelf, bursts in a cut scene, and the pomm has its card; of several pomms each has its turn. The dialog serves
// one opening, and destroys itself when it has closed:
//
//     DizuDadDialog& dialog = CommonUIManager::I()->Create<DizuDadDialog>();
//     dialog.Setup(opened, bubbles, DizuDadDialog::DizuDadSituation::PommChanceSingle);
//     dialog.Open({.canvasCamera = camera, .openPos = place, .onCloseAction = closed});
class DizuDadDialog : public DialogBase {
public:
    MEMBER_ENUM(DizuDadSituation, int, ResultPommChance, PommChanceSingle, PommChanceFullOpen, PremiumPommChance, None)

    using OpenTreasures = Zelkor::Net::List<Net::OpenTreasure>;
    using UserTreasures = Zelkor::Net::List<Net::UserTreasure>;

    // ---- What it will show

    // The bubbles as they were on the shelf, in the same order; what is missing there looks as the server says. Totals
    // below 0 aren't shown.
    void Setup(OpenTreasures obtainedTreasures, UserTreasures obtainedUserTreasures, DizuDadSituation situation,
               int coinAmountAll = -1, int ticketAmountAll = -1);
    void SetupCoin(int coinAmount, Net::TreasureRarity rarity);
    void SetupTicket(int ticketAmount, Net::TreasureRarity rarity);

    // ---- Opening it

    // Whether the same may be done again now. Who offers diamonds first calls the second action before, and the first
    // one afterwards.
    using OnReplayConditionDelegate = std::function<bool(Action<> onComplete, Action<> onOpenDiamondPlus)>;

    struct Opening {
        Ref<Camera> canvasCamera;
        Vec3 openPos{0};  // where the bubble is, from the middle of the screen
        Action<> onOpenAction = {};
        Action<> onMoveCapsuleOpenAction = {};    // the bubble leaves the shelf
        Action<> onBubbleHitAction = {};          // and has flown off
        Action<> onCharaProcessStartAction = {};  // the last pomm shows itself
        Action<> onSkillRiseAction = {};          // he had it already. Nothing can be pressed before he has heard
        Action<> onProcessEndAction = {};         // the player has seen all
        Action<> onCloseAction = {};              // it begins to close
        Action<> onReplayAction = {};             // it has closed for a replay; none isn't offered
        OnReplayConditionDelegate onReplayCondition = {};
        int replayPrice = 0;  // what this one has cost, until the server has told the next one's
    };
    void Open(Opening opening);

    // Several pomms at once: first all bubbles rise, then each has its turn.
    Routine OpenCosmicTreasureAnime(Ref<Camera> canvasCamera, std::vector<Vec3> openPosList,
                                    Action<> onMoveCpasulesOpenAction);
    void OpenMultipleTreasures(Ref<Camera> canvasCamera, Action<> onOpenAction, Action<> onProcessEndAction);

    // Another dialog takes its place for a while.
    void Show() { FadeWithEffects(1); }
    void Hide() { FadeWithEffects(0); }

    void OnClickOk();
    void OnClickReplay();
    void OnClickShare();
    void EscapeClose() override;

    // ---- After a stage, beside OK

    void SetButtonActive(bool active, bool withRetry);
    void SetInGameButtonEnable(bool enable);
    void SetOnClickRetry(Action<> action) { onRetry = std::move(action); }
    void SetOnTreasure(Action<> action) { onTreasure = std::move(action); }
    void OnClickRetry() { onRetry(); }
    void OnClickTreasure() { onTreasure(); }

    // Who plays next, or against whom.
    void CreateTeamInfoOnRetryButton();
    void CreateNextRivalInfoOnRetryButton(const Net::BattleEventUser& rival);
    void CreateNextCharaInfoOnRetryButton(int charaId);
    void SetPartyRetryButtonImage() { retryButtonImage->sprite = partyRetrySprite; }

protected:
    void OnInit() override;
    void OnFrame() override;
    void OnClose() override;
    void OnDestroyAction() override;
    float DURATION() const override { return CurrentState() == UIState::Opening ? 1 : 0.25f; }
    float CanvasGroupFadeInDuration() const override { return 0.3f; }

private:
    void AskForPrice();
    Routine LoadCutScene(std::string tableName, bool hasRarest);
    void SetupItem(Net::ItemType type, int amount, Net::TreasureRarity rarity);
    void ShowTotals(int coinAmountAll, int ticketAmountAll);
    bool OpenBefore(Ref<Camera> canvasCamera, Action<> onOpenAction);

    Routine PresentItem();
    Routine PresentChara();
    Routine FlyUp(std::vector<Vec3> from, Action<> onLeave);
    Routine PresentCharas();
    Routine CharaProcess(bool isLast, bool isNew);
    void ChangeBGM();

    void ShowLastButtons();
    void HideButtons();
    Routine UpdateGoldAmount();
    Routine Share();
    void FadeWithEffects(float alpha);

    Ref<GameObject> capsuleMoveRoot;     // all capsules rise with it
    Template<Animator> capsuleTemplate;  // with its bubble below
    Ref<GameObject> backdrop;
    Ref<RawImage> cutSceneBackGroundImage;
    Ref<CharaGetCard> card;
    Ref<GameObject> itemObject;
    Ref<Animator> capsuleAnimator;  // with the capsule of coins or tickets
    Ref<Label> itemText;
    Ref<GameObject> coinEffect, manyCoinsEffect, ticketEffect;
    Ref<GameObject> totals, charaCoinObject, charaTicketObject;
    Ref<Label> charaCoinText, charaTicketText;

    Ref<GameObject> okButton, replayRoot, shareButton;
    Ref<GameObject> skipButton;  // only a sign: any touch hurries
    Ref<Label> goldText, needGoldText;
    Ref<GameObject> inGameButtonObj, treasureButton;
    Ref<Image> retryButtonImage;
    Ref<Sprite> partyRetrySprite;

    std::vector<Shared<Net::OpenTreasure>> obtainedCharaTreasures;  // still to be shown
    Shared<Net::OpenTreasure> item;
    Ref<TreasureBubble3D> capsuleObject3D;
    std::vector<Ref<Animator>> capsules;
    Ref<TreasureGetCutScene> cutScene;  // none where it can't be had
    RoutineHandle cutSceneLoading;
    std::optional<int> prevBGMId;  // while the cut scene has its own
    Opening opening;
    int needGold = 0;
    bool isInResult = false;
    Guard light;
    Action<> onRetry, onTreasure;

    REFLECT(DizuDadDialog, DialogBase, capsuleMoveRoot, capsuleTemplate, backdrop, cutSceneBackGroundImage, card,
            itemObject, capsuleAnimator, itemText, coinEffect, manyCoinsEffect, ticketEffect, totals, charaCoinObject,
            charaTicketObject, charaCoinText, charaTicketText, okButton, replayRoot, shareButton, skipButton, goldText,
            needGoldText, inGameButtonObj, treasureButton, retryButtonImage, partyRetrySprite)
    METHODS(OnClickOk, OnClickReplay, OnClickShare, OnClickRetry, OnClickTreasure)
};

}

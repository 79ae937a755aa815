/*
 * Lets the player tap bubbles or pick where the skill goes on, and shows words and remaining time
 * meanwhile. Play starts a routine and returns; HasFinished then tells whether the action is done.
 * UserInputableAction holds the time limit and the number to choose, which the description reads
 * from the action it watches. When time runs out, chance makes the choices that are still open.
 */
#include "assets/AssetBundleLoader.h"
#include "core/util/Utility.h"
#include "engine/base/Format.h"
#include "engine/base/Random.h"
#include "engine/device/Input.h"
#include "ingame/chara/BubbleChara.h"
#include "ingame/field/FieldManager.h"
#include "ingame/skill/Powers.h"
#include "ingame/skill/action/BubbleFilter.h"
#include "ingame/skill/panel/UI_SkillActionDescription.h"
#include "ingame/skill/panel/UI_SkillActionJumpSelect.h"
#include "ingame/skill/sequence/Action.h"
#include "ingame/target/ParamFields.h"

// What asks the player. These routines run on the skill's player, and so end with the use of the skill.
namespace Orbwell::Skill {

namespace {

class UserInputableAction : public Action {
public:
    virtual int GetSelectCount() const = 0;

    // In seconds; none where there is no limit. A pause doesn't stop it.
    std::optional<float> RestTime() const {
        if (!validTime) return std::nullopt;
        // Never below 0, which lets IsFinishTime compare with exactly 0. Where there is no limit
        // the result is empty and equals no number, so the time never finishes.
        return float(std::max(0.0, *validTime - World::I().clock.RealTime()));
    }

protected:
    void AllowFor(float seconds) { validTime = World::I().clock.RealTime() + seconds; }
    bool IsFinishTime() const { return RestTime() == 0.f; }

private:
    // A moment on the real-time clock, not a duration: 5 seconds allowed at 100 gives 105.
    std::optional<double> validTime;
};

// ---- Bubbles, by a tap on each

class TapSelectAction : public UserInputableAction {
public:
    MEMBER_ENUM(FinishCondition, int, None, Time, AllSelected)
    MEMBER_ENUM(SelectRule, int, Count = 1, Type)

    explicit TapSelectAction(const Arguments& arguments)
        : addDestinationGroupName(arguments.Text(0)),
          finishConditionType(arguments.Member(1, FinishCondition::None)),
          filter{arguments.Ids(2), arguments.Ids(3), arguments.Ids(4), arguments.Ids(5), arguments.Ids(9)},
          selectRule(arguments.Member(6, SelectRule::Count)),
          selectCount(arguments.Float(7)),
          selectAllowTime(arguments.Number(8)) {}

    void Play(Player& player) override {
        // The action may be played again, so the old picks, count and time limit have to be
        // renewed before the routine starts.
        selected.clear();
        canSelectCount = player.CalcCount(selectCount);
        if (finishConditionType == FinishCondition::Time) AllowFor(selectAllowTime);
        player.Add(addDestinationGroupName, {});
        player.RestartRoutine(collecting, CollectTaps(player));
    }

    // Without a condition the skill goes on, and the taps come meanwhile.
    bool HasFinished() const override { return finishConditionType == FinishCondition::None || IsFull(); }
    int GetSelectCount() const override { return canSelectCount; }

private:
    Routine CollectTaps(Ref<Player> player) {
        // Ends when enough are picked, the time is up or nothing is left to tap. A count of 0 is
        // full from the start.
        while (!IsFull() && !IsFinishTime() && !IsHopeless()) {
            // Waits before looking at the input, so that the continue below can't spin within one
            // frame.
            co_await NextFrame();
            // Taps during a pause are ignored, though the time limit runs on.
            if (!Input::I().IsPointerDown() || player->IsPaused()) continue;
            for (const auto& collider : Physics2D::I().OverlapPoint(Powers::TouchedPlace()))
                if (const auto bubble = collider->Object().GetComponent<BubbleObject>()) Pick(*player, *bubble);
        }
        // Fills the open places by chance, by the same rules as a tap. If the taps were enough,
        // Pick turns each of these away.
        Player::Bubbles rest = FieldManager::I()->BubbleObjectList();
        Utility::ShuffleSelf(rest, GameRandom());
        for (const auto& bubble : rest) Pick(*player, *bubble);
        // Lowers the goal to what was found, so that IsFull, and with it HasFinished, becomes
        // true. If 3 were asked and only 2 could be picked, the goal becomes 2; otherwise the
        // skill would go on waiting.
        canSelectCount = int(selected.size());
    }

    void Pick(Player& player, BubbleObject& bubble) {
        // Tested for each bubble, as one tap can hit several and the first may already fill the
        // count.
        if (IsFull() || !bubble.IsValidInField() || !CanSelect(bubble)) return;
        selected.push_back(bubble);
        player.Add(addDestinationGroupName, {bubble});
    }

    bool CanSelect(const BubbleObject& bubble) const {
        // Items convert to null and so are never of the same kind as another; the rule by type
        // limits characters alone.
        const auto isOfItsKind = [chara = Ref<BubbleChara>::From(&bubble)](const auto& picked) {
            const auto other = Ref<BubbleChara>::From(picked);
            return chara && other && chara->CharaId() == other->CharaId();
        };
        return filter(bubble) && !(selectRule == SelectRule::Type && std::ranges::any_of(selected, isOfItsKind));
    }

    bool IsFull() const { return int(selected.size()) >= canSelectCount; }

    // The skill would wait for ever: there is nothing left to tap, nor anything on its way.
    bool IsHopeless() const {
        // Asks for counting in the field, where Pick asks for valid, so a bubble that counts but
        // can't be picked yet keeps the wait going.
        const auto isLeft = [this](const auto& bubble) {
            return bubble->IsCountingInField() && !bubble->IsSelected() && CanSelect(*bubble);
        };
        return finishConditionType == FinishCondition::AllSelected &&
               std::ranges::none_of(FieldManager::I()->BubbleObjectList(), isLeft);
    }

    std::string addDestinationGroupName;
    FinishCondition finishConditionType;
    BubbleFilter filter;
    SelectRule selectRule;  // by type: no two pomms of one kind
    VersatileFloat selectCount;
    float selectAllowTime;

    int canSelectCount = 0;
    Player::Bubbles selected;
    RoutineHandle collecting;
};

// ---- One of several ways to go on. Chance chooses for whoever doesn't.

class JumpSelectAction : public UserInputableAction {
public:
    // Labels must not be empty, since Choose takes one of them in every case.
    explicit JumpSelectAction(const Arguments& arguments) : labels(arguments.Names(0)), assetName(arguments.Text(2)) {
        if (labels.empty() || !ReadValue(arguments.Text(1), timeLimit))
            throw std::invalid_argument("it needs labels and a time limit");
    }

    Routine LoadAsset() override { pattern = (co_await LoadOptional<GameObject>(assetName)).value; }

    void Play(Player& player) override {
        // A choice left from an earlier use would end the wait at once.
        selection.reset();
        AllowFor(timeLimit);
        choosing = player.StartRoutine(Choose(player));
    }

    bool HasFinished() const override { return !choosing.IsRunning(); }
    int GetSelectCount() const override { return 1; }

private:
    Routine Choose(Ref<Player> player) {
        // Without a display there is nothing to wait for, and chance decides right away.
        if (const auto display =
                pattern ? Powers::ShowOverlay(*pattern).GetComponent<UI_SkillActionJumpSelect>() : nullptr) {
            display->Show({this, [this](int index) { selection = index; }});
            // Hides the display on leaving this block, before the jump, and also if the routine is
            // ended midway.
            const Guard shown({display.Get(), &UI_SkillActionJumpSelect::Hide});
            while (!selection && !IsFinishTime()) {
                // Drops the fraction, so 2.9 seconds show as 2. Play has set a limit, so there is
                // a value to read.
                display->UpdateRemainingTimeText(int(*RestTime()));
                co_await NextFrame();
            }
        }
        // An index outside the labels counts as no choice: with two labels, 2 goes to chance, and
        // so does -1, which turns into a huge size.
        const bool hasChosen = selection && std::size_t(*selection) < labels.size();
        player->JumpTo(labels[hasChosen ? *selection : GameRandom().Range(0, int(labels.size()))]);
    }

    std::vector<std::string> labels;
    float timeLimit = 0;
    std::string assetName;
    Ref<GameObject> pattern;

    std::optional<int> selection;
    RoutineHandle choosing;
};

// ---- Words for one of these, which comes later

class ShowSkillDescriptionUIAction : public Action {
public:
    explicit ShowSkillDescriptionUIAction(const Arguments& arguments)
        : assetName(arguments.Text(0)),
          description(arguments.Text(1)),
          monitorActionEventType(arguments.Member(2, Note::EventType::Comment)) {}

    Routine LoadAsset() override { pattern = (co_await LoadOptional<GameObject>(assetName)).value; }

    void Play(Player& player) override {
        // Null when the coming action isn't one that asks the player; then nothing is shown.
        const auto input = Ref<UserInputableAction>::From(player.FindComing(monitorActionEventType));
        if (pattern && input) player.RestartRoutine(describing, Describe(player, input));
    }

private:
    Routine Describe(Ref<Player> player, Ref<UserInputableAction> input) {
        // The number to choose is worked out in the other action's Play, so it is read only once
        // the player waits for that action.
        co_await Until([&] { return player->IsWaitingFor(*input); });
        const auto panel = Powers::ShowOverlay(*pattern).GetComponent<UI_SkillActionDescription>();
        const Guard shown = Powers::HoldOverlay(panel->Object());
        panel->Show(Format(description, input->GetSelectCount()));
        while (player->IsWaitingFor(*input)) {
            // Passes on an empty value where the action has no time limit.
            panel->UpdateRestTimeText(input->RestTime());
            co_await NextFrame();
        }
    }

    std::string assetName;
    std::string description;  // {0} is how many the player may choose
    Note::EventType monitorActionEventType;
    Ref<GameObject> pattern;
    RoutineHandle describing;
};

}

KNOWN_ACTION(TapSelect)
KNOWN_ACTION(JumpSelect)
KNOWN_ACTION(ShowSkillDescriptionUI)

}

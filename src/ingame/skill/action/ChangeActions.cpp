/*
 * Swaps the selected bubbles of a group for new ones at the same places, either all of one
 * character or item, or characters drawn by chance. Both actions build a full list of replacements
 * and then give it to the player's Replace in one call. ChangeSelectedAction also reports to the
 * recorder, when it is built and when it is played.
 */
#include "ingame/bubble/BubbleManager.h"
#include "ingame/chara/BubbleChara.h"
#include "ingame/item/BubbleItem.h"
#include "ingame/itemeffect/ItemEffect.h"
#include "ingame/record/InGameRecorder.h"
#include "ingame/skill/action/Pop.h"
#include "ingame/skill/action/RandomCharas.h"
#include "ingame/skill/sequence/Action.h"
#include "ingame/skill/sequence/Player.h"

// What puts other bubbles in the place of selected ones.
namespace Orbwell::Skill {

namespace {

constexpr Pop CHANGED_POP{1.5f, 0.1f};

// Carries over place, angle and size, so a bubble of 4 becomes another of 4. The old one is only
// read here; exchanging it is left to the caller's Replace.
Ref<BubbleObject> LightInInstead(const BubbleObject& old, Shared<const BubbleCharaData> chara, float pointRate,
                                 const Pop& pop) {
    const Engine::Transform& place = old.CachedTransform();
    BubbleChara& made = ItemEffectUtility::LightInChara(
        {std::move(chara), place.LocalPosition(), old.InnerCount(), pointRate, place.EulerAngles(), true});
    ItemEffectUtility::PunchCharaSprite(made, pop.TotalDuration(), pop.scaleRate);
    return made;
}

class ChangeSelectedAction : public Action {
    // Starts at 1, so an argument of 0 matches no kind: FindChara then gives null and no bubble
    // changes.
    enum class ChangeType { Chara = 1, Index, Item };

public:
    explicit ChangeSelectedAction(const Arguments& arguments)
        : args(arguments.texts),
          groupName(arguments.Text(0)),
          type(ChangeType(arguments.Int(1))),
          changeId(arguments.Int(2)),
          pop(CHANGED_POP.With(arguments, 3)),
          index(arguments.Int(5)),
          skillPointRate(arguments.Float(6, "0,1")),
          itemId(arguments.Int(7)) {
        // The server expects the rate twice where a note gives it.
        InGameRecorder& recorder = GameManager::I()->Recorder();
        // Seven or more arguments make two reports, six or fewer make one. There is no player yet,
        // so this is the plain Value and not the result of Calc.
        if (args.size() > 6) recorder.ReceiveInitialChangeSelectedActionInfo(skillPointRate.Value());
        recorder.ReceiveInitialChangeSelectedActionInfo(skillPointRate.Value());
    }

    void Play(Player& player) override {
        if (type == ChangeType::Item) ChangeItemSelected(player);
        else if (const auto chara = FindChara()) ChangeCharaSelected(player, chara);
        // Sent whether or not something was changed.
        GameManager::I()->Recorder().ReceiveChangeSelectedActionArgInfo(args);
    }

private:
    Shared<const BubbleCharaData> FindChara() const {
        if (type == ChangeType::Index) return Player::CharaAt(index);
        return type == ChangeType::Chara ? Player::FindChara(changeId) : nullptr;
    }

    void ChangeCharaSelected(Player& player, const Shared<const BubbleCharaData>& chara) const {
        if (!player.HasGroup(groupName)) return;
        const Player::Bubbles olds = player.Selected(groupName);
        const float pointRate = player.Calc(skillPointRate);
        Player::Bubbles news;
        for (const auto& old : olds) news.push_back(LightInInstead(*old, chara, pointRate, pop));
        // Reports the point rate worked out for this use, unlike the constructor's report.
        GameManager::I()->Recorder().ReceiveChangeSelectedSkillActionInfo(int(olds.size()), pointRate);
        player.Replace(groupName, news);
    }

    void ChangeItemSelected(Player& player) const {
        Player::Bubbles news;
        for (const auto& old : player.Selected(groupName)) {
            const auto made = BubbleManager::I()->GetBubbleItemFromPoolOrCreate(itemId);
            // Leaves before Replace, so the group isn't given a shorter list.
            if (!made) return;
            // Characters are made selected through a flag in LightInInstead; an item has to be
            // selected by hand.
            made->Select();
            made->LightIn(old->CachedTransform().LocalPosition(), old->CachedTransform().EulerAngles());
            news.push_back(made);
        }
        player.Replace(groupName, news);
    }

    // The arguments as they were written, kept for the recorder.
    std::vector<std::string> args;
    std::string groupName;
    ChangeType type;
    int changeId;
    Pop pop;
    int index;
    VersatileFloat skillPointRate;
    int itemId;
};

class RandomlyChangeSelectedAction : public Action {
public:
    explicit RandomlyChangeSelectedAction(const Arguments& arguments)
        : groupName(arguments.Text(0)),
          charas(arguments, 1),
          skillPointRate(arguments.Float(5, "0,1")),
          pop(CHANGED_POP.With(arguments, 6)) {}

    void Play(Player& player) override {
        const Player::Bubbles olds = player.Selected(groupName);
        // Asks for one character per old bubble. The loop below pairs them by index, so it relies
        // on Choose giving either none or as many as asked.
        const CharaList chosen = charas.Choose(player, int(olds.size()));
        // With nothing to choose from, or nothing selected, the group stays as it is.
        if (chosen.empty()) return;
        const float pointRate = player.Calc(skillPointRate);
        Player::Bubbles news;
        for (std::size_t i = 0; i < olds.size(); ++i)
            news.push_back(LightInInstead(*olds[i], chosen[i], pointRate, pop));
        player.Replace(groupName, news);
    }

private:
    std::string groupName;
    RandomCharas charas;
    VersatileFloat skillPointRate;
    Pop pop;
};

}

KNOWN_ACTION(ChangeSelected)
KNOWN_ACTION(RandomlyChangeSelected)

}

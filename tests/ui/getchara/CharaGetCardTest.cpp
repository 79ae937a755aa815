/*
 * Plays the card that shows a character the player got, and reads its labels while it runs or once
 * it has ended. The fixture stores character 7, which each Setup refers to by its id. Setup fills
 * the card, then a routine on CardPlayer waits for the card's own Play and raises isOver, for
 * which the tests step frame by frame. A card can be set up and played again, as long as isOver is
 * cleared first.
 */
#include "data/DataWorld.h"
#include "data/cache/CharaData.h"
#include "engine/ui/Label.h"
#include "model/chara/Chara.h"
#include "ui/getchara/CharaGetCard.h"
#include "ui/getchara/SkillGauge.h"
#include "ui/shape/SlicedImageFill.h"

using namespace Orbwell;
using enum Net::CharaCrown;

namespace {

class CardPlayer : public Behaviour {
public:
    Routine Play(Ref<CharaGetCard> card, CharaGetCard::Manner manner = {.countsUp = true}) {
        co_await card->Play(std::move(manner));
        // Reached only when the card's routine has ended. Nothing here lowers the flag again.
        isOver = true;
    }
    bool isOver = false;
    REFLECT(CardPlayer, Behaviour)
};

struct CharaGetCardTest : DataWorld {
    CharaGetCardTest() {
        const auto chara = std::make_shared<Net::Chara>();
        chara->Id = 7;
        chara->Name = "Lulu";
        chara->Rarity = Net::CharaRarity::B;
        // Total experience at which each level begins: 130 is level 2, with 70 left to 200.
        chara->RequiredExps = {0, 100, 200};
        data.Chara.Save(chara);
    }

    std::string Text(const char* path) { return card.Object().Find(path)->GetComponent<Label>()->text; }

    // All that the name has said, until the card has been played.
    std::vector<std::string> Play(const Net::IGetCharaData& chara) {
        card.Setup(chara);
        // Taken between Setup and the first frame, so the list begins with the name before
        // anything has counted up.
        std::vector<std::string> names{Text("Info/Name/Text")};
        player.isOver = false;
        player.StartRoutine(player.Play(card));
        // The bound turns a routine that never ends into a failed test instead of an endless loop.
        for (int i = 0; i < 900 && !player.isOver; ++i) {
            Frames(1);
            // Only a change is added, so a name that stands for many frames appears once.
            if (Text("Info/Name/Text") != names.back()) names.push_back(Text("Info/Name/Text"));
        }
        EXPECT_TRUE(player.isOver);
        return names;
    }

    CharaGetCard& card = Instantiate<CharaGetCard>(scene);
    CardPlayer& player = scene.AddComponent<CardPlayer>();
};

TEST_F(CharaGetCardTest, StacksCountUpAndTheLastOneChangesTheName) {
    EXPECT_EQ(Play({.CharaId = 7, .IsNew = true, .CurrentScore = 300}), std::vector<std::string>{"Lulu"});

    const auto names = Play({.CharaId = 7,
                             .PrevStackCount = 3,
                             .CurrentStackCount = 5,
                             .PrevScore = 300,
                             .CurrentScore = 360,
                             .CurrentCharaCrown = GOLD});
    // The stacks go from 3 to 5 one at a time in the first colour; the crown's colour comes as a
    // step of its own after the last.
    EXPECT_EQ(names, (std::vector<std::string>{"Lulu <Color=#6bff5a>+3</Color>", "Lulu <Color=#6bff5a>+4</Color>",
                                               "Lulu <Color=#6bff5a>+5</Color>", "Lulu <Color=#EE6904>+5</Color>"}));
    EXPECT_EQ(Text("Info/Plate/Already/Plus/Text"), "+60");
}

TEST_F(CharaGetCardTest, TheSkillRisesByAllLevelsAtOnce) {
    // The gauge shows the share of the current level: from 90 to 130 it ends at (130 - 100) / (200
    // - 100) = 0.3.
    const struct {
        int from, to;
        std::string level, next;
        float fill;
    } cases[] = {
        {0, 50, "1", "50", 0.5f},
        {90, 130, "2", "70", 0.3f},
        {150, 250, "3", "", 0},  // the last level has no gauge
        {250, 260, "3", "", 0},
    };
    for (const auto& each : cases) {
        Play({.CharaId = 7, .PrevSkillExp = each.from, .CurrentSkillExp = each.to});
        EXPECT_EQ(Text("Info/Plate/Already/Skill/Level"), each.level) << each.from;
        if (each.next.empty()) continue;
        EXPECT_EQ(Text("Info/Plate/Already/Skill/Way/Next"), each.next) << each.from;
        EXPECT_FLOAT_EQ(card.Object().FindComponent<SlicedImageFillHorizon>(Inactive::Include)->FillAmount(), each.fill)
            << each.from;
    }
}

TEST_F(CharaGetCardTest, ATapHurriesTheStep) {
    const auto frames = [&](bool isHurried) {
        card.Setup({.CharaId = 7, .CurrentStackCount = 1, .CurrentSkillExp = 150});
        player.isOver = false;
        player.StartRoutine(player.Play(card));
        int count = 0;
        for (; count < 900 && !player.isOver; ++count) {
            // Called before each frame, so whichever step is running gets hurried. The level
            // checked below shows that the result stays the same.
            if (isHurried) card.Hurry();
            Frames(1);
        }
        EXPECT_EQ(Text("Info/Plate/Already/Skill/Level"), "2");
        return count;
    };
    EXPECT_LT(frames(true), frames(false) / 2);
}

TEST_F(CharaGetCardTest, ATapWhileTheSkillRisesAlsoShortensThePauseBehindIt) {
    card.Setup({.CharaId = 7, .CurrentSkillExp = 150});
    bool isRising = false;
    const auto tap = [&] {
        isRising = true;
        card.Hurry();
    };
    player.StartRoutine(player.Play(card, {.beforeGauge = tap, .pause = 1}));
    for (int i = 0; i < 900 && !isRising; ++i) Frames(1);
    // The card was hurried once, when the gauge began. Being over 25 frames later leaves no room
    // for the whole pause of 1.
    Frames(25);
    EXPECT_TRUE(player.isOver);
    EXPECT_EQ(Text("Info/Plate/Already/Skill/Level"), "2");
}

}

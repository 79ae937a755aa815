/*
 * Counts pomms toward the task of an adventure stage, with three kinds that differ in which pomms
 * they take. SetUpData accepts the task of its own type and then subscribes to broken bubbles and
 * fly-outs. Both events end in Count, which asks the kind what the character is worth and
 * multiplies that by the number inside.
 */
#include "core/time/RoutineManager.h"
#include "engine/ui/Graphic.h"
#include "ingame/bubble/BubbleManager.h"
#include "ingame/chara/BubbleChara.h"
#include "ingame/direction/counter/TargetCounter.h"
#include "ingame/hud/Pictures.h"
#include "ingame/stage/InGameParam.h"
#include "model/puzzle/InGameCharaInfo.h"
#include "model/puzzle/InGameData.h"
#include "model/puzzle/PuzzleStartDirection.h"

namespace Orbwell {

// Counts pomms that leave the field: out of a broken bubble, or out of a chain.
class PommsDropBase : public TargetCounter {
protected:
    // What one pomm of this character adds. 0 leaves it out.
    virtual int WorthOf(const BubbleCharaData& chara) const = 0;

    // The result is true so that SetUpData can return it directly. In the && of the simple kinds,
    // a task of another type never gets as far as subscribing.
    bool RegisterAllPommDropEvent() {
        BubbleManager::I()->SetOnBreakBubble(this, &PommsDropBase::OnBreakBubble);
        BubbleManager::I()->SetOnFlyOut(this, &PommsDropBase::OnFlyOut);
        return true;
    }

private:
    void OnBreakBubble(Ref<BubbleObject> bubble) {
        // Bubbles that hold no character give null here and don't count.
        if (const auto chara = Ref<BubbleChara>::From(bubble)) Count(*chara->Data(), chara->InnerCount());
    }
    void OnFlyOut(const FlyOutInfo& info) { Count(*info.charaData, info.innerCount); }

    void Count(const BubbleCharaData& chara, int innerCount) {
        // A worth of 2 with 3 inside adds 6.
        if (const int worth = WorthOf(chara)) AddProgressCount(worth * innerCount);
    }

    REFLECT(PommsDropBase, TargetCounter)
};

// Takes every character alike, so the progress grows by the number inside.
class AllPommsDrop : public PommsDropBase {
    bool SetUpData(Type type, const std::string&) override {
        return type == Type::DropAllChara && RegisterAllPommDropEvent();
    }
    int WorthOf(const BubbleCharaData&) const override { return 1; }

    REFLECT(AllPommsDrop, PommsDropBase)
};

// Takes the character with index 0 and no other: the comparison turns into a worth of 1 or 0.
class MyPommsDrop : public PommsDropBase {
    bool SetUpData(Type type, const std::string&) override {
        return type == Type::DropMyChara && RegisterAllPommDropEvent();
    }
    int WorthOf(const BubbleCharaData& chara) const override { return chara.Index == 0; }

    REFLECT(MyPommsDrop, PommsDropBase)
};

// Those with certain tags, whose faces it shows. A pomm counts once for each of these tags that it has.
class PommsDrop : public PommsDropBase {
    bool SetUpData(Type type, const std::string& data) override {
        // A task of another type is refused silently, while ids that can't be read also leave a
        // line in the log.
        const auto tags = type == Type::DropChara ? ReadIds(data) : std::nullopt;
        if (!tags) return false;
        targetTagsId = *tags;
        SetUpUI();
        // Adding nothing still goes through SetProgressCount, which colours the number if earlier
        // plays have already reached the target.
        AddProgressCount(0);
        return RegisterAllPommDropEvent();
    }

    void SetUpUI() {
        auto icon = pommIconImage.begin();
        // Faces fill the icons in the order of the characters. Once the icons run out, further
        // matching characters still count but show no face.
        for (const Net::InGameCharaInfo& chara : Stage().inGameData->CharaInfos)
            if (icon != pommIconImage.end() && CountTargetTags(chara.Tagids) > 0)
                RoutineManager::Start(ShowFace(*icon++, chara.Id), Object());
        // The parent goes too, or an empty frame would stay behind.
        for (; icon != pommIconImage.end(); ++icon) (*icon)->Object().Parent()->DestroyNow();
    }

    int WorthOf(const BubbleCharaData& chara) const override { return CountTargetTags(chara.TagIds); }

    template<class Tags>
    int CountTargetTags(const Tags& tags) const {
        return int(std::ranges::count_if(tags, [this](int tag) { return std::ranges::count(targetTagsId, tag) > 0; }));
    }

    std::vector<Ref<Image>> pommIconImage;  // each in a frame of its own
    std::vector<int> targetTagsId;

    REFLECT(PommsDrop, PommsDropBase, pommIconImage)
};

}

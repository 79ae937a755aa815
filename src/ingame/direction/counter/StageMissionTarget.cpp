/*
 * Serves three types of task with one display, and SetUpData picks both the look and the event to
 * listen to. Items and skills add to the progress as they happen, while the combo raises it to a
 * new best. For items the caption goes with a picture that is loaded in the background; the other
 * types show a text in its place.
 */
#include "core/time/RoutineManager.h"
#include "engine/ui/Label.h"
#include "ingame/bubble/BubbleManager.h"
#include "ingame/direction/counter/TargetCounter.h"
#include "ingame/hud/Pictures.h"
#include "ingame/item/BubbleItem.h"
#include "model/puzzle/PuzzleStartDirection.h"

namespace Orbwell {

constexpr float ImageSizeHeight = 80;

// The id is padded to five digits and split after the second: 1234 becomes 01234 and ends the name
// with 01_234.
static std::string GetMissionItemPath(int itemId) {
    const std::string digits = fmt::format("{:05}", itemId);
    return fmt::format("ingame_headr_clear_icon_{}_{}", digits.substr(0, 2), digits.substr(2, 3));
}

// Counts items that break, skills that are used, or the best combo of each play.
class StageMissionTarget : public TargetCounter {
    bool SetUpData(Type type, const std::string& data) override {
        // The picture stays hidden for now; ShowItem turns it on once it is loaded and sized.
        tagetItemImage->Object().SetActive(false);
        targetText->Object().SetActive(type != Type::UseItem);
        for (const auto& unit : {targetUnitText, progressUnitText}) unit->Object().SetActive(type == Type::UseSkill);
        AddProgressCount(0);
        switch (type) {
            case Type::UseItem: return CountItems(data);
            case Type::UseSkill: return CountSkills();
            case Type::Combo: return CountCombo();
            // A false result makes the base class switch the counter off.
            default: return false;
        }
    }

    // ---- Items

    bool CountItems(const std::string& data) {
        const auto ids = ReadIds(data);
        if (!ids) return false;
        targetItemId = *ids;
        captionText->text = getItemCaption;
        // A list from ReadIds has at least one id, so front() is valid. The first id alone gives
        // the picture, though all of them count.
        RoutineManager::Start(ShowItem(targetItemId.front()));
        BubbleManager::I()->SetOnBreakBubble(this, &StageMissionTarget::OnBreakBubble);
        return true;
    }

    Routine ShowItem(int itemId) {
        co_await ShowPicture(tagetItemImage, GetMissionItemPath(itemId));
        // If no picture could be had, there is no size to work with and the image stays hidden.
        if (!tagetItemImage->sprite) co_return;
        const Vec2 size = tagetItemImage->NaturalSize();
        // The height becomes 80 and the width keeps its proportion: 160 by 200 is scaled by 0.4 to
        // 64 by 80.
        tagetItemImage->Rectangle().SetSize(size * (ImageSizeHeight / size.y));
        tagetItemImage->Object().SetActive(true);
    }

    void OnBreakBubble(Ref<BubbleObject> bubble) {
        const auto item = Ref<BubbleItem>::From(bubble);
        if (item && std::ranges::count(targetItemId, item->ItemId()) > 0) AddProgressCount(item->InnerCount());
    }

    // ---- Skills

    bool CountSkills() {
        captionText->text = skillCaption;
        GameManager::I()->onUseSkill.Add({this, [this](int) { AddProgressCount(1); }});
        return true;
    }

    // ---- The combo

    bool CountCombo() {
        captionText->text = comboCaption;
        // Taken before the first combo arrives, as the progress itself rises from then on.
        baseCombo = ProgressCount();
        GameManager::I()->SetOnUpdateCombo(this, &StageMissionTarget::OnUpdateCombo);
        return true;
    }

    // With 10 from before, combos of 5, 3 and 8 give 15, 15 and 18. The maximum keeps the progress
    // from falling when a new combo starts low.
    void OnUpdateCombo(int combo, int) { SetProgressCount(std::max(ProgressCount(), baseCombo + combo)); }

    Ref<Image> tagetItemImage;
    Ref<Label> targetText;  // in place of the item
    Ref<Label> captionText, targetUnitText, progressUnitText;
    std::string comboCaption = "合计连击数量", skillCaption = "技能使用次数", getItemCaption = "通关目标";

    std::vector<int> targetItemId;
    int baseCombo = 0;  // of the plays before

    REFLECT(StageMissionTarget, TargetCounter, tagetItemImage, targetText, captionText, targetUnitText,
            progressUnitText, comboCaption, skillCaption, getItemCaption)
};

}

/*
 * Effects that show an explosion, wait a moment and then strike what lies in an area around their
 * owner. SetupParams builds the area or areas from the text, and InvokeBreakAction plays, waits
 * and strikes. Pomms are broken directly and their scores summed into one payment, while items and
 * gimmicks get a Damage and react to it themselves. HitAround is the shared path for the effects
 * that leave pomms alone.
 */
#include "ingame/chara/BubbleChara.h"
#include "ingame/field/FieldManager.h"
#include "ingame/item/Gimmick.h"
#include "ingame/itemeffect/AreaEffect.h"
#include "model/puzzle/PuzzleItem.h"

namespace Orbwell {

namespace {

constexpr int BOMB_DAMAGE = 3;

// The items and gimmicks in the area around that place.
void HitAround(SelectArea& area, Vec2 center, const Damage& damage) {
    const auto isItem = [](const BubbleObject& bubble) { return !ItemEffectUtility::IsChara(bubble); };
    // The bubble search comes first because it is given the center. The gimmick test below passes
    // none and depends on the one that the area holds by then.
    for (const auto& item : ItemEffectUtility::SearchBubblesInRange(area, center, isItem)) item->Hit(damage);
    // A copy of the list, since a hit may change the list itself while this loop runs.
    for (const auto& gimmick : std::vector(FieldManager::I()->GimmickList()))
        if (gimmick && area.ContainsInRange(gimmick->CachedTransform().LocalPosition())) gimmick->Hit(damage);
}

// ---- Breaks all pomms around it, and hits the rest

class ItemEffectBomb : public ItemEffectAbstract {
    static constexpr float ExplosionDelay = 0.3f;

    // Without a version a text is a list of areas. Areas of the second version turn with the bomb, and an arc opens the
    // same way.
    void SetupParams(std::string_view param) override {
        const ParamFields fields(param, '|');
        const bool isPlain = param.find('|') == std::string_view::npos;
        // Take X and Y as area texts. "X&Y" and "1|X&Y" both give two areas, and "2|90|X" gives
        // one, made from "X,90" and turned by 90 degrees. Another version before a bar gives no
        // area: the explosion shows but strikes nothing.
        if (!isPlain && fields[0] == "2") {
            fields.Read(1, eulerAngleZ);
            if (fields.Count() > 2)
                selectAreas.push_back(SelectArea::CreateSelectArea(fmt::format("{},{:.7g}", fields[2], eulerAngleZ)));
            for (SelectArea& area : selectAreas) area.SetEulerAngle(eulerAngleZ);
        } else if (isPlain || fields[0] == "1") {
            for (const std::string_view area : ParamFields(fields[isPlain ? 0 : 1], '&'))
                selectAreas.push_back(SelectArea::CreateSelectArea(area));
        }
    }

    void SetEulerAngle(float angle) override {
        eulerAngleZ = angle;
        for (SelectArea& area : selectAreas) area.SetEulerAngle(angle);
    }

    Routine InvokeBreakAction(Shared<const Damage>, ScoreAction onScoreAction) override {
        // Both places are taken before the wait, so that the blast stays where the bomb broke even
        // if its owner moves meanwhile.
        const Vec3 place = Position();
        const Vec2 center = LocalPosition();
        PlayEffect(0, place, eulerAngleZ);
        PlaySE(0);
        co_await Seconds(ExplosionDelay);

        const Damage damage = BlastOf(BOMB_DAMAGE);
        // ContainsInRange takes only the place to test, so the areas must have their center before
        // isInside is used.
        for (SelectArea& area : selectAreas) area.UpdateCenterPosition(center);
        const auto isInside = [this](const PhysicsObjectAbstract& object) {
            const Vec2 place = object.CachedTransform().LocalPosition();
            // One test over all areas, so that a bubble where two of them overlap is struck and
            // scored once.
            return std::ranges::any_of(selectAreas, [&](const auto& area) { return area.ContainsInRange(place); });
        };
        int total = 0;
        // Breaking and hitting may change the field's list, so the loop runs over a copy. Validity
        // is checked at each bubble's turn, which skips those that an earlier strike took out of
        // the field.
        for (const auto& bubble : std::vector(FieldManager::I()->BubbleObjectList())) {
            if (!bubble->IsValidInField() || !isInside(*bubble)) continue;
            if (bubble->ObjectType() == BubbleObject::Type::Item) {
                bubble->Hit(damage);
            } else {
                total += bubble->Score();
                bubble->Break();
            }
        }
        for (const auto& gimmick : std::vector(FieldManager::I()->GimmickList()))
            if (gimmick && isInside(*gimmick)) gimmick->Hit(damage);
        // One payment for the whole blast, at the place where it began.
        ItemEffectUtility::PayScore(total, place, onScoreAction);
    }

    std::vector<SelectArea> selectAreas;
};

// ---- Bursts the empty bubbles ahead of it

class ItemEffectSpecifyTargetBomb : public TurningAreaEffect {
    static constexpr float ExplosionDelay = 0.1f;
    static constexpr std::string_view ConditionArg = "iii:1001";
    static constexpr Vec2 RANGE{1.5f, 5};

    void SetupParams(std::string_view param) override {
        selectArea = SelectArea::Box(RANGE, true);
        // The text gives only the angle; the size of the box is fixed. Without that field the box
        // keeps the angle it had.
        ParamFields::Versioned(param, ',').Read(1, eulerAngleZ);
        selectArea.SetEulerAngle(eulerAngleZ);
    }

    Routine InvokeBreakAction(Shared<const Damage>, ScoreAction) override {
        const Vec2 center = LocalPosition();
        PlayEffect(0, Position(), eulerAngleZ);
        PlaySE(0);
        co_await Seconds(ExplosionDelay);

        // HitAround passes this to any item or gimmick in the box, so the narrowing to certain
        // targets rests on the condition that the damage carries.
        Damage damage{DamageType::Blast, 1, owner, PhysicsObjectCondition(ConditionArg)};
        damage.condition.AddExcludeObject(owner->Object());
        HitAround(selectArea, center, damage);
    }
};

// ---- Breaks one kind of pomms around it: that which was shot into it

class ItemEffectSameCharaBomb : public TurningAreaEffect {
    enum ResourceEffect { Explosion, BreakChara };
    static constexpr float ExplosionDelay = 0.3f;

    // The whole text is the area here, with no version in front.
    void SetupParams(std::string_view param) override { selectArea = SelectArea::CreateSelectArea(param); }

    Routine InvokeBreakAction(Shared<const Damage> damage, ScoreAction onScoreAction) override {
        const auto chara = ItemEffectUtility::DecideGenerateCharaData(damage.get());
        PlayEffect(Explosion, Position());
        PlaySE(0);
        co_await Seconds(ExplosionDelay);

        int total = 0;
        const auto isMeant = [&](const BubbleObject& bubble) { return ItemEffectUtility::IsOfChara(bubble, *chara); };
        // The search runs after the wait, so it finds the pomms as they lie when the explosion
        // strikes.
        for (const auto& bubble : FindAround(isMeant)) {
            PlayEffect(BreakChara, bubble->CachedTransform().WorldPosition());
            // The score is taken while the pomm is still whole.
            total += bubble->Score();
            bubble->Break();
        }
        ItemEffectUtility::PayScore(total, Position(), onScoreAction);
    }
};

// ---- Hits items and gimmicks around it

class ItemEffectDamageToItem : public AreaEffect {
    static constexpr float InvokeDelay = 0.4f;

    void SetupParams(std::string_view param) override {
        const ParamFields fields = ParamFields::Versioned(param, '|');
        // Without this field the area stays empty, and the effect is seen and heard but strikes no
        // one.
        if (fields.Count() > 1) selectArea = SelectArea::CreateSelectArea(fields[1]);
    }

    Routine InvokeBreakAction(Shared<const Damage>, ScoreAction) override {
        PlayEffect(0, Position(), eulerAngleZ);
        PlaySE(0);
        co_await Seconds(InvokeDelay);
        HitAround(selectArea, LocalPosition(), BlastOf(BOMB_DAMAGE));
    }
};

}

KNOWN_EFFECT(Bomb, ItemEffectBomb)
KNOWN_EFFECT(SpecifyTargetBomb, ItemEffectSpecifyTargetBomb)
KNOWN_EFFECT(SameCharaBreak, ItemEffectSameCharaBomb)
KNOWN_EFFECT(DamageToItem, ItemEffectDamageToItem)

}

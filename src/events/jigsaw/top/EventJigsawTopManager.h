#pragma once
#include "engine/template/Templates.h"
#include "events/framework/top/EventTopManagerBase.h"
#include "events/framework/top/EventTopModelManagerBase.h"
#include "events/framework/top/EventTopUiManagerBase.h"

namespace Orbwell {

namespace Net {
struct JigsawEventTop;
}

class JigsawController;

// The top of the jigsaws: the board of the present picture lies in the scenery, and stays while directions change.
class EventJigsawTopManager : public EventTopManagerBase {
public:
    static constexpr int EventJigsawCommonID = 80000;  // what is alike in all of them, the player learns once

    static Ref<EventJigsawTopManager> I() { return Current<EventJigsawTopManager>(); }

    Ref<JigsawController> Jigsaw() const { return jigsaw; }
    Net::JigsawEventTop& Event() const;

protected:
    Routine Prepare() override;
    void OnClose() override;
    Routine EventTutorialProcess() override;

private:
    Template<Transform> JigsawRoot;  // where the board lies
    Ref<GameObject> place;
    Ref<JigsawController> jigsaw;

    REFLECT(EventJigsawTopManager, EventTopManagerBase, JigsawRoot)
};

class EventJigsawTopModelManager : public EventTopModelManagerBase {
public:
    MEMBER_ENUM(DirectionEnum, int, Opening, Normal, PutPiece)

    Ref<Transform> TryGetCharaRoot(int index) const;  // of one who helps; none where he isn't seen

protected:
    const EnumInfo& EventTopDirectionEnumType() const override { return InfoOf(DirectionEnum()); }
    bool IsOpeningDue() const override;
    int PrepareDirectionData() const override;

private:
    REFLECT(EventJigsawTopModelManager, EventTopModelManagerBase)
};

class EventJigsawTopUiManager : public EventTopUiManagerBase {
public:
    MEMBER_ENUM(LayoutEnum, int, Normal, JigsawComplete, End)

protected:
    const EnumInfo& EventTopUiLayoutEnumType() const override { return InfoOf(LayoutEnum()); }
    bool ShouldShowHeaderFooterOnOpen() const override;
    bool IsShowFooter() const override { return false; }
    int PrepareLayoutData() override;

private:
    REFLECT(EventJigsawTopUiManager, EventTopUiManagerBase)
};

}

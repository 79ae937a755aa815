#pragma once
#include "model/puzzle/BubbleCharaData.h"

namespace Orbwell {

// A scene's parameter that leads into a stage, so that the way there can present its pomms.
class IStageHint {
public:
    virtual ~IStageHint() = default;
    virtual const CharaList& Players() const = 0;
    virtual void LoadAhead() const = 0;  // what the stage will need, while they are looked at
};

}

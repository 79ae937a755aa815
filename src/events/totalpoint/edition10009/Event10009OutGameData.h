#pragma once
#include "events/framework/data/TotalPointEventData.h"

namespace Orbwell {

class UIEventTop10009VSVillains;

// What belongs to the tower and those who rule it.
class Event10009OutGameData : public EventTotalPointOutGameData {
public:
    struct Villain {
        int charaId = 0;
        Color color = WHITE;
        FIELDS(charaId, color)
    };

    std::vector<Villain> villains;
    std::vector<int> roofVillains;  // those who wait on the roof together
    Color GetColorFromCharaId(int charaId) const;

    std::vector<std::string> skies;  // behind the windows of each hall, from the lowest up
    std::string defeat, roofDefeat;  // sceneries in which a villain gives up
    int openingBgmId = -1;
    Template<UIEventTop10009VSVillains> battlePanel;
    Template<Transform> admissionTemplate;  // announces a new villain

    REFLECT(Event10009OutGameData, EventTotalPointOutGameData, villains, roofVillains, skies, defeat, roofDefeat,
            openingBgmId, battlePanel, admissionTemplate)
};

}

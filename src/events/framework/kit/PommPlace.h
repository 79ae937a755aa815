#pragma once
#include "events/framework/kit/EventPommController.h"

// Places for pomms where no direction leads them: objects like "event_pomm", with whoever stands there below.
namespace Orbwell {

// Another pomm is another controller, so ask each time.
Ref<EventPommController> PommAt(const Ref<GameObject>& place);

// Ends when he stands there and moves, or can't be had: then nobody does. Of several calls the last one counts.
Routine PutPomm(Ref<GameObject> place, int charaId, std::string state = "");
Routine PutPommOnCanvas(Ref<GameObject> place, int charaId, std::string state = "");  // above what else is on it

}

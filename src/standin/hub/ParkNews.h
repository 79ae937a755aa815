#pragma once
#include "engine/base/DateTime.h"
#include "model/map/AttractionTop.h"

// What goes on in the park: its birthday, and the news before and after it. It stands in
// content/server/records/parknews.json, whose dates count from the birthday.
namespace Orbwell::ParkNews {

Engine::DateTime BirthdayAt();
Net::AttractionTopResponse OverTheMap();  // its banners and shows

}

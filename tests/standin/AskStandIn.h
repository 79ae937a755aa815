#pragma once
#include <gtest/gtest.h>
#include "engine/device/Device.h"
#include "engine/device/RecordFile.h"
#include "model/event/EventPlay.h"
#include "standin/StandIn.h"

namespace Orbwell {

// What the stand-in for the server says to that call, past the client.
template<class Api>
typename Api::Response AskStandIn(const Api& api) {
    typename Api::Response answer;
    const HttpAnswer told = StandIn::I().Answer({.method = "POST", .url = api.Path, .body = api.Param.Pack()});
    EXPECT_EQ(told.status, 200) << api.Path;
    answer.Unpack(told.body);
    return answer;
}

// What it would remember, were the game killed now.
inline RecordFile::Records WhatIsSaved() {
    StandIn::I().LeaveFolder();
    return RecordFile(Device::I().dataPath + "/records/records.db").Read().value();
}

// So many more, which count for his tasks. The race gives nothing for them before it ends.
inline void WinStages(int count) {
    Net::EventFinishApi win;
    win.Param.EventId = 60001;
    while (count-- > 0) AskStandIn(win);
}

// Until the block ends, the phone's clock stands there.
[[nodiscard]] inline Engine::Guard ClockAt(Engine::DateTime date) {
    Engine::SetDeviceClock([utc = date.ToUtc()] { return utc; });
    return Engine::Guard([] { Engine::SetDeviceClock({}); });
}

}

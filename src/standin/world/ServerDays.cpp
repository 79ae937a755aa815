#include "standin/world/ServerDays.h"
#include "standin/StandIn.h"

namespace Orbwell::ServerDays {

constexpr int DAYS_OF_DOUBT = 3;

struct DayCount : Net::Model<DayCount> {
    int Latest = 0;
    int Ahead = 0;        // of the phone's days
    int AheadBefore = 0;  // by the clock that was there before this one
    int DaysOfDoubt = 0;  // on which the player has come with this one; 0 once it is the right one
};
SERIALIZER(DayCount, Latest, Ahead, AheadBefore, DaysOfDoubt)

static DayCount& CountNow() {
    DayCount& count = StandIn::I().Kept<DayCount>("server_days");
    const int phone = int(DateTime::Now().Date().Ticks() / TimeSpan::TICKS_PER_DAY);
    if (count.DaysOfDoubt > 0 && phone + count.AheadBefore >= count.Latest) {
        count.Ahead = count.AheadBefore;
        count.DaysOfDoubt = 0;
    } else if (phone + count.Ahead < count.Latest) {
        if (count.DaysOfDoubt == 0) count.AheadBefore = count.Ahead;
        count.Ahead = count.Latest - phone;
        count.DaysOfDoubt = 1;
    } else if (count.DaysOfDoubt > 0 && phone + count.Ahead > count.Latest) {
        if (++count.DaysOfDoubt > DAYS_OF_DOUBT) count.DaysOfDoubt = 0;
    }
    count.Latest = phone + count.Ahead;
    return count;
}

int Today() { return CountNow().Latest; }
DateTime OnPhone(DateTime noted) { return noted.AddDays(-CountNow().Ahead); }
DateTime ToNote(DateTime onPhone) { return onPhone.AddDays(CountNow().Ahead); }

}

#include "standin/world/Terms.h"
#include "model/map/AttractionTop.h"
#include "standin/StandIn.h"
#include "standin/inbox/Letters.h"
#include "standin/inbox/Presents.h"
#include "standin/phone/Pushes.h"
#include "standin/world/ServerClock.h"

namespace Orbwell {

constexpr const char* LETTER =
    "你好！\n\n有些奖励在活动或任务结束时还没有领取，我们都送到礼物箱里了。\n有空的时候去打开看看吧。\n\n云上乐园运营"
    "组";

// By the server's days.
struct TermNote : Net::Model<TermNote> {
    std::string Name;
    int FirstDay = 0;
    int Terms = 0;  // that were over as somebody asked for that
};

struct TermNotes : Net::Model<TermNotes> {
    static TermNotes& I() { return StandIn::I().Kept<TermNotes>("terms"); }

    Net::List<TermNote> All;
    bool HasPaid = false;  // since the player was on the map
};
SERIALIZER(TermNote, Name, FirstDay, Terms)
SERIALIZER(TermNotes, All, HasPaid)

// Days count from the calendar's first, so each has its date. Who came on a 29 February has his day on 1 March in most
// years.
static int YearsAfter(int day, int years) {
    const DateTime date(day * TimeSpan::TICKS_PER_DAY);
    const DateTime month(date.Year() + years, date.Month(), 1);
    return int(month.Ticks() / TimeSpan::TICKS_PER_DAY) + date.Day() - 1;
}

static int FirstDayOf(const Term& term, const TermNote& note, int number) {
    return term.isYear ? YearsAfter(note.FirstDay, number) : note.FirstDay + number * term.days;
}

static int TermsBefore(const Term& term, const TermNote& note) {
    const int today = ServerClock::Today();
    const int terms = int(std::floor(double(today - note.FirstDay) / term.days));
    return FirstDayOf(term, note, terms) > today ? terms - 1 : terms;  // a year may have had a day more
}

static TermNote& NoteOn(const Term& term) {
    auto& notes = TermNotes::I().All;
    for (TermNote& note : notes)
        if (note.Name == term.name) return note;
    notes.Add(TermNote{.Name = term.name});
    term.BeginAnew(term.daysBefore);
    return notes[notes.size() - 1];
}

void Term::BeginAnew(int daysAlready) const {
    TermNote& note = NoteOn(*this);
    note.FirstDay = ServerClock::Today() - daysAlready;
    note.Terms = TermsBefore(*this, note);
}

static int FirstDayOf(const Term& term, int number) { return FirstDayOf(term, NoteOn(term), number); }

bool Term::HasBegun() const { return Day() >= 0; }
DateTime Term::BeganAt() const { return ServerClock::MidnightOf(FirstDayOf(*this, Number())).ToLocal(); }
DateTime Term::EndAt() const { return ServerClock::MidnightOf(FirstDayOf(*this, Number() + 1)).ToLocal(); }
int Term::Day() const { return ServerClock::Today() - FirstDayOf(*this, Number()); }
int Term::Number() const { return std::max(TermsBefore(*this, NoteOn(*this)), 0); }

int Term::Passed() const {
    TermNote& note = NoteOn(*this);
    const int terms = TermsBefore(*this, note);
    return std::max(terms - std::exchange(note.Terms, terms), 0);
}

void PayOut(const Net::IItemIconData& reward, const std::string& comment) {
    Presents::I().Send(reward, comment);
    TermNotes::I().HasPaid = true;
}

static const StandIn::Scripts TERMS_SCRIPTS([](StandIn& standIn) {
    standIn.Also<Net::AttractionTopApi>([](const auto&, auto&) {
        if (!std::exchange(TermNotes::I().HasPaid, false)) return;
        SendPush(PushTopic::OwnText, "还没领取的奖励都送到礼物箱啦！");
        SendLetter("没领取的奖励在礼物箱里", LETTER);  // the push may pass behind the day's other news
    });
});

}

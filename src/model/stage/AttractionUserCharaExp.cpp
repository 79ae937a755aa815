/*
 * Turns experience totals into the fraction of a level that was done before the play.
 */
#include "model/stage/AttractionUserCharaExp.h"

namespace Orbwell::Net {

SERIALIZER(AttractionUserCharaExp, CharaId, BeforeExpPrev, BeforeExpNext, BeforeExp, CurrentExp, BeforeLevel,
           CurrentLevel, GetExp, Scores, Friend)

float AttractionUserCharaExp::ExpProgressRate() const {
    const int span = BeforeExpNext - BeforeExpPrev, gained = BeforeExp - BeforeExpPrev;
    // Comes before the span test, so an empty span with nothing gained counts as full. With 100,
    // 300 and 150 the result is 50 / 200 = 0.25.
    if (gained >= span) return 1;
    return span < 1 ? 0 : float(gained) / float(span);
}

}

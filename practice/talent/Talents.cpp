/*
 * Builds and describes talents, whose records carry copies of their specification beside their own
 * grade and lesser attributes. Lesser attributes are kept as "name@value" texts and turned into
 * pointers to the attribute table for calculation, then back. A talent gets its copied fields
 * first, then its value by grade, and lesser attributes if it has none yet. At the start the owned
 * talents go through the same path before their bearers are recomputed.
 */
#include "practice/talent/Talents.h"
#include "practice/kit/Pieces.h"
#include "practice/talent/Holes.h"

namespace practice {

// ---------------------------------------------------------------- attributes

static Number limitOf(const TalentAttribute& attribute, size_t which) {
    // At least 1, so that row() can divide by the highest value.
    return std::max<Number>(1, numberAt(Data(definition("talentDefinition")).text(attribute.rule), '@', which));
}

Number TalentAttribute::lowest() const { return limitOf(*this, 0); }

Number TalentAttribute::highest() const { return limitOf(*this, 1); }

std::string mainAttributeOf(const Data& talent) {
    if (talent.number("type") != greatTalentKind) return talentAttributes[talent.number("maintype")].name;
    // An owned talent names its specification in "itemId"; a specification has none and is read
    // directly.
    return (talent.has("itemId") ? specOf(talent) : talent).text("description");
}

Json::Value LesserAttribute::row() const {
    // The best value is written without a fraction.
    const Number best = kind->highest();
    // For a best value of 48, 36 gives 0.75, and 48 or more gives the integer 1.
    const Json::Value share = value >= best ? Json::Value(1) : static_cast<double>(value) / static_cast<double>(best);
    return object({{"副属性名字", kind->name}, {"副属性值", std::to_string(value)}, {"百分比", share}});
}

LesserAttributes readLesser(const Json::Value& kept) {
    LesserAttributes attributes;
    for (const Json::Value& entry : kept) {
        const std::vector<std::string> parts = split(entry.asString(), '@');
        for (const TalentAttribute& kind : talentAttributes) {
            // An entry with an unknown name or without exactly one '@' is passed over, so the
            // result can be shorter than the kept list. A null list gives no attributes.
            if (parts.size() == 2 && parts[0] == kind.name) attributes.push_back({&kind, std::atoi(parts[1].c_str())});
        }
    }
    return attributes;
}

Json::Value writeLesser(const LesserAttributes& attributes) {
    Json::Value kept = list();
    // The brackets make the right side a std::string first, as two plain character pointers cannot
    // be added.
    for (const auto& [kind, value] : attributes) kept.append(kind->name + ("@" + std::to_string(value)));
    return kept;
}

Json::Value lesserAttributes(const Data& talent) {
    Json::Value rows = list();
    for (const LesserAttribute& attribute : lesserOf(talent)) rows.append(attribute.row());
    return rows;
}

// Without the die, so that a talent among other spoils takes none of their throws.
static LesserAttributes firstLesserOf(const Data& talent) {
    constexpr Number plainKinds = 7;
    LesserAttributes attributes;
    for (Number i = 1; i <= talentQuality(talent); ++i) {
        // Steps of two around the seven plain kinds do not meet within three steps: main type 0
        // gives kinds 2, 4 and 6, so neither the main type nor an earlier kind returns.
        const TalentAttribute& kind = talentAttributes[(talent.number("maintype") + 2 * i) % plainKinds];
        // Later attributes are weaker. At grade 1 the shares are 74, 54 and 34 percent of the
        // highest value, so a highest of 50 gives 37 for the first. The cap keeps high grades
        // within the range.
        attributes.push_back({&kind, kind.highest() * std::min<Number>(100, 90 - 20 * i + 4 * talent.number("grade")) / 100});
    }
    return attributes;
}

// ---------------------------------------------------------------- talents

Number talentQuality(const Data& talent) { return std::ranges::find(talentQualities, talent.text("color")) - talentQualities; }

// Each grade adds a fifth of the first one's value.
void setTalentGrade(const Record& talent, Number grade) {
    talent["grade"] = grade;
    // Worked from the specification and not from the present value, so rounding does not add up
    // over the grades. A first value of 192 gives 192 at grade 1 and 192 * 7 / 5 = 268 at grade 3.
    talent["value"] = specOf(talent).number("value") * (grade + 4) / 5;
}

std::string talentDescription(const Data& talent) {
    const std::string plain = specOf(talent).text("description");
    const size_t plus = plain.find('+');
    // The number after the first '+' is that of grade 1, so the talent's own value takes its
    // place. A text without '+' stays whole.
    return plus == std::string::npos ? plain : plain.substr(0, plus + 1) + std::to_string(talent.number("value"));
}

// An owned talent repeats what its kind says, since the client draws it from the record alone.
static void describe(const Record& talent) {
    const Data kind = specOf(talent);
    for (const char* key : {"name", "color"}) talent[key] = kind.text(key);
    for (const char* key : {"icon", "type", "maintype"}) talent[key] = kind.number(key);
    setTalentGrade(talent, talent.number("grade"));
    // Must follow the copying above, since firstLesserOf() reads color, main type and grade from
    // the record. Existing attributes are left alone, or each start would undo refining and
    // strengthening.
    if (!talent.has("vice_Value")) talent["vice_Value"] = writeLesser(firstLesserOf(talent));
}

Record giveTalent(Player& player, const std::string& specId) {
    const Record talent = player.addItem("PTalent", object({{"itemId", specId}, {"grade", 1}, {"pHeroId", ""}}));
    describe(talent);
    return talent;
}

std::string talentWarning(const Player& player) {
    constexpr size_t many = 100;
    // The warning begins with the 101st talent and refuses nothing.
    return player.items("PTalent").size() > many ? "天赋背包快满了，请及时整理" : "";
}

// "plainTalents" white and green ones of all groups come on top of those that are listed.
ON_START {
    for (const Record& talent : player.items("PTalent")) describe(talent);
    for (const Record& talent : player.items("PTalent")) recomputeBearer(player, talent);
    constexpr Number groups = std::ssize(talentAttributes);
    for (Number i = 0; i < player.hidden().number("plainTalents"); ++i)
        giveTalent(player, "Talent-" + std::to_string(100 * (i % groups + 1) + (i < 2 * groups ? 1 : 2)));
}

// A teacher is gone, but his talents stay with the player.
AFTER_ACTION(HeroTeachAction) {
    for (const Record& talent : player.items("PTalent")) {
        // An empty bearer also makes the talent acceptable as material for strengthenTalent().
        if (talent.text("pHeroId") == call.text("materialHeroUid")) talent["pHeroId"] = "";
    }
}

}  // namespace practice

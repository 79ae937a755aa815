/*
 * Turns records into MessagePack, query strings and JSON, and reads the first two back, with no
 * code of its own for any record type. A Serializer holds a list of fields, each with a key, an
 * offset into the record and a WireType; every operation walks that list or looks up a key in it.
 * WithPlain turns the type description back into a C++ type and calls the overload of Take, Put,
 * QueryText or Parse that fits. Nested records are handed to their own Serializer. Constructing a
 * Serializer also registers it by name for FindSerializer.
 */
#include "net/wire/Serializer.h"
#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "engine/http/Http.h"
#include "net/wire/MsgPackReader.h"
#include "net/wire/MsgPackWriter.h"

namespace Zelkor::Net {

using Engine::ToText;

// The pointer in a WireType may be null, and this makes it an error with a clear message at the
// first use.
const Serializer& Known(const Serializer* serializer) {
    if (!serializer) throw std::logic_error("a record without a SERIALIZER");
    return *serializer;
}

// The map is made on first use, so global serializers can register from any source file in any
// order. Its keys are views: the characters of a name must live as long as the map.
static std::map<std::string_view, const Serializer*>& AllSerializers() {
    static std::map<std::string_view, const Serializer*> all;
    return all;
}

const Serializer* FindSerializer(std::string_view name) {
    const auto found = AllSerializers().find(name);
    return found == AllSerializers().end() ? nullptr : found->second;
}

// ---- The field list

// Off the list comes "Id", "Secret(Token)" or "Named(Token, "t")".
static std::string_view CutField(std::string_view& list) {
    // Commas between parentheses belong to the field, so in "Named(Token, "t"), Id" the first cut
    // ends behind the closing parenthesis.
    std::size_t end = 0;
    for (int depth = 0; end < list.size() && (depth > 0 || list[end] != ','); ++end)
        depth += (list[end] == '(') - (list[end] == ')');
    const std::string_view field = Engine::Trim(list.substr(0, end));
    // The comma goes too. After the last field there is none, and the smaller number keeps the cut
    // within the text.
    list.remove_prefix(std::min(end + 1, list.size()));
    return field;
}

static std::string KeyOf(std::string_view field) {
    // Without a parenthesis rfind gives npos, and npos + 1 is 0, so nothing is removed.
    // "Secret(Token)" leaves "Token)", which the next lines make into "token".
    field.remove_prefix(field.rfind('(') + 1);
    std::string key(field.substr(0, field.find_first_of(",)")));
    key[0] = char(std::tolower(key[0]));
    return key;
}

Serializer::Serializer(std::string_view name, RecordClass recordClass, const void* sample, std::string_view names,
                       std::initializer_list<WireField> list)
    : name(name), recordClass(recordClass) {
    // A second serializer of the same name takes the place of the first.
    AllSerializers()[name] = this;
    // The names and the descriptions are walked in step, so both must list the members in the same
    // order. A name is cut off even where the field brings its own key, or all later ones would be
    // off by one.
    for (const WireField& field : list) {
        const std::string key = KeyOf(CutField(names));
        // The distance between a member and the start of the sample is the same in every record of
        // this type, so the sample is not needed after this.
        const auto offset = std::size_t(static_cast<const char*>(field.member) - static_cast<const char*>(sample));
        fields.push_back({field.key.empty() ? key : std::string(field.key), offset, field.type, field.isRequired,
                          field.isSecret, field.staysNull});
    }
}

std::shared_ptr<void> Serializer::Create() const {
    // The type is known here by its size and two functions only, so memory and construction are
    // separate steps. The deleter undoes them in reverse, and shared_ptr<void> carries it along to
    // the last owner.
    void* const memory = ::operator new(recordClass.size);
    recordClass.construct(memory);
    return {memory, [destroy = recordClass.destroy](void* record) {
                destroy(record);
                ::operator delete(record);
            }};
}

// ---- Values of any type

template<class T>
static T& As(void* value) {
    return *static_cast<T*>(value);
}

template<class T>
static const T& As(const void* value) {
    return *static_cast<const T*>(value);
}

static const void* At(const void* start, std::size_t offset) { return static_cast<const char*>(start) + offset; }
static void* At(void* start, std::size_t offset) { return static_cast<char*>(start) + offset; }

// Calls it with the number, and keeps what it makes of it. Enumerations are numbers here.
template<class T, class Value, class Call>
static void WithNumber(Value* value, Call& call) {
    // The bytes are copied out and back because the member may be an enumeration, which must not
    // be accessed as if it were an int of the same size. For a const value nothing is written
    // back.
    T number;
    std::memcpy(&number, value, sizeof number);
    call(number);
    if constexpr (!std::is_const_v<Value>) std::memcpy(value, &number, sizeof number);
}

template<class Value, class Call>
static void WithWhole(const WireType& type, Value* value, Call& call) {
    // Any size but 1, 2 and 4 is taken as eight bytes.
    switch (type.size) {
        case 1: return type.isSigned ? WithNumber<std::int8_t>(value, call) : WithNumber<std::uint8_t>(value, call);
        case 2: return type.isSigned ? WithNumber<std::int16_t>(value, call) : WithNumber<std::uint16_t>(value, call);
        case 4: return type.isSigned ? WithNumber<std::int32_t>(value, call) : WithNumber<std::uint32_t>(value, call);
        default: return type.isSigned ? WithNumber<std::int64_t>(value, call) : WithNumber<std::uint64_t>(value, call);
    }
}

// Calls it with the value in its own type, unless that is a list or a record.
template<class Value, class Call>
static void WithPlain(const WireType& type, Value* value, Call call) {
    // The callback is compiled for each of these types, so it needs an overload or a branch for
    // all of them. Whole numbers arrive as a plain integer of the same width and sign, which also
    // covers enumerations.
    switch (type.kind) {
        case WireKind::Bool: return call(As<bool>(value));
        case WireKind::Whole: return WithWhole(type, value, call);
        case WireKind::Float: return call(As<float>(value));
        case WireKind::Double: return call(As<double>(value));
        case WireKind::Text: return call(As<std::string>(value));
        case WireKind::OptionalText: return call(As<std::optional<std::string>>(value));
        case WireKind::Date: return call(As<DateTime>(value));
        case WireKind::OptionalDate: return call(As<std::optional<DateTime>>(value));
        default: throw std::logic_error("no plain value");
    }
}

// Numbers, flags and dates always travel, the others only where there are any.
static bool IsMissing(const WireType& type, const void* value) {
    // An empty text does not count as missing and is written as one; CheckComplete tests for that
    // on its own.
    switch (type.kind) {
        case WireKind::OptionalText: return !As<std::optional<std::string>>(value);
        case WireKind::OptionalDate: return !As<std::optional<DateTime>>(value);
        case WireKind::Record: return !type.pointer->get(value);
        case WireKind::RecordList:
        case WireKind::List: return !As<ListBase>(value);
        default: return false;
    }
}

// Both records must be of this serializer's type, as the offsets are applied to them unchecked.
// All fields are taken over, the empty ones too: a null in the other record replaces a value here.
void Serializer::Update(void* record, const void* other) const {
    for (const Field& field : fields) {
        void* const to = At(record, field.offset);
        const void* const from = At(other, field.offset);
        const WireType& type = *field.type;
        // The pointer is passed on as it is; no new nested record is created for this one.
        if (type.kind == WireKind::Record) type.pointer->set(to, type.pointer->get(from));
        else if (type.kind == WireKind::RecordList || type.kind == WireKind::List)
            As<ListBase>(to) = As<ListBase>(from);
        else WithPlain(type, to, [from]<class T>(T& value) { value = As<T>(from); });
    }
}

// ---- Reading

static void ReadHead(MsgPackReader& reader, std::string_view label) {
    if (!reader.Read()) throw FormatError(fmt::format("Unexpected end of stream at {}", label));
}

// Every item takes a byte at least: no list can be longer than what is left. A server may write an empty list as an
// empty map, and the other way round.
static std::size_t ReadCount(const MsgPackReader& reader, std::string_view label) {
    // Nil is not accepted here, so callers that allow it must test for it first.
    if (reader.IsMap() && reader.ContainerLength() == 0) return 0;
    if (!reader.IsArray()) reader.ThrowFormat();
    // This has to come before any memory is reserved: a head of five bytes can claim over four
    // billion items.
    if (reader.ContainerLength() > reader.BytesLeft())
        throw FormatError(fmt::format("Unexpected end of stream at {}", label));
    return reader.ContainerLength();
}

static void Take(MsgPackReader& reader, bool& value) { value = reader.ReadBoolean(); }
// Takes the narrower whole numbers. The cast keeps the low bits, so 300 read into a std::uint8_t
// becomes 44. Nil throws here, whereas the 64-bit overloads below read it as 0.
static void Take(MsgPackReader& reader, std::integral auto& value) {
    value = std::remove_reference_t<decltype(value)>(reader.ReadInteger());
}
static void Take(MsgPackReader& reader, std::int64_t& value) { value = reader.ReadI64(); }
static void Take(MsgPackReader& reader, std::uint64_t& value) { value = reader.ReadU64(); }
static void Take(MsgPackReader& reader, float& value) { value = reader.ReadFloat(); }
static void Take(MsgPackReader& reader, double& value) { value = reader.ReadDouble(); }
static void Take(MsgPackReader& reader, std::string& value) {
    // A plain string cannot be null, so nil and an empty text look the same afterwards.
    if (reader.IsNil()) value.clear();
    else value = reader.ReadStringView();
}
static void Take(MsgPackReader& reader, DateTime& value) { value = reader.ReadDatetime(); }
template<class T>
static void Take(MsgPackReader& reader, std::optional<T>& value) {
    // emplace() makes the value first and the matching Take fills it; nil alone leaves the
    // optional empty.
    if (reader.IsNil()) value.reset();
    else Take(reader, value.emplace());
}

static void ReadPlain(const WireType& type, void* value, MsgPackReader& reader) {
    WithPlain(type, value, [&reader](auto& plain) { Take(reader, plain); });
}

std::shared_ptr<void> Serializer::CreateAndUnpack(MsgPackReader& reader) const {
    std::shared_ptr<void> record = Create();
    Unpack(record.get(), reader);
    return record;
}

void Serializer::Unpack(void* record, std::span<const std::uint8_t> bytes) const {
    // Pack writes no bytes for such a record, and looking for a head in them would throw.
    if (fields.empty()) return;  // nothing is what travels then
    MsgPackReader reader(bytes);
    Unpack(record, reader);
}

void Serializer::Unpack(void* record, MsgPackReader& reader) const {
    // ReadMap expects that the head has been read already, because ReadField has to see it first
    // to tell nil from a record.
    ReadHead(reader, "map size");
    ReadMap(record, reader);
}

// Unpack doesn't call this, so a caller who relies on required fields must do so afterwards. It
// throws at the first gap and does not look into nested records. For numbers, flags and plain
// dates isRequired has no effect, since those are never missing.
void Serializer::CheckComplete(const void* record) const {
    for (const Field& field : fields) {
        const void* const value = At(record, field.offset);
        const bool isEmpty = field.type->kind == WireKind::Text && As<std::string>(value).empty();
        if (field.isRequired && (isEmpty || IsMissing(*field.type, value)))
            throw FormatError(fmt::format("{} has no {}", name, field.key));
    }
}

void Serializer::ReadMap(void* record, MsgPackReader& reader) const {
    const MsgPackReader::Level level(reader);  // an empty one takes its memory, too
    // Both stand for a record without entries and leave the members as they were before the call.
    if (reader.IsNil() || (reader.IsArray() && reader.ContainerLength() == 0)) return;
    if (!reader.IsMap()) reader.ThrowFormat();
    std::size_t next = 0;  // most servers keep to the order of the list
    // The number of pairs is copied at the start, as reading the first key already overwrites it
    // in the reader.
    for (std::uint32_t left = reader.ContainerLength(); left > 0; --left) {
        ReadHead(reader, "map key string");
        // The view points into the bytes and not into the reader, so it is still good after the
        // next head has been read.
        const std::string_view key = reader.ReadStringView();
        const std::size_t index = FindField(key, next);
        if (index < fields.size()) {
            ReadField(fields[index], At(record, fields[index].offset), reader);
            // With the keys a, b, c in the order of the list, each search succeeds at its first
            // comparison. After an unknown key the guess stays where it was.
            next = index + 1;
        } else {
            // The value of an unknown key is passed over whole, so a server may send fields that
            // this list doesn't have.
            ReadHead(reader, key);
            reader.SkipValue();
        }
    }
}

std::size_t Serializer::FindField(std::string_view key, std::size_t guess) const {
    // The search goes from the guess to the end and then from the start up to the guess. With five
    // fields and a guess of 3 the order is 3, 4, 0, 1, 2, so a key is found wherever it stands.
    // The size of the list means that there is none.
    for (std::size_t i = guess; i < fields.size(); ++i)
        if (fields[i].key == key) return i;
    for (std::size_t i = 0; i < std::min(guess, fields.size()); ++i)
        if (fields[i].key == key) return i;
    return fields.size();
}

void Serializer::ReadField(const Field& field, void* value, MsgPackReader& reader) {
    const WireType& type = *field.type;
    ReadHead(reader, type.kind == WireKind::Record ? "map size" : std::string_view(field.key));
    switch (type.kind) {
        case WireKind::Record: {
            // Without staysNull, nil gives a record with its initial values, because ReadMap
            // returns early for it.
            if (reader.IsNil() && field.staysNull) return type.pointer->set(value, nullptr);
            const std::shared_ptr<void> record = Known(*type.record).Create();
            Known(*type.record).ReadMap(record.get(), reader);
            // Set after everything has been read: if the nested record throws, the member keeps
            // what it had.
            return type.pointer->set(value, record);
        }
        case WireKind::RecordList: {
            auto& list = As<RecordListBase>(value);
            // Cleared first, so nil leaves a null list, which is something else than an empty one.
            // If an item throws later, the list stays null too, as the new items are attached at
            // the end.
            list.items = nullptr;
            if (reader.IsNil()) return;
            // The count has been compared with the bytes left, so the reserve below is bounded by
            // the size of the input.
            std::size_t count = ReadCount(reader, field.key);
            auto records = std::make_shared<RecordListBase::Records>();
            records->reserve(count);
            while (count-- > 0) records->push_back(Known(*type.record).CreateAndUnpack(reader));
            list.items = std::move(records);
            return;
        }
        case WireKind::List: {
            As<ListBase>(value).items = nullptr;
            if (reader.IsNil()) return;
            const std::size_t count = ReadCount(reader, field.key);
            // The items lie one after another, itemSize bytes apart, so each can be reached
            // without knowing its type.
            void* const items = type.list->make(value, count);
            for (std::size_t i = 0; i < count; ++i) {
                // Each item has a head of its own, which ReadPlain expects to be read already.
                ReadHead(reader, field.key);
                ReadPlain(*type.list->item, At(items, i * type.list->itemSize), reader);
            }
            return;
        }
        default: ReadPlain(type, value, reader);
    }
}

// ---- Writing

static void Put(MsgPackWriter& writer, const auto& value) { writer.Write(value); }
template<class T>
static void Put(MsgPackWriter& writer, const std::optional<T>& value) {
    // Pack leaves out a member without a value before it gets here, so there is something to
    // dereference.
    writer.Write(*value);
}

static void WritePlain(const WireType& type, const void* value, MsgPackWriter& writer) {
    WithPlain(type, value, [&writer](const auto& plain) { Put(writer, plain); });
}

// A record without fields travels as no bytes at all, but a nested one must fill its place.
std::vector<std::uint8_t> Serializer::Pack(const void* record) const {
    std::vector<std::uint8_t> bytes;
    MsgPackWriter writer(bytes);
    // The other Pack, called for nested records, writes an empty map of one byte, 0x80, in the
    // same case.
    if (!fields.empty()) Pack(record, writer);
    return bytes;
}

void Serializer::Pack(const void* record, MsgPackWriter& writer) const {
    // One test serves both the count and the loop. The size stands in front of the entries, so if
    // the two disagreed, a reader would take the following bytes for part of this map or the
    // reverse.
    const auto travels = [record](const Field& field) { return !IsMissing(*field.type, At(record, field.offset)); };
    writer.WriteMapSize(std::size_t(std::ranges::count_if(fields, travels)));
    for (const Field& field : fields) {
        if (!travels(field)) continue;
        const void* const value = At(record, field.offset);
        const WireType& type = *field.type;
        writer.Write(field.key);
        if (type.kind == WireKind::Record) {
            // The pointer is not null here, as a missing record has been passed over above.
            Known(*type.record).Pack(type.pointer->get(value).get(), writer);
        } else if (type.kind == WireKind::RecordList) {
            const auto& records = As<RecordListBase>(value).Items();
            writer.WriteArraySize(records.size());
            for (const auto& item : records) Known(*type.record).Pack(item.get(), writer);
        } else if (type.kind == WireKind::List) {
            const auto [items, count] = type.list->items(value);
            // A list that exists but has no items still travels, as an array of size 0, and is
            // thereby told from a null one.
            writer.WriteArraySize(count);
            for (std::size_t i = 0; i < count; ++i)
                WritePlain(*type.list->item, At(items, i * type.list->itemSize), writer);
        } else {
            WritePlain(type, value, writer);
        }
    }
}

// ---- The query of an address

static std::string QueryText(bool value) { return value ? "True" : "False"; }
static std::string QueryText(const std::string& value) { return value; }
// Whole seconds only: the fraction that MessagePack keeps is lost in a query.
static std::string QueryText(DateTime value) { return ToText(value.UnixSeconds()); }
static std::string QueryText(const auto& number) { return ToText(number); }
template<class T>
static std::string QueryText(const std::optional<T>& value) {
    return value ? QueryText(*value) : "";
}

static std::string PlainText(const WireType& type, const void* value) {
    std::string text;
    WithPlain(type, value, [&text](const auto& plain) { text = QueryText(plain); });
    return text;
}

std::string Serializer::BuildQuery(const void* record) const {
    std::string query;
    // If no field has anything to write, the result is empty, without even a question mark.
    BuildQuery(record, query, "", "");
    return query;
}

// Nested records lie between brackets: a[b], a[1][c].
void Serializer::BuildQuery(const void* record, std::string& query, const std::string& prefix,
                            const std::string& suffix) const {
    const auto add = [&](const std::string& key, const std::string& value) {
        // All levels append to the same text, so it is empty for the very first pair alone,
        // whichever record that comes from. Brackets are part of the key and are encoded with it.
        query += (query.empty() ? "?" : "&") + Engine::UrlEncode(key) + "=" + Engine::UrlEncode(value);
    };
    for (const Field& field : fields) {
        const void* const value = At(record, field.offset);
        const WireType& type = *field.type;
        if (IsMissing(type, value)) continue;
        const std::string key = prefix + field.key;
        if (type.kind == WireKind::Record) {
            // The nested call puts its own key between the two: field a with a member b gets the
            // prefix "a[" and the suffix "]", which gives a[b]. In a list the prefix is "a[1]["
            // for the second record, which gives a[1][c].
            Known(*type.record).BuildQuery(type.pointer->get(value).get(), query, key + "[", "]" + suffix);
        } else if (type.kind == WireKind::RecordList) {
            const auto& records = As<RecordListBase>(value).Items();
            for (std::size_t i = 0; i < records.size(); ++i)
                Known(*type.record).BuildQuery(records[i].get(), query, fmt::format("{}[{}][", key, i), "]" + suffix);
        } else if (type.kind == WireKind::List) {
            const auto [items, count] = type.list->items(value);
            for (std::size_t i = 0; i < count; ++i)
                add(fmt::format("{}[{}]{}", key, i, suffix),
                    PlainText(*type.list->item, At(items, i * type.list->itemSize)));
        } else {
            add(key + suffix, PlainText(type, value));
        }
    }
}

// The comparison is exact, in the spelling that QueryText uses; "true" and "1" are false.
static void Parse(const std::string& text, bool& value) { value = text == "True"; }
static void Parse(const std::string& text, std::string& value) { value = text; }
static void Parse(const std::string& text, DateTime& value) {
    value = DateTime::FromUnixSeconds(Engine::LeadingNumber<std::int64_t>(text)).ToLocal();
}
static void Parse(const std::string& text, auto& number) { number = Engine::LeadingNumber(text, number); }
template<class T>
static void Parse(const std::string& text, std::optional<T>& value) {
    // The optional has a value afterwards even if the text is empty.
    Parse(text, value.emplace());
}

void Serializer::ReadQuery(void* record, std::string_view query) const {
    while (!query.empty()) {
        // Pairs are split before anything is decoded, so an encoded & or = within a value does not
        // cut it. A leading question mark is not removed here and would count as part of the first
        // key.
        std::string_view value = Engine::CutItem(query, '&');
        std::string key = Engine::UrlDecode(Engine::CutItem(value, '='));
        // The index between the brackets is not used: ids[1]=8&ids[0]=7 gives the items in the
        // order 8, 7.
        key = key.substr(0, key.find('['));
        const std::size_t index = FindField(key, 0);
        // Keys that the record doesn't have are passed over, as in ReadMap.
        if (index == fields.size()) continue;
        const WireType* type = fields[index].type;
        void* member = At(record, fields[index].offset);
        if (type->kind == WireKind::List) {
            // From here on the new item takes the place of the member, so the last line serves
            // both cases. A list of records or a nested record is not handled, and WithPlain
            // throws a logic_error for it.
            member = type->list->add(member);
            type = type->list->item;
        }
        WithPlain(*type, member, [text = Engine::UrlDecode(value)](auto& plain) { Parse(text, plain); });
    }
}

// ---- JSON

static void NewLine(std::string& text, bool isPretty, int indent) {
    // Three spaces for each level; without isPretty nothing is added at all.
    if (isPretty) text += "\n" + std::string(std::size_t(3 * indent), ' ');
}

// Dates and the members of enumerations read as people write them.
static std::string JsonText(const WireType& type, const void* value) {
    std::string text;
    WithPlain(type, value, [&]<class T>(const T& plain) {
        // Flags count as integral too and come out as QueryText writes them, True or False. A name
        // from an enumeration stands without quotes.
        if constexpr (std::is_integral_v<T>)
            text = type.names ? type.names().NameOf(std::int64_t(plain)) : QueryText(plain);
        else if constexpr (std::is_same_v<T, DateTime> || std::is_same_v<T, std::optional<DateTime>>)
            text = ToText(plain);
        else if constexpr (std::is_floating_point_v<T>) text = QueryText(plain);
        else text = '"' + QueryText(plain) + '"';
    });
    return text;
}

std::string Serializer::ToJson(const void* record, bool isPretty) const {
    std::string text;
    ToJson(record, text, isPretty, 0);
    return text;
}

void Serializer::ToJson(const void* record, std::string& text, bool isPretty, int indent) const {
    // Nested records reach this with a null pointer, since unlike Pack this shows the missing
    // fields as well.
    if (!record) text += "null";
    if (!record) return;
    const auto writeList = [&](std::size_t count, const auto& writeItem) {
        text += '[';
        for (std::size_t i = 0; i < count; ++i) {
            if (i > 0) text += ',';
            // The fields stand one level deeper than their record, so the items are two levels
            // deeper and the closing bracket is one.
            NewLine(text, isPretty, indent + 2);
            writeItem(i);
        }
        NewLine(text, isPretty, indent + 1);
        text += ']';
    };
    text += '{';
    for (const Field& field : fields) {
        const void* const value = At(record, field.offset);
        const WireType& type = *field.type;
        // The comma goes in front of every field but the first, which is known by its address.
        // That works because no field is left out here.
        if (&field != &fields.front()) text += ',';
        NewLine(text, isPretty, indent + 1);
        text += '"' + field.key + "\":";
        // Tested before the type, so a secret record or list is hidden whole, and the text doesn't
        // tell whether there was a value.
        if (field.isSecret) {
            text += "\"***\"";
        } else if (type.kind == WireKind::Record) {
            // A null record needs no test here, as the call writes null for it.
            Known(*type.record).ToJson(type.pointer->get(value).get(), text, isPretty, indent + 1);
        } else if (type.kind == WireKind::RecordList && !IsMissing(type, value)) {
            const auto& records = As<RecordListBase>(value).Items();
            writeList(records.size(),
                      [&](std::size_t i) { Known(*type.record).ToJson(records[i].get(), text, isPretty, indent + 2); });
        } else if (type.kind == WireKind::List && !IsMissing(type, value)) {
            const auto [items, count] = type.list->items(value);
            writeList(count,
                      [&](std::size_t i) { text += JsonText(*type.list->item, At(items, i * type.list->itemSize)); });
        } else if (type.kind == WireKind::RecordList || type.kind == WireKind::List) {
            // Only the null lists are left for this branch; an empty one has been written as
            // brackets above.
            text += "null";
        } else {
            text += JsonText(type, value);
        }
    }
    // A record without fields stays {} on one line.
    if (!fields.empty()) NewLine(text, isPretty, indent);
    text += '}';
}

}

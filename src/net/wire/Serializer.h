#pragma once
#include <span>
#include <string>
#include <vector>
#include "net/wire/WireType.h"

namespace Zelkor::Net {

class MsgPackReader;
class MsgPackWriter;

// One field of a record. A field list makes it from the member itself.
struct WireField {
    template<class T>
    WireField(const T& member) : member(&member), type(&wireType<T>) {}

    const void* member;
    const WireType* type;
    std::string_view key = {};  // where it isn't the member's name with a small first letter
    bool isRequired = false;
    bool isSecret = false;
    bool staysNull = false;
};

// ---- Marks in a field list

// An answer without it is as good as none: an unreadable one.
inline WireField Required(WireField field) { return field.isRequired = true, field; }

// Never shown in logs.
inline WireField Secret(WireField field) { return field.isSecret = true, field; }

// Travels under a name of its own.
inline WireField Named(WireField field, std::string_view key) { return field.key = key, field; }

// A nested record that is null where the server sends nil. Others are a record of defaults then.
inline WireField NilIsNull(WireField field) { return field.staysNull = true, field; }

// Reads, writes and shows the records of one class, by its list of fields.
class Serializer {
public:
    struct RecordClass {
        std::size_t size;
        void (*construct)(void* memory);
        void (*destroy)(void* record);
    };

    struct Field {
        std::string key;
        std::size_t offset;
        const WireType* type;
        bool isRequired;
        bool isSecret;
        bool staysNull;
    };

    // Takes the fields as SERIALIZER gets them, with pointers into a sample record.
    Serializer(std::string_view name, RecordClass recordClass, const void* sample, std::string_view names,
               std::initializer_list<WireField> fields);

    const std::string_view name;  // of the record
    const std::vector<Field>& Fields() const { return fields; }

    std::shared_ptr<void> Create() const;
    std::shared_ptr<void> CreateAndUnpack(MsgPackReader& reader) const;
    void Unpack(void* record, std::span<const std::uint8_t> bytes) const;
    void Unpack(void* record, MsgPackReader& reader) const;

    // Throws where something is missing, or an empty text, that the field list calls required.
    void CheckComplete(const void* record) const;

    std::vector<std::uint8_t> Pack(const void* record) const;
    void Pack(const void* record, MsgPackWriter& writer) const;

    // As "?a=1&b%5B0%5D=2", or empty.
    std::string BuildQuery(const void* record) const;

    // The way back, as a server goes it. Takes fields of plain types and lists of them.
    void ReadQuery(void* record, std::string_view query) const;

    // For people who read logs.
    std::string ToJson(const void* record, bool isPretty) const;

    // Copies all fields that travel; lists and nested records are shared from then on.
    void Update(void* record, const void* from) const;

private:
    void ReadMap(void* record, MsgPackReader& reader) const;
    static void ReadField(const Field& field, void* value, MsgPackReader& reader);
    std::size_t FindField(std::string_view key, std::size_t guess) const;
    void BuildQuery(const void* record, std::string& query, const std::string& prefix, const std::string& suffix) const;
    void ToJson(const void* record, std::string& text, bool isPretty, int indent) const;

    const RecordClass recordClass;
    std::vector<Field> fields;
};

// Throws where the record has no field list.
const Serializer& Known(const Serializer* serializer);
const Serializer* FindSerializer(std::string_view name);

template<class T>
constexpr Serializer::RecordClass recordClass = {sizeof(T), [](void* memory) { new (memory) T(); },
                                                 [](void* record) { static_cast<T*>(record)->~T(); }};

}

// The field list of a record, in its .cpp: SERIALIZER(User, Id, Name, Secret(Token)) defines the UserSerializer behind
// all that Model offers. It runs once, so the compiler needn't optimise it.
#define SERIALIZER(Name, ...)                                                                               \
    struct Name##Fields : Name {                                                                            \
        [[clang::optnone]] ::Zelkor::Net::Serializer MakeSerializer() const {                               \
            using namespace ::Zelkor::Net;                                                                  \
            return {#Name, recordClass<Name>, static_cast<const Name*>(this), #__VA_ARGS__, {__VA_ARGS__}}; \
        }                                                                                                   \
    };                                                                                                      \
    static const ::Zelkor::Net::Serializer Name##Serializer = Name##Fields().MakeSerializer();              \
    [[maybe_unused]] static const bool is##Name##Known = (::Zelkor::Net::serializerOf<Name> = &Name##Serializer, true);

// What travels between the app and the service. A reply names its fields once, in Describe, for reading and
// for writing:
//
//     struct EmailConfirmationResponse : SuccessValidationResponse {
//         std::string action, email, msg;
//         void Describe(RecordFields& fields) {
//             SuccessValidationResponse::Describe(fields);
//             fields("action", action)("email", email)("msg", msg);
//         }
//     };
//
// A request names them in ToForm, as the service's forms call them.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include <nlohmann/json_fwd.hpp>

#include "engine/net/UrlText.h"

namespace casino {

// The fields of one JSON object, on their way into a record or out of it. Reading is lenient: what is missing
// or of another kind leaves the record's field as it was.
class RecordFields {
public:
    RecordFields& operator()(const char* name, bool& value);
    RecordFields& operator()(const char* name, int& value);
    RecordFields& operator()(const char* name, int64_t& value);
    RecordFields& operator()(const char* name, float& value);
    RecordFields& operator()(const char* name, std::string& value);
    RecordFields& operator()(const char* name, std::vector<int>& values);
    // A single text reads as a list of one, an empty one as none.
    RecordFields& operator()(const char* name, std::vector<std::string>& values);

    // Empty when the object lacks the field.
    template <class T>
    RecordFields& operator()(const char* name, std::optional<T>& value) {
        if (isReading && Has(name)) value.emplace();
        return value ? (*this)(name, *value) : *this;
    }
    template <class T>
    requires requires(T& record, RecordFields& fields) { record.Describe(fields); }
    RecordFields& operator()(const char* name, T& record) {
        RecordFields part = Part(name);
        record.Describe(part);
        return *this;
    }
    template <class T>
    RecordFields& operator()(const char* name, std::vector<T>& records) {
        if (isReading) records.resize(CountOf(name));
        for (size_t index = 0; index < records.size(); ++index) {
            RecordFields item = Item(name, index);
            records[index].Describe(item);
        }
        return *this;
    }

    bool Lacks(const char* name) const { return isReading && !Has(name); }

private:
    friend class RecordText;
    RecordFields(nlohmann::json& object, bool isReading) : object(&object), isReading(isReading) {}

    bool Has(const char* name) const;
    size_t CountOf(const char* name) const;
    RecordFields Part(const char* name);
    RecordFields Item(const char* name, size_t index);

    nlohmann::json* object;
    bool isReading;
};

// One JSON object as text.
class RecordText {
public:
    // In what comes from the net, long texts and lists are cut short.
    enum class Origin { Device, Net };

    template <class T>
    static std::string Write(T record) {
        RecordText text;
        RecordFields fields = text.Fields(false);
        record.Describe(fields);
        return text.Text();
    }
    // Returns false, and leaves the record as it was, when the text is not a JSON object.
    template <class T>
    static bool Read(std::string_view json, T& record, Origin origin = Origin::Device) {
        RecordText text(json, origin);
        if (!text.IsObject()) return false;
        RecordFields fields = text.Fields(true);
        record.Describe(fields);
        return true;
    }

private:
    RecordText();
    RecordText(std::string_view json, Origin origin);
    ~RecordText();
    bool IsObject() const;
    RecordFields Fields(bool isReading) { return {*object, isReading}; }
    std::string Text() const;

    std::unique_ptr<nlohmann::json> object;
};

struct APIResponse {
    // No reply came, or none that could be read. The service's own verdict is `success`.
    bool requestFailed = false;

    void Describe(RecordFields& fields) { fields("requestFailed", requestFailed); }

    // Never throws.
    template <class T>
    static T Build(std::string_view json) {
        T record;
        if (!RecordText::Read(json, record, RecordText::Origin::Net)) record.requestFailed = true;
        return record;
    }
};

struct SuccessValidationResponse : APIResponse {
    bool success = false;

    void Describe(RecordFields& fields) {
        APIResponse::Describe(fields);
        fields("success", success);
        // Such as the page of a service under maintenance: no answer to the question.
        if (fields.Lacks("success")) requestFailed = true;
    }
};

// What a request sends, in the order of the form.
class Form {
public:
    Form& operator()(const char* name, std::string_view text) {
        fields.emplace_back(name, text);
        return *this;
    }
    Form& operator()(const char* name, int64_t number) { return (*this)(name, std::to_string(number)); }
    Form& Jpeg(const char* name, const std::string& base64) {
        return (*this)(name, "data:image/jpeg;base64," + base64);
    }

    const engine::NamedTexts& Fields() const { return fields; }

private:
    engine::NamedTexts fields;
};

template <class T>
concept APIRequest = requires(const T& request, Form& form) {
    request.ToForm(form);
};

}  // namespace casino
